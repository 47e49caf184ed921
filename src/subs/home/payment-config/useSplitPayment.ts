/*
 * Lets the user split the freight into an advance and an amount held back for the receipt, and
 * saves the split to the shipment draft. The fields are copied from the draft into parts, so the
 * draft itself stays as it was while they are edited. The two choose functions change a choice and
 * empty the amount that went with it. The submission lays parts over the draft, checks the whole
 * and hands the saving to leaveIfSaved.
 */
import { reactive } from 'vue'
import type { PublishFormData, SettlementInfo } from '@/api/shipment/shipment-types'
import { Advance, ReceiptType, Switch } from '@/configs/trade-codes'
import { checkPayment, malformedPayment } from '@/features/pricing/terms/payment-limits'
import { saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { useLeaveIfSaved } from '@/features/shipment/draft/useLeaveIfSaved'
import { useOpenedFromForm } from '@/features/shipment/draft/useOpenedFromForm'
import { adviseOnAdvance } from '@/features/shipment/terms/advance'
import { freightOf } from '@/features/shipment/terms/checks'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'

const DEPOSIT = '回单付金额'

async function findComplaint(form: PublishFormData) {
  const { advancePaymentFlag, advancePayment, receiptPaymentSwitch, receiptAmount } = form.settlementInfo
  const hasAdvance = advancePaymentFlag === Advance.DUE
  const holdsBack = receiptPaymentSwitch === Switch.ON
  if (!hasAdvance && !holdsBack) return '请输入预付金额'
  // Both amounts are checked for their format before either is held against its limits, so a
  // typing slip in the second shows up before any check that has to be awaited. A part that isn't
  // switched on is skipped, whatever its amount says.
  return (
    (hasAdvance && malformedPayment(advancePayment, '预付金额')) ||
    (holdsBack && malformedPayment(receiptAmount, DEPOSIT)) ||
    (hasAdvance && (await adviseOnAdvance(form))) ||
    (holdsBack && (await checkPayment('deposit', receiptAmount, freightOf(form), DEPOSIT)).complaint)
  )
}

/** Edits the instalments of the draft as it was when the page opened, which also tells the freight that limits them. */
export function useSplitPayment() {
  const { draft } = useOpenedFromForm()
  const leaveIfSaved = useLeaveIfSaved()
  const { otherReceiptType, advancePaymentFlag, advancePayment, receiptPaymentSwitch, receiptAmount } =
    draft.settlementInfo
  const parts = reactive({
    otherReceiptType,
    advancePaymentFlag,
    advancePayment,
    receiptPaymentSwitch,
    receiptAmount,
  })

  function chooseAdvance(flag: SettlementInfo['advancePaymentFlag']) {
    // Choosing the same flag again keeps the typed amount.
    if (flag !== parts.advancePaymentFlag)
      Object.assign(parts, { advancePaymentFlag: flag, advancePayment: '' })
  }

  /** Whoever wants a receipt holds something back for it; whoever wants none can't. */
  function chooseReceipt(type: SettlementInfo['otherReceiptType']) {
    if (type === parts.otherReceiptType) return
    // Any change of the receipt type drops the advance too, so it has to be chosen again
    // afterwards.
    chooseAdvance(Advance.NONE)
    parts.otherReceiptType = type
    parts.receiptPaymentSwitch = type === ReceiptType.NONE ? Switch.OFF : Switch.ON
    parts.receiptAmount = ''
  }

  const submission = useCommand({
    async run(step) {
      // Both switches are saved as on, even when only one of the two parts is in use.
      const chosen = { ...parts, batchPaymentSwitch: Switch.ON, signPaymentSwitch: Switch.ON }
      // Whatever is changed meanwhile would be neither checked nor saved.
      const complaint = await step.wait(
        findComplaint({ ...draft, settlementInfo: { ...draft.settlementInfo, ...chosen } }),
        { busy: '校验中...' },
      )
      if (complaint) stopWith(complaint)
      await leaveIfSaved(saveShipmentDraft('settlementInfo', chosen))
    },
  })

  return { parts, chooseAdvance, chooseReceipt, submission }
}
