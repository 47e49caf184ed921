// The shipper corrects what the driver has told: weights, times and photos.
import { Big } from 'big.js'
import { refuse } from '../../answer'
import { nextId } from '../entries'
import { weightIn } from '../prices'
import type { Photo, Trade, Waybill, WaybillStatus, WaybillStep, WaybillStop } from '../records'
import { stopsAt, weighedAt } from '../waybills/waybills'
import { requireUnpaid } from './payments'

export const SIDE_OF: Partial<Record<WaybillStatus, WaybillStop['side']>> = {
  loading: 'load',
  loaded: 'load',
  unloading: 'unload',
  unloaded: 'unload',
}

/** Where a step was taken, if it is a loading or an unloading. */
export function stopOf(waybill: Waybill, step: WaybillStep) {
  const side = SIDE_OF[step.status]
  if (!side) return undefined
  const steps = waybill.history.filter(({ status }) => SIDE_OF[status] === side)
  const visited = stopsAt(waybill, side)
    .filter(stop => stop.weighing)
    .sort((one, other) => +one.weighing!.at - +other.weighing!.at)
  return visited.at(steps.indexOf(step))
}

/** What isn't given stays: the vehicle's own weight, and a quantity that is counted. */
interface NewWeighing {
  stop: WaybillStop
  net: number
  gross?: number
  quantity?: number
}

/** Changes all of them, or none. */
export function reweigh(waybill: Waybill, ...changes: NewWeighing[]) {
  if (changes.length) requireUnpaid(waybill)
  const weighings = changes.map(({ stop, ...given }) => {
    const old =
      stop.weighing ?? refuse(stop.side === 'load' ? '运单尚未装货' : '运单尚未卸货，不能填写卸货重量')
    const { net, gross = old.gross - old.net + net, quantity = old.quantity } = given
    if (![net, gross, quantity].every(amount => amount >= 0)) refuse('重量或数量不正确')
    if (gross < net) refuse('毛重不能小于净重')
    return { ...old, net, gross, quantity: weightIn(waybill.freight.unit, net) ?? quantity }
  })
  changes.forEach(({ stop }, index) => (stop.weighing = weighings[index]))
}

/** What a side's new total, in kg, changes at its stops: the last takes the difference, the first has the tare. */
export function spreadOver(
  waybill: Waybill,
  side: WaybillStop['side'],
  net?: number,
  gross?: number,
): NewWeighing[] {
  const old = weighedAt(waybill, side)
  if (!old || !net || (net === old.net && (gross ?? old.gross) === old.gross)) return []
  const stops = stopsAt(waybill, side).filter(stop => stop.weighing)
  return stops.map(stop => {
    const own = Big(stop.weighing!.net).plus(stop === stops.at(-1) ? Big(net).minus(old.net) : 0)
    const ownGross = gross && stop === stops[0] ? own.plus(gross).minus(net).toNumber() : undefined
    return { stop, net: own.toNumber(), gross: ownGross }
  })
}

export function retime(waybill: Waybill, step: WaybillStep, at: Date) {
  requireUnpaid(waybill)
  if (!(at <= new Date())) refuse('节点时间不能晚于当前时间')
  const place = waybill.history.indexOf(step)
  const before = waybill.history[place - 1]
  const after = waybill.history[place + 1]
  if (at < before?.at || at > after?.at) refuse('节点时间与前后节点的顺序不符')
  const weighing = stopOf(waybill, step)?.weighing
  if (weighing) weighing.at = at
  step.at = at
}

export function addPhotos(
  trade: Trade,
  waybill: Waybill,
  step: WaybillStep,
  photos: Pick<Photo, 'kind' | 'key'>[],
) {
  const stopId = stopOf(waybill, step)?.id
  waybill.photos.push(...photos.map(photo => ({ ...photo, id: nextId(trade), stepId: step.id, stopId })))
}

export function removePhotos(waybill: Waybill, ids: unknown[]) {
  waybill.photos = waybill.photos.filter(({ id }) => !ids.includes(id))
}
