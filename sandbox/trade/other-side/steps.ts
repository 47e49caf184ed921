// What drivers and carriers do. Seeds, `/control/…` and the living sandbox all go through these.
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { refuse } from '../../answer'
import { roadPhotoKey } from '../../outside/pictures/road-photos'
import { HIGHEST_SHARE, LOWEST_SHARE, marketPrice, PAYLOAD } from '../deals/market'
import { passOn, quoteOfOrder, remainingOfOrder, sourceOfOrder } from '../deals/orders'
import { addQuote, awardIfUnrivalled, confirmDriverQuotes, quotesOf } from '../deals/quotes'
import { amountOf, partsOf, portionOf, weightIn } from '../prices'
import type { GoodsSource, Order, Quote, Trade, Waybill, WaybillStatus } from '../records'
import { amountToPay } from '../settling/payments'
import { addSource, driverFor, hasFixedPrice, isForDrivers, publish, remainingOf, roundOf } from '../sources'
import {
  acceptWaybill,
  askToCancel,
  cancelWaybill,
  signWaybill,
  stopsAt,
  weighedAt,
  workAtStop,
} from '../waybills/waybills'
import { biddersFor, loadOf } from './bidders'

/** In kg. A weighbridge reads in steps of 20. */
const TARE = 15_200
const USUAL_LOSS = 60
const STEP = 20
/** Of the shipper's price, for the first, second and third who quotes. */
const MARKUPS = [1.05, 1, 1.1]
/** What a carrier pays their drivers, of their own price. */
const DRIVERS_SHARE = 0.85

/** Near the shipper's price as far as that is reasonable, and lower in each round. `load` is what one vehicle takes. */
function askingPriceOf(source: GoodsSource, load: number) {
  const { settlementInfo, shippingInfo, goodsItemInfo, goodsVehicleRelList = [] } = source.shipment
  const lengths = goodsVehicleRelList.flatMap(({ vehicleLength }) => vehicleLength ?? [])
  const market =
    marketPrice(Number(shippingInfo.transportMileage) / 1000, lengths) /
    Math.min(load, goodsItemInfo.pricingTotalQuantity)
  const wished = Number(settlementInfo.unitPrice) || market
  const usual = Math.min(Math.max(wished, market * LOWEST_SHARE), market * HIGHEST_SHARE)
  const markup = MARKUPS[quotesOf(source).length % MARKUPS.length] - 0.03 * (roundOf(source) - 1)
  if (usual > 1000) return String(Math.round((usual * markup) / 10) * 10)
  return Math.max(usual * markup, 0.01).toFixed(usual < 20 ? 2 : 0)
}

/** Somebody quotes. A driver who takes a fixed price has their waybill at once. */
export function bid(
  trade: Trade,
  source: GoodsSource,
  given: Partial<Pick<Quote, 'bidderId' | 'unitPrice' | 'quantity'>> = {},
  at = new Date(),
) {
  const isDriver = isForDrivers(source.shipment)
  const { bidderId = biddersFor(trade, source, at)[0] ?? refuse('没有可以报价的司机或承运商') } = given
  const load = loadOf(source, isDriver ? driverFor(trade, source, bidderId).vehicle : undefined)
  const {
    unitPrice = askingPriceOf(source, load),
    quantity = isDriver ? Math.min(load, remainingOf(source)) : undefined,
  } = given
  const quote = addQuote(trade, source, { bidderId, unitPrice, quantity }, at)
  awardIfUnrivalled(trade, source, quote, at)
  const [waybill] =
    isDriver && hasFixedPrice(source) ? confirmDriverQuotes(trade, source, [quote.id], at) : []
  return { quote, waybill: waybill as Waybill | undefined }
}

