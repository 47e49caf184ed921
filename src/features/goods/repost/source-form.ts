// A goods source as a form. What a repost or a resubmission makes of it stands in load-again.ts.
import type { VehicleChoice } from '@/api/cargo/vehicles'
import type { RepostedGoods } from '@/api/goods/goods-repost'
import type {
  CarrierRequirement,
  DesignatedCarrier,
  GoodsItemInfo,
  LossDeductible,
  PublishFormData,
  SettlementInfo,
  ShipmentIdentity,
  ShippingInfo,
} from '@/api/shipment/shipment-types'
import { EnquiryRange, EntrustType, GoodsHall, Switch, TrackService } from '@/configs/trade-codes'
import { EXCLUDED_NETWORK_MAIN_BODY_ID } from '@/features/pricing/main-bodies/lookup'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { normalizePublishForm } from '@/features/shipment/form/normalize'
import { toRepostTmplType } from '@/features/shipment/model/templates'
import { toCompactDateTime } from '@/features/shipment/times/time-text'
import { formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import type { AllOf } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { findsCarrier, isEntrusted, isPricedInclusive } from '../kinds'
import { firstText, mergeRepostFixDeduct, mergeRepostReceiptPayment } from './stored-values'

/** Both places, the receipt's address and the line: the platform spells them as the form does. */
const ROUTE_FIELD = /^(send|recv|receive|receipt|lineId)/
/**
 * Has to list the same beginnings as ROUTE_FIELD. The pattern copies these fields at run time, and
 * this type excuses them from the `satisfies` check in shippingOf; a beginning added only here
 * would let a field go missing without a type error.
 */
type RouteField = `${'send' | 'recv' | 'receive' | 'receipt' | 'lineId'}${string}`

/** Looked up anew, by load-again.ts or by the form's own start. */
type AsOfToday =
  | 'orgShortName'
  | 'goodsNameId'
  | 'goodsNameAuditStatus'
  | 'networkMainBodySubjPlfFlagCode'
  | 'priceUnit'
  | 'taxRate'
  | 'entrustUnitPrice'
  | 'entrustAmount'
  | 'insuranceEntity'
  | 'freightDiffRateAlert'
/** They tell how one form came about, and are no part of its goods source. */
type OfOneForm =
  | Exclude<keyof ShipmentIdentity, 'goodsParentId' | 'sourceNo'>
  | 'traceGoodsId'
  | 'orderSn'
  | 'isFromGoodsRepost'
  | 'tagList'
  | 'receiptAddressLabel'
  | `save${'Send' | 'Receive'}AddressStatus`
  | 'lineShortName'
  | 'lineMode'
  | 'lineMileage'
  | 'attachmentList'
  | '_quantityCheckConfirmedSnapshot'
/**
 * A copy designates drivers anew. No row writes `goodsRemark`, so an earlier one would contradict the remark that shows.
 */
type NotCarried = AsOfToday | OfOneForm | 'assignSupplierList' | 'goodsRemark'

/**
 * Places are copied by name, while times are mapped one by one: the route's item1 to item4 are
 * start and end of loading, then start and end of unloading, and the fields in Stime and Etime
 * come from the goods source.
 */
function shippingOf({ goodsSource: source, goodsSourceExt: more, mvqeGoodsAddress: route }: RepostedGoods) {
  // Serves as the list of known keys, so a route field that the form doesn't have is dropped even
  // if its name matches.
  const { shippingInfo: blank } = createDefaultPublishForm()
  // Without a route there are no place fields, and the four times read from it are undefined;
  // Object.entries would throw on undefined, hence the empty record.
  return {
    ...Object.fromEntries(
      Object.entries(route ?? {}).filter(([key]) => key in blank && ROUTE_FIELD.test(key)),
    ),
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
  } satisfies AllOf<ShippingInfo, NotCarried | RouteField>
}

/**
 * The name's id and audit status are absent because toCurrentForm looks them up by name. A null
 * volume becomes undefined, and an attachment keeps just the four fields picked here. A field of
 * GoodsItemInfo that is neither listed here nor in NotCarried is meant to fail the type check.
 */
const goodsOf = ({ goodsSource: source, mvqeGoodsAttachmentList }: RepostedGoods) =>
  ({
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
    goodsAttachments: mvqeGoodsAttachmentList?.map(
      ({ attachmentType, attachmentUrl, attachmentName, creatorId }) => ({
        attachmentType,
        attachmentUrl,
        attachmentName,
        creatorId,
      }),
    ),
  }) satisfies AllOf<GoodsItemInfo, NotCarried>

/**
 * Called for the form's list and again in settlementOf for the enquiry range, so that a range set
 * to designated there comes with carriers in the list.
 */
function carriersOf(stored: RepostedGoods): DesignatedCarrier[] {
  const { goodsSource: source = {}, mvqeGoodsAssignCarrierList, goodsAssignSupplierList } = stored
  // An entrusted source, or one that looks for drivers, has no designated carriers, whatever its
  // stored lists hold.
  if (!findsCarrier(source) || isEntrusted(source)) return []
  // The second list is used only when the first is null or undefined; an empty first list stays
  // empty. Rows with neither id nor name are dropped. An empty credit code gives way to
  // companyCode, but a registered capital of 0 is kept and doesn't fall through to
  // carrierRegCapital.
  return (mvqeGoodsAssignCarrierList ?? goodsAssignSupplierList ?? [])
    .filter(carrier => carrier.companyId || carrier.companyName)
    .map(carrier => ({
      companyId: asText(carrier.companyId),
      companyName: asText(carrier.companyName),
      socialCreditCode: asText(carrier.socialCreditCode || carrier.companyCode),
      registeredCapital: numberOf(carrier.registeredCapital ?? carrier.carrierRegCapital) ?? 0,
    }))
}

/**
 * The capital asked for is stored on the goods source, the other demands in goodsSourceExt.
 * Tracking is on only for the code NEEDED. toShipmentForm calls this just for sources that look
 * for carriers.
 */
const requirementOf = ({
  goodsSource,
  goodsSourceExt: more,
}: RepostedGoods): Required<CarrierRequirement> => ({
  registeredCapitalReq: asText(goodsSource?.carrierRegCapital),
  transportTimeReq: asText(more?.demandTransportDays),
  performanceBond: asText(more?.performanceBond),
  vehicleQualification: asText(more?.vehicleQualDesc),
  trackService: isSameCode(more?.needTrackService, TrackService.NEEDED) ? Switch.ON : Switch.OFF,
})

function settlementOf(stored: RepostedGoods) {
  const { goodsSource: source = {}, goodsSourceExt: more, settlementInfo: terms, transportInfo } = stored
  // For the excluded main body both id and name become undefined, so the name can't stay behind
  // without its id.
  const mainBody = source.networkMainBodyId === EXCLUDED_NETWORK_MAIN_BODY_ID ? undefined : source
  const loss = terms?.lossDeductible
  // The first round's deadline wins, and an empty one passes on to the next. The format below
  // writes the seconds as 00, so 14:05:37 ends in 140500; toCurrentForm later empties a deadline
  // that is over.
  const deadline = source.firstRoundQuoteEtime || source.quoteEtime || terms?.quoteEtime
  // The range follows from the other choices: entrusted goods are public, designated carriers make
  // it designated, and only otherwise does the stored range count. `||` replaces empty text too,
  // so a payment method of '' becomes '10', whereas `??` keeps it, so a receiptDeductAmount of ''
  // stays. The deduct flag is 1 for '1', and 0 for '0' or a missing value, as Number(undefined) is
  // NaN.
  return {
    invoiceType: source.invoiceType,
    networkMainBodyId: mainBody?.networkMainBodyId,
    networkMainBodyName: mainBody?.networkMainBodyName,
    enquiryType: source.enquiryType,
    unitPrice: isPricedInclusive(source) ? source.inctaxUnitPrice : source.exctaxUnitPrice,
    priceDifferenceType: source.priceDifferenceType,
    quoteEtime: formatDate(deadline, 'YYMMDD HHmm00'),

    entrustType: isEntrusted(source) ? EntrustType.ENTRUSTED : EntrustType.OWN,
    enquiryRange: isEntrusted(source)
      ? EnquiryRange.PUBLIC
      : carriersOf(stored).length
        ? EnquiryRange.DESIGNATED
        : source.enquiryRange,
    plfDriverReceiveFlag: source.plfDriverReceiveFlag ?? GoodsHall.SHOWN,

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
    } satisfies AllOf<LossDeductible>,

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
  } satisfies AllOf<SettlementInfo, NotCarried>
}

