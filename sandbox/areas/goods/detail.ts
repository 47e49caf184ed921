/*
 * Answers four queries: the page of one goods source, the filled-in form for publishing it once
 * more, a configuration flag, and waybill counts by status. The first two find the source with
 * `visibleSource`, since a carrier may read it as well as its owner, and lay the same stored
 * shipment out in two different nestings. Both start from `asWhole` and share the helpers here for
 * places, settlement and requirements, so a change to a helper shows in both replies. The handlers
 * themselves write nothing.
 */
import type { queryGoodsInfo } from '../../../src/api/goods/goods-repost'
import type {
  getGoodsConfigDetail,
  getStatusAPI,
  queryGoodsDetail,
} from '../../../src/api/goods/goods-sources'
import { ok } from '../../answer'
import { area } from '../../area'
import { trade, visibleSource, waybillsOf } from '../../trade/book'
import { QUOTE_STATUS_CODES, WAYBILL_STATUS_CODES } from '../../trade/codes'
import { latestQuoteOf, quotesOf } from '../../trade/deals/quotes'
import type { GoodsSource, Quote } from '../../trade/records'
import { isForDrivers, roundOf } from '../../trade/sources'
import { goodsPictureAddresses } from '../pictures/goods-pictures'
import { asDesignated, asInstalments, asReceiptAddress, asRoute, asWhole } from './shapes'

/**
 * Transport requirements are told just for sources meant for carriers. Spreading the undefined of
 * the other case adds no fields.
 */
const requirementOf = ({ shipment }: GoodsSource) =>
  isForDrivers(shipment) ? undefined : shipment.transportRequire

/**
 * The three fields come after the route, so they win over fields of the same name in it.
 */
function placesOf(source: GoodsSource) {
  const { lineId, sendLocInstName, recvLocInstName } = source.shipment.shippingInfo
  return { ...asRoute(source), lineId, sendLocInstName, recvLocInstName }
}

function settlementOf({ shipment: { settlementInfo: terms } }: GoodsSource) {
  const {
    goodsFixDetCommand,
    lossDeductible,
    zeroRoundingMethod,
    settMethod,
    settlementPeriod,
    transportType,
  } = terms
  // The deduction is given twice, spread flat and as an object of its own. The spread stands
  // first, so the named fields below win if a name is ever shared.
  return {
    ...goodsFixDetCommand,
    goodsFixDetCommand,
    lossDeductible: { ...lossDeductible, deductibleType: Number(lossDeductible?.deductibleType ?? 0) },
    zeroRoundingMethod,
    settMethod,
    settlementPeriod,
    transportType,
  }
}

/** A carrier is told of its own quote, the shipper of the one that has come furthest in this round. */
function tellingQuote(source: GoodsSource, companyId: string) {
  // A carrier's company id doubles as its bidder id. Whoever isn't the owner is answered here and
  // never reaches the shipper's choice below.
  if (source.companyId !== companyId) return latestQuoteOf(source, companyId)
  const withStatus = (wanted: Quote['status']) => quotesOf(source).find(({ status }) => status === wanted)
  // Accepted goes before waiting, whatever their order in the list. With neither, the last quote
  // is taken, and with no quotes the result is undefined, which the caller has to handle.
  return withStatus('accepted') ?? withStatus('waiting') ?? quotesOf(source).at(-1)
}

/** One goods source: for its page, and for the form that publishes it once more. */
const detail = area()

detail.on<typeof queryGoodsDetail>('S /goods/goods-source/query-goods-detail', call => {
  const source = visibleSource(call, call.body.goodsId)
  const { goodsItemInfo: goods, shippingInfo: way, goodsVehicleRelList = [], tmplType } = source.shipment
  // Worked out once and reused, because many fields of the reply repeat in several of its parts.
  const whole = asWhole(source, call.people)
  const { enquiryType, enquiryRange, invoiceType, transportType, vehicleTypeLength, transportMileage } = whole
  // Needs a user who belongs to a company; the `!` only quiets the type checker.
  const quote = tellingQuote(source, call.user.company!.companyId)
  // Without a telling quote, the reply falls back on the source's present round and the status
  // 'invited'. A quote's own round may be older than the present one, because a carrier's latest
  // quote can come from an earlier round.
  return ok({
    goodsQrCode: whole.goodsQrCode,
    enquiryType,
    invoiceType,
    transportType,
    goodsSource: whole,
    goodsSourceExt: { tmplType },
    goodsInfo: {
      goodsName: goods.goodsName,
      goodsType: goods.goodsType,
      packType: goods.packType,
      tempCtrlRangeType: String(goods.tempCtrlRangeType),
      tempCtrlRangeDscr: whole.tempCtrlRangeDscr,
      vehicleTypeLength,
      pricingUnit: goods.pricingUnit,
      pricingTotalQuantity: goods.pricingTotalQuantity,
      remainQuantity: whole.remainQuantity,
      goodsTotalWeight: goods.goodsTotalWeight,
      goodsTotalVolume: goods.goodsTotalVolume,
    },
    lineAddress: {
      ...placesOf(source),
      startSiteShortName: way.sendAddrShortName,
      endSiteShortName: way.receiveAddrShortName,
      transportMileage,
    },
    transportInfo: {
      ...requirementOf(source),
      transportType,
      vehicleTypeLength,
      vehicleRelList: goodsVehicleRelList.map(({ vehicleTypeCode, vehicleLength }) => ({
        vehicleTypeCode: vehicleTypeCode ?? '',
        vehicleLength,
      })),
    },
    settlementInfo: {
      ...settlementOf(source),
      exctaxUnitPrice: whole.exctaxUnitPrice,
      enquiryRange,
      plfDriverReceiveFlag: whole.plfDriverReceiveFlag,
    },
    goodsSourceQuoteSupplier: {
      quoteRounds: quote?.round ?? roundOf(source),
      quoteStatus: QUOTE_STATUS_CODES[quote?.status ?? 'invited'],
    },
    goodsAssignSupplierList: asDesignated(source, call),
    attachmentList: goodsPictureAddresses(source, call).map(attachmentUrl => ({ attachmentUrl })),
  })
})

