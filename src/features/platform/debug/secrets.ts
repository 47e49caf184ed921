export const MASK = '••••••'

// `aid` is how embedded pages call the token.
const NAMES =
  '[\\w-]*(?:token|passport|passw|pwd|secret|ticket|credential|verif\\w*code)[\\w-]*|authorization|(?:(?:25)*(?:26|3f))?aid'
const SECRET_NAME = new RegExp(`^(?:${NAMES})$`, 'i')
/** In an address, a form's body or a note; an address within a query is encoded, perhaps more than once. */
const SECRET_IN_TEXT = new RegExp(
  `((?:^|[^\\w-])(?:${NAMES})["'\\\\]*\\s*(?:[:=]|%(?:25)*3[ad])\\s*["'\\\\]*(?:bearer\\s+)?)(?:(?!%(?:25)*2[236])[^\\s&#"'\\\\])+`,
  'gi',
)

/** A copy of plain data to show: tokens and passwords are masked, and bytes only counted. */
export const withoutSecrets = (value: unknown, name = '') => masked(plainCopy(value), name)

function plainCopy(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  try {
    return JSON.parse(JSON.stringify(value, (_, part: unknown) => sizeOf(part) ?? part))
  } catch {
    return String(value)
  }
}

function sizeOf(value: unknown) {
  if (value instanceof Blob) return `[${value.size} bytes]`
  const isBinary = value instanceof ArrayBuffer || ArrayBuffer.isView(value)
  return isBinary ? `[${value.byteLength} bytes]` : undefined
}

function masked(value: unknown, name: string): unknown {
  if (Array.isArray(value)) return value.map(item => masked(item, name))
  if (typeof value === 'object' && value) return mapFields(value, masked)
  if (typeof value !== 'string' && typeof value !== 'number') return value
  if (value !== '' && SECRET_NAME.test(name)) return MASK
  return typeof value === 'string' ? maskedText(value) : value
}

const mapFields = (record: object, change: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value, name)]))

function maskedText(text: string): string {
  const result = text.replace(SECRET_IN_TEXT, `$1${MASK}`)
  if (result === text) return text
  // Quoted secrets may hold any sign, so the JSON is read.
  const record = parsed(text)
  return typeof record === 'object' ? JSON.stringify(masked(record, '')) : result
}

/** What a text says as JSON, or the text itself. */
export function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Puts the secrets back where their masks still stand. Throws for a mask whose secret can't be told. */
export function withSecrets(edited: unknown, original: unknown, name = ''): unknown {
  const shown = JSON.stringify(edited)
  if (!shown?.includes(MASK)) return edited
  if (shown === JSON.stringify(withoutSecrets(original, name))) return original
  // In a list that has changed, nobody knows which of its secrets belonged to what.
  if (typeof edited !== 'object' || !edited || Array.isArray(edited)) throw new Error('A mask is no value')
  const known = Object(original) as Record<string, unknown>
  return mapFields(edited, (value, field) => withSecrets(value, known[field], field))
}

/** Texts as they are, records and lists as indented JSON. */
export function printed(value: unknown): string {
  return typeof value === 'object' && value ? JSON.stringify(value, null, 2) : String(value)
}
