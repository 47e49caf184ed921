// What a modification must hold, and what is sent.
import { getDisAndTime } from '@/api/places/addresses'
import type { DestinationCommand, WaybillModification } from '@/api/receiving/modification'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { pointOf, SIDE_WORDS, SIDES, type Address, type Side } from '@/features/places/address/address'
import { readAddress, spellAddress } from '@/features/places/address/spellings'
import type { PhotoSwitches } from '@/features/waybills/photos/settings'
import { formatDate } from '@/utils/dates'
import { pickErrorMessage } from '@/utils/failure'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import {
  END_SPELLINGS,
  toOptionalNumber,
  type Locks,
  type ModifyWaybillForm,
  type StoredWaybill,
} from './form'
import { photoChanges, photoTitle, type NodePhotos } from './photos'

export interface Modification extends Pick<StoredWaybill, 'ends'> {
  waybillId: string
  form: ModifyWaybillForm
  locks: Locks
  switches: PhotoSwitches
  /** Missing when they couldn't be had: they are then neither checked nor changed. */
  photos?: Record<Side, NodePhotos>
}

export const netWeightRules = (side: Side): Rule<{ net: string }>[] => [
  [({ net }) => !net, `请填写${SIDE_WORDS[side]}净重`],
  [({ net }) => !Number(net), `${SIDE_WORDS[side]}净重不能为0`],
]

export function complaintAbout({ form, locks, switches, photos }: Modification) {
  const sides = SIDES.filter(side => !locks[side].rest)
  return [
    !(Number(form.unitPrice) > 0) && '请填写运费单价',
    ...sides.map(side => firstComplaint(netWeightRules(side), form[side])),
    ...switches.required.flatMap(kind =>
      sides.map(side => photos?.[side].lists[kind].length === 0 && `请上传${photoTitle(side, kind)}`),
    ),
  ].find(Boolean)
}

const PLACE_FIELDS = ['longitude', 'latitude', 'detail', 'id', 'shortName'] as const

export const isSamePlace = (one: Address, other: Address) =>
  PLACE_FIELDS.every(field => one[field] === other[field])

async function measure(from: Address, to: Address) {
  const [start, end] = [pointOf(from), pointOf(to)]
  if (!start || !end) return undefined
  const { model } = await getDisAndTime({
    startLng: start.longitude,
    startLat: start.latitude,
    endLng: end.longitude,
    endLat: end.latitude,
    type: 20,
  })
  return toOptionalNumber(model?.transportMileage)
}

/** Both ends are sent together, so an end that wasn't loaded must have been chosen: it would be emptied. */
async function destinationOf({
  form,
  ends,
  waybillId,
}: Modification): Promise<DestinationCommand | undefined> {
  const isMoved = (side: Side) => !isSamePlace(form[side].address, readAddress(END_SPELLINGS[side], ends))
  if (!(ends ? SIDES.some(isMoved) : SIDES.every(isMoved))) return undefined
  const [from, to] = [form.load.address, form.unload.address]
  return {
    ...spellAddress(END_SPELLINGS.load, from),
    departureAddrId: from.id || undefined,
    departureLng: toOptionalNumber(from.longitude),
    departureLat: toOptionalNumber(from.latitude),
    ...spellAddress(END_SPELLINGS.unload, to),
    destinationAddrId: to.id || undefined,
    destinationLng: toOptionalNumber(to.longitude),
    destinationLat: toOptionalNumber(to.latitude),
    waybillId,
    transportMileage: await measure(from, to),
  }
}

function attachmentsOf({ photos, switches, waybillId }: Modification) {
  if (!photos) return undefined
  const watermarkTime = switches.hasWatermark ? formatDate(Date.now()) : undefined
  const [load, unload] = SIDES.map(side => photoChanges(photos[side], waybillId, watermarkTime))
  return {
    loadInsertAttachment: load.inserted,
    loadDeleteAttachment: load.deleted,
    unLoadInsertAttachment: unload.inserted,
    unLoadDeleteAttachment: unload.deleted,
    waybillId,
  }
}

/** Rejects when the length of a changed way can't be had. */
export async function buildCommand(modification: Modification): Promise<WaybillModification> {
  const { waybillId, form, locks } = modification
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
      loadWeight: toOptionalNumber(load.net),
      loadRoughWeight: toOptionalNumber(load.gross),
      loadQuantity: toOptionalNumber(load.quantity),
      unloadWeight: toOptionalNumber(unload.net),
      unloadRoughWeight: toOptionalNumber(unload.gross),
      unloadQuantity: toOptionalNumber(unload.quantity),
      waybillId,
    },
    attachmentCommand: attachmentsOf(modification),
    destinationCommand: await destinationOf(modification),
  }
}

/** '' for sensitive words, of which the request client has told in a dialog. */
export function getModifyErrorText(error: unknown) {
  const code = asText((error as { code?: string } | undefined)?.code)
  if (APP_CONSTANTS.sensitiveWordCodes.includes(code)) return ''
  return pickErrorMessage(error, '').trim() || '修改失败，请重试'
}
