// The rows that a filter's table is made of. Each gives its question on the sheet, its blank value and its part of
// the request.
import type { MaybeRefOrGetter } from 'vue'
import { isSameCode } from '@/utils/text'
import type { Chip } from '../form/ChipGroup.vue'
import { ANY_TIME, daysOf, timesOf, type Days, type Period, type PeriodLook } from './periods'

type Code = string | number
/** A function is called once, when its question is first drawn, and may start to load them. */
export type Options<Value = Code> = readonly Chip<Value>[] | (() => MaybeRefOrGetter<readonly Chip<Value>[]>)

interface TextLook {
  placeholder?: string
  maxlength?: number
  hint?: string
}
interface ChipsLook {
  withoutAll?: boolean
  columns?: number
}

export type Control =
  | { type: 'text'; look: TextLook }
  | { type: 'chips'; look: ChipsLook; options: Options }
  | { type: 'period'; look: PeriodLook }
  | { type: 'slot' }

export interface FilterRow<Asked = object, Values = object> {
  /** Names its value, and the sheet's slot that may draw it. */
  key: string
  label: string
  control: Control
  /** False keeps it off the sheet. */
  visible?: boolean
  blank: Values
  ask(values: Values): Asked
  /** How many criteria it holds. */
  count(values: Values): number
}

/** Without `ask`, a value is sent under its row's key. */
interface Asking<Value, Asked> {
  ask?: (value: Value) => Asked
}

function rowOf<Key extends string, Value, Asked>(
  { key, label, control, blank }: { key: Key; label: string; control: Control; blank: Value },
  ask: (value: Value) => unknown,
  isSet: (value: Value) => unknown,
): FilterRow<Asked, Record<Key, Value>> {
  return {
    key,
    label,
    control,
    blank: { [key]: blank } as Record<Key, Value>,
    ask: values => ask(values[key]) as Asked,
    count: values => (isSet(values[key]) ? 1 : 0),
  }
}

/** Typed in, and sent without the spaces around it. */
export function text<Key extends string, Asked = Record<Key, string>>(
  key: Key,
  label: string,
  { ask, ...look }: TextLook & Asking<string, Asked> = {},
) {
  return rowOf<Key, string, NoInfer<Asked>>(
    { key, label, blank: '', control: { type: 'text', look: { placeholder: `请输入${label}`, ...look } } },
    typed => (ask ? ask(typed.trim()) : { [key]: typed.trim() }),
    typed => typed.trim(),
  )
}

/** One chip. Its code is sent as it stands in the options, as a number or as a text; "全部" is sent as `all`. */
export function choice<
  Key extends string,
  Value extends Code = string,
  All extends '' | null | undefined = undefined,
  Asked = Record<Key, Value | All>,
>(
  key: Key,
  label: string,
  options: Options<Value>,
  { blank = '', all, ask, ...look }: ChipsLook & Asking<string, Asked> & { blank?: string; all?: All } = {},
) {
  const known = typeof options === 'function' ? [] : options
  const codeOf = (chosen: string) => known.find(({ value }) => isSameCode(value, chosen))?.value ?? chosen
  return rowOf<Key, string, NoInfer<Asked>>(
    // A question with a preset answer has no "全部".
    { key, label, blank, control: { type: 'chips', options, look: { withoutAll: !!blank, ...look } } },
    chosen => (ask ? ask(chosen) : { [key]: chosen ? codeOf(chosen) : all }),
    chosen => chosen !== blank,
  )
}

/** Any number of chips, sent as a list of texts. */
export function choices<Key extends string, Asked = Record<Key, string[]>>(
  key: Key,
  label: string,
  options: Options,
  { ask, ...look }: ChipsLook & Asking<string[], Asked> = {},
) {
  return rowOf<Key, string[], NoInfer<Asked>>(
    { key, label, blank: [], control: { type: 'chips', options, look } },
    chosen => (ask ? ask(chosen) : { [key]: chosen }),
    chosen => chosen.length,
  )
}

/** `ask` is given its first and its last second, as they are at each request. */
export function period<Key extends string, Asked>(
  key: Key,
  label: string,
  {
    blank = ANY_TIME,
    ask,
    ...look
  }: PeriodLook & { blank?: Period; ask: (times: Days, chosen: Period) => Asked },
) {
  return rowOf<Key, Period, Asked>(
    { key, label, blank, control: { type: 'period', look } },
    chosen => ask(timesOf(chosen), chosen),
    chosen => JSON.stringify(daysOf(chosen)) !== JSON.stringify(daysOf(blank)),
  )
}

/** Drawn by the sheet's slot of its name, and may keep several values. */
export const slot = <Values extends object, Asked>(
  key: string,
  label: string,
  row: Pick<FilterRow<Asked, Values>, 'blank' | 'ask'> & { count?: (values: Values) => number },
): FilterRow<Asked, Values> => ({
  key,
  label,
  control: { type: 'slot' },
  count: values =>
    Number(
      Object.entries(row.blank).some(
        ([name, blank]) => JSON.stringify(values[name as keyof Values]) !== JSON.stringify(blank),
      ),
    ),
  ...row,
})

/** Rows that the sheet shows only in some cases. They are sent all the same. */
export const shownIf = <Rows extends FilterRow[]>(visible: boolean, ...rows: Rows) =>
  rows.map((row): Rows[number] => ({ ...row, visible }))

/** `{ 是: 10, 否: 20 }` */
export const chips = <Value extends Code>(byLabel: Record<string, Value>) =>
  Object.entries(byLabel).map(([label, value]) => ({ label, value }))
