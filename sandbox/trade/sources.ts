import { Big } from 'big.js'
import type { DriverGoodsPayload, ShipmentPayload } from '../../src/api/shipment/shipment-payload'
import type { DesignatedDriver } from '../../src/api/shipment/shipment-types'
import { refuse } from '../answer'
import { hasCome, nextId } from './entries'
import { driverOf, findVehicle, knownDriver } from './fleet/drivers'
import type { Stop } from './places'
import type { GoodsSource, Trade } from './records'

export const subOrderIdOf = ({ id }: GoodsSource) => `ZD${id}`

/** The second number of a goods source, used for sharing. An unlisted one has only its sub-order's number. */
export const businessNoOf = (source: GoodsSource) =>
  source.isUnlisted ? subOrderIdOf(source) : `YW${source.id}`

export const isForDrivers = (shipment: ShipmentPayload): shipment is DriverGoodsPayload =>
  shipment.publishMainBodyType === '10'

export const hasFixedPrice = ({ shipment }: GoodsSource) => shipment.settlementInfo.enquiryType === '20'

/** It takes quotes. */
export const isOpen = ({ status }: GoodsSource) => status === 'open' || status === 'partlyTaken'

/** It is open, or will be: its terms can be changed. */
export const isRunning = (source: GoodsSource) => isOpen(source) || source.status === 'scheduled'

/** Refuses an expired source, even if its status is still open. */
export function requireValid({ shipment }: Pick<GoodsSource, 'shipment'>, at = new Date()) {
  if (hasCome(shipment.shippingInfo.goodsValidEtime, at)) refuse('货源已过有效期')
}

export const roundOf = (source: GoodsSource) => source.laterRounds.length + 1

/** Until when carriers quote. */
export const deadlineOf = (source: GoodsSource, round = roundOf(source)) =>
  source.laterRounds[round - 2] ?? source.shipment.settlementInfo.quoteEtime

export const remainingOf = ({ shipment, quotes }: GoodsSource) =>
  quotes
    .filter(({ status }) => status === 'accepted')
    .reduce((rest, { quantity }) => rest.minus(quantity), Big(shipment.goodsItemInfo.pricingTotalQuantity))
    .toNumber()

/** Of drivers, or of carriers. */
export const designatedIds = ({ shipment }: GoodsSource) =>
  shipment.assignSupplierList?.map(party => ('driverId' in party ? party.driverId : party.companyId)) ?? []

export const isMeantFor = (source: GoodsSource, bidderId: string) =>
  source.shipment.settlementInfo.enquiryRange !== '20' || designatedIds(source).includes(bidderId)

/** Another company's source that this one may see as a carrier. */
export const isOfferedTo = (source: GoodsSource, companyId: string) =>
  !isForDrivers(source.shipment) &&
  source.companyId !== companyId &&
  source.status !== 'deleted' &&
  !source.isUnlisted &&
  Boolean(source.publishedAt) &&
  isMeantFor(source, companyId)

export const stopsOf = ({ shippingInfo: info }: ShipmentPayload) =>
  (['send', 'receive'] as const).map((end): Omit<Stop, 'id'> => ({
    side: end === 'send' ? 'load' : 'unload',
    shortName: info[`${end}AddrShortName`],
    province: info[`${end}AddrProvince`],
    provinceName: info[`${end}AddrProvinceName`],
    city: info[`${end}AddrCity`],
    cityName: info[`${end}AddrCityName`],
    area: info[`${end}AddrArea`],
    areaName: info[`${end}AddrAreaName`],
    detail: info[`${end}AddrDetail`],
    longitude: info[`${end}Lnt`],
    latitude: info[`${end}Lat`],
    contact: info[`${end}Linker`],
    phone: info[`${end}PhoneNumber`],
  }))

/** Enters a shipment as saved. */
export function addSource(
  trade: Trade,
  owner: Pick<GoodsSource, 'companyId' | 'createdBy'>,
  shipment: ShipmentPayload,
  createdAt = new Date(),
) {
  const source: GoodsSource = {
    id: nextId(trade),
    ...owner,
    status: 'saved',
    createdAt,
    shipment,
    quotes: [],
    laterRounds: [],
  }
  trade.sources.unshift(source)
  return source
}

