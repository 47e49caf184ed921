// A waybill as the receiving side tells of it, in lists and in the detail. Weights are tonnes, amounts yuan.

export interface InboundWaybill {
  waybillId?: string
  waybillPoolId?: string
  waybillCreateDate?: string
  goodsId?: string
  /** Why risk control holds it; a blank line parts the paragraphs. */
  preExamReason?: string
  /** The driver's name, or the carrier's. */
  dcCarrierCompanyName?: string
  driverPhone?: string
  /** The plate. */
  busNumber?: string
  payeeInfo?: string
  sendAddrShorthand?: string
  receiveAddrShorthand?: string
  /** When it was loaded. */
  zcsj?: string
  unloadTime?: string
  goodsName?: string
  loadWeight?: number
  unloadWeight?: number
  /** The pricing unit's code, and the quantity in it. */
  settlementType?: string
  settlementQuantity?: number
  settlementWeightType?: string
  /** The unit price without the price difference. */
  unitRice?: number
  goodsLostValue?: number
  /** '1' without an invoice, '2' with a special one. */
  freightType?: string
  /** 10: the whole process is with an agent. */
  fullProcessFlag?: number
  /** '1' with a cargo guarantee, and its fee. */
  isPremium?: string
  premiumAmount?: number
}

/** Flags are '1' or '0'. */
export interface InboundRecv {
  waybillStatus?: string
  recvStatus?: string
  rcStatus?: string
  rcAuditRslt?: string
  prbWaybillFlag?: string
  /** A part of the freight is held back for the receipt. */
  receiptFlag?: string
  receiptCfmStatus?: string
  inqMtd?: string
  entrustFlag?: string
  batchPayFlag?: string
  loadGrosswt?: number
  loadTarewt?: number
  unloadGrosswt?: number
  unloadTarewt?: number
  loadPayFrtfee?: number
  loadPayDiffPrice?: number
  loadPayTotalAmt?: number
  /** Before deductions and subsidy. */
  arrivePayFrtfee?: number
  arrivePayFreightAfterDeduct?: number
  arrivePayDiffPrice?: number
  arrivePayTotalAmt?: number
  /** What lists call the arrival's total of a waybill that is received in two steps. */
  unloadPayTotalAmt?: number
  receiptPayFrtfee?: number
  receiptPayDiffPrice?: number
  receiptPayTotalAmt?: number
  /** Deducted for lost tonnes, by a fixed rule, for another reason, and by rounding; then their sum. */
  kuiTonsDet?: number
  fixDet?: number
  othDet?: number
  roundAmt?: number
  deductAmount?: number
  /** The subsidy. */
  subsFrtfee?: number
}

export interface InboundExtra {
  recvStatus?: string
  loadCfmStatus?: string
  receiptCfmStatus?: string
  /** A code of the dictionary "pvx_auto_round_type". */
  roundMtd?: string
  /** Why there is an other deduction, and the remark on it. */
  frtfeeDetReasonType?: number
  frtfeeDetReason?: string
  receiptNo?: string
  receiptRemark?: string
  carColor?: string
}

export interface InboundDetail {
  waybill?: InboundWaybill
  recv?: InboundRecv
  detailExtra?: InboundExtra
}
