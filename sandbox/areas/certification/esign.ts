import type {
  getAuthorizationLetterDetail,
  getAuthorizationLetterUrl,
  getOnlinePayResult,
  getOnlinePaySignUrl,
  getOrgAuthUrl,
  getOrgIdentityInfo,
  getPsnIdentityInfo,
} from '../../../src/api/certification/esign'
import type { checkEsignExpiry } from '../../../src/api/certification/esign-expiry'
import { ok } from '../../answer'
import { area } from '../../area'

/** What a user signs is done when the app has asked for it so many times. */
const SIGNING_TAKES = 3

type Asked = Map<string, number>

function isSigned(state: Asked, what: string, signer: string) {
  const key = `${what} ${signer}`
  const asked = (state.get(key) ?? 0) + 1
  state.set(key, asked)
  return asked > SIGNING_TAKES
}

const identity = (state: Asked, what: string, signer: string) =>
  isSigned(state, what, signer) ? { thirdPartyId: `ES-${signer}` } : null

const signingPage = ({ outsideUrl }: { outsideUrl: string }) =>
  `${outsideUrl}/h5/campaign/app/index.html#/pages/signing/index`

/** The e-sign service: accounts of persons and companies, and what they sign. */
const esign = area({
  /** How often the app has asked, by what is signed and by whom. */
  seed: (): Asked => new Map(),
})

esign.on<typeof getPsnIdentityInfo>('/hqzn-orch-platform/signing/get-psn-identity-info', ({ state, user }) =>
  ok(identity(state, 'person', user.loginId)),
)

esign.on<typeof getOrgIdentityInfo>('/hqzn-orch-platform/signing/get-org-identity-info', ({ state, text }) =>
  ok(identity(state, 'company', text('companyId'))),
)

esign.on<typeof getOrgAuthUrl>('/hqzn-orch-platform/signing/get-org-auth-url', call =>
  ok({ authUrl: signingPage(call) }),
)

esign.on<typeof getAuthorizationLetterUrl>('/hqzn-orch-platform/signing/get-authorization-letter-url', call =>
  ok({ signUrlList: [{ shortUrl: signingPage(call) }] }),
)

esign.on<typeof getAuthorizationLetterDetail>(
  '/hqzn-orch-platform/signing/get-authorization-letter-detail',
  ({ state, text }) => ok(isSigned(state, 'letter', text('companyId')) ? { flowStatus: '200' } : null),
)

esign.on<typeof getOnlinePaySignUrl>('S /online-pay-confirm/get-online-pay-sign-url', call =>
  ok({ url: signingPage(call) }),
)

esign.on<typeof getOnlinePayResult>(
  'S /online-pay-confirm/online-pay-result',
  ({ state, text, outsideUrl }) =>
    ok(
      isSigned(state, 'online payment', text('companyId'))
        ? { flowStatus: '200', url: `${outsideUrl}/h5/samples/online-payment.pdf` }
        : {},
    ),
)

/** Whether the company's certificate for electronic signatures ends soon ("30") or has ended ("50"). */
esign.on<typeof checkEsignExpiry>('S /esign-cert/co/popup-trigger/check', ({ user }) => {
  const { certStatus, certValidTime } = user.company?.status ?? {}
  return ok({ needPopup: certStatus === '30' || certStatus === '50', certStatus, certValidTime })
})

export default esign
