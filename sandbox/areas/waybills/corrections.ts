/*
 * Changes what has already been recorded on a waybill: weights, quantities, times and photos. Each
 * handler first finds a waybill the user may work on, then resolves the stop or step that is
 * meant, and leaves the actual change to the shared settling functions. The two handlers for
 * loading and unloading information meet in one function that handles weight and photos together.
 * Handlers under the transport management's paths wrap their work so that a refusal becomes part
 * of a normal answer, except the deletion of a photo.
 */
import type {
  modifyLoadUnloadInfo,
  multiModifyLoadUnloadInfo,
  addTmsAttachments,
  deleteAttachmentById,
  updateHighwayBillByStatus,
  updateTmsWaybillNode,
} from '../../../src/api/waybills/waybill-corrections'
import type { NodeAttachment } from '../../../src/api/waybills/waybill-nodes'
import { ok, Refusal, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { correctableWaybill, trade, waybillsSeenBy } from '../../trade/book'
import { PHOTO_KIND_CODES } from '../../trade/codes'
import type { Photo, Waybill, WaybillStop } from '../../trade/records'
import { addPhotos, removePhotos, retime, reweigh, stopOf } from '../../trade/settling/corrections'
import { requireStatus, stopsAt } from '../../trade/waybills/waybills'
import files, { fileAt, keyOf } from '../pictures/files'

const corrections = area({
  tables: {
    // The main bodies whose waybills keep their time of loading.
    dictionaries: { load_time_limit: { 71002: '安徽岚岳智运科技有限公司' } },
  },
})

/** The transport management answers a refusal as a success, with the reason in its list. */
function politely(step: () => unknown) {
  // Nothing is rolled back here: whatever the step changed before it refused stays changed, so
  // checks belong before changes. Errors other than refusals are passed on.
  try {
    step()
    return { ...ok(), model: [] }
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return { ...ok(), model: [error.message] }
  }
}

/**
 * Accepts a photo only if its address leads to a stored file that has contents. The type is
 * compared as text, since it may arrive as a number, and an unknown type becomes 'other'.
 */
export function asPhoto(call: Call<undefined>, { attachmentUrl = '', attachmentType }: NodeAttachment) {
  const key = keyOf(call.outsideUrl, attachmentUrl)
  if (!fileAt(call.of(files), key)?.bytes) refuse('文件不存在')
  const kinds = Object.keys(PHOTO_KIND_CODES) as Photo['kind'][]
  return { key, kind: kinds.find(kind => PHOTO_KIND_CODES[kind] === String(attachmentType)) ?? 'other' }
}

const stepWith = ({ history }: Waybill, id: string) =>
  history.find(step => step.id === id) ?? refuse('节点不存在')

/**
 * An empty text means that nothing was entered, and `Number` would turn it into 0. The text '0'
 * isn't empty and does give 0.
 */
const numberOrNothing = (text: string) => (text ? Number(text) : undefined)

interface StopChange {
  net: number
  quantity?: number
  added: NodeAttachment[]
  removedIds: unknown[]
}

function correctStop(
  call: Call<undefined>,
  waybill: Waybill,
  stop: WaybillStop | undefined,
  change: StopChange,
) {
  // Status, step and new photos are all checked before the first change, so a missing file can't
  // leave a waybill with a new weight and its old photos.
  requireStatus(waybill, ['loading', 'loaded', 'unloading', 'unloaded'], '修改装卸货信息')
  // Stops are compared by identity, so `stop` has to be the waybill's own object and not a copy.
  // An undefined stop is refused on the next line, as is one that has no step yet.
  const step = stop && waybill.history.find(step => stopOf(waybill, step) === stop)
  if (!step) refuse('装卸货节点不存在')
  const photos = change.added.map(photo => asPhoto(call, photo))
  reweigh(waybill, { stop, net: change.net, quantity: change.quantity })
  removePhotos(waybill, change.removedIds)
  addPhotos(call.of(trade), waybill, step, photos)
  return ok()
}

for (const path of [
  'S /waybill/modify-load-unload-info',
  '/gateway/rdk-waybill/waybill-opt/modify-load-unload-info',
])
  corrections.on<typeof modifyLoadUnloadInfo>(path, 'waybills.changeWeights', call => {
    const { waybillId, loadCommand, unloadCommand } = call.body
    const waybill = correctableWaybill(call, waybillId)
    // The loading wins if both commands are sent. The same choice picks the side below, where the
    // first stop of that side is taken.
    const command = loadCommand ?? unloadCommand ?? refuse('缺少装卸货信息')
    return correctStop(call, waybill, stopsAt(waybill, loadCommand ? 'load' : 'unload')[0], {
      net: command.weight,
      quantity: command.quantity,
      added: command.insertAttachment,
      removedIds: command.deleteAttachment.map(photo => photo.attachmentId),
    })
  })

corrections.on<typeof multiModifyLoadUnloadInfo>(
  '/gateway/rdk-waybill/waybill-opt/multi-modify-load-unload-info',
  'waybills.changeWeights',
  call => {
    const { body } = call
    const waybill = correctableWaybill(call, body.waybillId)
    // Any type other than '10' means unloading. A node from the other side isn't found here and is
    // refused in `correctStop`.
    const stop = stopsAt(waybill, body.oprtType === '10' ? 'load' : 'unload').find(
      ({ id }) => id === body.loadNodeId,
    )
    return correctStop(call, waybill, stop, {
      net: body.oprtWt,
      added: body.attachmentList,
      removedIds: body.deleteAttachmentIds,
    })
  },
)

corrections.on<typeof updateHighwayBillByStatus>(
  '/gateway/tms/tmsWaybill/updateHighwayBillByStatusUpd',
  'waybills.changeWeights',
  call => {
    const waybill = correctableWaybill(call, call.body.waybillId)
    return politely(() => {
      requireStatus(waybill, ['loaded', 'unloaded', 'signed'], '修改重量')
      // The fields below are named by side alone, so with a second loading or unloading they
      // couldn't tell which stop is meant.
      if (waybill.stops.length > 2) refuse('多装多卸运单请在各装卸地修改')
      // The side becomes part of the field's name: a stop with the side 'load' reads `loadWeight`,
      // `loadRoughGoodsWeight` and `loadQuantity`. A side without a weight is skipped, along with
      // its gross weight and quantity.
      const changes = waybill.stops
        .filter(({ side }) => call.text(`${side}Weight`))
        .map(stop => ({
          stop,
          net: Number(call.text(`${stop.side}Weight`)),
          gross: numberOrNothing(call.text(`${stop.side}RoughGoodsWeight`)),
          quantity: numberOrNothing(call.text(`${stop.side}Quantity`)),
        }))
      reweigh(waybill, ...changes)
    })
  },
)

corrections.on<typeof updateTmsWaybillNode>(
  '/gateway/tms/tmsWaybill/tmsWaybillNodeUpdate',
  'waybills.changeTimes',
  call => {
    // This lookup stands outside `politely`, so a refusal from it isn't turned into a success,
    // while an unknown step below is.
    const waybill = correctableWaybill(call, call.body.waybillId)
    return politely(() =>
      retime(waybill, stepWith(waybill, call.text('wabillStatusId')), new Date(call.body.operatorTime)),
    )
  },
)

corrections.on<typeof addTmsAttachments>(
  '/gateway/tms/tmsGenerate/addAttachment',
  'waybills.addPhotos',
  call => {
    const { waybillId, busId, attachmentType, attachmentList } = call.body
    const waybill = correctableWaybill(call, waybillId)
    return politely(() => {
      const photos = attachmentList.map(({ url }) => asPhoto(call, { attachmentUrl: url, attachmentType }))
      addPhotos(call.of(trade), waybill, stepWith(waybill, busId), photos)
    })
  },
)

corrections.on<typeof deleteAttachmentById>('/gateway/tms/attr/delAttById', 'waybills.deletePhotos', call => {
  const id = call.text('attachmentId')
  // The request names only the photo, so its waybill is searched for among those the user can see.
  // That limits the deletion to these waybills.
  const waybill = waybillsSeenBy(call.of(trade), call.user).find(({ photos }) =>
    photos.some(photo => photo.id === id),
  )
  removePhotos(waybill ?? refuse('附件不存在'), [id])
  return ok()
})

export default corrections
