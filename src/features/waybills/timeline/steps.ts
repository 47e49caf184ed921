/*
 * Turns the nodes of a waybill's history into plain data for the timeline: a title, notes on time
 * and operator, lines of text and photos. A node without an id is keyed by its index, so such keys
 * hold only while the order stays the same.
 */
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import type { TimelineStep } from '@/components/card/Timeline.vue'
import type { RowPhoto } from '@/features/pictures/viewer/PhotoRow.vue'
import { getTrackingNodeTitle } from '../model/node-titles'
import { linesOf, type NodeContext } from './node-lines'
import type { TrackingNode } from './nodes'

export interface HistoryStep extends TimelineStep {
  /** Each holds one text, or a few that stand side by side. */
  lines: string[][]
  photos: RowPhoto[]
  /**
   * `asStep` sets neither handler; a step has them only if its maker adds them.
   */
  onEdit?: () => unknown
  onRemovePhoto?: (position: number) => unknown
}

export const FOLD_AFTER = 3

/**
 * Missing or empty parts vanish, as `flatMap` spreads the empty array into nothing.
 */
export const notesOf = (time?: string, name?: string) =>
  [time, name && `操作人：${name}`].flatMap(note => note || [])

export const asRowPhoto = ({ attachmentUrl }: NodeAttachment) => ({ url: attachmentUrl ?? '' })

/** A node as the timeline draws it. */
export const asStep = (node: TrackingNode, index: number, context: NodeContext) => ({
  key: node.wabillStatusId || String(index),
  title: getTrackingNodeTitle(node),
  notes: notesOf(node.operatorTime, node.operator),
  lines: linesOf(node, context),
  photos: node.attachments.map(asRowPhoto),
})
