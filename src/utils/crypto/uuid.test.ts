import { expect, test } from 'vitest'
import { generateUuid } from './uuid'

test('each is a new version-4 UUID', () => {
  const ids = Array.from({ length: 100 }, generateUuid)
  // The fourth group begins with the variant bits 10, which leaves 8, 9, a or b.
  for (const id of ids) expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
  expect(new Set(ids).size).toBe(100)
})
