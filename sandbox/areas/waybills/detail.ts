/*
 * Turns a waybill from the book into the detail that the pages show, and answers for its stops and
 * goods. `asDetail` starts from the list's row and lays money, weights and, for one kind of
 * waybill, the blocks of the transport management over it, then adds what it looks up about
 * source, handler and company. Nothing is written, and amounts are worked out anew for each
 * answer. Other areas build their own answers on the exported functions, so a change of shape here
 * reaches them too.
 */
import { Big } from 'big.js'
import type { queryWaybillLoadNodeList } from '../../../src/api/waybills/waybill-nodes'
import type {
  queryShipperWaybillDetail,
  queryWaybillGoodsDetailList,
  WaybillDetail,
  WaybillState,
} from '../../../src/api/waybills/waybills'
import { ok } from '../../answer'
import { area, type Call } from '../../area'
import { RECEIVING } from '../../rights/receiving'
import { visibleWaybill, trade } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { bothPrices, weightIn } from '../../trade/prices'
import type { Waybill } from '../../trade/records'
import { freightOf, settle } from '../../trade/settling/settlement'
import { createdAtOf, stepTo, stopsAt, weighedAt } from '../../trade/waybills/waybills'
import { goodsPictureAddresses } from '../pictures/goods-pictures'
import { asFeeItems, grossProfitOf } from './fees'
import { asDriver, asRow, asState, invoicingOf, timeOrNothing } from './shapes'

/**
 * Weights are kept in kilograms, and the decimal division avoids binary rounding errors: 32500
 * gives 32.5.
 */
export const tonnes = (kilograms: number) => Big(kilograms).div(1000).toNumber()

/** In kg; none where the freight isn't priced by weight. */
function settledWeightOf(waybill: Waybill) {
  // This is one kilogram expressed in the unit of the price, so dividing by it turns the settled
  // quantity back into kilograms. Priced by the tonne it is 0.001, and 32.5 tonnes become 32500.
  const kilogram = weightIn(waybill.freight.unit, 1)
  return kilogram && settle(waybill).quantity.div(kilogram).toNumber()
}

function asMoney(waybill: Waybill) {
  const { unit, unitPrice, quantity, terms } = waybill.freight
  const price = bothPrices(unitPrice, terms)
  const amount = freightOf(waybill)
  // These prices go out twice, at the top level and inside the account block, and sharing one
  // object keeps the two equal.
  const prices = {
    unitPrice: price.exclusive,
    inctaxUnitPrice: price.inclusive,
    priceDifferenceType: terms.priceDifferenceType,
    pricingMethod: unit,
    zeroRoundingMethod: terms.zeroRoundingMethod,
  }
  // A failed payment counts as none, so the full amount shows as unpaid again.
  const isApplied = waybill.payment !== undefined && waybill.payment.status !== 'failed'
  // Sent only for a signed waybill with invoice type 20. With 1000 exclusive and 1090 inclusive,
  // an applied payment gives 1090 applied, 1000 for the driver and 0 unpaid; without one it is 0,
  // 0 and 1000.
  const pool = {
    handleTotalAmount: amount.exclusive,
    shipperTotalAmount: amount.inclusive,
    applyAmount: isApplied ? amount.inclusive : 0,
    driverApplyAmount: isApplied ? amount.exclusive : 0,
    driverUnpaidAmount: isApplied ? 0 : amount.exclusive,
  }
  return {
    ...prices,
    accountInfoDTO: { ...prices, networkMainBodyId: terms.networkMainBodyId },
    dispatchQuantity: quantity,
    // After the coupon, of which the book has none.
    freightActualAmount: amount.exclusive,
    inctaxFreightAmount: amount.inclusive,
    taxRate: terms.taxRate ? Number(terms.taxRate) : undefined,
    bmsPriceInfo: terms.invoiceType === 20 && waybill.status === 'signed' ? pool : undefined,
    settWeightType: terms.settWeightType,
    settlementWeight: settledWeightOf(waybill),
    deductibleRule: terms.lossDeductible,
    fixDetInfo: terms.goodsFixDetCommand,
    payInfo: {
      batchPaymentSwitch: terms.batchPaymentSwitch,
      advancePaymentFlag: terms.advancePaymentFlag,
      advancePayment: terms.advancePayment,
      signPaymentSwitch: terms.signPaymentSwitch,
      receiptPaymentSwitch: terms.receiptPaymentSwitch,
      receiptAmount: terms.receiptAmount,
    },
  }
}

