// Waybills that a company writes by hand in its transport management.
import dayjs from 'dayjs'
import type { TmsDeparture, TmsDestination, TmsTransport } from '../../../src/api/waybills/tms/blocks'
import type {
  createTmsWaybill,
  modifyTmsWaybill,
  TmsWaybillSubmitPayload,
} from '../../../src/api/waybills/tms/waybills'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ordersOf, ownWaybill, trade } from '../../trade/book'
import { VEHICLE } from '../../trade/codes'
import { correctShare, shareOf } from '../../trade/deals/orders'
import { nextId } from '../../trade/entries'
import { NO_VEHICLE, settleIn } from '../../trade/fleet/drivers'
import type { TmsNotes, Waybill, WaybillStop } from '../../trade/records'
import { DEMO } from '../../trade/seed/rows'
import { shipmentOf } from '../../trade/seed/shipments'
import { TMS_SKETCH } from '../../trade/seed/tms-rows'
import { requireUnpaid } from '../../trade/settling/payments'
import { recordTransport, type Handling } from '../../trade/waybills/transport'
import { addWaybill, requireStatus } from '../../trade/waybills/waybills'
import { bookFees } from './fees'
import { ownDrivers, ownVehicles } from './fleet'
import { END_FIELDS } from './shapes'

type Sent = TmsWaybillSubmitPayload['bizParam']
type Asking = Call<unknown, TmsWaybillSubmitPayload>

/**
 * Missing or empty text gives undefined and not an invalid date, so that callers can tell "no
 * time" apart: `notesOf` refuses it and `handlingOf` takes it as nothing done yet.
 */
const timeOf = (text?: string) => (text ? dayjs(text).toDate() : undefined)
/**
 * The name decides. An id without a name is dropped, but a name without an id still makes an
 * entry.
 */
const named = (id?: string, name?: string) => (name ? { id: id ?? '', name } : undefined)

/**
 * Reads one end of an entry whose fields carry the end's prefix, the reverse of `asEnd` in
 * `tms-detail.ts`. For a loading stop the pair `ProvinceCode` and `province` takes
 * `departureProvinceCode` from the entry and stores it as `province`.
 */
function stopOf(side: WaybillStop['side'], entry: TmsDeparture & TmsDestination) {
  const end = side === 'load' ? 'departure' : 'destination'
  const work = side === 'load' ? 'Departure' : 'Arrive'
  // A copy with a looser type, since the field names are put together at run time.
  const told: Record<string, unknown> = { ...entry }
  // Fields that weren't sent become empty strings, so that the result has each text field of a
  // stop. Of these, just the short name and the detail are required.
  const place = Object.fromEntries(END_FIELDS.map(([name, field]) => [field, told[end + name] ?? '']))
  if (!place.shortName || !place.detail) refuse('装卸货地址不能为空')
  return {
    ...(place as Record<(typeof END_FIELDS)[number][1], string>),
    side,
    bookId: entry[`${end}AddrId`],
    window: { from: entry[`est${work}StartTime`], until: entry[`est${work}EndTime`] },
  }
}

/**
 * A list, when sent, replaces the single block for its side. Without lists the same block is read
 * twice, once by its departure names and once by its destination names. Loading stops come before
 * unloading stops.
 */
const routeOf = ({ tmsWaybillDestination: ends, tmsWaybillDepList, tmsWaybillDestList }: Sent) => ({
  stops: [
    ...(tmsWaybillDepList ?? [ends]).map(entry => stopOf('load', entry)),
    ...(tmsWaybillDestList ?? [ends]).map(entry => stopOf('unload', entry)),
  ],
  mileage: Number(ends.transportMileage),
})

/**
 * Weights are stored at a thousand times the sent number: '12.5' becomes 12500. Rounding removes
 * what floating point leaves over, as 1.005 times 1000 comes out just below 1005. A volume or
 * piece count that is 0, missing or no number is stored as undefined.
 */
