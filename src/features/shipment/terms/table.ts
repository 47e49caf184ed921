// The four terms, by the names of their ticks "保存为默认配置". Sheets, cards and the form's row all read this.
import type { PublishFormData, SettlementInfo } from '@/api/shipment/shipment-types'
import { Switch, Advance, LossDeductType, ReceiptType } from '@/configs/trade-codes'
import { acceptedLoss, formatFixDeductRule } from '@/features/pricing/terms/texts'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { hasFixedDeduction, hasLossDeduction, hasRounding } from '../model/kinds'
import type { FieldKey } from '../templates/fields'
import { checkDeposit, checkFixed, checkLoss, checkRounding, type TermCheck } from './checks'
import { termsOf, type Terms } from './terms'

/**
 * A new name needs an entry in TERMS, or the record no longer compiles. figureOf compares with
 * these names, too.
 */
export type TermName = 'zeroRounding' | 'lossDeductible' | 'fixDet' | 'receipt'

interface Term {
  /**
   * The row whose visibility decides whether the term shows, see shownTerms.
   */
  field: FieldKey
  label: string
  /**
   * This and the summary read the settlement that the form holds, while check and toPatch work on
   * the separate terms being edited.
   */
  isInEffect: (settlement: SettlementInfo) => boolean
  summary: (settlement: SettlementInfo, roundingName: (method: string) => string) => string
  check: TermCheck
  /**
   * The way back into the form. A patch names only what its term owns, so applying one leaves the
   * other terms alone.
   */
  toPatch: (terms: Terms) => FormPatch
}

export const TERMS: Record<TermName, Term> = {
  zeroRounding: {
    field: 'zeroRoundingMethod',
    label: '运费抹零',
    isInEffect: hasRounding,
    // An empty method is named like code 0.
    summary: ({ zeroRoundingMethod }, roundingName) => roundingName(zeroRoundingMethod || '0'),
    check: checkRounding,
    toPatch: ({ zeroRoundingMethod }) => ({ settlementInfo: { zeroRoundingMethod } }),
  },
  lossDeductible: {
    field: 'lossDeductible',
    label: '亏吨扣款',
    isInEffect: hasLossDeduction,
    summary({ lossDeductible: loss }) {
      // Both '' and '0' become 0 here and count as no deduction. With a type but no value yet, the
      // summary is just 按比例 or 按重量.
      if (!Number(loss.deductibleType)) return '不扣款'
      return (
        (loss.deductibleType === LossDeductType.RATIO ? '按比例' : '按重量') +
        (loss.deductibleValue && acceptedLoss(loss))
      )
    },
    check: checkLoss,
    toPatch: ({ lossDeductible }) => ({ settlementInfo: { lossDeductible } }),
  },
  fixDet: {
    field: 'goodsFixDetCommand',
    label: '固定扣款',
    isInEffect: hasFixedDeduction,
    summary: ({ goodsFixDetCommand }) => formatFixDeductRule(goodsFixDetCommand),
    check: checkFixed,
    toPatch: ({ goodsFixDetCommand }) => ({ settlementInfo: { goodsFixDetCommand } }),
  },
  receipt: {
    field: 'receiptPaymentSwitch',
    label: '押回单',
    isInEffect: ({ receiptPaymentSwitch }) => receiptPaymentSwitch === Switch.ON,
    summary({ receiptPaymentSwitch, receiptAmount }) {
      if (receiptPaymentSwitch !== Switch.ON) return '无'
      // A deposit that is switched on without an amount still has to differ from none.
      return receiptAmount ? `${receiptAmount}元` : '有'
    },
    check: checkDeposit,
    // The one term that reaches beyond the settlement: the recipient's place goes to the shipping
    // info and the address label to the form itself. Resetting the term through this patch
    // therefore clears those as well.
    toPatch: ({ deposit: { type, amount, place, label } }) => ({
      settlementInfo: {
        receiptPaymentSwitch: type === ReceiptType.NONE ? Switch.OFF : Switch.ON,
        otherReceiptType: type || ReceiptType.NONE,
        receiptAmount: amount,
      },
      shippingInfo: place,
      receiptAddressLabel: label,
    }),
  },
}

/**
 * Object.keys keeps the order in which the entries are written, so moving an entry in TERMS moves
 * the term wherever this list is used.
 */
export const TERM_NAMES = Object.keys(TERMS) as TermName[]

export const shownTerms = (visible: (key: FieldKey) => boolean) =>
  TERM_NAMES.filter(name => visible(TERMS[name].field))

/** As the form holds it: the price may have changed since it was confirmed, or it came with a default. */
export const checkStoredTerm = (name: TermName, form: PublishFormData) =>
  TERMS[name].check(termsOf(form), form, 'form')

/** Terms go with a special invoice. What was chosen before that was given up no longer shows, and must not be deducted. */
export function dropTerms(form: PublishFormData) {
  // The terms of a new form stand for "nothing chosen". Sent through every toPatch, they reset all
  // that the terms write, so a new entry in TERMS is covered without a change here.
  const none = termsOf(createDefaultPublishForm())
  for (const name of TERM_NAMES) applyPatch(form, TERMS[name].toPatch(none))
  // These belong to no entry in TERMS, so the loop doesn't reach them. The amounts are emptied
  // along with their switches, so that none is left in the form.
  applyPatch(form, {
    settlementInfo: {
      batchPaymentSwitch: Switch.OFF,
      advancePaymentFlag: Advance.NONE,
      advancePayment: '',
      receiptDeductFlag: 0,
      receiptDeductAmount: '',
    },
  })
}