/**
 * A side that hasn't been weighed leaves its fields undefined instead of 0, so a missing weight
 * can be told from a real one.
 */
export function asWeights(waybill: Waybill) {
  const loaded = weighedAt(waybill, 'load')
  const unloaded = weighedAt(waybill, 'unload')
  return {
    loadWeight: loaded?.net,
    unloadWeight: unloaded?.net,
    loadRoughGoodsWeight: loaded?.gross,
    unloadRoughGoodsWeight: unloaded?.gross,
    loadQuantity: loaded?.quantity,
    unloadQuantity: unloaded?.quantity,
  }
}

const asTmsBlocks = (waybill: Waybill) => ({
  tmsWaybillBase: asState(waybill) as WaybillState,
  tmsWaybillCapacity: asDriver(waybill),
  tmsWaybillFeeItemBOList: asFeeItems(waybill),
})

export function asDetail(waybill: Waybill, call: Pick<Call<unknown>, 'of' | 'people' | 'outsideUrl'>) {
  const { people } = call
  // The source may not be found. The detail then has no pictures, and its alias comes only from
  // the waybill itself.
  const source = call.of(trade).sources.find(({ id }) => id === waybill.sourceId)
  const row = asRow(waybill)
  // Category, pack, volume and pieces come from the first goods alone, while the total weight adds
  // up all of them: 12000 kg and 8000 kg give 20 tonnes. A waybill must have at least one goods,
  // or reading the category throws.
  const [goods] = waybill.goods
  const { terms } = waybill.freight
  const handler = people.persons.find(({ userBaseId }) => userBaseId === waybill.handlerId)
  const company = people.companies.find(({ companyId }) => companyId === waybill.companyId)
  // The order of the spreads decides which value wins: money and weights override the row, and the
  // named fields below override both. For a waybill of another kind the condition gives false,
  // which spreads to nothing.
  return {
    ...row,
    ...asMoney(waybill),
    ...asWeights(waybill),
    ...(waybill.kind === 'tms' && { ...asTmsBlocks(waybill), grossProfit: grossProfitOf(waybill) }),
    invoiceStatus: invoicingOf(waybill).invoiceStatus,
    visType: waybill.tms?.isHiddenFromDriver ? 20 : 10,
    lineId: waybill.tms?.line?.id,
    lineMileage: waybill.tms?.lineMileage,
    createTime: timeText(createdAtOf(waybill)),
    acceptTime: timeOrNothing(stepTo(waybill, 'accepted')?.at),
    loadTime: row.loadShowTime,
    unloadTime: row.unLoadShowTime,
    customerName: terms.customerName,
    alias: waybill.sourceAlias ?? source?.shipment.alias,
    waybillAlias: waybill.alias,
    remark: waybill.remark,
    handlerName: handler?.name,
    carrierBelongOrgName: company?.organisations.find(({ bizId }) => bizId === waybill.orgId)?.orgName,
    goodsInfoDTO: {
      goodsName: row.goodsName,
      goodsType: goods.category,
      packType: goods.pack,
      totalWeight: tonnes(waybill.goods.reduce((sum, { weight }) => sum + weight, 0)),
      totalVolume: goods.volume,
      singleCarQuantity: goods.pieces,
      imageList: source && goodsPictureAddresses(source, call),
    },
    driverInfoDTO: asDriver(waybill),
    cancelReason: waybill.cancellation?.reason,
    vehicleInfoDTO: {
      ...asDriver(waybill),
      carCode: waybill.driver.vehicle.plate,
      trailerPlateNo: waybill.tms?.trailerPlate,
      waybillAlias: waybill.alias,
      remark: waybill.remark,
    },
  } satisfies WaybillDetail
}

