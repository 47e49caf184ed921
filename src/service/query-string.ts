/** "a=1&b%5Bc%5D=2": nested fields in brackets, fields without a value left out. */
export function toQueryString(fields: Record<string, unknown>): string {
  return Object.entries(fields)
    .flatMap(([name, value]) => pairs(name, value))
    .join('&')
}

function pairs(name: string, value: unknown): string[] {
  if (value === undefined || value === null) return []
  if (typeof value === 'object')
    return Object.entries(value).flatMap(([field, inner]) => pairs(`${name}[${field}]`, inner))
  return [`${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`]
}
