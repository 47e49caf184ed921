/*
 * Loads the reasons, which come as bare texts or as records with varying field names, and turns
 * them into a sorted list of non-empty texts.
 */
import { listCancelReasons, type CancelReason } from '@/api/waybills/waybill-cancellation'
import { rowsOf } from '@/service/paging'
import { asText } from '@/utils/text'

// prettier-ignore
const TEXT_FIELDS = ['canclReason', 'cancelReason', 'reasonName', 'reasonDesc', 'enumName', 'name', 'label', 'dictLabel', 'text'] as const

/**
 * Texts and records without a number rank 0, ahead of positive ones; the stable sort keeps equals
 * in the order received.
 */
const rankOf = (reason: CancelReason) => (typeof reason === 'string' ? 0 : (reason.sortNo ?? 0))

const textOf = (reason: CancelReason) =>
  typeof reason === 'string' ? reason.trim() : TEXT_FIELDS.map(field => asText(reason[field])).find(Boolean)

/** The platform's reasons to cancel a waybill, in its order. */
export async function loadCancelReasons() {
  const { model } = await listCancelReasons({ applcTmlList: 'shipper' })
  return [...rowsOf(model)]
    .sort((one, other) => rankOf(one) - rankOf(other))
    .flatMap(reason => textOf(reason) || [])
}
