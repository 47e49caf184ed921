// A goods source as a form. What a repost or a resubmission makes of it stands in load-again.ts.
import type { VehicleChoice } from '@/api/cargo/vehicles'
import type { RepostedGoods } from '@/api/goods/goods-repost'
import type { CarrierRequirement, DesignatedCarrier } from '@/api/shipment/shipment-types'
import { EXCLUDED_NETWORK_MAIN_BODY_ID } from '@/features/pricing/main-bodies/lookup'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { normalizePublishForm } from '@/features/shipment/form/normalize'
import { toRepostTmplType } from '@/features/shipment/templates/templates'
import { toCompactDateTime } from '@/features/shipment/times/time-text'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { findsCarrier, isEntrusted, isPricedInclusive } from '../kinds'
import { firstText, mergeRepostFixDeduct, mergeRepostReceiptPayment } from './stored-values'

/** Both places, the receipt's address and the line: the platform spells them as the form does. */
const ROUTE_FIELD = /^(send|recv|receive|receipt|lineId)/

function shippingOf({ goodsSource: source, goodsSourceExt: more, mvqeGoodsAddress: route }: RepostedGoods) {
  const { shippingInfo: blank } = createDefaultPublishForm()
  return {
    ...Object.fromEntries(
      Object.entries(route ?? {}).filter(([key]) => key in blank && ROUTE_FIELD.test(key)),
    ),
    // They had their chance to get into the address book.
    saveSendAddressStatus: '10',
    saveReceiveAddressStatus: '10',
    transportMileage: source?.transportMileage,
    loadStartTime: route?.item1,
    loadEndTime: route?.item2,
    unloadStartTime: route?.item3,
    unloadEndTime: route?.item4,
    loadStime: source?.loadStime,
    loadEtime: source?.loadEtime,
    unloadStime: source?.unloadStime,
    unloadEtime: source?.unloadEtime,
    goodsValidEtime: source?.goodsValidEtime,
    resvPublishTime: toCompactDateTime(firstText([source, route, more], 'resvPublishTime')),
  }
}

const goodsOf = ({ goodsSource: source, goodsSourceExt: more, mvqeGoodsAttachmentList }: RepostedGoods) => ({
  goodsName: source?.goodsName,
  goodsType: source?.goodsType,
  packType: source?.packType,
  tempCtrlRangeType: source?.tempCtrlRangeType,
  pricingUnit: source?.pricingUnit,
  pricingTotalQuantity: source?.pricingTotalQuantity,
  remainQuantity: source?.remainQuantity,
  carrierVehCnt: source?.carrierVehCnt,
  goodsTotalWeight: source?.goodsTotalWeight,
  goodsTotalVolume: source?.goodsTotalVolume ?? undefined,
  goodsRemark: more?.goodsSourceRemark,
  goodsAttachments: mvqeGoodsAttachmentList?.map(
    ({ attachmentType, attachmentUrl, attachmentName, creatorId }) => ({
      attachmentType,
      attachmentUrl,
      attachmentName,
      creatorId,
    }),
  ),
})

function carriersOf(stored: RepostedGoods): DesignatedCarrier[] {
  const { goodsSource: source = {}, mvqeGoodsAssignCarrierList, goodsAssignSupplierList } = stored
  if (!findsCarrier(source) || isEntrusted(source)) return []
  return (mvqeGoodsAssignCarrierList ?? goodsAssignSupplierList ?? [])
    .filter(carrier => carrier.companyId || carrier.companyName)
    .map(carrier => ({
      companyId: asText(carrier.companyId),
      companyName: asText(carrier.companyName),
      socialCreditCode: asText(carrier.socialCreditCode || carrier.companyCode),
      registeredCapital: Number(carrier.registeredCapital ?? carrier.carrierRegCapital) || 0,
    }))
}

const requirementOf = ({ goodsSource, goodsSourceExt: more }: RepostedGoods): CarrierRequirement => ({
  registeredCapitalReq: asText(goodsSource?.carrierRegCapital),
  transportTimeReq: asText(more?.demandTransportDays),
  performanceBond: asText(more?.performanceBond),
  vehicleQualification: asText(more?.vehicleQualDesc),
  trackService: isSameCode(more?.needTrackService, 10) ? '1' : '0',
})

