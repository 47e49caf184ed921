import { MAX_DETAIL_LENGTH, MAX_SHORT_NAME_LENGTH } from '../../address/address'

/** A detail address and, where the form has no row for it, the short name: one text, parted by a blank. */
export interface DetailText {
  detail: string
  /** Undefined where the field holds the detail alone. */
  shortName?: string
}

export const showDetailText = ({ detail, shortName = '' }: DetailText) =>
  detail && shortName.trim() ? `${detail} ${shortName.trim()}` : detail

/**
 * Which of the two an edit has changed; neither when it broke the blank between them. `isNaming`: the last edit was
 * the short name's, so what is added belongs to it although its blank doesn't show yet.
 */
export function readDetailText(
  text: string,
  { detail, shortName }: DetailText,
  isNaming: boolean,
): Partial<DetailText> {
  if (shortName === undefined || !detail || !text) return { detail: text.slice(0, MAX_DETAIL_LENGTH) }

  const ending = shortName.trim() && ` ${shortName.trim()}`
  const namesIt = ending ? text === detail : isNaming && text !== detail && text.startsWith(detail)
  if (namesIt || text.startsWith(`${detail} `))
    return { shortName: text.slice(detail.length).trim().slice(0, MAX_SHORT_NAME_LENGTH) }
  if (!text.endsWith(ending)) return {}
  return { detail: text.slice(0, text.length - ending.length).slice(0, MAX_DETAIL_LENGTH) }
}
