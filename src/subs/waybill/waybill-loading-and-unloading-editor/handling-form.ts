// The form of a loading or an unloading: what it starts with, what it must hold, and what is sent.
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import { InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { storageKeyOf } from '@/features/pictures/stored-files'
import type { QuantityRule } from '@/features/pricing/price-types'
import type { Handling, HandlingToEdit } from '@/features/waybills/corrections/editors'
import { categoryOf, NodeAttachmentCategory } from '@/features/waybills/photos/kinds'
import { isFileOf } from '@/features/waybills/photos/upload'
import { formatFigure, kgToTonnes, numberOf, tonnesToKg } from '@/utils/figures'
import { firstComplaint } from '@/utils/rules'
import { asText } from '@/utils/text'

const { WEIGHING, VEHICLE, OTHER } = NodeAttachmentCategory
/**
 * Upper bound of the net weight in tonnes, inclusive: 999 passes and 999.001 doesn't.
 */
const MAX_TONNES = 999

/**
 * A photo with a stored record is already on the waybill, one without it is newly uploaded. Both
 * requests and holdsChange depend on this difference.
 */
type FormPhoto = ImageUploadItem & { stored?: NodeAttachment }

/**
 * A weight of 0 or none starts as an empty field, the counterpart of kilogramsOf, which sends 0
 * for an empty one.
 */
export function formOf({ weight, quantity, photos }: HandlingToEdit) {
  // Photos without an id get one from their position, such as stored-0, which keeps them apart
  // within their field.
  const photosOf = (category: NodeAttachmentCategory) =>
    photos
      .filter(photo => categoryOf(photo) === category)
      .map((stored, index): FormPhoto => ({
        attachmentOssKey: asText(stored.attachmentId) || `stored-${index}`,
        url: stored.attachmentUrl ?? '',
        attachmentName: stored.name ?? '',
        stored,
      }))
  return {
    /** In tonnes. */
    netWeight: weight ? formatFigure(kgToTonnes(weight)) : '',
    quantity: asText(quantity),
    cargoPhotos: photosOf(VEHICLE),
    ticketPhotos: photosOf(WEIGHING),
  }
}

export type HandlingForm = ReturnType<typeof formOf>

/** The operation for one of several stops takes no quantity. */
export const asksQuantity = (node: HandlingToEdit, rule: QuantityRule) =>
  rule.source === 'entered' && !node.loadNodeId

/** Without an invoice everything may be left out. */
export const isStrict = ({ invoiceType }: HandlingToEdit) => invoiceType !== InvoiceType.NONE

/**
 * Digits are needed on both sides of a point, and zero is refused. With 3 decimals '12.345'
 * passes, while '12.3456', '12.', '.5' and '0' don't.
 */
const isPositive = (text: string, decimals: number) =>
  new RegExp(`^\\d+(\\.\\d{1,${decimals}})?$`).test(text) && Number(text) > 0

/** What stands under the fields. */
export function fieldComplaints(form: HandlingForm, node: HandlingToEdit, rule: QuantityRule) {
  const strict = isStrict(node)
  const lacking = (photos: FormPhoto[]) => (strict && !photos.length ? '请上传照片' : undefined)
  // The order of the weight rules matters: an empty weight under a SPECIAL invoice should ask for
  // input before the format rule sees it. Without an invoice neither weight rule applies, and a
  // malformed weight is left to weightComplaint. A quantity may be 0, and once filled in it must
  // be a number whatever the invoice.
  return {
    netWeight: firstComplaint<string>(
      [
        [text => node.invoiceType === InvoiceType.SPECIAL && !text, '请输入净重'],
        [text => strict && !isPositive(text, 3), '最多保留三位小数'],
      ],
      form.netWeight,
    ),
    quantity: firstComplaint<string>(
      [[text => asksQuantity(node, rule) && (text ? !/^\d+(\.\d+)?$/.test(text) : strict), '请输入数量']],
      form.quantity,
    ),
    cargoPhotos: lacking(form.cargoPhotos),
    ticketPhotos: lacking(form.ticketPhotos),
  }
}

/**
 * Checks the weight at submission, after fieldComplaints has found nothing. It also covers nodes
 * without an invoice, where the field itself shows no complaint.
 */
export function weightComplaint(netWeight: string, { isTms, ratedLoad }: HandlingToEdit) {
  // The rated load comes in kilograms. When it is missing or 0 the limit becomes Infinity, so the
  // last rule can't strike.
  const rated = kgToTonnes(ratedLoad) || Infinity
  // Text that is no number becomes NaN, which fails every comparison and is caught by the format
  // rule in the middle. For '31' with a rated load of 30000 kg the first two rules pass and 31 >
  // 30 gives the last message.
  return firstComplaint<number>(
    [
      [tonnes => tonnes < 0 || tonnes > MAX_TONNES, '净重必须在0-999之间！'],
      [
        () => netWeight && !isPositive(netWeight, isTms ? 4 : 3),
        isTms ? '净重最多四位小数' : '净重最多三位小数',
      ],
      [tonnes => tonnes > rated, `重量不能大于核定载重量${rated}吨！`],
    ],
    Number(netWeight),
  )
}

/** The platform takes 0 for a weight that is left out. */
const kilogramsOf = ({ netWeight }: HandlingForm) => tonnesToKg(netWeight) ?? 0

/**
 * The category follows from the field that holds the photo, so new and stored photos are treated
 * alike. Cargo photos come first, which also fixes their numbering in multiStopChange.
 */
const photosIn = ({ cargoPhotos, ticketPhotos }: HandlingForm) => [
  ...cargoPhotos.map(photo => ({ ...photo, category: VEHICLE })),
  ...ticketPhotos.map(photo => ({ ...photo, category: WEIGHING })),
]

/** Photos of other kinds aren't in the form, and stay as they are. */
const shownPhotosOf = ({ photos }: Pick<Handling, 'photos'>) =>
  photos.filter(photo => categoryOf(photo) !== OTHER)

function quantityOf(form: HandlingForm, node: HandlingToEdit, { source, fixedQuantity }: QuantityRule) {
  // Without a source the quantity isn't the form's to change, so the stored one is sent back.
  if (!source) return node.quantity ?? 0
  // An entered quantity left empty becomes 0. Every other source, such as 'weight', sends the
  // fixed quantity of the rule.
  return source === 'entered' ? Number(form.quantity) : fixedQuantity
}

/** The stored photos are all deleted, and those that stay are put in again: by their keys, as addresses expire. */
export function singleStopChange(form: HandlingForm, node: HandlingToEdit, rule: QuantityRule) {
  const { waybillId, status } = node
  // A stored photo keeps its attachment id and a new one takes its upload key as id. If a stored
  // photo yields no key, its address is sent instead.
  const command = {
    wabillStatusId: status,
    weight: kilogramsOf(form),
    quantity: quantityOf(form, node, rule),
    insertAttachment: photosIn(form).map(({ stored, category, ...photo }) => ({
      attachmentId: stored ? stored.attachmentId : photo.attachmentOssKey,
      attachmentUrl: (stored && storageKeyOf(stored)) || photo.url,
      name: photo.attachmentName,
      waybillId,
      attachmentType: Number(category),
      waybillAttachmentStatus: 1 as const,
    })),
    deleteAttachment: shownPhotosOf(node),
  }
  // Only LOADED makes a load command; any other status is sent as an unloading.
  const commands = status === WaybillStatus.LOADED ? { loadCommand: command } : { unloadCommand: command }
  return { waybillId, operatorId: 'system' as const, ...commands }
}

export function multiStopChange(form: HandlingForm, node: HandlingToEdit) {
  const { waybillId } = node
  const photos = photosIn(form)
  // The ids of stored photos still in the form; what is shown on the node but not listed here was
  // removed by the user.
  const keptIds = photos.map(({ stored }) => asText(stored?.attachmentId))
  // Unlike singleStopChange this sends differences. If the node had A and B and the form holds A
  // and new C, C is added as number 1, B is deleted by id and A isn't mentioned. Stored photos
  // without an id can't be deleted this way and are filtered out.
  return {
    waybillId,
    loadNodeId: asText(node.loadNodeId),
    oprtType: node.status === WaybillStatus.UNLOADED ? ('20' as const) : ('10' as const),
    oprtWt: kilogramsOf(form),
    attachmentList: photos
      .filter(({ stored }) => !stored)
      .map((photo, index) => ({
        attachmentNo: index + 1,
        attachmentType: photo.category,
        attachmentUrl: photo.url,
        name: photo.attachmentName,
        waybillId,
      })),
    deleteAttachmentIds: shownPhotosOf(node)
      .map(photo => asText(photo.attachmentId))
      .filter(id => id && !keptIds.includes(id)),
  }
}

/** Whether the node has become what the form makes of it. A new photo is known by its key. */
export function holdsChange(form: HandlingForm, now: Pick<Handling, 'weight' | 'quantity' | 'photos'>) {
  const shown = shownPhotosOf(now)
  const photos = photosIn(form)
  // A missing weight counts as 0, as in kilogramsOf, and an empty quantity matches whatever is
  // stored. Photos must agree in number, and each new one must be found. If one stored photo was
  // swapped for a new one the count alone would agree too early, hence the search by file.
  return (
    (numberOf(now.weight) ?? 0) === kilogramsOf(form) &&
    (!form.quantity || numberOf(now.quantity) === numberOf(form.quantity)) &&
    shown.length === photos.length &&
    photos.every(photo => photo.stored || shown.some(file => isFileOf(photo, file)))
  )
}