/**
 * Also takes the rows that groupVehicleTypeRelations makes for a repost, which is why lengths are
 * read from vehicleLengthList. An empty type code becomes null, and a missing list gives no
 * choices.
 */
export const toVehicleChoices = (rows: RepostedGoods['mtGoodsVehicleResultRelList']): VehicleChoice[] =>
  (rows ?? []).map(row => ({
    goodsId: row.goodsId,
    vehicleTypeName: asText(row.vehicleTypeName),
    vehicleTypeCode: asText(row.vehicleTypeCode) || null,
    vehicleLength: row.vehicleLengthList ?? [],
    refVolume: asText(row.refVolume),
    refWeight: asText(row.refWeight),
  }))

/** A new record, which doesn't stand for the goods source yet. What the platform doesn't tell is as in a blank form. */
export function toShipmentForm(stored: RepostedGoods) {
  const { goodsSource: source = {}, goodsSourceExt: more } = stored
  // Which record is asked first differs by field: alias and customGoodsNo prefer goodsSourceExt,
  // handler and template the goods source. loadGoodsRepeatDetail calls this a second time just to
  // test the kind of form, so it must stay free of side effects.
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
    carrierRequirement: findsCarrier(source) ? requirementOf(stored) : undefined,
    identifyCode: firstText([stored.mvqeIdentifyCodeRel, more], 'identifyCode'),
    identifyCodeName: more?.identifyCodeName,

    customerId: source.customerId,
    customerName: source.customerName,
    handlerId: firstText([source, more], 'handlerId'),
    handlerName: firstText([source, more], 'handlerName'),
    rptnoPhone: more?.rptnoPhone,
    goodsSourceRemark: more?.goodsSourceRemark,
  } satisfies AllOf<PublishFormData, NotCarried>)
}