/** The first loading and the last unloading have codes of their own. */
export function asLoadNodes(waybill: Waybill) {
  // For two loadings followed by two unloadings, `addrType` runs 10, 30, 40, 20. `createSeqNo`
  // counts within each side, so it runs 1, 2, 1, 2, while `oprtSeqNo` is the place in the whole
  // route and is missing until the stop is weighed. The count finds the stop by identity, so
  // `stopsAt` has to return the waybill's own objects.
  return waybill.stops.map((stop, index, { length }) => ({
    loadNodeId: stop.id,
    addrType: stop.side === 'load' ? (index === 0 ? 10 : 30) : index === length - 1 ? 20 : 40,
    createSeqNo: stopsAt(waybill, stop.side).indexOf(stop) + 1,
    oprtSeqNo: stop.weighing && index + 1,
    oprtTime: timeOrNothing(stop.weighing?.at),
    oprtWt: stop.weighing?.net,
    abbrName: stop.shortName,
    detlAddr: stop.detail,
    addrId: stop.bookId,
    earliestTime: stop.window?.from,
    latestTime: stop.window?.until,
    provCode: stop.province,
    provName: stop.provinceName,
    cityCode: stop.city,
    cityName: stop.cityName,
    distCode: stop.area,
    distName: stop.areaName,
    lng: stop.longitude,
    lat: stop.latitude,
    conerName: stop.contact,
    conerPhone: stop.phone,
  }))
}

/** The pages that show a waybill, and the payment, which asks for its amounts. */
export const SEEING = [
  'waybills.detail',
  'waybills.pay',
  'shipperWaybills',
  'settlement',
  ...RECEIVING.see,
] as const

const detail = area()

detail.on<typeof queryShipperWaybillDetail>(
  '/gateway/rdk-wbquery/shipper/waybill-query/detail',
  SEEING,
  call => ok(asDetail(visibleWaybill(call, call.body.waybillId), call)),
)

/** With `oprtType` only the stops where loading (10), or unloading (20), has been done. */
detail.on<typeof queryWaybillLoadNodeList>(
  '/gateway/rdk-wbquery/waybill-attr-query/waybill-load-node-list',
  call => {
    const waybill = visibleWaybill(call, call.body.waybillId)
    // The presence of the key decides, not its value. Without it the whole route is returned,
    // including stops where nothing has been done.
    if (!('oprtType' in call.body)) return ok(asLoadNodes(waybill))
    // A recorded weighing is what marks a stop as done. The type is compared with the number 10,
    // and anything else means unloading.
    const done = stopsAt(waybill, call.body.oprtType === 10 ? 'load' : 'unload').filter(stop => stop.weighing)
    // The nodes are built from the whole route and filtered afterwards, so the remaining ones keep
    // the codes and numbers they have in the full list.
    return ok(asLoadNodes(waybill).filter(node => done.some(({ id }) => id === node.loadNodeId)))
  },
)

// Each goods has its own entry here, with its weight in tonnes and numbered from 1 in the
// waybill's order, whereas the detail sums them into a single block.
detail.on<typeof queryWaybillGoodsDetailList>(
  '/gateway/rdk-wbquery/waybill-attr-query/waybill-goods-detl-list',
  call =>
    ok(
      visibleWaybill(call, call.body.waybillId).goods.map((goods, index) => ({
        goodsName: goods.name,
        goodsType: goods.category,
        packType: goods.pack,
        totalWt: tonnes(goods.weight),
        totalVol: goods.volume,
        sglVehTotalCnt: goods.pieces,
        createSeqNo: index + 1,
      })),
    ),
)

export default detail