detail.on<typeof queryGoodsInfo>('S /goods/goods-source/query-goods-detail-repeat', call => {
  // The form may name the source by either field; `goodsParentId` counts just when `goodsId` is
  // missing.
  const source = visibleSource(call, call.body.goodsId ?? call.body.goodsParentId)
  const { shipment } = source
  const { goodsItemInfo: goods, shippingInfo: way, settlementInfo: terms } = shipment
  // The capital is taken out because it goes into `goodsSource`, while the other requirements go
  // into `goodsSourceExt`. The `?? {}` is needed for sources for drivers, where there is nothing
  // to take apart.
  const { carrierRegCapital, ...requirement } = requirementOf(source) ?? {}
  // One entry per vehicle type, with all its lengths. Reference values that are 0, empty or not
  // numeric are left out.
  const vehicles = (shipment.goodsVehicleRelList ?? []).map(vehicle => ({
    goodsId: source.id,
    vehicleTypeCode: vehicle.vehicleTypeCode ?? '',
    vehicleTypeName: vehicle.vehicleTypeName,
    vehicleLengthList: vehicle.vehicleLength,
    refVolume: Number(vehicle.refVolume) || undefined,
    refWeight: Number(vehicle.refWeight) || undefined,
  }))
  // In `goodsSource` the named fields follow `asWhole` and so replace what it gives under the same
  // names. The vehicles are sent in two forms: by type with a list of lengths, and flattened to
  // one row per length. A type with two lengths makes two flat rows; one without lengths still
  // makes a single row with '', or it would vanish from the flat list.
  return ok({
    goodsSource: {
      ...asWhole(source, call.people),
      sourceNo: shipment.sourceNo,
      orgId: shipment.orgId,
      handlerId: shipment.handlerId,
      handlerName: shipment.handlerName,
      customerId: shipment.customerId,
      shipperCompanyId: shipment.shipperCompanyId,
      goodsType: goods.goodsType,
      packType: goods.packType,
      tempCtrlRangeType: String(goods.tempCtrlRangeType),
      carrierVehCnt: goods.carrierVehCnt,
      carrierRegCapital,
      settMethod: terms.settMethod,
      receiptDeductFlag: terms.receiptDeductFlag,
    },
    goodsSourceExt: {
      ...requirement,
      ...asInstalments(source),
      traceGoodsId: shipment.traceGoodsId,
      tmplType: shipment.tmplType,
      goodsNameId: goods.goodsNameId,
      goodsNameAuditStatus: goods.goodsNameAuditStatus,
      goodsSourceRemark: shipment.goodsSourceRemark,
      identifyCode: shipment.identifyCode,
      identifyCodeName: shipment.identifyCodeName,
      rptnoPhone: isForDrivers(shipment) ? shipment.rptnoPhone : undefined,
      resvPublishTime: way.resvPublishTime,
      freightPaymentMethod: terms.freightPaymentMethod,
      settWeightType: terms.settWeightType,
      otherReceiptType: terms.otherReceiptType,
      receiptDeductAmount: terms.receiptDeductAmount,
      receiptMailDays: terms.receiptMailDays,
    },
    mvqeGoodsAddress: {
      ...placesOf(source),
      ...asReceiptAddress(source),
      sendLocInstId: way.sendLocInstId,
      recvLocInstId: way.recvLocInstId,
      item1: way.loadStartTime,
      item2: way.loadEndTime,
      item3: way.unloadStartTime,
      item4: way.unloadEndTime,
    },
    goodsAssignSupplierList: isForDrivers(shipment)
      ? asDesignated(source, call)
      : shipment.assignSupplierList,
    mvqeGoodsAttachmentList: goods.goodsAttachments,
    mtGoodsVehicleResultRelList: vehicles,
    mtGoodsVehicleRelList: vehicles.flatMap(({ vehicleLengthList: lengths, ...vehicle }) =>
      (lengths.length ? lengths : ['']).map(vehicleLength => ({ ...vehicle, vehicleLength })),
    ),
    settlementInfo: settlementOf(source),
  })
})

detail.on<typeof getGoodsConfigDetail>('S /goods/goods-source/goods-config-detail', call => {
  // The result is dropped: the flag is the same for every source, and the lookup is there to
  // refuse one that the caller may not see.
  visibleSource(call, call.body.goodsId)
  return ok({ configParams: { viewCarrierAgreementFlag: '10' } })
})

// Gives one entry for each id asked, in the same order. An id without waybills visible to the user
// gets a total of 0 and an empty list, not an error.
detail.on<typeof getStatusAPI>('/gateway/rdk-wbquery/waybill-query/status-statistics', ({ of, user, body }) =>
  ok(
    body.goodsIds.map(goodsId => {
      const waybills = waybillsOf(of(trade), user).filter(({ sourceId }) => sourceId === goodsId)
      // Goes through the whole code table, so the order of the counts follows the table and not
      // the waybills.
      const counts = Object.entries(WAYBILL_STATUS_CODES).map(([status, waybillStatus]) => ({
        waybillStatus,
        waybillStatusCount: waybills.filter(waybill => waybill.status === status).length,
      }))
      // Statuses with no waybills are left out. Two waybills in one status and one in another give
      // a total of 3 and two entries.
      return {
        totalCount: waybills.length,
        statusCountList: counts.filter(count => count.waybillStatusCount),
      }
    }),
  ),
)

export default detail
