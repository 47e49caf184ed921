/*
 * Turns a shipment into waybills and moves each from "created" to "signed" or "cancelled".
 * `draftWaybill` prepares the data, `addWaybill` stores it in the trade, and the later steps check
 * the present status with `requireStatus` before they change anything. Statuses are written
 * together with a history entry by `enter`; only `keepWaybill` sets one back by hand. Status and
 * last history entry are meant to agree, since reversals read the status from the history.
 */
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { refuse } from '../../answer'
import { PIECE } from '../codes'
import { nextId } from '../entries'
import type { KnownDriver } from '../fleet/records'
import { partsOf, weightIn } from '../prices'
import type { Photo, Trade, Waybill, WaybillStatus, WaybillStep, WaybillStop } from '../records'
import { recount, stopsOf } from '../sources'
import { guaranteeOfWaybill } from './guarantees'

type Side = WaybillStop['side']
type Draft = Omit<Waybill, 'id' | 'status' | 'history' | 'photos' | 'stops' | 'receipt'> & {
  stops: Omit<WaybillStop, 'id'>[]
}

/**
 * Relies on `addWaybill` writing the "created" step first and on nothing being put before it.
 */
export const createdAtOf = ({ history }: Waybill) => history[0].at

/** When and by whom it last came to this status. */
export const stepTo = ({ history }: Waybill, status: WaybillStatus) =>
  history.filter(step => step.status === status).at(-1)

export const stopsAt = ({ stops }: Waybill, side: Side) => stops.filter(stop => stop.side === side)

/** All that was loaded, or unloaded, so far; undefined before the first weighing. */
export function weighedAt(waybill: Waybill, side: Side) {
  // The empty list makes `flatMap` drop stops that have no weighing yet.
  const weighings = stopsAt(waybill, side).flatMap(stop => stop.weighing ?? [])
  if (!weighings.length) return undefined
  const sum = (field: 'net' | 'quantity') => weighings.reduce((total, one) => total + one[field], 0)
  // The vehicle's own weight is counted once, from the first weighing. With 45 gross and 30 net,
  // then 35 gross and 20 net, it is 15, so the gross total is 15 + 50 = 65.
  const [{ gross, net }] = weighings
  // Rounding the quantity to four places removes the rest that adding fractions leaves, as in 0.1
  // + 0.2. The time is that of the last weighed stop in the order of stops, which needn't be the
  // latest.
  return {
    gross: gross - net + sum('net'),
    net: sum('net'),
    quantity: Number(sum('quantity').toFixed(4)),
    at: weighings.at(-1)!.at,
  }
}

/** One driver's share of a shipment. */
export function draftWaybill(
  shipment: ShipmentPayload,
  driver: KnownDriver,
  unitPrice: string,
  quantity: number,
) {
  const { goodsItemInfo: goods, shippingInfo } = shipment
  // The asked price is left out of the terms, because the freight below carries the `unitPrice`
  // passed in for this driver.
  const { unitPrice: _asked, ...terms } = shipment.settlementInfo
  // 30 of 120 units give a share of 0.25, by which the volume is split, and the weight too if the
  // unit isn't one of weight.
  const share = quantity / goods.pricingTotalQuantity
  // How many units one kilogram makes. For tonnes that is 0.001, so 30 tonnes become 30 / 0.001 =
  // 30,000 kg; rounding takes off what the division leaves.
  const kilogramInUnit = weightIn(goods.pricingUnit, 1)
  // The clone keeps the waybill apart from the shipment and the driver: a later change to one
  // doesn't reach the other.
  return structuredClone<Omit<Draft, 'companyId'>>({
    kind: terms.invoiceType === 20 ? 'networkFreight' : 'match',
    orgId: shipment.orgId,
    handlerId: shipment.handlerId,
    alias: '',
    remark: shipment.goodsSourceRemark,
    stops: stopsOf(shipment),
    mileage: Number(shippingInfo.transportMileage),
    goods: [
      {
        name: goods.goodsName,
        category: goods.goodsType,
        pack: goods.packType,
        weight: Math.round(
          kilogramInUnit ? quantity / kilogramInUnit : goods.goodsTotalWeight * 1000 * share,
        ),
        volume: goods.goodsTotalVolume && Number((goods.goodsTotalVolume * share).toFixed(2)),
        pieces: goods.pricingUnit === PIECE ? quantity : undefined,
      },
    ],
    driver,
    freight: {
      unit: goods.pricingUnit,
      quantity,
      unitPrice,
      terms,
      ...guaranteeOfWaybill(shipment.insuranceEntity),
    },
  })
}

/** Sets a status and writes it into the history. It checks nothing: the steps below do. */
export function enter(trade: Trade, waybill: Waybill, step: Omit<WaybillStep, 'id'>) {
  // The object returned is the very one in the history, so its id can be given to photos, and a
  // reversal can find it by identity.
  const entered = { id: nextId(trade), ...step }
  waybill.status = step.status
  waybill.history.push(entered)
  return entered
}

export function addWaybill(trade: Trade, draft: Draft, by: string, at = new Date()) {
  // The history starts empty, and `enter` below writes its first step. Stops get their ids here,
  // as a draft has none.
  const waybill: Waybill = {
    ...draft,
    id: `YD${nextId(trade)}`,
    stops: draft.stops.map(stop => ({ ...stop, id: nextId(trade) })),
    status: 'created',
    history: [],
    photos: [],
    receipt: { parts: {}, decisions: {} },
  }
  enter(trade, waybill, { status: 'created', at, by })
  // New waybills go to the front of the list.
  trade.waybills.unshift(waybill)
  return waybill
}

