import { NotAvailable } from '../not-available'

export interface OwnNumberAuthorization {
  openid: string
  access_token: string
}

/** The user has closed the operator's page or picked another way in. */
export class AuthorizationClosed extends Error {}

/** Lets the phone's network operator confirm the phone's own number, on a page of the operator's. */
export const authorizeOwnNumber = async (_page: {
  buttonText: string
  agreement: { text: string; url: string }
  /** The operator's page has opened. */
  onShown?: () => void
}): Promise<OwnNumberAuthorization> => {
  throw new NotAvailable('one-click login')
}
