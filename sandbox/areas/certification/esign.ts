import { ok } from '../../answer'
import { area, type Call } from '../../area'

/** What a user signs is done when the app has asked for it so many times. */
const SIGNING_TAKES = 3

type Asked = Map<string, number>

function isSigned({ state, text, user }: Call<Asked, Record<string, unknown>>, what: string) {
  const key = `${what} ${text('companyId') || user.loginId}`
  const asked = (state.get(key) ?? 0) + 1
  state.set(key, asked)
  return asked > SIGNING_TAKES
}

const identity = (what: string) => (call: Call<Asked, Record<string, unknown>>) =>
  ok(isSigned(call, what) ? { thirdPartyId: `ES-${call.text('companyId') || call.user.loginId}` } : null)

const signingPage = ({ outsideUrl }: Call<Asked, Record<string, unknown>>) =>
  `${outsideUrl}/h5/campaign/app/index.html#/pages/signing/index`

/** The e-sign service: accounts of persons and companies, and what they sign. */
export default area({
  /** How often the app has asked, by what is signed and by whom. */
  seed: (): Asked => new Map(),
  signedIn: {
    '/hqzn-orch-platform/signing/get-psn-identity-info': identity('person'),
    '/hqzn-orch-platform/signing/get-org-identity-info': identity('company'),
    '/hqzn-orch-platform/signing/get-org-auth-url': call => ok({ authUrl: signingPage(call) }),

    '/hqzn-orch-platform/signing/get-authorization-letter-url': call =>
      ok({ signUrlList: [{ shortUrl: signingPage(call) }] }),
    '/hqzn-orch-platform/signing/get-authorization-letter-detail': call =>
      ok(isSigned(call, 'letter') ? { flowStatus: '200' } : null),

    'S /online-pay-confirm/get-online-pay-sign-url': call => ok({ url: signingPage(call) }),
    'S /online-pay-confirm/online-pay-result': call =>
      ok(
        isSigned(call, 'online payment')
          ? { flowStatus: '200', url: `${call.outsideUrl}/h5/samples/online-payment.pdf` }
          : {},
      ),
  },
})
