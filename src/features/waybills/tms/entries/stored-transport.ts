// What has been recorded of a stored waybill's loading and unloading.
import type { TmsAttachment, TmsAttachmentName } from '@/api/waybills/tms/blocks'
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { queryWaybillAttachmentList, queryWaybillLoadNodeList } from '@/api/waybills/waybill-nodes'
import { orNothing } from '@/async/or-nothing'
import { storageKeyOf, withViewableUrls } from '@/features/pictures/stored-files'
import type { Side } from '@/features/places/address/address'
import { rowsOf } from '@/service/paging'
import { formatDate } from '@/utils/dates'
import { kgToTonnes } from '@/utils/figures'
import type { AllOf } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { AddressNodeType } from '../../model/codes'
import { readWaybillNumberField } from '../../model/readers'
import { inSequence } from '../../route/route-nodes'
import { UNTOLD_ID, type Handling, type Transport, type TransportPhoto } from '../form/form'

const TICKET = '1'
const PHOTO = '2'
const SCENES = { load: '501', unload: '504' }

/** The stops know the weights better than the detail. Undefined for a waybill without them. */
async function loadStopWeights(waybillId: string, detail: TmsWaybillDetail) {
  // A missing or zero load mode means no request; the weights then come from the detail.
  if (!readWaybillNumberField(detail, 'loadMode')) return undefined
  const nodes = inSequence(rowsOf((await queryWaybillLoadNodeList({ waybillId })).model))
  const [first, last] = [AddressNodeType.FIRST_LOAD, AddressNodeType.LAST_UNLOAD].map(type =>
    nodes.find(node => isSameCode(node.addrType, type)),
  )
  // Without a first loading stop the result is undefined, and both sides fall back on the detail.
  // If only the last unloading stop is missing, the unloading weight does not fall back. The stops
  // hold kilograms: 30500 becomes 30.5.
  return first && { load: kgToTonnes(first.oprtWt), unload: kgToTonnes(last?.oprtWt) }
}

async function loadPhotos(waybillId: string) {
  const { model } = await queryWaybillAttachmentList({ waybillId })
  // No model means not told, so the caller falls back. An empty list is an answer: there are no
  // photos, and that replaces what was shown.
  if (!model) return undefined
  // `filter` makes a new array, so sorting leaves the response as it was. A missing number gives
  // NaN, which `|| 0` turns into a tie that keeps the order received.
  const files = model
    .filter(({ attachmentType }) => [TICKET, PHOTO].includes(asText(attachmentType)))
    .sort((one, other) => Number(one.attachmentNo) - Number(other.attachmentNo) || 0)
  // If the URLs can't be converted, the files are still listed as they came.
  const viewable = (await orNothing(withViewableUrls(files), '转换装卸照片预览地址失败:')) ?? files
  return (side: Side, type: string) =>
    viewable
      .filter(file => isSameCode(file.busScene, SCENES[side]) && isSameCode(file.attachmentType, type))
      .map(file => photoOf({ ...file, attachment: storageKeyOf(file), attachmentName: file.name }))
}

/**
 * Without a URL the storage key takes its place, so `url` is empty only for an entry that has
 * neither. `toldFiles` relies on this to drop blanks.
 */
const photoOf = (file: TmsAttachment): TransportPhoto => ({
  attachmentOssKey: asText(file.attachment),
  attachmentName: asText(file.attachmentName),
  url: asText(file.attachmentUrl || file.attachment),
  attachmentId: asText(file.attachmentId) || UNTOLD_ID,
})

/**
 * Where the stops or the attachments don't come, what the detail itself tells of them. It tells less of photos than
 * what is `shown` already.
 */
export async function loadStoredTransport(
  waybillId: string,
  detail: TmsWaybillDetail,
  shown?: Transport,
): Promise<Transport> {
  const told = detail.tmsWaybillTransport ?? {}
  // The two requests fail separately: missing photos don't cost the stops' weights, nor the other
  // way round.
  const [weights, attached] = await Promise.all([
    orNothing(loadStopWeights(waybillId, detail), '查询装卸节点重量失败:'),
    orNothing(loadPhotos(waybillId), '查询运单装卸照片失败:'),
  ])

  // Without a list, one file is put together from three fields, such as `loadAttachment`,
  // `loadAttachmentName` and `loadAttachmentUrl`. If these are empty too, the blank entry is
  // filtered out and the result is an empty list.
  const toldFiles = (name: TmsAttachmentName, list?: TmsAttachment[]) =>
    (list?.length
      ? list
      : [{ attachment: told[name], attachmentName: told[`${name}Name`], attachmentUrl: told[`${name}Url`] }]
    )
      .map(photoOf)
      .filter(({ url }) => url)

  // A weight of zero, or one that is no number, becomes an empty text. Photos and tickets come
  // from the attachments, else from what is shown, else from the detail. `??` matters here, since
  // an empty list must end the search. Of several attached tickets only the first is kept.
  const handlingAt = (side: Side) =>
    ({
      time: formatDate(told[`${side}Time`]),
      weight: asText(Number(weights ? weights[side] : told[`${side}Weight`]) || ''),
      photos:
        attached?.(side, PHOTO) ??
        shown?.[side].photos ??
        toldFiles(`${side}Attachment`, told[`${side}AttachmentList`]),
      tickets:
        attached?.(side, TICKET).slice(0, 1) ??
        shown?.[side].tickets ??
        toldFiles(`${side}WeighingAttachment`),
    }) satisfies AllOf<Handling>

  return {
    load: handlingAt('load'),
    unload: handlingAt('unload'),
    signTime: formatDate(told.signTime),
  } satisfies AllOf<Transport>
}
