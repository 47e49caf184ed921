/*
 * Leads the user to the page on which the online pay confirmation is signed, and brings the
 * outcome back into the form. The command first settles the real name, then the e-sign accounts,
 * and only then asks for the page's address. The outcome is queried on return and through
 * refreshSigningStatus; both ways end in acceptResult, which writes to the account.
 */
import { getOnlinePayResult, getOnlinePaySignUrl, ONLINE_PAY_TEMPLATE } from '@/api/certification/esign'
import { latest } from '@/async/latest'
import { RealNameStatus } from '@/configs/business-enums'
import { identityPage } from '@/features/account/pages'
import type { Certification } from '@/features/certification/form/certification'
import { PaySignType } from '@/features/certification/papers/account'
import {
  appScheme,
  ensureEsignAccountsOpened,
  openSigningPage,
  Signing,
} from '@/features/certification/signing/esign-service'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { tellFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'

const REAL_NAME_TEXTS: Record<string, string> = {
  [RealNameStatus.UNCERTIFIED]: '您当前未进行实名未认证,请先进行实名认证',
  [RealNameStatus.AUDITING]: '您当前账号实名审核中,请等待审核通过后再进行操作',
  [RealNameStatus.AUTH_FAILED]: '您的实名认证失败，请重新认证',
  [RealNameStatus.AUTH_EXPIRED]: '您的实名认证已过期，请重新认证',
}

/**
 * While the real name is under review there is nothing the user can do, so they get a notice only.
 * Otherwise they are asked first and then led to the identity page.
 */
async function leadToRealName(step: Step) {
  const status = useUserStore().userModel?.realNameStatus ?? ''
  const question = { title: '实名认证', msg: REAL_NAME_TEXTS[status] }
  if (status === RealNameStatus.AUDITING)
    return useGlobalMessageStore().notify({ ...question, confirmButtonText: '取消' })
  await step.confirm({ ...question, confirmButtonText: '去认证' })
  await identityPage.open({})
}

const askResult = ({ form: { companyId } }: Certification) =>
  getOnlinePayResult({ templateId: ONLINE_PAY_TEMPLATE, companyId })

function acceptResult(
  { form: { account } }: Certification,
  { model }: Awaited<ReturnType<typeof askResult>>,
) {
  // Only a signed flow keeps an address: a new one replaces the old, and without a new one the old
  // stays. With any other status the address is cleared, which also lifts its part of the upload
  // lock in the account step.
  account.onlinePaySignUrl = model?.flowStatus === Signing.SIGNED ? model.url || account.onlinePaySignUrl : ''
  // This works one way only: clearing the address doesn't switch the pay sign type back.
  if (account.onlinePaySignUrl) account.paySignType = PaySignType.ONLINE
}

/**
 * Given as the second argument of then, it turns a failed query into a log entry, so
 * refreshSigningStatus still resolves and the account stays as it was.
 */
const log = (failure: unknown) => console.error('获取签约状态失败', failure)

/** Whether the confirmation has been signed online. A failure changes nothing. */
export const refreshSigningStatus = (certification: Certification) =>
  askResult(certification).then(result => acceptResult(certification, result), log)

/** The command that leads to the page on which the confirmation is signed. */
export function useOnlinePaySigning(certification: Certification) {
  const status = latest(
    () => askResult(certification),
    result => acceptResult(certification, result),
  )
  // Unlike refreshSigningStatus, a failure here is passed to tellFailure.
  onReturn(() => status.run().catch(tellFailure))

  return useCommand({
    async run(step) {
      // The run ends here, so the user has to start signing again once the real name is settled.
      if (!useUserStore().isRealName) return leadToRealName(step)
      await step.ask(ensureEsignAccountsOpened(step, certification, { fromPage: 'paysign' }))
      const { companyId } = certification.form
      const { model } = await step.wait(
        getOnlinePaySignUrl({ templateId: ONLINE_PAY_TEMPLATE, redirectUrl: appScheme(), companyId }),
      )
      // Without this check an answer that has no address would reach openSigningPage.
      if (!model?.url) throw new Error('The signing service named no page')
      await openSigningPage(model.url, certification, { isPaySign: true })
    },
  })
}
