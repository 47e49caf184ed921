// The parts of the settlement that a user can keep as their defaults. The platform stores each value as a text.
import type {
  FixedDeduction,
  LossDeductible,
  PublishFormData,
  SettlementInfo,
} from '@/api/shipment/shipment-types'
import { Switch, FixDeductType, LossDeductType, ReceiptType } from '@/configs/trade-codes'
import { createEmptyReceiptLoc, type FormPatch } from '../form/new-form'
import type { FieldKey } from '../templates/fields'
import { takesDeposit } from '../terms/terms'

/**
 * Each group works both ways: `read` supplies what is saved from the form, `toPatch` turns the
 * stored texts back into a suggestion for it.
 */
export interface DefaultGroup {
  /** It is applied and saved only while this field shows. */
  field: FieldKey
  /** Nor for a form that can't have it. */
  suits?: (form: PublishFormData) => boolean
  /** The item that says whether the others count. */
  switch: string
  /**
   * Each name is a key of the record from `read` and also, behind the template's prefix, the code
   * of the stored setting. Renaming one loses what users have stored under it.
   */
  items: string[]
  /** The record of the form that holds the items under their names. */
  read: (form: PublishFormData) => object
  /**
   * An item that was never stored comes as '', so a group must cope with blanks. It runs inside a
   * watch getter and should therefore only read.
   */
  toPatch: (stored: (item: string) => string) => FormPatch
}

/**
 * Taken from the blank location, so that a key added there is stored and suggested too.
 */
const RECEIPT_LOC = Object.keys(createEmptyReceiptLoc())

export const DEFAULT_GROUPS = {
  settlementPeriod: {
    field: 'settlementPeriod',
    switch: 'settlementPeriodCheck',
    items: ['settlementPeriod'],
    read: form => form.settlementInfo,
    toPatch: stored => ({ settlementInfo: { settlementPeriod: stored('settlementPeriod') } }),
  },
  zeroRounding: {
    field: 'zeroRoundingMethod',
    switch: 'zeroRoundingMethodCheck',
    items: ['zeroRoundingMethod'],
    read: form => form.settlementInfo,
    // The switch can be on with no value stored; the form then gets '0' instead of a blank.
    toPatch: stored => ({ settlementInfo: { zeroRoundingMethod: stored('zeroRoundingMethod') || '0' } }),
  },
  lossDeductible: {
    field: 'lossDeductible',
    switch: 'lossDeductibleCheck',
    items: ['deductibleType', 'deductibleValue'],
    read: form => form.settlementInfo.lossDeductible,
    toPatch(stored) {
      const deductibleType = (stored('deductibleType') ||
        LossDeductType.NONE) as LossDeductible['deductibleType']
      // A value counts only with its type: if no type is stored, a leftover '5' becomes ''.
      const deductibleValue = deductibleType === LossDeductType.NONE ? '' : stored('deductibleValue')
      return { settlementInfo: { lossDeductible: { deductibleType, deductibleValue } } }
    },
  },
  fixDet: {
    field: 'goodsFixDetCommand',
    switch: 'fixDetCheck',
    items: ['fixDetType', 'fixDetAmt', 'fixDetRatio', 'fixDetReasonType', 'fixDetReasonRemark'],
    read: form => form.settlementInfo.goodsFixDetCommand,
    toPatch(stored) {
      // Stored as text but compared as a number. A blank becomes 0, which is falsy, so the reason
      // and its remark are blanked below.
      const fixDetType = Number(stored('fixDetType')) as FixedDeduction['fixDetType']
      const goodsFixDetCommand = {
        fixDetType,
        fixDetAmt: fixDetType === FixDeductType.AMOUNT ? stored('fixDetAmt') : '',
        fixDetRatio: fixDetType === FixDeductType.RATIO ? stored('fixDetRatio') : '',
        fixDetReasonType: fixDetType ? stored('fixDetReasonType') : '',
        fixDetReasonRemark: fixDetType ? stored('fixDetReasonRemark') : '',
      }
      return { settlementInfo: { goodsFixDetCommand } }
    },
  },
  receipt: {
    field: 'receiptPaymentSwitch',
    suits: takesDeposit,
    switch: 'receiptCheck',
    items: ['otherReceiptType', 'receiptAmount', ...RECEIPT_LOC],
    // The items lie in two parts of the form; merging them lets `settingsOf` look up each by its
    // bare name.
    read: form => ({ ...form.settlementInfo, ...form.shippingInfo }),
    toPatch(stored) {
      const otherReceiptType = (stored('otherReceiptType') ||
        ReceiptType.NONE) as SettlementInfo['otherReceiptType']
      // The payment switch isn't among the items. Deriving it from the type keeps the two from
      // contradicting each other.
      const isHeld = otherReceiptType !== ReceiptType.NONE
      // Without a held receipt, an old amount or address must not slip into the form.
      const ifHeld = (item: string) => (isHeld ? stored(item) : '')
      return {
        settlementInfo: {
          otherReceiptType,
          receiptPaymentSwitch: isHeld ? Switch.ON : Switch.OFF,
          receiptAmount: ifHeld('receiptAmount'),
        },
        shippingInfo: Object.fromEntries(RECEIPT_LOC.map(item => [item, ifHeld(item)])),
      }
    },
  },
} satisfies Record<string, DefaultGroup>
