export type Tone = 'brand' | 'link' | 'success' | 'danger' | 'quiet'

type Entry = readonly [code: string | number, word: string, tone?: Tone]

/**
 * One set of the platform's codes by name, each with its word and the tone of its tag. Codes come as numbers or as
 * texts: compare them with `isSameCode`.
 *
 *   InvoiceType.SPECIAL → 20     InvoiceType.wordOf('20') → '开专票'
 */
export function codes<const Entries extends Record<string, Entry>>(entries: Entries) {
  const all = Object.values(entries) as Entries[keyof Entries][]
  const find = (code: unknown) => all.find(([known]) => String(known) === String(code).trim())
  const named = Object.fromEntries(Object.entries(entries).map(([name, [code]]) => [name, code]))
  return {
    ...(named as { readonly [Name in keyof Entries]: Entries[Name][0] }),
    /** '' for a code that it doesn't know. */
    wordOf: (code: unknown) => find(code)?.[1] ?? '',
    toneOf: (code: unknown): Tone => find(code)?.[2] ?? 'quiet',
    /** For chips, toggles and sheets. */
    options: all.map(([value, label]) => ({
      value: value as Entries[keyof Entries][0],
      label: label as string,
    })),
  }
}

/** The codes of a set, as a type. */
export type CodeOf<Set extends { options: { value: unknown }[] }> = Set['options'][number]['value']