const goodsOf = ({ tmsWaybillGoodsList }: Sent) =>
  tmsWaybillGoodsList.map(goods => ({
    name: goods.goodsName || refuse('货物名称不能为空'),
    category: goods.goodsType ?? '',
    pack: goods.packType ?? '',
    weight: Math.round(Number(goods.goodsTotalWeight ?? 0) * 1000),
    volume: Number(goods.goodsTotalVolume) || undefined,
    pieces: Number(goods.singleCarQuantity) || undefined,
  }))

function driverOf(call: Asking) {
  const { driverId, plateNo } = call.body.bizParam.tmsWaybillCapacity
  const driver = ownDrivers(call).find(({ id }) => id === driverId) ?? refuse('司机不存在')
  // No plate is allowed and gives `NO_VEHICLE`. A plate that isn't among the company's vehicles
  // leaves undefined, which is refused in the next line.
  const vehicle = plateNo ? ownVehicles(call).find(({ plate }) => plate === plateNo) : NO_VEHICLE
  // The clone gives the waybill a driver and vehicle of its own, so that later changes to the
  // company's records don't reach into it.
  return structuredClone({ ...driver, vehicle: vehicle ?? refuse('车辆不存在') })
}

function notesOf({
  tmsWaybillBase: base,
  tmsWaybillDestination: ends,
  tmsWaybillCapacity: capacity,
  ...sent
}: Sent) {
  // The opening time is the one required note. A line mileage of 0 or without a number is left
  // out, and the two flags are true only for the exact numbers 20 and 1, so a missing value means
  // false.
  return {
    openedAt: timeOf(base.openingTime) ?? refuse('开单时间不能为空'),
    customerId: base.customerId,
    line: named(ends.lineId, ends.lineShortName),
    lineMileage: Number(base.lineMileage) || undefined,
    pricingUnit: sent.tmsWaybillGoods.pricingMethod,
    trailerPlate: capacity.trailerPlateNo || undefined,
    carrier: named(capacity.carrierCustomerId, capacity.carrierName),
    isHiddenFromDriver: capacity.visType === 20,
    invoicesDriverCosts: capacity.clctInvoiceFlag === 1,
  } satisfies TmsNotes
}

function handlingOf(sent: TmsTransport, side: WaybillStop['side']): Handling | undefined {
  // The time decides whether this end was handled: without it the result is undefined, even if a
  // weight or photos were sent.
  const at = timeOf(sent[`${side}Time`])
  // The single photo comes first, then the list. Missing keys are dropped below, so 'a' with a
  // list of 'b' and undefined gives 'a' and 'b'.
  const photos = [
    sent[`${side}Attachment`],
    ...(sent[`${side}AttachmentList`] ?? []).map(file => file.attachment),
  ]
  return (
    at && {
      at,
      net: Number(sent[`${side}Weight`]) || 0,
      photos: photos.flatMap(key => key || []),
      ticket: sent[`${side}WeighingAttachment`],
    }
  )
}

/** What can be changed at any time. It may refuse halfway, so it is given a copy. */
function write(call: Asking, waybill: Waybill) {
  const { bizParam: sent, operatorName = '' } = call.body
  const { tmsWaybillBase: base, tmsWaybillTransport: transport } = sent
  // These fields are assigned before `notesOf` can refuse a missing opening time, which is how a
  // waybill may be left half written.
  Object.assign(waybill, { alias: base.waybillAlias, handlerId: base.handlerId, remark: transport.remark })
  waybill.orgId = sent.carrierBelongOrgId ?? waybill.orgId
  // Changes the terms object in place, so the copy passed in must be a deep one: a shallow copy
  // would let this reach the stored waybill.
  Object.assign(waybill.freight.terms, { customerName: base.customerName })
  // The new notes are laid over the old ones, so notes that `notesOf` doesn't produce survive.
  // Those it does produce are overwritten, even with undefined.
  waybill.tms = { ...waybill.tms, ...notesOf(sent) }
  const load = handlingOf(transport, 'load')
  const unload = handlingOf(transport, 'unload')
  recordTransport(call.of(trade), waybill, {
    load,
    unload,
    signedAt: timeOf(transport.signTime),
    by: operatorName,
  })
  bookFees(waybill, sent)
}

