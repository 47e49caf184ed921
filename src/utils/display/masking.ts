type MaybeText = string | null | undefined

/** Hides the middle; a text too short for that stays as it is. */
export function maskIdNumber<T extends MaybeText>(
  text: T,
  keepStart = 4,
  keepEnd = 4,
  mask = '*',
): T | string {
  if (!text || text.length < keepStart + keepEnd) return text
  const end = text.length - keepEnd
  return text.slice(0, keepStart) + mask.repeat(end - keepStart) + text.slice(end)
}

export const maskMobile = <T extends MaybeText>(text: T, keepStart = 3, keepEnd = 4, mask = '*') =>
  maskIdNumber(text, keepStart, keepEnd, mask)

/** Shows nothing of a text that is no mobile number. */
export const maskPhoneNumber = (text: MaybeText) =>
  text?.length === 11 ? `${text.slice(0, 3)}****${text.slice(-4)}` : '****'
