/** Numbers and texts from the services, made comparable; '' for nothing. */
export const asText = (value: unknown) => String(value ?? '').trim()

/** The platform writes its codes and ids now as numbers, now as texts. What is missing equals nothing. */
export const isSameCode = (one: unknown, other: unknown) =>
  asText(one) !== '' && asText(one) === asText(other)

/** Trimmed, and cut after so many characters with "..." for the rest. */
export function truncateText(text: string, max = 36) {
  const characters = [...text.trim()]
  return characters.slice(0, max).join('') + (characters.length > max ? '...' : '')
}