/** The carrier passes so much of an order on, by default all that is left, and a first driver takes a load. */
export function dispatch(
  trade: Trade,
  order: Order,
  quantity = remainingOfOrder(trade, order),
  at = new Date(),
) {
  const shipment = structuredClone(sourceOfOrder(trade, order).shipment)
  const part = {
    ...shipment,
    publishMainBodyType: '10',
    isFromCarrierOrder: true,
    goodsParentId: order.sourceId,
    sourceNo: order.id,
    assignSupplierList: [],
    goodsItemInfo: portionOf(shipment.goodsItemInfo, quantity),
    settlementInfo: {
      ...shipment.settlementInfo,
      enquiryType: '20',
      enquiryRange: '10',
      unitPrice: amountOf(quoteOfOrder(trade, order).unitPrice, DRIVERS_SHARE),
    },
  } as ShipmentPayload
  passOn(trade, order.carrierId, part)
  const source = addSource(trade, { companyId: order.carrierId, createdBy: '' }, part, at)
  source.isUnlisted = true
  publish(source, at)
  return { source, waybill: bid(trade, source, {}, at).waybill! }
}

/** The net weights in kg over all stops; by default what was planned, and a little less at the end. */
export interface Weights {
  load?: number
  unload?: number
}

/** The driver does what comes next: they accept, or load or unload at a stop. */
export function driveOn(trade: Trade, waybill: Waybill, weights: Weights = {}, at = new Date()) {
  if (waybill.status === 'created') return acceptWaybill(trade, waybill, at)
  const side = stopsAt(waybill, 'load').every(stop => stop.weighing) ? 'unload' : 'load'
  const planned = waybill.goods.reduce((sum, { weight }) => sum + weight, 0) || PAYLOAD
  const loaded = weighedAt(waybill, 'load')?.net ?? 0
  const usual = side === 'load' ? planned : loaded * (1 - USUAL_LOSS / PAYLOAD)
  const stops = stopsAt(waybill, side).length
  const net = Math.round(weights[side] ? weights[side] / stops : Math.round(usual / stops / STEP) * STEP)
  const { unit, quantity } = waybill.freight
  const weighing = { gross: TARE + net, net, quantity: weightIn(unit, net) ?? quantity / stops, at }
  const papers = side === 'unload' && partsOf(waybill).includes('papers') ? (['papers'] as const) : []
  const photos = (['ticket', 'vehicle', ...papers] as const).map(subject => ({
    kind: subject === 'papers' ? ('other' as const) : subject,
    key: roadPhotoKey(subject, { ...weighing, plate: waybill.driver.vehicle.plate }),
  }))
  workAtStop(trade, waybill, side, weighing, photos)
}

export type Goal = WaybillStatus | 'paid'

const ROAD: Goal[] = ['created', 'accepted', 'loading', 'loaded', 'unloading', 'unloaded', 'signed', 'paid']

/** Takes every step up to the goal, the shipper's too; to cancel is the driver's wish. `clock` dates each step. */
export function advance(
  trade: Trade,
  waybill: Waybill,
  goal: Goal,
  weights?: Weights,
  clock = () => new Date(),
) {
  const wish = { by: 'driver', reason: '车辆故障，无法继续运输' } as const
  if (goal === 'cancelling') return askToCancel(trade, waybill, wish, clock())
  if (goal === 'cancelled')
    return cancelWaybill(trade, waybill, waybill.cancellation ? undefined : wish, clock())

  const isBefore = (status: Goal) =>
    ROAD.indexOf(waybill.status) < Math.min(ROAD.indexOf(status), ROAD.indexOf(goal))
  if (!ROAD.includes(waybill.status) || ROAD.indexOf(goal) < ROAD.indexOf(waybill.status))
    refuse(`运单不能从 ${waybill.status} 变为 ${goal}`)
  while (isBefore('unloaded')) driveOn(trade, waybill, weights, clock())
  if (isBefore('signed')) signWaybill(trade, waybill, '货主', clock())
  if (goal === 'paid') {
    const at = clock()
    for (const part of partsOf(waybill))
      waybill.receipt.parts[part] ??= { status: 'confirmed', at, by: '货主' }
    waybill.payment = { method: 'online', status: 'paid', amount: amountToPay(waybill).toFixed(2), at }
  }
}
