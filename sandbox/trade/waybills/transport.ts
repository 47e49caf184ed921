// The transport management records loading, unloading and signing in the driver's place.
import { refuse } from '../../answer'
import { nextId } from '../entries'
import { weightIn } from '../prices'
import type { Photo, Trade, Waybill, WaybillStop } from '../records'
import { acceptWaybill, signWaybill, stepTo, stopsAt, workAtStop } from './waybills'

type Side = WaybillStop['side']

/** What is told of one side. The pictures are keys in the file storage. */
export interface Handling {
  at: Date
  net: number
  photos: string[]
  ticket?: string
}

const STATUSES = { load: ['loading', 'loaded'], unload: ['unloading', 'unloaded'] }

/** Of many stops, the transport management speaks of the first loading and the last unloading. */
export const endAt = (waybill: Waybill, side: Side) => stopsAt(waybill, side).at(side === 'load' ? 0 : -1)!

const stepsAt = ({ history }: Waybill, side: Side) =>
  history.filter(({ status }) => STATUSES[side].includes(status))

export function photosAt(waybill: Waybill, side: Side, kind: Photo['kind']) {
  const stepIds = stepsAt(waybill, side).map(({ id }) => id)
  return waybill.photos.filter(photo => photo.kind === kind && stepIds.includes(photo.stepId))
}

/** With two stops what is sent replaces the picture that was told; with more it is added. */
function keepPhotos(trade: Trade, waybill: Waybill, side: Side, { photos, ticket }: Handling) {
  const step = stepsAt(waybill, side).at(side === 'load' ? 0 : -1)!
  const sent = { vehicle: photos, ticket: ticket ? [ticket] : [] }
  for (const kind of ['vehicle', 'ticket'] as const) {
    const stored = photosAt(waybill, side, kind)
    const isReplaced =
      (kind === 'ticket' || waybill.stops.length === 2) && !stored.some(({ key }) => sent[kind].includes(key))
    if (isReplaced) waybill.photos = waybill.photos.filter(photo => photo !== stored[0])
    for (const key of new Set(sent[kind]))
      if (!stored.some(photo => photo.key === key))
        waybill.photos.push({
          id: nextId(trade),
          kind,
          key,
          stepId: step.id,
          stopId: endAt(waybill, side).id,
        })
  }
}

function record(trade: Trade, waybill: Waybill, side: Side, handling: Handling) {
  const { at, net } = handling
  const end = endAt(waybill, side)
  const before = end.weighing
  if (!before) {
    if (waybill.status === 'created') acceptWaybill(trade, waybill, at)
    for (const stop of stopsAt(waybill, side))
      if (!stop.weighing) workAtStop(trade, waybill, side, { gross: 0, net: 0, quantity: 0, at }, [])
  }
  const tare = before ? before.gross - before.net : 0
  const quantity = weightIn(waybill.freight.unit, net) ?? before?.quantity ?? waybill.freight.quantity
  end.weighing = { gross: tare + net, net, quantity, at }
  stepsAt(waybill, side).at(side === 'load' ? 0 : -1)!.at = at
  keepPhotos(trade, waybill, side, handling)
}

/** Each time that is told takes the waybill that far. Taking a step back is an operation of its own. */
export function recordTransport(
  trade: Trade,
  waybill: Waybill,
  { load, unload, signedAt, by }: { load?: Handling; unload?: Handling; signedAt?: Date; by: string },
) {
  if (load && !waybill.driver.vehicle.plate) refuse('车牌号不能为空')
  if (load && unload && unload.at <= load.at) refuse('卸货时间必须晚于装货时间')
  if (load) record(trade, waybill, 'load', load)
  if (unload) record(trade, waybill, 'unload', unload)
  if (!signedAt) return
  if (waybill.status === 'signed') stepTo(waybill, 'signed')!.at = signedAt
  else signWaybill(trade, waybill, by, signedAt)
}
