// What a node of the history says.
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import { WaybillStatus } from '@/configs/trade-codes'
import type { QuantityRule } from '@/features/pricing/price-types'
import { kgToTonnes } from '@/utils/figures'
import { asText } from '@/utils/text'
import { HistoryStatus } from '../model/codes'
import type { ViewField } from '../model/consigned'
import { isExternalSyncNode } from '../model/node-titles'
import { categoryOf, deedAt, NodeAttachmentCategory, VEHICLE_PHOTO_TITLE } from '../photos/kinds'
import { weighingOf, type TrackingNode } from './nodes'

const { CREATED, ACCEPTED, LOADED, UNLOADED, SIGNED, CANCELLING, CANCELLED } = WaybillStatus
const REMARK_REASON_SEPARATOR = '@##@'

/** What the nodes of one waybill have in common. */
export interface NodeContext {
  driverName?: string
  plateNo?: string
  cancelReason?: string
  quantityRule: QuantityRule
  /** In kg. */
  ratedLoad?: number
  /** What stands before a node's `trackingContent`. */
  contentLabel?: string
  /**
   * When it is left out, nothing is hidden: the optional calls give undefined, which counts as
   * visible.
   */
  isHidden?: (field: ViewField) => boolean
}

/** Only an acceptance has a remark of the driver's before its reason. */
function splitWaybillRemark(remark: string | undefined, waybillStatus?: string) {
  const [first = '', ...rest] = (remark ?? '').split(REMARK_REASON_SEPARATOR)
  const reason = rest.join(REMARK_REASON_SEPARATOR)
  if (waybillStatus === ACCEPTED) return { driverRemark: first, reason }
  return { driverRemark: '', reason: rest.length ? reason : first }
}

/**
 * An empty value takes its label with it, so no bare label is shown.
 */
const labelled = (label: string, value: unknown) => asText(value) && label + asText(value)

function buildTrackingPricingLines(node: TrackingNode, { quantityRule, ratedLoad, isHidden }: NodeContext) {
  // With both weights hidden the whole block goes, quantity and rated load included; with one
  // hidden, only the net weight of that deed does.
  if (!quantityRule.source || (isHidden?.('loadWeight') && isHidden('unloadWeight'))) return []
  // Only loaded and unloaded nodes get here, so whatever isn't loaded is an unloading.
  const isWeightHidden = isHidden?.(node.waybillStatus === LOADED ? 'loadWeight' : 'unloadWeight')
  const deed = deedAt(node.waybillStatus)
  const { weight, quantity } = weighingOf(node)
  // A missing weight or quantity shows as '--', but a missing rated load as 0. Where the price
  // goes by weight, the quantity is left out.
  return [
    isWeightHidden ? '' : `${deed}净重(吨):${kgToTonnes(weight) ?? '--'}`,
    quantityRule.source === 'weight' ? '' : `${deed}数量(${quantityRule.unit || '车'}):${quantity ?? '--'}`,
    `核定载重(吨):${kgToTonnes(ratedLoad) ?? 0}`,
  ]
}

/**
 * Builders may leave empty entries in; `linesOf` drops them, along with lines that end up with no
 * text.
 */
type Line = string | undefined | string[]

/**
 * The remark is shown whole here, without being split at the separator.
 */
const reverseLines = (node: TrackingNode): Line[] => [
  labelled('原因：', node.remark),
  [
    labelled('装货净重(吨):', kgToTonnes(node.loadWeight)),
    labelled('装货数量:', node.loadQuantity),
    labelled('卸货净重(吨):', kgToTonnes(node.unloadWeight)),
    labelled('卸货数量:', node.unloadQuantity),
  ],
]

function statusLines(node: TrackingNode, context: NodeContext): Line[] {
  const { driverRemark, reason } = splitWaybillRemark(node.remark, node.waybillStatus)
  const remark = labelled('备注：', reason)
  // A node of the invoicing platform has its content at the top.
  const content = isExternalSyncNode(node) ? '' : labelled(context.contentLabel ?? '', node.trackingContent)
  switch (node.waybillStatus) {
    case CREATED:
      return [labelled('指定司机：', context.driverName), labelled('原因：', reason), content]
    case HistoryStatus.BEFORE_ACCEPTANCE:
      return []
    case ACCEPTED: {
      const driver = [labelled('司机：', context.driverName), labelled('车牌号：', context.plateNo)]
      return [driver, labelled('司机备注：', driverRemark), labelled('原因：', reason), content]
    }
    case LOADED:
    case UNLOADED: {
      // Hides the address alone; the figures depend on the weight fields instead.
      const isHidden = context.isHidden?.(
        node.waybillStatus === LOADED ? 'departureAddress' : 'destinationAddress',
      )
      return [remark, buildTrackingPricingLines(node, context), isHidden ? '' : node.address, content]
    }
    case SIGNED:
      return [remark, content]
    case CANCELLING:
    case CANCELLED:
      return [remark, labelled('取消原因：', context.cancelReason), content]
    default:
      // Any other status shows its remark alone, without the content.
      return [remark]
  }
}

/** Each line holds one text, or a few that stand side by side. */
export function linesOf(node: TrackingNode, context: NodeContext) {
  // An external node opens with its content, or with a fixed text when that is empty;
  // `statusLines` leaves the content out so that it isn't said twice.
  const sync = isExternalSyncNode(node) ? node.trackingContent || '同步开票平台' : ''
  return [sync, ...(node.isReverse ? reverseLines(node) : statusLines(node, context))]
    .map(line => [line ?? ''].flat().filter(Boolean))
    .filter(line => line.length)
}

export function getAttachmentLabel(photo: NodeAttachment, { waybillStatus, attachments }: TrackingNode) {
  const category = categoryOf(photo)
  if (category === NodeAttachmentCategory.WEIGHING) return `${deedAt(waybillStatus)}磅单`
  if (category === NodeAttachmentCategory.VEHICLE) return VEHICLE_PHOTO_TITLE
  if (waybillStatus !== LOADED && waybillStatus !== UNLOADED)
    return labelled('类型', photo.attachmentType) || '附件'
  // Numbers run within one category: with a weighing slip and two others, the last is 2. `indexOf`
  // compares by identity, so `photo` must be an object out of this node's `attachments`; a copy
  // would get 0.
  const others = attachments.filter(one => categoryOf(one) === category)
  return `${deedAt(waybillStatus)}照片${others.indexOf(photo) + 1}`
}
