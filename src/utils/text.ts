/** Numbers and texts from the services, made comparable; '' for nothing. */
export const asText = (value: unknown) => String(value ?? '').trim()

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

/** Trimmed, and cut after so many characters with "..." for the rest. */
export function truncateText(text: string, max = 36) {
  const characters = [...text.trim()]
  return characters.slice(0, max).join('') + (characters.length > max ? '...' : '')
}

const EMOJI =
  /[#*\d]\uFE0F?\u20E3|[\u{1F000}-\u{1FBFF}\p{Emoji_Presentation}]\uFE0F?|\p{Extended_Pictographic}\uFE0F|\u200D/gu

/** Signs such as "©" stay, unless they are drawn as pictures. */
export const withoutEmoji = (text: string) => text.replace(EMOJI, '')
