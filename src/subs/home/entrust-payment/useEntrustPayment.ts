/*
 * Loads the fee due for a goods source together with the customer's counts and coupons, and pays
 * it with counts, cash or both. The loaded bill feeds `deduction`, which shows what the counts
 * would cover, and `order`, which also depends on the chosen method. `pay` sends that order and
 * then either opens the cashier for the cash part or finishes at once. Returning to the page and
 * exchanging coupons reload the bill, and the computed values follow.
 */
import { computed, ref, watch } from 'vue'
import { getBenefitCenterTabsAPI, userCouponListAPI } from '@/api/payments/coupons'
import { payMoney, queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { ServiceTypeEnum } from '@/configs/app-constants'
import { BenefitType } from '@/configs/goods-enums'
import { guardCertification } from '@/features/account/guards'
import { openCashier } from '@/features/h5/cashier'
import { returnAfterEntrustPayment } from '@/features/payments/after-entrust-payment'
import CouponSelectSheet from '@/features/payments/coupons/CouponSelectSheet.vue'
import { clearProcessing, confirmPayingAgain } from '@/features/payments/processing'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { cashierOrderOf, deductionOf, type PayMethod } from './bill'

const SERVICE = { serviceType: ServiceTypeEnum.CONSIGNMENT_FEE, benefitType: BenefitType.DEPUTE_FEE_DRIVER }
const UNUSED = 10

async function loadBill(goodsId: string) {
  const customerId = useUserStore().companyModel?.companyId
  // The three requests run together. A failure of the fee request fails the whole load; the other
  // two catch theirs and report it.
  const [due, benefit, coupons] = await Promise.all([
    queryNeedPayEntrustFeeAPI({ goodsId }),
    // The fee can be paid without counts and coupons.
    getBenefitCenterTabsAPI({ serviceType: SERVICE.serviceType }).catch((failure: unknown) =>
      tellFailure(failure, { before: '委托次数加载失败：' }),
    ),
    userCouponListAPI({ ...SERVICE, customerId, subCouponStatus: UNUSED }).catch((failure: unknown) =>
      tellFailure(failure, { before: '优惠券加载失败：' }),
    ),
  ])
  // The payment that was still processed has gone through.
  if (!due.model?.entrustFee) clearProcessing(goodsId)
  // Without an answer about benefits there are 0 counts and no coupons on offer, which leaves
  // cash.
  return {
    due: due.model ?? {},
    remainingCounts: numberOf(benefit?.model?.driverRemainQuantity) ?? 0,
    offersCoupons: Boolean(coupons) && benefit?.model?.couponFlag === 1,
    hasCoupons: Boolean(coupons?.model?.length),
  }
}

export function useEntrustPayment(goodsId: string, pathType?: number) {
  const message = useGlobalMessageStore()
  const bill = useLoaded(() => loadBill(goodsId))
  // The fee or the counts may have changed while another page was open, for example the cashier.
  onReturn(bill.refresh)

  const due = computed(() => bill.data.value?.due ?? {})
  const remainingCounts = computed(() => bill.data.value?.remainingCounts ?? 0)
  const deduction = computed(() => deductionOf(due.value, remainingCounts.value))

  const method = ref<PayMethod>()
  // A reload can leave no usable counts. The choice is then dropped, so that the user picks again
  // and isn't switched to cash unasked.
  watch(deduction, ({ counts }) => {
    if (!counts && method.value === 'counts') method.value = undefined
  })
  // Paying in cash is expressed as 0 usable counts, so one function builds the order for both
  // methods.
  const order = computed(() =>
    cashierOrderOf(due.value, method.value === 'counts' ? remainingCounts.value : 0),
  )

  const pay = useCommand({
    catchUp: bill.refresh,
    async run(step) {
      if (!method.value) return message.notify('请选择支付方式')
      // Kept for the whole run: a reload during the questions below could change `order.value`,
      // and the steps must agree on one bill.
      const sent = order.value
      // payAmount is a string, and '0' is truthy, so it has to be compared as a number.
      const needsCash = Number(sent.payAmount) > 0
      if (needsCash)
        await step.ask(guardCertification(undefined, { needCompanyAuth: true, needRealName: false }))
      await confirmPayingAgain(step, sent.bizCode)

      const { model: cashier } = await step.send(() => payMoney(sent))
      // With cash to pay, sending the order doesn't settle the fee yet. The run ends by opening
      // the cashier, if the page is still there, and the processing mark stays until `loadBill`
      // finds no fee due.
      if (needsCash)
        return (
          step.isOnPage() &&
          openCashier(cashier, { title: '收银台', entrustPathType: pathType, bill: sent.bizCode })
        )
      // Counts covered the whole fee, so there is nothing left to wait for and the mark can go at
      // once.
      clearProcessing(sent.bizCode)
      if (step.isOnPage()) await returnAfterEntrustPayment(pathType)
      else await step.done()
      toast.success('货源提交成功，后台审核通过后司机可报价/接单')
    },
  })

  async function exchangeCoupons() {
    if (!bill.data.value?.hasCoupons) return message.notify('暂无可用优惠卷')
    await askAtRoot(CouponSelectSheet, SERVICE)
    // Exchanged coupons can add counts, which the deduction needs to know.
    await bill.refresh()
  }

  return { bill, due, deduction, method, order, pay, exchangeCoupons }
}
