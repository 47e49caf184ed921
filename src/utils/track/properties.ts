/**
 * Turns event properties into a single level of plain values: nested objects and lists become JSON
 * text, null and undefined become ''. Input that is itself a list or no object gives no
 * properties.
 */
export type EventProperties = Record<string, unknown>
export type FlatProperties = Record<string, string | number | boolean>

/** The analytics services take plain values only. */
export function flattenEventProperties(properties: unknown): FlatProperties {
  if (!properties || typeof properties !== 'object' || Array.isArray(properties)) return {}
  return Object.fromEntries(Object.entries(properties).map(([name, value]) => [name, flatten(value)]))
}

function flatten(value: unknown) {
  if (typeof value !== 'object') return (value ?? '') as string | number | boolean
  if (value === null) return ''
  try {
    // Throws for data that contains itself, for instance; the event then still carries
    // `String(value)`.
    return JSON.stringify(value)
  } catch {
    return String(value)
  }
}