function settlementOf(stored: RepostedGoods) {
  const { goodsSource: source = {}, goodsSourceExt: more, settlementInfo: terms, transportInfo } = stored
  const { networkMainBodyId, networkMainBodyName } = source
  const loss = terms?.lossDeductible
  const deadline = source.firstRoundQuoteEtime || source.quoteEtime || terms?.quoteEtime
  return {
    invoiceType: source.invoiceType,
    ...(networkMainBodyId !== EXCLUDED_NETWORK_MAIN_BODY_ID && { networkMainBodyId, networkMainBodyName }),
    enquiryType: source.enquiryType,
    unitPrice: isPricedInclusive(source) ? source.inctaxUnitPrice : source.exctaxUnitPrice,
    priceDifferenceType: source.priceDifferenceType,
    quoteEtime: formatDate(deadline, 'YYMMDD HHmm00'),

    entrustType: isEntrusted(source) ? 20 : 10,
    enquiryRange: isEntrusted(source) ? '10' : carriersOf(stored).length ? '20' : source.enquiryRange,
    plfDriverReceiveFlag: source.plfDriverReceiveFlag ?? 10,

    freightPaymentMethod: more?.freightPaymentMethod || '10',
    settlementPeriod: asText(terms?.settlementPeriod),
    settUnit: source.settUnit,
    settMethod: firstText([source, terms], 'settMethod') || undefined,
    settWeightType: more?.settWeightType || undefined,
    zeroRoundingMethod: firstText([terms, more], 'zeroRoundingMethod') || undefined,
    transportType: firstText([source, terms, transportInfo], 'transportType') || undefined,
    goodsFixDetCommand: mergeRepostFixDeduct(stored),
    lossDeductible: {
      deductibleType: loss?.deductibleType,
      deductibleValue: loss?.deductibleValue,
      goodsLostValue: loss?.goodsLostValue ?? '0',
    },

    batchPaymentSwitch: more?.batchPaymentSwitch,
    signPaymentSwitch: more?.signPaymentSwitch,
    advancePaymentFlag: more?.advancePaymentFlag,
    advancePayment: more?.advancePayment,
    ...mergeRepostReceiptPayment(stored),
    receiptDeductFlag: Number(source.receiptDeductFlag) ? 1 : 0,
    receiptDeductAmount: more?.receiptDeductAmount ?? '0',
    receiptMailDays: more?.receiptMailDays,

    infoFeeSettingFlag: source.infoFeeSettingFlag,
    infoFee: source.infoFee,
    commissionAmount: source.commissionAmount,
    contractName: source.contractName,
  }
}

export const toVehicleChoices = (rows: RepostedGoods['mtGoodsVehicleResultRelList']): VehicleChoice[] =>
  (rows ?? []).map(row => ({
    vehicleTypeName: asText(row.vehicleTypeName),
    vehicleTypeCode: asText(row.vehicleTypeCode) || null,
    vehicleLength: row.vehicleLengthList ?? [],
    refVolume: asText(row.refVolume),
    refWeight: asText(row.refWeight),
  }))

/** A new record, which doesn't stand for the goods source yet. What the platform doesn't tell is as in a blank form. */
export function toShipmentForm(stored: RepostedGoods) {
  const { goodsSource: source = {}, goodsSourceExt: more } = stored
  return normalizePublishForm({
    tmplType: toRepostTmplType(firstText([source, more], 'tmplType')),
    publishMainBodyType: source.publishMainBodyType,
    goodsParentId: asText(source.goodsParentId),
    sourceNo: asText(source.sourceNo),
    alias: firstText([more, source], 'alias'),
    customGoodsNo: firstText([more, source], 'customGoodsNo'),
    orgId: asText(source.orgId),

    shippingInfo: shippingOf(stored),
    goodsItemInfo: goodsOf(stored),
    vehicleTypeLength: source.vehicleTypeLength,
    goodsVehicleRelList: toVehicleChoices(stored.mtGoodsVehicleResultRelList),
    settlementInfo: settlementOf(stored),

    assignCarrierList: carriersOf(stored),
    ...(findsCarrier(source) && { carrierRequirement: requirementOf(stored) }),
    identifyCode: firstText([stored.mvqeIdentifyCodeRel, more], 'identifyCode'),
    identifyCodeName: more?.identifyCodeName,

    customerId: source.customerId,
    customerName: source.customerName,
    handlerId: firstText([source, more], 'handlerId'),
    handlerName: firstText([source, more], 'handlerName'),
    rptnoPhone: more?.rptnoPhone,
    goodsSourceRemark: more?.goodsSourceRemark,
  })
}