function shareOfOrder(call: Asking) {
  const { goodsId, dispatchQuantity: quantity = 0 } = call.body.bizParam
  // Both the goods id and the carrier must fit, so an order that the user can see but that another
  // company carries isn't found.
  const order =
    ordersOf(call.of(trade), call.user).find(
      ({ sourceId, carrierId }) => sourceId === goodsId && carrierId === call.user.company?.companyId,
    ) ?? refuse('承运订单不存在')
  if (order.end) refuse('当前状态的订单不能调度')
  return shareOf(call.of(trade), order, quantity)
}

const writing = area()

// Scene '40' dispatches an order the company carries: it asks for another permission than the
// other scenes, and the waybill takes a share of that order.
writing.on<typeof createTmsWaybill>(
  '/gateway/rdk-waybill/waybill-create/common-create',
  ({ body }) => (body.sceneType === '40' ? 'carrierOrders' : ['waybills.create', 'waybills.resend']),
  call => {
    const { bizParam: sent, sceneType, operatorName = '' } = call.body
    const book = call.of(trade)
    // The unit price is taken out because the freight below sets its own, '0' for one vehicle. The
    // remaining terms come from the sketch.
    const { unitPrice: _none, ...terms } = shipmentOf(TMS_SKETCH, DEMO, new Date()).settlementInfo
    // It enters the book only when nothing has been refused.
    const scratch = { ...book, waybills: [] }
    // Handler, alias and remark are blank only for the moment, as `write` fills them in from the
    // request.
    const waybill = addWaybill(
      scratch,
      {
        ...routeOf(sent),
        kind: 'tms',
        companyId: call.user.company?.companyId ?? refuse('请先完成企业认证'),
        orgId: sent.carrierBelongOrgId ?? refuse('所属组织不能为空'),
        handlerId: '',
        alias: '',
        remark: '',
        goods: goodsOf(sent),
        driver: driverOf(call),
        freight: { unit: VEHICLE, quantity: 1, unitPrice: '0', terms },
        share: sceneType === '40' ? shareOfOrder(call) : undefined,
      },
      operatorName,
    )
    // The scratch book counted on its own copy of `lastId`. The number is carried back before
    // `write` works on the real book, which would otherwise go on from the old one.
    book.lastId = scratch.lastId
    // This can still refuse, so it must come before the waybill is put into the book.
    write(call, waybill)
    book.waybills.unshift(waybill)
    settleIn(book, waybill.companyId, waybill.driver)
    return ok()
  },
)

/** Route and driver are fixed once they have accepted, the goods once loading has begun. */
writing.on<typeof modifyTmsWaybill>(
  '/gateway/rdk-waybill/waybill-modify/tms-modify',
  'waybills.edit',
  call => {
    const { bizParam: sent, waybillId } = call.body
    const stored = ownWaybill(call, waybillId)
    if (stored.kind !== 'tms') refuse('只有TMS运单可以修改')
    requireStatus(
      stored,
      ['created', 'accepted', 'loading', 'loaded', 'unloading', 'unloaded', 'signed'],
      '修改',
    )
    requireUnpaid(stored)

    // Everything below changes the deep copy. If a later step refuses, the stored waybill still
    // has its old fields.
    const waybill = structuredClone(stored)
    // In later statuses a route or driver that was sent is ignored without a refusal, and the rest
    // of the form is still saved.
    if (waybill.status === 'created') {
      const { stops, mileage } = routeOf(sent)
      Object.assign(waybill, { mileage, driver: driverOf(call) })
      // `routeOf` gives stops without ids, so each gets a new one. The old stops and their ids are
      // replaced and not matched up.
      waybill.stops = stops.map(stop => ({ ...stop, id: nextId(call.of(trade)) }))
    }
    // `created` is in this list too, so a waybill that is still new passes through both blocks.
    if (['created', 'accepted'].includes(waybill.status)) {
      const { goodsTotalWeight, goodsTotalVolume } = sent.tmsWaybillGoods
      waybill.goods = goodsOf(sent)
      correctShare(call.of(trade), waybill, Number(goodsTotalWeight), Number(goodsTotalVolume))
    }
    write(call, waybill)
    // Copies the fields into the stored object instead of replacing it, so whatever refers to that
    // object sees the change.
    Object.assign(stored, waybill)
    return ok()
  },
)

export default writing
