/** What the phone can't do here, and who asked it to give up. */
export class PhoneRefusal extends Error {
  constructor(readonly reason: 'not available' | 'closed' | 'failed') {
    super(reason)
  }
}

export interface OwnNumberAuthorization {
  openid: string
  access_token: string
}

/**
 * Lets the phone's network operator confirm the phone's own number. A browser has no such operator: it rejects at
 * once with the reason "not available".
 */
export const authorizeOwnNumber = async (_page: {
  buttonText: string
  agreement: { text: string; url: string }
  /** The operator's page has opened. */
  onShown: () => void
}): Promise<OwnNumberAuthorization> => {
  throw new PhoneRefusal('not available')
}
