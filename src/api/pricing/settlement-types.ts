/** What may get lost of a load, and what more than that costs. */
export interface LossDeductible {
  /** 0: nothing is deducted, 1: the value is per mille, any other: kg per vehicle. */
  deductibleType?: number | string
  deductibleValue?: number | string
  /** Yuan per tonne. */
  goodsLostValue?: number | string
  /** 1: the driver is reminded. */
  showMsg?: number | string
  /** 1: deducted without asking. */
  autoCompute?: number | string
}

/** What comes off every freight. */
export interface FixedDeduction {
  /** 0: nothing, 1: an amount, 2: a ratio. */
  fixDetType?: number | string
  fixDetAmt?: number | string
  fixDetRatio?: number | string
  fixDetReasonType?: string
  fixDetReasonRemark?: string
}

/** A freight that is paid in parts. Switches are 1 for on. */
export interface Instalments {
  batchPaymentSwitch?: number | string
  /** "0": a part is paid in advance. */
  advancePaymentFlag?: string
  advancePayment?: number | string
  signPaymentSwitch?: number | string
  receiptPaymentSwitch?: number | string
  receiptAmount?: number | string
}
