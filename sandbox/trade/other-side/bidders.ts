// Who would quote next, with a vehicle that fits what the shipper has asked for.
import { seedBans, type Driver } from '../../areas/cargo/drivers-seed'
import { codeOfVehicle, ratedLoadOf } from '../../areas/cargo/vehicle-types'
import { CONTAINER, VEHICLE } from '../codes'
import { CARRIERS, DEMO_ID, DRIVERS } from '../parties'
import { weightIn } from '../prices'
import { latestQuoteOf } from '../quotes'
import type { GoodsSource, Trade } from '../records'
import { designatedIds, isForDrivers, isMeantFor, roundOf } from '../sources'
import { createdAtOf } from '../waybills'

type Vehicle = Driver['vehicle']

/** What a full lorry takes, in kg: more would break the limit on the road. */
export const PAYLOAD = 32_000
const HALF_A_DAY = 43_200_000

const BANNED = seedBans().map(({ driverId }) => driverId)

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

/** It takes the load at once, or as much of it as any lorry. */
function isLargeEnough({ shipment: { goodsItemInfo: goods } }: GoodsSource, vehicle: Vehicle) {
  const vehicles = [VEHICLE, CONTAINER].includes(goods.pricingUnit) ? goods.pricingTotalQuantity : 1
  return payloadOf(vehicle) >= Math.min(PAYLOAD, (goods.goodsTotalWeight * 1000) / vehicles)
}

/** They have unloaded by then, and have nothing else in the next half day. */
const isFree = ({ waybills }: Trade, id: string, at: Date) =>
  !waybills.some(waybill => {
    const end = waybill.history.find(({ status }) => ['unloaded', 'signed', 'cancelled'].includes(status))
    return waybill.driver.id === id && +createdAtOf(waybill) < +at + HALF_A_DAY && (!end || end.at > at)
  })

/** The company's own drivers drive for nobody else, and whom it has banned doesn't drive for it. */
const isWilling = ({ id, relation, hasValidPapers }: Driver, { companyId }: GoodsSource) =>
  hasValidPapers && (companyId === DEMO_ID ? !BANNED.includes(id) : relation !== 'own')

/** Where only small vehicles were asked for, each takes its part. */
function fittingDrivers(trade: Trade, source: GoodsSource, at: Date) {
  const isAskedFor = requirementOf(source)
  const willing = DRIVERS.filter(
    driver => isAskedFor(driver.vehicle) && isWilling(driver, source) && isFree(trade, driver.id, at),
  )
  const large = willing.filter(({ vehicle }) => isLargeEnough(source, vehicle))
  return large.length ? large : willing
}

/** The designated first, and in a later round only the invited. */
export function biddersFor(trade: Trade, source: GoodsSource, at: Date) {
  const everybody = isForDrivers(source.shipment) ? fittingDrivers(trade, source, at) : CARRIERS
  const designated = designatedIds(source).filter(id =>
    [...DRIVERS, ...CARRIERS].some(party => party.id === id),
  )
  return [...designated, ...everybody.map(({ id }) => id)].filter(id => {
    const earlier = latestQuoteOf(source, id)
    return (roundOf(source) > 1 ? earlier?.status === 'invited' : !earlier) && isMeantFor(source, id)
  })
}
