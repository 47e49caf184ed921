/** Numbers and texts from the services, made comparable; '' for nothing. */
export const asText = (value: unknown) => String(value ?? '').trim()

/** These fields of a record, '' where one is missing. */
export const pickTexts = <Whole extends object, Key extends keyof Whole>(
  record: Whole | undefined,
  ...keys: Key[]
) => Object.fromEntries(keys.map(key => [key, asText(record?.[key])])) as Record<Key, string>

export const textOr = (value: unknown, missing = '-') => asText(value) || missing

/** The parts that are there, one after the other. A part may be written `condition && text`. */
export const joined = (separator: string, ...parts: unknown[]) =>
  parts
    .map(part => asText(part || ''))
    .filter(Boolean)
    .join(separator)

/** The platform writes its codes and ids now as numbers, now as texts. What is missing equals nothing. */
export const isSameCode = (one: unknown, other: unknown) =>
  asText(one) !== '' && asText(one) === asText(other)

/** In characters as people count them: one that the computer writes in two halves is one. */
export const lengthOf = (text: string) => [...text].length

export const cutText = (text: string, max: number) => [...text].slice(0, max).join('')

/** Trimmed, and cut after so many characters with "..." for the rest. */
export const truncateText = (text: string, max = 36) =>
  cutText(text.trim(), max) + (lengthOf(text.trim()) > max ? '...' : '')

const EMOJI =
  /[#*\d]\uFE0F?\u20E3|[\u{1F000}-\u{1FBFF}\p{Emoji_Presentation}]\uFE0F?|\p{Extended_Pictographic}\uFE0F|\u200D/gu

/** Signs such as "©" stay, unless they are drawn as pictures. */
export const withoutEmoji = (text: string) => text.replace(EMOJI, '')
