// The risk service looks at each new photo of a loading or unloading, and may question or refuse it.
import { classifyImage, getFileUrlByUrl, type PhotoVerifyResult } from '@/api/waybills/photo-checks'
import { InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { UserCancelled, useGlobalMessageStore } from '@/store/global-message'
import { decodeOnce } from '@/utils/routes/decoding'
import { asText, isSameCode } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import { deedAt, NodeAttachmentCategory, VEHICLE_PHOTO_TITLE } from './kinds'

const { WEIGHING, VEHICLE } = NodeAttachmentCategory
const ASK = '10'
const BLOCK = '20'

/** By the node's status and the photo's kind. Other photos aren't checked. */
const ATTACH_TYPES: Partial<Record<string, Partial<Record<NodeAttachmentCategory, number>>>> = {
  [WaybillStatus.LOADED]: { [WEIGHING]: 100, [VEHICLE]: 200 },
  [WaybillStatus.UNLOADED]: { [WEIGHING]: 300, [VEHICLE]: 400 },
}

export interface NewNodePhoto {
  waybillId: string
  fullUrl: string
  attachmentCategory: NodeAttachmentCategory
  /** The node's. */
  waybillStatus: string | number
  invoiceType?: string | number
  hasWatermark?: boolean
  /** Takes the photo off the caller's list. */
  onRemove: () => void
}

function getNodePhotoTitle({ attachmentCategory, waybillStatus, invoiceType }: NewNodePhoto) {
  if (attachmentCategory === WEIGHING) return `${deedAt(waybillStatus)}磅单`
  if (attachmentCategory !== VEHICLE) return ''
  return isSameCode(invoiceType, InvoiceType.SPECIAL) ? VEHICLE_PHOTO_TITLE : `${deedAt(waybillStatus)}照`
}

function track(event: string, photo: NewNodePhoto) {
  const title = getNodePhotoTitle(photo)
  if (title) trackEvent(event, { page_title: title })
}

/** Where the storage keeps a watermarked photo as it was taken. */
export function toOriginalObjectPath(address: string) {
  const path = decodeOnce(getUrlObjectKey(address)).replace(/^\/+/, '')
  return /(^|\/)platform_original\//.test(path)
    ? path
    : path.replace(/(^|\/)platform\//, '$1platform_original/')
}

async function resolveCheckImageUrl({ fullUrl, hasWatermark }: NewNodePhoto) {
  const url = hasWatermark && toOriginalObjectPath(fullUrl)
  const original = url ? await getFileUrlByUrl({ url }).catch(() => undefined) : undefined
  return original?.model || fullUrl.trim()
}

/** Only a tap on "重新上传" gives up a photo that was questioned. */
const wantsAnother = (msg?: string) =>
  useGlobalMessageStore()
    .confirm({ title: '提醒', msg, confirmButtonText: '确定无误', cancelButtonText: '重新上传' })
    .then(
      () => false,
      error => error instanceof UserCancelled && error.result.action === 'cancel',
    )

async function handlePhotoVerifyResult(result: PhotoVerifyResult, photo: NewNodePhoto) {
  const { paramValue: level, message: msg } = result
  const isByAi = asText(result.verifyType).toLowerCase() === 'ai'
  if (![ASK, BLOCK].includes(asText(level))) return
  // The upload's good news would cover the dialog.
  toast.close()
  if (isSameCode(level, BLOCK)) {
    if (isByAi) track('ai_block_popup_show', photo)
    await useGlobalMessageStore()
      .alert({ title: '提醒', msg, confirmButtonText: '我知道了' })
      .catch(() => {})
    photo.onRemove()
  } else if (await wantsAnother(msg)) {
    if (isByAi) track('reupload_btn_click', photo)
    photo.onRemove()
  }
}

/** A new dialog would displace the one that waits for its answer. */
let dialogs: Promise<unknown> = Promise.resolve()

/** Resolves when the check and its dialog are over. It never rejects: a photo that can't be checked stays. */
export async function verifyNodePhoto(photo: NewNodePhoto) {
  track('img_upload_success', photo)
  const { waybillId } = photo
  const attachType = ATTACH_TYPES[photo.waybillStatus]?.[photo.attachmentCategory]
  if (!waybillId || !photo.fullUrl.trim() || !attachType) return

  const page = topPage.value
  const fullUrl = await resolveCheckImageUrl(photo)
  const result = (await classifyImage({ attachType, waybillId, fullUrl }).catch(() => undefined))?.model
  if (!result || result.isReal) return
  await (dialogs = dialogs
    .then(() => (page?.stage === 'closed' ? undefined : handlePhotoVerifyResult(result, photo)))
    .catch((error: unknown) => console.error('[photo check]', error)))
}
