/*
 * Makes the starting values of a search form, tells whether the user has changed any, and turns
 * them into the filter of a request. Each step goes through the same fields, so the values need an
 * entry for every one: a missing text would fail at trim.
 */
import type { ReceiveInboundFilter, ReceiveTimeFilter } from '@/api/receiving/receive-list'
import { ANY_TIME, daysOf, timesOf, type Period } from '@/components/filter/periods'
import { isSameCode } from '@/utils/text'
import type { SearchField } from './fields'

/** What is filled into a search form; a field that the form lacks has no value. */
export type SearchValues = Record<ReceiveTimeFilter, Period> &
  Record<Exclude<SearchField['key'], ReceiveTimeFilter>, string> & { orgName?: string }

const defaultOf = (field: SearchField) =>
  field.type === 'date-range' ? (field.defaultValue ?? ANY_TIME) : ''

export const buildDefaultFilterModel = (fields: SearchField[]) =>
  Object.fromEntries(fields.map(field => [field.key, defaultOf(field)])) as SearchValues

/**
 * Periods are objects, so the days they stand for are compared as JSON. Elsewhere, text of spaces
 * alone doesn't count.
 */
export const hasActiveFilter = (values: SearchValues, fields: SearchField[]) =>
  fields.some(field =>
    field.type === 'date-range'
      ? JSON.stringify(daysOf(values[field.key])) !== JSON.stringify(daysOf(field.defaultValue ?? ANY_TIME))
      : values[field.key].trim(),
  )

function asAsked(field: SearchField, values: SearchValues): Partial<ReceiveInboundFilter> {
  if (field.type === 'date-range') {
    const { start, end } = timesOf(values[field.key])
    return { [`${field.key}Start`]: start, [`${field.key}End`]: end }
  }
  const value = values[field.key].trim()
  // The service takes a list, so the one id is wrapped. When empty, the key is left out
  // altogether.
  if (field.key === 'carrierOrgIdList') return value ? { carrierOrgIdList: [value] } : {}
  if (field.key === 'bizStatus') return value ? { recvStatusList: [value] } : {}
  const codes = field.type === 'radio' ? Object.values(field.options ?? {}) : []
  // The ?? lets a numeric code of 0 through, which || would replace by the text. Without a
  // matching code the trimmed text is sent, even if empty.
  return { [field.key]: codes.find(code => isSameCode(code, value)) ?? value }
}

/** To be asked anew for each request: "the last 12 months" end today. */
export const toFilterModel = (values: SearchValues, fields: SearchField[]): Partial<ReceiveInboundFilter> =>
  Object.assign({}, ...fields.map(field => asAsked(field, values)))
