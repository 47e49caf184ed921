// Who would quote next, with a vehicle that fits what the shipper has asked for.
import { CONTAINER, VEHICLE } from '../codes'
import { PAYLOAD } from '../deals/market'
import { latestQuoteOf } from '../deals/quotes'
import { fleetOf } from '../fleet/drivers'
import type { Vehicle } from '../fleet/records'
import { codeOfVehicle, ratedLoadOf } from '../fleet/vehicle-types'
import { CARRIERS } from '../parties'
import { weightIn } from '../prices'
import type { GoodsSource, Trade, Waybill } from '../records'
import { designatedIds, driverFor, isForDrivers, isMeantFor, roundOf } from '../sources'
import { createdAtOf } from '../waybills/waybills'

const HALF_A_DAY = 43_200_000

const payloadOf = (vehicle: Vehicle) => Math.min(PAYLOAD, ratedLoadOf(vehicle))

/** What one vehicle takes, in the pricing unit. */
export function loadOf({ shipment: { goodsItemInfo: goods } }: GoodsSource, vehicle?: Vehicle) {
  if ([VEHICLE, CONTAINER].includes(goods.pricingUnit)) return 1
  const payload = vehicle ? payloadOf(vehicle) : PAYLOAD
  const share = payload / (goods.goodsTotalWeight * 1000 || payload)
  return weightIn(goods.pricingUnit, payload) ?? Math.ceil(goods.pricingTotalQuantity * share)
}

/** Whether a vehicle has a type and length that was asked for. No type or no length stands for any. */
function requirementOf({ shipment: { goodsVehicleRelList = [] } }: GoodsSource) {
  const wishes = goodsVehicleRelList.map(({ vehicleTypeCode, vehicleLength }) => ({
    code: Number(vehicleTypeCode) ? String(vehicleTypeCode) : '',
    lengths: (vehicleLength ?? []).map(Number),
  }))
  const fits = ({ type, length }: Vehicle) =>
    wishes.some(
      ({ code, lengths }) =>
        (!lengths.length || lengths.includes(length)) && (!code || code === codeOfVehicle(type)),
    )
  return wishes.length ? fits : () => true
}

/** Whether the vehicle holds its share of the load, or as much as any lorry may. */
function isLargeEnough({ shipment: { goodsItemInfo: goods } }: GoodsSource, vehicle: Vehicle) {
  const vehicles = [VEHICLE, CONTAINER].includes(goods.pricingUnit) ? goods.pricingTotalQuantity : 1
  return payloadOf(vehicle) >= Math.min(PAYLOAD, (goods.goodsTotalWeight * 1000) / vehicles)
}

const isOver = ({ history }: Waybill, now: Date) =>
  history.some(({ status, at }) => ['unloaded', 'signed', 'cancelled'].includes(status) && at <= now)

/** Whether the driver has unloaded by then, and has no other trip in the next half day. */
const isFree = ({ waybills }: Trade, id: string, at: Date) =>
  !waybills.some(
    waybill => waybill.driver.id === id && +createdAtOf(waybill) < +at + HALF_A_DAY && !isOver(waybill, at),
  )

/** A company's own drivers drive for nobody else, and whom it has banned doesn't drive for it. */
function unwillingToDrive(trade: Trade, companyId: string) {
  const busyElsewhere = [...trade.fleets].flatMap(([owner, { drivers }]) =>
    owner === companyId ? [] : drivers.filter(({ relation }) => relation === 'own').map(({ id }) => id),
  )
  return [...busyElsewhere, ...fleetOf(trade, companyId).bans.map(({ driverId }) => driverId)]
}

/** Drivers whose vehicle is large enough, or if there are none, all that fit: each takes a part. */
function fittingDrivers(trade: Trade, source: GoodsSource, at: Date) {
  const isAskedFor = requirementOf(source)
  const unwilling = unwillingToDrive(trade, source.companyId)
  const willing = trade.drivers.filter(
    ({ id, hasValidPapers, vehicle }) =>
      hasValidPapers &&
      vehicle.plate &&
      isAskedFor(vehicle) &&
      !unwilling.includes(id) &&
      isFree(trade, id, at),
  )
  const large = willing.filter(({ vehicle }) => isLargeEnough(source, vehicle))
  return large.length ? large : willing
}

/** The designated first, and last those who have unloaded and come again. In a later round only the invited. */
export function biddersFor(trade: Trade, source: GoodsSource, at: Date) {
  const isDriven = isForDrivers(source.shipment)
  const everybody = isDriven ? fittingDrivers(trade, source, at) : CARRIERS
  const designated = designatedIds(source).filter(id =>
    isDriven ? driverFor(trade, source, id).vehicle.plate : CARRIERS.some(carrier => carrier.id === id),
  )
  const candidates = [...designated, ...everybody.map(({ id }) => id)].filter(id => isMeantFor(source, id))
  if (roundOf(source) > 1) return candidates.filter(id => latestQuoteOf(source, id)?.status === 'invited')
  const hasUnloaded = (id: string) => {
    const earlier = latestQuoteOf(source, id)
    return (
      earlier?.status === 'accepted' &&
      trade.waybills.some(waybill => waybill.quoteId === earlier.id && isOver(waybill, at))
    )
  }
  return [...candidates.filter(id => !latestQuoteOf(source, id)), ...candidates.filter(hasUnloaded)]
}
