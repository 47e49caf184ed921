/*
 * Hands out the addresses of signing pages and tells what has been signed there. Page addresses
 * and the set of signed things share the keys that flowOf builds, such as letter-61001, so a
 * change of that format touches both. The handlers read the set and add nothing to it. A company's
 * account may also come from its e-seal, which is looked up in the state of the e-seal service,
 * and the payment confirmation can't be signed without an account.
 */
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
import type { sendTemplateMessage } from '../../../src/api/platform/messages'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Company } from '../../people/people'
import { isPhone } from '../account/login'
import { service } from './e-seal-flows'
import { companyOf, papersOf, type Around } from './papers'

/**
 * The keys are the only first halves that flowOf accepts.
 */
export const SIGNABLE = { account: '开通第三方电子签', letter: '授权委托书', payment: '线上支付确认书' }

/** Names one thing of one company, in the address of the page on which it is signed. */
export const flowOf = (what: keyof typeof SIGNABLE, companyId: string) => `${what}-${companyId}`

const signingPage = (outsideUrl: string, ...flow: Parameters<typeof flowOf>) =>
  `${outsideUrl}/h5/sign/${flowOf(...flow)}`

/** The e-sign service: accounts of persons and companies, and what they sign. */
const esign = area({ seed: () => ({ signed: new Set<string>() }) })

/** Only a letter that is signed online has one: "100" until it is, then "200". */
export function signStatusOf(around: Around, company: Company) {
  // Companies with made-up earlier papers have signType '30', so they get undefined here.
  if (papersOf(around, company).letter?.signType !== '20') return undefined
  return around.of(esign).signed.has(flowOf('letter', company.companyId)) ? '200' : '100'
}

/** An e-seal comes with one. */
const hasAccount = ({ of }: Pick<Around, 'of'>, company: Company) =>
  of(esign).signed.has(flowOf('account', company.companyId)) || of(service).validUntil.has(company)

/** Whoever has proven their name has an account. */
esign.on<typeof getPsnIdentityInfo>(
  '/hqzn-orch-platform/signing/get-psn-identity-info',
  ({ user: { person } }) =>
    ok(person?.realNameStatus === '30' ? { thirdPartyId: `ES-${person.userId}` } : null),
)

esign.on<typeof getOrgIdentityInfo>('/hqzn-orch-platform/signing/get-org-identity-info', call => {
  const company = companyOf(call)
  // Null means no account yet. Once decide has granted the e-seal, the id appears without any
  // signing of 'account'.
  return ok(hasAccount(call, company) ? { thirdPartyId: `ES-${company.companyId}` } : null)
})

esign.on<typeof getOrgAuthUrl>('/hqzn-orch-platform/signing/get-org-auth-url', call =>
  ok({ authUrl: signingPage(call.outsideUrl, 'account', companyOf(call).companyId) }),
)

esign.on<typeof getAuthorizationLetterUrl>('/hqzn-orch-platform/signing/get-authorization-letter-url', call =>
  ok({ signUrlList: [{ shortUrl: signingPage(call.outsideUrl, 'letter', companyOf(call).companyId) }] }),
)

esign.on<typeof getAuthorizationLetterDetail>(
  '/hqzn-orch-platform/signing/get-authorization-letter-detail',
  call =>
    ok(call.state.signed.has(flowOf('letter', companyOf(call).companyId)) ? { flowStatus: '200' } : null),
)

// Only the numbers are checked and nothing is sent. An empty list passes, as every holds for it.
esign.on<typeof sendTemplateMessage>('/hqzn-orch-platform/msg/send-message', 'anybody', ({ body }) =>
  body.phoneList.every(isPhone) ? ok() : fail('手机号格式不正确'),
)

esign.on<typeof getOnlinePaySignUrl>('S /online-pay-confirm/get-online-pay-sign-url', call => {
  const company = companyOf(call)
  // Checked before the address is given out; either a signed 'account' or a granted e-seal will
  // do.
  if (!hasAccount(call, company)) return fail('企业未开通第三方电子签')
  return ok({ url: signingPage(call.outsideUrl, 'payment', company.companyId) })
})

esign.on<typeof getOnlinePayResult>('S /online-pay-confirm/online-pay-result', call =>
  ok(
    call.state.signed.has(flowOf('payment', companyOf(call).companyId))
      ? { flowStatus: '200', url: `${call.outsideUrl}/h5/samples/online-payment.pdf` }
      : {},
  ),
)

/** Whether the company's certificate for electronic signatures ends soon ("30") or has ended ("50"). */
esign.on<typeof checkEsignExpiry>('S /esign-cert/co/popup-trigger/check', ({ user }) => {
  const { certStatus, certValidTime } = user.company?.status ?? {}
  // The limit is 30 days in milliseconds. With status '30', an end in 12 days asks for the popup
  // and one in 90 days doesn't. A missing date parses to NaN, which compares as false, so it asks
  // for none.
  const endsSoon = Date.parse(certValidTime ?? '') < Date.now() + 30 * 86_400_000
  return ok({
    needPopup: (certStatus === '30' && endsSoon) || certStatus === '50',
    certStatus,
    certValidTime,
  })
})

export default esign