/** The review takes no time here. */
export function publish(source: GoodsSource, at = new Date()) {
  source.status = source.shipment.shippingInfo.resvPublishTime ? 'scheduled' : 'open'
  source.publishedAt ??= at
  delete source.reason
}

/** Whoever still waits for an answer is declined. */
export function declineQuotes({ quotes }: GoodsSource) {
  for (const quote of quotes) {
    if (quote.status === 'waiting' || quote.status === 'invited') quote.status = 'declined'
  }
}

export function close(source: GoodsSource, status: 'taken' | 'expired' | 'cancelled') {
  source.status = status
  declineQuotes(source)
}

/**
 * Whom the last deal has declined may still get it, now that it has come to nothing. Nobody confirms quotes for entrusted
 * goods.
 */
function reviveQuotes(source: GoodsSource) {
  if (source.shipment.settlementInfo.entrustType === 20) return
  for (const quote of source.quotes)
    if (quote.status === 'declined' && quote.round === roundOf(source))
      quote.status = quote.unitPrice ? 'waiting' : 'invited'
}

/** The status follows the remaining quantity. A source that was cancelled or has expired stays so. */
export function recount(source: GoodsSource) {
  if (!isOpen(source) && source.status !== 'taken') return
  const remaining = remainingOf(source)
  if (remaining > 0 && source.status === 'taken') reviveQuotes(source)
  if (remaining <= 0) close(source, 'taken')
  else source.status = remaining < source.shipment.goodsItemInfo.pricingTotalQuantity ? 'partlyTaken' : 'open'
}

/** Its waybills go on. */
export function cancelSource(source: GoodsSource, reason: string) {
  if (!isRunning(source) && !['saved', 'inReview'].includes(source.status)) refuse('当前状态的货源不能取消')
  close(source, 'cancelled')
  source.reason = reason
}

export function deleteSource(source: GoodsSource, reason: string) {
  if (!['rejected', 'expired', 'cancelled'].includes(source.status)) refuse('当前状态的货源不能删除')
  source.status = 'deleted'
  source.reason = reason
}

const designatedDrivers = ({ shipment }: GoodsSource) =>
  (isForDrivers(shipment) && shipment.assignSupplierList) || []

/** Adds to those who are designated already; who is named again gets the new vehicle. */
export function designate(
  trade: Trade,
  source: GoodsSource,
  drivers: Omit<DesignatedDriver, 'driverName'>[],
) {
  const { shipment } = source
  if (!isRunning(source) || !isForDrivers(shipment)) refuse('当前货源不能指定司机')
  requireValid(source)
  if (!drivers.length) refuse('请选择司机')
  const plates = new Map(
    [...designatedDrivers(source), ...drivers].map(one => [one.driverId, one.vehiclePlateNo]),
  )
  shipment.assignSupplierList = [...plates].map(([driverId, vehiclePlateNo]) => ({
    driverId,
    driverName: driverOf(trade, driverId).name,
    vehiclePlateNo,
  }))
  shipment.settlementInfo.enquiryRange = '20'
}

export function withdrawDesignation(source: GoodsSource, driverIds: string[]) {
  const { shipment } = source
  if (!isRunning(source) || !isForDrivers(shipment)) refuse('当前货源不能取消指定')
  shipment.assignSupplierList = designatedDrivers(source).filter(
    ({ driverId }) => !driverIds.includes(driverId),
  )
}

/** With the vehicle that was designated for them, else with their own. */
export function driverFor(trade: Trade, source: GoodsSource, id: string) {
  const plate = designatedDrivers(source).find(({ driverId }) => driverId === id)?.vehiclePlateNo
  const driver = knownDriver(trade, source.companyId, id)
  return { ...driver, vehicle: findVehicle(trade, source.companyId, plate) ?? driver.vehicle }
}
