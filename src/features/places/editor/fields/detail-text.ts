import { cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH, MAX_SHORT_NAME_LENGTH } from '../../address/address'

/** A detail address and, where the form has no row for it, the short name: one text, parted by a blank. */
export interface DetailText {
  detail: string
  /** Undefined where the field holds the detail alone. */
  shortName?: string
}

/** A street that is named after itself stands there once. */
export function showDetailText({ detail, shortName = '' }: DetailText) {
  const name = shortName.trim()
  const isNamed = detail && name && name !== cutText(detail, MAX_SHORT_NAME_LENGTH).trim()
  return isNamed ? `${detail} ${name}` : detail
}

/**
 * What a typed text changes of the two; nothing while only the blank between them is missing. One that keeps neither
 * is a new detail, and what was named before is gone.
 */
export function readDetailText(text: string, { detail, shortName }: DetailText): Partial<DetailText> {
  const cutDetail = (typed: string) => cutText(typed, MAX_DETAIL_LENGTH)
  if (shortName === undefined) return { detail: cutDetail(text) }

  const name = shortName.trim()
  if (detail && (text === detail || text.startsWith(`${detail} `)))
    return { shortName: cutText(text.slice(detail.length).trim(), MAX_SHORT_NAME_LENGTH) }
  if (name && text === detail + name) return {}
  if (name && text.endsWith(` ${name}`)) return { detail: cutDetail(text.slice(0, -name.length - 1)) }
  return { detail: cutDetail(text), ...(name && { shortName: '' }) }
}
