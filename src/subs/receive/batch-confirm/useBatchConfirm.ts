/*
 * Confirms the loading and the unloading freight of a batch in one go. The shared confirmation
 * holds the form, the view and the last calculated result, from which the fees of both steps,
 * their total and the receipt's part are derived. Edits go back through its change function. The
 * tick for the unloading, together with the view, decides what is totalled and which type is
 * submitted.
 */
import { computed, ref, watch } from 'vue'
import { submitPrepayConfirm } from '@/api/receiving/confirmation'
import { askAmount, payRules } from '@/features/receiving/amounts/ask-amount'
import {
  BATCH_SCENE,
  buildSubmitPayload,
  ConfirmSubmitType,
  receivedText,
} from '@/features/receiving/confirm/freight-form'
import { useConfirmation } from '@/features/receiving/confirm/useConfirmation'
import { isAboveThreshold } from '@/features/receiving/deductions/deductions'
import { buildLoadFeeDetail, buildUnloadFeeDetail, totalOf } from '@/features/receiving/fees/fee-trees'
import { batchConfirmPage } from '@/features/receiving/pages'
import { toast } from '@/kit/toast'

const { BATCH_LOAD, BATCH_UNLOAD, BATCH_BOTH } = ConfirmSubmitType

export const PAY_LABELS = { loadPayFrtfee: '装车付运费', arrivePayFrtfee: '卸车付运费(扣补前)' }

export function useBatchConfirm() {
  const confirmation = useConfirmation(BATCH_SCENE, batchConfirmPage.useQuery())
  const { form, view, inbound, diffPricePerm, change } = confirmation

  /** Whoever has left it out may still tick it when a colleague has confirmed the loading. */
  const isUnloadTicked = ref(true)
  const confirmsUnload = computed(() => view.value.isUnloadOpen && isUnloadTicked.value)
  /** It moves money between the unloading and the receipt, so the receipt must still be open. */
  const mayEditUnloadPay = computed(
    () => isUnloadTicked.value && view.value.hasReceiptPay && !view.value.isReceiptConfirmed,
  )

  watch(isUnloadTicked, isTicked => {
    // Only unticking acts: ticking again doesn't bring the cleared deductions back.
    if (isTicked) return
    // The rounding returns to what the view holds, while the deductions and their reason are
    // emptied.
    const { roundMtd } = view.value
    const noDeductions = {
      subsFrtfee: '0.00',
      othDet: '0.00',
      frtfeeDetReasonType: undefined,
      frtfeeDetReason: '',
    }
    change({ ...noDeductions, roundMtd }, 'loadPayFrtfee')
  })

  const loadFees = computed(() => buildLoadFeeDetail(view.value, diffPricePerm.value))
  const unloadFees = computed(() => buildUnloadFeeDetail(view.value, diffPricePerm.value, false))
  const total = computed(() => {
    // A loading that is already confirmed isn't counted again. With it confirmed and the unloading
    // ticked, the total holds the unloading alone; with no step left the label loses its brackets.
    const steps = [
      ...(view.value.isLoadConfirmed ? [] : [loadFees.value]),
      ...(confirmsUnload.value ? [unloadFees.value] : []),
    ]
    return totalOf(
      steps,
      steps.length ? `确认金额(${steps.map(({ name }) => name).join(' + ')})` : '确认金额',
    )
  })

  /** The receipt's part as it was last calculated, since it changes with the unloading's. */
  const receiptFreight = computed(
    () => confirmation.result.value.feeDetail?.receiptPay?.frtfee ?? view.value.receiptPayFrtfee,
  )

  async function editPay(field: keyof typeof PAY_LABELS) {
    const { loadPayLimitAmt, arrivePayLimitAmt } = view.value
    const rules =
      field === 'loadPayFrtfee'
        ? payRules(loadPayLimitAmt, '装车付运费过高，请调整后再操作！')
        : payRules(arrivePayLimitAmt, `卸车付运费（扣补前）不能超过${arrivePayLimitAmt}元`)
    const amount = await askAmount(PAY_LABELS[field], form.value[field] ?? '', rules)
    // Undefined leaves the form as it was. The test is not for truthiness, so a zero would still
    // be taken over.
    if (amount !== undefined) change({ [field]: amount })
  }

  async function submit() {
    // This has to come before the type is chosen: with the loading confirmed the next line yields
    // BATCH_UNLOAD without looking at the tick.
    if (!total.value.children.length) return toast.show('当前没有待确认的费用')
    const type = view.value.isLoadConfirmed ? BATCH_UNLOAD : confirmsUnload.value ? BATCH_BOTH : BATCH_LOAD
    await confirmation.submit({
      // The unloading's deduction calls for the driver's review only when the unloading is part of
      // what is sent; the threshold counts for every type.
      needsDriverReview: () =>
        isAboveThreshold(form.value, view.value) ||
        (type !== BATCH_LOAD && Boolean(view.value.showUnloadPayDeduction)),
      send: () => submitPrepayConfirm(buildSubmitPayload(form.value, inbound.value, type)),
      successText: isReviewed =>
        type === BATCH_LOAD && !isReviewed ? '装车确认成功' : receivedText(isReviewed),
    })
  }

  return {
    confirmation,
    isUnloadTicked,
    mayEditUnloadPay,
    loadFees,
    unloadFees,
    total,
    receiptFreight,
    editPay,
    submit,
  }
}
