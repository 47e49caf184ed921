import { post } from '@/service'

/** The e-sign service that the platform works with. */
export const SIGNING_CHANNEL = '111'
/** The confirmation of online payment. */
export const ONLINE_PAY_TEMPLATE = '1017'

interface ForService {
  channel: typeof SIGNING_CHANNEL
}

/** `thirdPartyId` is there once the person has an account at the e-sign service. */
export const getPsnIdentityInfo = post<ForService, { thirdPartyId?: string } | null>(
  'orch',
  '/signing/get-psn-identity-info',
)

/** The same for a company. */
export const getOrgIdentityInfo = post<ForService & { companyId: string }, { thirdPartyId?: string } | null>(
  'orch',
  '/signing/get-org-identity-info',
)

/** The page that opens a company's account. It returns to `appScheme`. */
export const getOrgAuthUrl = post<
  ForService & { appScheme: string; companyId: string; authModeList: number[] },
  { authUrl?: string }
>('orch', '/signing/get-org-auth-url')

/** Where the authorisation letter is signed: the first one counts. */
export const getAuthorizationLetterUrl = post<
  ForService & { sysType: string; companyId: string; appScheme: string; telephone: string },
  { signUrlList?: { shortUrl: string }[] }
>('orch', '/signing/get-authorization-letter-url')

/** `flowStatus` "200": signed. */
export const getAuthorizationLetterDetail = post<
  ForService & { companyId: string; sysType: string },
  { flowStatus?: string } | null
>('orch', '/signing/get-authorization-letter-detail')

/** The page that signs the confirmation of online payment. */
export const getOnlinePaySignUrl = post<
  { templateId: typeof ONLINE_PAY_TEMPLATE; redirectUrl: string; companyId: string },
  { url?: string }
>('shipper', '/online-pay-confirm/get-online-pay-sign-url')

/** `flowStatus` "200": signed, and `url` is the document. */
export const getOnlinePayResult = post<
  { templateId: typeof ONLINE_PAY_TEMPLATE; companyId: string },
  { flowStatus?: string; url?: string }
>('shipper', '/online-pay-confirm/online-pay-result')
