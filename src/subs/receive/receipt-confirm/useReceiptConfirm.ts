/*
 * Runs the page on which a receiver confirms a waybill's receipt and the freight paid on it. The
 * scene object tells the shared confirmation which figures to watch, how to fill the form and how
 * to recalculate; the composable adds the field checks, the fee trees and the final request. An
 * edited freight goes through `change` instead of being written to the form directly.
 */
import { computed } from 'vue'
import { calcReceiptConfirm, submitReceiptConfirm } from '@/api/receiving/confirmation'
import { askAmount, payRules } from '@/features/receiving/amounts/ask-amount'
import { amountText, typedAmount } from '@/features/receiving/amounts/figures'
import { useConfirmation, type Scene } from '@/features/receiving/confirm/useConfirmation'
import {
  buildLoadFeeDetail,
  buildReceiptFeeDetail,
  buildUnloadFeeDetail,
} from '@/features/receiving/fees/fee-trees'
import { isFlagged } from '@/features/receiving/model/codes'
import { receiptConfirmPage } from '@/features/receiving/pages'
import { toast } from '@/kit/toast'
import { numberOf } from '@/utils/figures'
import { asText, lengthOf } from '@/utils/text'

interface ReceiptForm {
  receiptPayFrtfee: string
  receiptNo: string
  receiptRemark: string
}

const RECEIPT_SCENE: Scene<ReceiptForm> = {
  type: 'receipt-confirm',
  kind: 'receipt_mgmt',
  actions: ['receipt-confirm'],
  noIdText: '缺少运单号！',
  // A total of exactly zero yields an empty list, so a waybill with nothing to pay on receipt has
  // no figures here.
  figuresOf({ feeDetail }) {
    const { frtfee, totalAmt } = feeDetail?.receiptPay ?? {}
    return numberOf(totalAmt) === 0 ? [] : [frtfee, totalAmt]
  },
  inputs: ['receiptPayFrtfee'],
  // The freight is only a placeholder at this point, as it comes from the fee detail and not from
  // the extra detail. `startFrom` supplies the real amount.
  formOf: ({ detailExtra }) => ({
    receiptPayFrtfee: '0.00',
    receiptNo: asText(detailExtra?.receiptNo),
    receiptRemark: asText(detailExtra?.receiptRemark),
  }),
  // A fee of 0 is turned into an empty text before formatting, exactly like a missing one.
  startFrom: ({ feeDetail }) => ({ receiptPayFrtfee: amountText(feeDetail?.receiptPay?.frtfee || '') }),
  calculate: (form, { waybill }, context) =>
    calcReceiptConfirm({
      ...context,
      waybillId: asText(waybill?.waybillId),
      receiptPayFrtfee: typedAmount(form.receiptPayFrtfee),
    }),
}

/**
 * Both fields may stay empty. A receipt number of 50 letters or digits passes, while a 51st
 * character or a hyphen, as in "AB-12", brings the complaint. An empty text means that the field
 * is fine.
 */
const complaintsAbout = ({ receiptNo, receiptRemark }: ReceiptForm) => ({
  receiptNo: /^[\da-z]{0,50}$/i.test(receiptNo) ? '' : '支持数字/字母，50个字符以内',
  receiptRemark: lengthOf(receiptRemark) > 50 ? '50个字符以内' : '',
})

export function useReceiptConfirm() {
  const confirmation = useConfirmation(RECEIPT_SCENE, receiptConfirmPage.useQuery())
  const { waybillId, form, detail, view, diffPricePerm, change } = confirmation
  const complaints = computed(() => complaintsAbout(form.value))

  const isSplit = computed(() => isFlagged(detail.value.batchPayFlag))
  const fees = computed(() => ({
    load: buildLoadFeeDetail(detail.value, diffPricePerm.value),
    unload: buildUnloadFeeDetail(detail.value, diffPricePerm.value, !isSplit.value),
    receipt: buildReceiptFeeDetail(view.value, diffPricePerm.value),
  }))

  // The limit is read from the current view each time the dialog opens, so it follows the last
  // calculation. An undefined answer leaves the form untouched.
  async function editFreight() {
    const rules = payRules(view.value.receiptPayLimitAmt, '回单运费占比过高，请调小回单金额！')
    const receiptPayFrtfee = await askAmount('回单付运费', form.value.receiptPayFrtfee, rules)
    if (receiptPayFrtfee !== undefined) change({ receiptPayFrtfee })
  }

  // Only the first complaint is shown, the one about the number before the one about the remark.
  function isValid() {
    // The field says it too, but may lie out of sight.
    const complaint = Object.values(complaints.value).find(Boolean)
    if (complaint) toast.show(complaint)
    return !complaint
  }

  // The freight must come after the spread form, since it replaces the typed text with the amount
  // made from it.
  const submit = () =>
    confirmation.submit({
      isValid,
      needsDriverReview: () => Boolean(view.value.showReceiptPayDeduction),
      send: () =>
        submitReceiptConfirm({
          ...form.value,
          receiptPayFrtfee: typedAmount(form.value.receiptPayFrtfee),
          waybillId,
        }),
      successText: isReviewed => (isReviewed ? '请等待司机审核，审核结果请查看回单状态！' : '收货成功'),
    })

  return { confirmation, complaints, isSplit, fees, editFreight, submit }
}
