// What a modification must hold, and what is sent.
import { getDisAndTime } from '@/api/places/addresses'
import type { DestinationCommand, WaybillModification } from '@/api/receiving/modification'
import { pointOf, SIDES, type Address, type Side } from '@/features/places/address/address'
import { readAddress, spellAddress } from '@/features/places/address/spellings'
import { netWeightRules } from '@/features/receiving/amounts/weights'
import type { PhotoSwitches } from '@/features/waybills/photos/settings'
import { formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { isSame } from '@/utils/records'
import { firstComplaint } from '@/utils/rules'
import {
  END_SPELLINGS,
  createModifyWaybillForm,
  placeOf,
  type Locks,
  type ModifyWaybillForm,
  type StoredWaybill,
} from './form'
import { photoChanges, photoTitle, type NodePhotos } from './photos'

/**
 * What a save works on: the edited form, the addresses as they were loaded, and the locks and
 * photo switches that decide what is checked.
 */
export interface Modification extends Pick<StoredWaybill, 'ends'> {
  waybillId: string
  form: ModifyWaybillForm
  locks: Locks
  switches: PhotoSwitches
  /** Missing when they couldn't be had: they are then neither checked nor changed. */
  photos?: Record<Side, NodePhotos>
}

/**
 * Returns the first complaint, or undefined when there is none: the price, then the weights of
 * each side, then the photos. Photos go kind by kind, so the first required kind is asked for on
 * both sides before the second.
 */
export function complaintAbout({ form, locks, switches, photos }: Modification) {
  // A side whose weights and photos are locked can't be corrected by the user, so a complaint
  // about it would block the save for good.
  const sides = SIDES.filter(side => !locks[side].rest)
  return [
    !(Number(form.unitPrice) > 0) && '请填写运费单价',
    ...sides.map(side => firstComplaint(netWeightRules(side), form[side])),
    ...switches.required.flatMap(kind =>
      sides.map(side => photos?.[side].lists[kind].length === 0 && `请上传${photoTitle(side, kind)}`),
    ),
  ].find(Boolean)
}

/**
 * The id counts as well: another entry of the address book at the same spot is a change here,
 * though not for isSaved, which compares the places alone.
 */
export const isSamePlace = (one: Address, other: Address) =>
  one.id === other.id && isSame(placeOf(one), placeOf(other))

/**
 * Gives undefined without a request when either end has no coordinates. A failing request isn't
 * caught, and so rejects destinationOf too.
 */
async function measure(from: Address, to: Address) {
  const start = pointOf(from)
  const end = pointOf(to)
  if (!start || !end) return undefined
  const { model } = await getDisAndTime({
    startLng: start.longitude,
    startLat: start.latitude,
    endLng: end.longitude,
    endLat: end.latitude,
    type: 20,
  })
  return numberOf(model?.transportMileage)
}

/**
 * Both ends are sent together, so an end that wasn't loaded must have been chosen: it would be emptied.
 * Rejects when the length of a changed way can't be had.
 */
export async function destinationOf({
  form,
  ends,
  waybillId,
}: Modification): Promise<DestinationCommand | undefined> {
  const isMoved = (side: Side) => !isSamePlace(form[side].address, readAddress(END_SPELLINGS[side], ends))
  // With loaded ends one moved side is enough, as the other goes out as it was stored. Without
  // them both must have been chosen: if only the loading was, nothing is sent.
  if (!(ends ? SIDES.some(isMoved) : SIDES.every(isMoved))) return undefined
  const from = form.load.address
  const to = form.unload.address
  return {
    ...spellAddress(END_SPELLINGS.load, from),
    departureAddrId: from.id || undefined,
    departureLng: numberOf(from.longitude),
    departureLat: numberOf(from.latitude),
    ...spellAddress(END_SPELLINGS.unload, to),
    destinationAddrId: to.id || undefined,
    destinationLng: numberOf(to.longitude),
    destinationLat: numberOf(to.latitude),
    waybillId,
    transportMileage: await measure(from, to),
  }
}

function attachmentsOf({ photos, switches, waybillId }: Modification) {
  if (!photos) return undefined
  // Taken once, so the new photos of both sides carry the same time.
  const watermarkTime = switches.hasWatermark ? formatDate(Date.now()) : undefined
  // The names rely on SIDES listing the loading first.
  const [load, unload] = SIDES.map(side => photoChanges(photos[side], waybillId, watermarkTime))
  return {
    loadInsertAttachment: load.inserted,
    loadDeleteAttachment: load.deleted,
    unLoadInsertAttachment: unload.inserted,
    unLoadDeleteAttachment: unload.deleted,
    waybillId,
  }
}

/**
 * Serves the sending and also isSaved, which compares two results as JSON text. Nothing in here
 * may therefore differ from call to call, as a current time would.
 */
function fieldsOf({ waybillId, form, locks }: Modification) {
  const { load, unload, goodsAlias, waybillAlias, remark } = form
  return {
    waybillId,
    unitPrice: Number(form.unitPrice),
    aliasCommand: { goodsAlias, waybillAlias, remark, waybillId },
    waybillLoadTimeCommand: {
      loadTime: load.time || undefined,
      unloadTime: (!locks.unload.time && unload.time) || undefined,
      waybillId,
    },
    waybillWeightCommand: {
      loadWeight: numberOf(load.net),
      loadRoughWeight: numberOf(load.gross),
      loadQuantity: numberOf(load.quantity),
      unloadWeight: numberOf(unload.net),
      unloadRoughWeight: numberOf(unload.gross),
      unloadQuantity: numberOf(unload.quantity),
      waybillId,
    },
  }
}

/** All but the addresses, for which the way has to be measured first. */
export const buildCommand = (modification: Modification): WaybillModification => ({
  ...fieldsOf(modification),
  attachmentCommand: attachmentsOf(modification),
})

/** Whether the platform holds all that the modification would send. */
export function isSaved(modification: Modification, stored: StoredWaybill) {
  const { form, photos, waybillId } = modification
  // The stored waybill goes through the same conversion as the edited one. An entered '30.50' and
  // a stored weight of 30500 kg thus both end as 30.5 and count as equal.
  const storedForm = createModifyWaybillForm(stored)
  // Photos have arrived when nothing is left to insert or delete. A new photo stays an insertion
  // until noteSaved has given it its record, so that has to run first. Without photos the address
  // alone decides.
  const hasArrived = (side: Side) =>
    isSame(placeOf(form[side].address), placeOf(storedForm[side].address)) &&
    !(photos && Object.values(photoChanges(photos[side], waybillId)).flat().length)
  return (
    SIDES.every(hasArrived) &&
    JSON.stringify(fieldsOf(modification)) === JSON.stringify(fieldsOf({ ...modification, form: storedForm }))
  )
}
