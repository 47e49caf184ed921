import { AgreementDisplayLocation, type Agreement } from '@/api/account/agreements'
import { checkDepositAgreement } from '@/api/payments/deposit'
import { question } from '@/components/floating/question'
import { loadAgreements } from '@/features/account/agreements/documents'
import { useDepositCashier } from '@/features/payments/useDepositCashier'
import { stopWith } from '@/hooks/command/step'
import { companyRecord } from '@/store/account-record'

/** Set until the user accepts the agreement, which the platform counts as shown once asked about it. */
const isUnaccepted = companyRecord<true>('deposit-agreement-unaccepted-')

/** The ways to the cashier; before the first payment stands the deposit's agreement. */
export function useDepositPayment() {
  const pay = useDepositCashier('获取保证金缴纳页面失败')
  const look = useDepositCashier()
  const agreement = question<Agreement, true>()

  async function hasAccepted() {
    const { model: wasShown } = await checkDepositAgreement(undefined, { urlPrefix: '/pvx-user' })
    if (wasShown !== false && !isUnaccepted.read()) return true
    isUnaccepted.write(true)
    const [rules] = await loadAgreements(AgreementDisplayLocation.S06)
    if (!rules?.fileUrl) stopWith('获取保证金协议失败')
    if (!(await agreement.ask(rules))) return false
    isUnaccepted.clear()
    return true
  }

  return {
    agreement,
    payIn: () => pay('topUp', { isWanted: hasAccepted }),
    showDetail: () => look('showBill'),
  }
}
