/*
 * Fills the form of a new waybill from a stored one, checking what the old one refers to against
 * the company's records of today. The stored detail is loaded first because everything else is
 * read from it. The plan, the parties and the capacity are then looked up side by side, and their
 * results are joined into one new form. What is no longer found or usable is left empty, so the
 * user has to choose again. A lookup that rejects fails the whole resend, except for the
 * completion of region codes.
 */
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { orNothing } from '@/async/or-nothing'
import { useRegionStore } from '@/features/places/regions/store'
import { omit, type AllOf } from '@/utils/records'
import { asText } from '@/utils/text'
import { feesOfResend } from '../../fees/stored-fees'
import { newTmsForm, type Capacity, type Named, type TmsWaybillForm } from '../form/form'
import { namedAs, newGoodsRow, type TmsGoodsRow } from '../form/goods'
import type { TmsStop } from '../form/stops'
import { driverOf, findDriver, findVehicle, isAvailable, TRAILERS, vehicleOf } from '../parties/capacity'
import { findValidCustomer, loadHandlers } from '../parties/people'
import { findGoodsName, loadStoredPlan, loadTmsDetail, partiesOf, switchesOf } from './stored'

/** Refused, and out of use. */
const BARRED_GOODS = ['20', '40']
/**
 * These fields go together when a name is dropped; quantity, weight and volume remain.
 */
const OF_GOODS_NAME = ['nameId', 'name', 'category', 'pack', 'auditStatus', 'pricingMethod'] as const
const LEVELS = ['province', 'city', 'area'] as const

/** The list of stops may name a region without its code. */
async function fillRegionCodes(stops: TmsStop[]) {
  // A level with neither name nor code doesn't count as lacking, as there is nothing to look it up
  // by. If no stop lacks a code, the regions aren't loaded at all.
  const lacking = stops.filter(stop => LEVELS.some(level => stop[`${level}Name`] && !stop[level]))
  if (!lacking.length) return
  const regions = useRegionStore()
  await regions.ensureLoaded()
  const codeOf = (name: string, parent?: string) =>
    (parent ? regions.getChildrenByParentId(parent) : regions.cities).find(region => region.name === name)
      ?.code ?? ''
  for (const stop of lacking) {
    // The order matters: the province's code is the parent for the city, and the city's for the
    // area. A code that is already there is kept, and one that isn't found stays empty.
    stop.province ||= codeOf(stop.provinceName)
    // A stop that names its province but no city is tried with the province's name among the
    // children of that province.
    stop.city ||= codeOf(stop.cityName || stop.provinceName, stop.province)
    stop.area ||= codeOf(stop.areaName, stop.city)
  }
}

/** If the goods name can't be used any more, the row keeps only what doesn't depend on it. */
async function withUsableName(row: TmsGoodsRow) {
  const found = await findGoodsName(row)
  if (found && !BARRED_GOODS.includes(asText(found.goodsNameAuditStatus)))
    return { ...row, ...namedAs(found) }
  // A new row is built rather than blanks written over the old one, so the dropped fields get the
  // defaults of `newGoodsRow`.
  return newGoodsRow(omit(row, ...OF_GOODS_NAME))
}

async function loadPlan(waybillId: string, detail: TmsWaybillDetail) {
  const plan = await loadStoredPlan(waybillId, detail)
  // `fillRegionCodes` writes into the stops of `plan` itself, so its result is ignored, but it
  // must have ended before `plan` is copied below.
  const [goods] = await Promise.all([
    Promise.all(plan.goods.map(withUsableName)),
    orNothing(fillRegionCodes(plan.stops), '再来一单补全地址省市区编码失败:'),
  ])
  return { ...plan, goods }
}

/** If the handler has left the company, only their name is kept. */
async function findHandler(handler?: Named) {
  if (!handler) return undefined
  // With an id only the id counts, so a namesake isn't taken for a handler who has left. The name
  // decides only where no id was stored.
  const isThisOne = ({ id, name }: Named) => (handler.id ? id === handler.id : name === handler.name)
  return (await loadHandlers()).find(isThisOne) ?? (handler.name ? { id: '', name: handler.name } : undefined)
}

async function findCapacity({ tmsWaybillCapacity: told = {} }: TmsWaybillDetail) {
  const [phone, plate, trailerPlate] = [told.driverMobile, told.plateNo, told.trailerPlateNo].map(asText)
  // An empty phone or plate skips its lookup and ends as undefined below.
  const [driver, vehicle, trailer] = await Promise.all([
    phone && findDriver(phone, driverOf(told).relationId),
    plate && findVehicle(plate),
    trailerPlate && findVehicle(trailerPlate, TRAILERS),
  ])
  // Driver and vehicles are built from the records just found, not from the old detail, so the
  // form holds their present data.
  return {
    driver: driver && isAvailable(driver) ? driverOf(driver) : undefined,
    vehicle: vehicle && isAvailable(vehicle) ? vehicleOf(vehicle) : undefined,
    trailer: trailer && isAvailable(trailer) ? vehicleOf(trailer) : undefined,
  }
}

/**
 * Exempt from the `satisfies` check below and left to the defaults of `newTmsForm`. Other fields
 * of the form have to be given there.
 */
type OfOldTransport = 'openingTime' | 'transport'

/** A new waybill like a stored one, without its transport, and without whom and what the company no longer has. */
export async function formToResend(waybillId: string) {
  const detail = await loadTmsDetail(waybillId)
  const parties = partiesOf(detail)
  const [plan, customer, handler, carrier, capacity] = await Promise.all([
    loadPlan(waybillId, detail),
    findValidCustomer('customer', parties.customer),
    findHandler(parties.handler),
    findValidCustomer('carrier', parties.carrier),
    findCapacity(detail),
  ])
  // The goods and stops in `plan` have already been checked and completed by `loadPlan`.
  return newTmsForm({
    ...plan,
    origin: { scene: 'resend' as const },
    customer,
    handler,
    fees: feesOfResend(detail),
    capacity: { ...capacity, carrier, ...switchesOf(detail) } satisfies AllOf<Capacity>,
  } satisfies AllOf<TmsWaybillForm, OfOldTransport>)
}
