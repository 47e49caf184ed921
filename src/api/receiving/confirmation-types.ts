// What the pages that confirm a receipt send and get. Weights are tonnes, amounts yuan.

/** Whose price difference the user may see: of a full truck, and of each of the three steps. */
export interface DiffPricePermission {
  collectDiff: boolean
  loadDiff: boolean
  unloadDiff: boolean
  receiptDiff: boolean
}

export interface ConfirmPayloadBase {
  waybillId: string
  loadWeight: number | null
  loadGrosswt: number | null
  loadTarewt: number | null
  unloadWeight: number | null
  unloadGrosswt: number | null
  unloadTarewt: number | null
  kuiTonsDet: number
  fixDet: number
  roundAmt: number
  roundMtd?: string
  subsFrtfee: number
  othDet: number
  frtfeeDetReasonType?: number
  frtfeeDetReason?: string
  /** Only for a waybill that is received in two steps. */
  loadPayFrtfee?: number
  /** Only for a waybill that is received in two steps. */
  arrivePayFrtfee?: number
}

/** What every calculation is told beside the form. */
export interface CalcContext {
  loadCfmStatus: number
  recvStatus: number
  receiptCfmStatus: number
  diffPricePerm: DiffPricePermission
  /** What the user has changed, such as "upd_load_weight"; empty the first time. */
  calcTriggerFields: string[]
}

export type CalcRequest = ConfirmPayloadBase & CalcContext & { settlementType: string }

export type ReceiptCalcRequest = CalcContext & { waybillId: string; receiptPayFrtfee: number }

export interface ConfirmPayload extends ConfirmPayloadBase {
  wabillStatus: string
  /** 1: the loading, 2: the unloading, 3: both, 4: a full truck. */
  confirmType: 1 | 2 | 3 | 4
}

export interface ReceiptConfirmPayload {
  waybillId: string
  receiptPayFrtfee: number
  receiptNo?: string
  receiptRemark?: string
}

export interface StepAmounts {
  frtfee?: number
  diffPrice?: number
  totalAmt?: number
}

export interface CalcResult {
  feeDetail?: {
    kuiTonsDet?: number
    fixDet?: number
    roundAmt?: number
    subsFrtfee?: number
    othDet?: number
    loadPay?: StepAmounts
    arrivePay?: StepAmounts & { frtfeeAfterDeduct?: number; deductSubtotal?: number }
    receiptPay?: StepAmounts
  }
  confirmTip?: {
    kuiTonsDeductibleDesc?: string
    fixDetCalcBasis?: string
    othDetDriverConfirmThreshold?: number | string
  }
  freightPayLimit?: { arrivePayLimitAmt?: number; loadPayLimitAmt?: number; receiptPayLimitAmt?: number }
  netWeightModifyLimit?: {
    loadNetWeightMax?: number
    loadNetWeightMin?: number
    unloadNetWeightMax?: number
    unloadNetWeightMin?: number
  }
  /** The driver has to agree to the step as it is. */
  showUnloadPayDeduction?: boolean
  showReceiptPayDeduction?: boolean
}

/** Why a confirmation that succeeded isn't final. */
export type ConfirmTip = string | { message?: string; errMsg?: string; msg?: string }
