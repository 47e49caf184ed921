/*
 * Loads what the deposit page shows and offers the three cashier actions: paying, withdrawing and
 * opening the bill. `loadDeposit` combines four requests into one state, which is loaded afresh on
 * return to the page. Each action reads that state when it is tapped, and the first two pass a
 * condition that the cashier asks as `isWanted`.
 */
import { ref } from 'vue'
import { AgreementDisplayLocation } from '@/api/account/agreements'
import { getDepositOverview, listDepositConfigs } from '@/api/payments/deposit'
import { loadAgreements } from '@/features/account/agreements/documents'
import { PaymentRights } from '@/features/payments/rights'
import { demandTick, useDepositCashier } from '@/features/payments/useDepositCashier'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { useGlobalMessageStore } from '@/store/global-message'
import { loadRights, may } from '@/store/rights'
import { isSameCode } from '@/utils/text'

const SHIPPER = '10'
const FROZEN = '73'

/** Whoever has paid can withdraw without the terms; whoever hasn't is asked for no money until they are known. */
async function loadDeposit() {
  // The overview has no fallback, so its failure fails the whole load. The other three may fail:
  // missing terms are judged below, and missing rights count as an empty list.
  const [{ model: overview }, configs, agreements, rights] = await Promise.all([
    getDepositOverview(),
    listDepositConfigs({ roleType: SHIPPER, enableStatus: '10' }).catch(() => undefined),
    loadAgreements(AgreementDisplayLocation.S06).catch(() => undefined),
    loadRights().catch(() => []),
  ])
  const config = configs?.model?.find(({ roleType }) => isSameCode(roleType, SHIPPER))
  // A missing balance becomes NaN, which isn't above 0 and so counts as unpaid. "500.00" counts as
  // paid, "0.00" doesn't.
  const isPaid = Number(overview?.balance) > 0
  // With a balance of 500 the page loads even if both terms failed; with 0 either gap is an error.
  if (!isPaid && !(config?.depositAmount && agreements)) throw new Error('The terms are unknown')
  return {
    isPaid,
    isFrozen: isSameCode(overview?.status, FROZEN),
    balance: overview?.balance,
    amount: config?.depositAmount,
    rightsPicture: config?.mobileRightsUrl,
    agreement: agreements?.[0],
    hasBill: may(PaymentRights.seeDepositBill, rights),
  }
}

export function useDeposit() {
  const loaded = useLoaded(loadDeposit)
  // Until the platform has told what happened in the cashier, nothing is offered.
  onReturn(loaded.startOver)
  const deposit = loaded.data
  const isTicked = ref(false)
  const take = useDepositCashier()

  // A frozen deposit gets a notice and false, without a question. Otherwise the user's answer
  // decides.
  async function confirmWithdrawal() {
    const { notify, isConfirmed } = useGlobalMessageStore()
    if (!deposit.value?.isFrozen)
      return isConfirmed({ title: '确认退款吗', msg: '提交退款失去专属权益，请谨慎操作。' })
    notify('保证金冻结中,无法提现')
    return false
  }

  return {
    loaded,
    deposit,
    isTicked,
    // The arrow functions read amount and tick at the tap, not at setup, when nothing is loaded
    // yet.
    pay: () => take('pay', { amount: deposit.value?.amount, isWanted: () => demandTick(isTicked.value) }),
    withdraw: () => take('withdraw', { needsRealName: false, isWanted: confirmWithdrawal }),
    showBill: () => take('showBill'),
  }
}
