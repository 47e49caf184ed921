type Fields = Record<string, unknown>

/** Some fields of a record, at any depth. Lists count as one value. */
export type Patch<Whole> = {
  [Key in keyof Whole]?: Whole[Key] extends unknown[] ? Whole[Key] : Patch<Whole[Key]>
}

/** All fields but those left out on purpose: where a record is read with `satisfies`, one that it gains fails the type check. */
export type AllOf<Whole, But extends string = never> = Record<Exclude<keyof Whole, But>, unknown>

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Of plain data; unlike `structuredClone`, it takes reactive data too. */
export const deepCopy = <Value>(value: Value): Value =>
  value === undefined ? value : JSON.parse(JSON.stringify(value))

export const omit = <Whole extends object, Key extends keyof Whole>(whole: Whole, ...keys: Key[]) =>
  Object.fromEntries(Object.entries(whole).filter(([key]) => !keys.includes(key as Key))) as Omit<Whole, Key>

export const pick = <Whole extends object, Key extends keyof Whole>(
  whole: Whole | null | undefined,
  ...keys: Key[]
) => Object.fromEntries(keys.map(key => [key, whole?.[key]])) as Partial<Pick<Whole, Key>>

/** The fields that hold something, to be laid over another record. */
export const filledOf = <Whole extends object>(whole: Whole) =>
  Object.fromEntries(Object.entries(whole).filter(([, value]) => (value ?? '') !== '')) as Partial<Whole>

/** The platform sends null for any part that it lacks, where the types say "absent". This makes them true. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.filter(item => item !== null).map(withoutNulls) as Value
  if (!isRecord(value)) return value
  // Not by `Object.entries`, which is slow for the ten thousand records of a track.
  const present: Fields = { ...value }
  for (const key in present) {
    if (present[key] === null) delete present[key]
    else present[key] = withoutNulls(present[key])
  }
  return present as Value
}

export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/** What turns the one record into the other; a field that is gone stands there as undefined. */
export function changesBetween<Whole extends object>(before: Whole, after: Whole): Patch<Whole> {
  const changes: Fields = {}
  for (const key of Object.keys({ ...before, ...after })) {
    const was = (before as Fields)[key]
    const is = (after as Fields)[key]
    if (isRecord(was) && isRecord(is)) {
      const inner = changesBetween(was, is)
      if (Object.keys(inner).length) changes[key] = inner
    } else if (!isSame(was, is)) changes[key] = is
  }
  return changes as Patch<Whole>
}

/** Writes what differs, in place, so that whoever holds an inner record sees it. Fields that `spared` names stay as they are. */
export function applyPatch<Whole extends object>(
  whole: Whole,
  patch: Patch<Whole>,
  spared: Patch<Whole> = {},
) {
  for (const [key, value] of Object.entries(patch)) {
    const [inner, innerSpared = {}] = [(whole as Fields)[key], (spared as Fields)[key]]
    if (isRecord(inner) && isRecord(value)) applyPatch<object>(inner, value, innerSpared as object)
    else if (!(key in spared) && !isSame(inner, value)) (whole as Fields)[key] = deepCopy(value)
  }
}
