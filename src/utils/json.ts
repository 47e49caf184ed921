/** The record that a text from outside holds; undefined for a text that is no JSON, or holds anything else. */
export function parseRecord<Fields extends object>(
  text: string | null | undefined,
): Partial<Fields> | undefined {
  try {
    const value: unknown = JSON.parse(text ?? '')
    return value && typeof value === 'object' && !Array.isArray(value) ? value : undefined
  } catch {
    return undefined
  }
}
