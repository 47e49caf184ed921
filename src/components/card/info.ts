import { asText } from '@/utils/text'

/** One line of a record: what it is, and what it says. */
export interface Info {
  label: string
  value?: string | number
  /** A number that matters, such as a price. */
  isStrong?: boolean
  /** A button beside the value copies it. */
  canCopy?: boolean
  /** A value of more than one line shows only its first, until the user asks. */
  canFold?: boolean
  /** Makes the value a link. */
  onOpen?: () => unknown
  /** Words beside the value that lead on. */
  link?: { text: string; onOpen: () => unknown }
  /** It needs attention, such as a loss. */
  isAlarming?: boolean
}

/**
 * Rows as a view function lists them, `condition && row`: those whose condition failed are left out. An empty value is
 * drawn as "-", unless the page has another sign for what is `missing`.
 */
export const shownRows = (rows: (Info | false | 0 | '' | null | undefined)[], missing?: string) =>
  rows.flatMap(row => (row ? (missing && !asText(row.value) ? { ...row, value: missing } : row) : []))