/** Refuses unless the waybill has one of these statuses; `deed` is what can't be done then. */
export function requireStatus({ status }: Waybill, allowed: WaybillStatus[], deed: string) {
  if (!allowed.includes(status)) refuse(`当前状态的运单不能${deed}`)
}

export function acceptWaybill(trade: Trade, waybill: Waybill, at = new Date()) {
  requireStatus(waybill, ['created'], '接单')
  enter(trade, waybill, { status: 'accepted', at, by: waybill.driver.name })
}

/**
 * `before` is the status from which the first stop of a side can be worked at. Unloading therefore
 * can't begin until all loading is done.
 */
const WORK = {
  load: { deed: '装货', before: 'accepted', partly: 'loading', done: 'loaded' },
  unload: { deed: '卸货', before: 'loaded', partly: 'unloading', done: 'unloaded' },
} as const

/** Loads or unloads at the next stop of that side. */
export function workAtStop(
  trade: Trade,
  waybill: Waybill,
  side: Side,
  weighing: NonNullable<WaybillStop['weighing']>,
  photos: Pick<Photo, 'kind' | 'key'>[],
) {
  const { deed, before, partly, done } = WORK[side]
  requireStatus(waybill, [before, partly], deed)
  // If `later` is empty, this was the last open stop. With two loading stops the first gives
  // "loading" and the second "loaded"; a single one gives "loaded" at once.
  const [stop, later] = stopsAt(waybill, side).filter(stop => !stop.weighing)
  stop.weighing = weighing
  // Each weighing writes exactly one step, even if the status stays the same. `undoWorkAtStop`
  // counts on this to match steps with stops.
  const step = enter(trade, waybill, {
    status: later ? partly : done,
    at: weighing.at,
    by: waybill.driver.name,
  })
  // The step's id lets a reversal take back just the photos that came with it.
  waybill.photos.push(
    ...photos.map(photo => ({ ...photo, id: nextId(trade), stepId: step.id, stopId: stop.id })),
  )
}

/** The shipper confirms the receipt. They needn't wait until the driver has told of unloading. */
export function signWaybill(trade: Trade, waybill: Waybill, by: string, at = new Date()) {
  requireStatus(waybill, ['loaded', 'unloading', 'unloaded'], '确认收货')
  // Signing also confirms the parts of the receipt except the papers. A part confirmed earlier
  // keeps its time and name.
  enter(trade, waybill, { status: 'signed', at, by })
  for (const part of partsOf(waybill))
    if (part !== 'papers' && waybill.receipt.parts[part]?.status !== 'confirmed')
      waybill.receipt.parts[part] = { status: 'confirmed', at, by }
}

type Wish = Omit<NonNullable<Waybill['cancellation']>, 'statusBefore'>

const nameOf = ({ driver }: Waybill, party: Wish['by']) => (party === 'driver' ? driver.name : '货主')

/** The other party has to agree: `cancelWaybill`, or `keepWaybill`. */
export function askToCancel(trade: Trade, waybill: Waybill, wish: Wish, at = new Date()) {
  requireStatus(waybill, ['created', 'accepted', 'loading', 'loaded', 'unloading', 'unloaded'], '取消')
  // A payment that failed doesn't stand in the way.
  if (waybill.payment?.status === 'paid') refuse('运费已支付，不能取消运单')
  if (waybill.payment?.status === 'pending') refuse('运费支付中，不能取消运单')
  // The status must be noted before `enter` overwrites it, or `keepWaybill` would have nothing to
  // return to.
  waybill.cancellation = { ...wish, statusBefore: waybill.status }
  enter(trade, waybill, { status: 'cancelling', at, by: nameOf(waybill, wish.by), remark: wish.reason })
}

/** A wish to cancel is refused or withdrawn. */
export function keepWaybill(waybill: Waybill) {
  requireStatus(waybill, ['cancelling'], '撤销取消')
  waybill.status = waybill.cancellation!.statusBefore
  // Takes off the "cancelling" entry, so that the history ends where it did before the wish.
  waybill.history.pop()
  delete waybill.cancellation
}

/** Cancels at once with a `wish`, else by the one that was noted. The quantity goes back to the source. */
export function cancelWaybill(trade: Trade, waybill: Waybill, wish?: Wish, at = new Date()) {
  // With a wish, the checks of `askToCancel` still apply, but its entry is removed again and the
  // history shows only "cancelled". The status stays "cancelling", which the check below needs.
  if (wish) {
    askToCancel(trade, waybill, wish, at)
    waybill.history.pop()
  }
  requireStatus(waybill, ['cancelling'], '取消')
  const { by, reason } = waybill.cancellation!
  enter(trade, waybill, { status: 'cancelled', at, by: nameOf(waybill, by), remark: reason })

  const source = trade.sources.find(({ id }) => id === waybill.sourceId)
  // Without a source there is no quote to withdraw and nothing to count again.
  if (!source) return
  // The quote is withdrawn before the recount, so that the count finds its new status. A source
  // without this quote would make the line throw.
  source.quotes.find(({ id }) => id === waybill.quoteId)!.status = 'withdrawn'
  recount(source)
}
