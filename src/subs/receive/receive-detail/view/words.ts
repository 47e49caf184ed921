import { Big } from 'big.js'
import type { DictItem } from '@/api/platform/dictionaries'
import { asText, isSameCode } from '@/utils/text'

export const MISSING = '--'

export const shown = (value: unknown, otherwise = MISSING) => asText(value) || otherwise

/** The parts that are there, one after the other. */
export const joined = (separator: string, ...parts: unknown[]) =>
  parts.map(asText).filter(Boolean).join(separator)

/** Undefined for what is blank or no number. */
export const readNumber = (value: unknown) =>
  asText(value) && Number.isFinite(Number(value)) ? Big(Number(value)) : undefined

/** The settlement sends null or '' for nothing to pay, and leaves out what doesn't apply. */
export const readAmount = (value: unknown) => (value === null || value === '' ? Big(0) : readNumber(value))

export const yuan = (amount: Big | undefined, otherwise = MISSING, per = '') =>
  amount ? joined('/', `${amount.toFixed(2)}元`, per) : otherwise

export const nameIn = (dictionary: DictItem[], code: unknown) =>
  dictionary.find(item => isSameCode(item.dictValue, code))?.valueName

/** The platform writes its times so that they sort as texts. */
export const latestFirst = <Row>(rows: Row[] | null | undefined, timeOf: (row: Row) => unknown) =>
  [...(rows ?? [])].sort((one, other) => asText(timeOf(other)).localeCompare(asText(timeOf(one))))
