/*
 * Opens the deposit cashier, either to pay in or to look at the bill. Paying in carries a
 * condition that may first put the agreement to the user; looking carries none. The agreement's
 * question is returned too, so that a view can show it and answer it.
 */
import { AgreementDisplayLocation, type Agreement } from '@/api/account/agreements'
import { checkDepositAgreement } from '@/api/payments/deposit'
import { question } from '@/components/floating/question'
import { loadAgreements } from '@/features/account/agreements/documents'
import { hasAcceptedDeposit } from '@/features/payments/deposit-agreement'
import { useDepositCashier } from '@/features/payments/useDepositCashier'
import { stopWith } from '@/hooks/command/step'

/** The ways to the cashier; before the first payment stands the deposit's agreement. */
export function useDepositPayment() {
  const pay = useDepositCashier('获取保证金缴纳页面失败')
  const look = useDepositCashier()
  const agreement = question<Agreement, true>()

  async function askForAgreement() {
    const [rules] = await loadAgreements(AgreementDisplayLocation.S06)
    // Without a file there is nothing to agree to, so `stopWith` ends the payment with its text
    // and no question opens.
    return agreement.ask(rules?.fileUrl ? rules : stopWith('获取保证金协议失败'))
  }

  async function isWanted() {
    const { model: wasShown } = await checkDepositAgreement(undefined, { urlPrefix: '/pvx-user' })
    // Only an explicit `false` counts as not shown. An answer without a model passes as shown.
    return hasAcceptedDeposit(wasShown !== false, askForAgreement)
  }

  return {
    agreement,
    payIn: () => pay('topUp', { isWanted }),
    showDetail: () => look('showBill'),
  }
}
