import { test } from 'vitest'
import type { Operation } from '../src/service'
import { ok, okInData, page } from './answer'
import { area } from './area'

type Rows = Operation<{ name: string; currentPage: number }, { id: string; at?: { city?: string } }[] | null>

// The type check runs this test: each line that is expected to fail must fail.
test('a handler can neither read nor answer a field that its operation lacks', () => {
  const { on } = area()
  const misspelt = [{ id: '1', at: { city: '苏州', citty: '苏州' } }]

  on<Rows>('/right', ({ text }) => ok([{ id: text('name'), at: { city: '苏州' } }]))
  on<Rows>('/right-page', ({ body }) => page([{ id: body.name }], body))
  on<Rows>('/right-older', () => okInData([{ id: '1' }]))
  // @ts-expect-error the request has no such field
  on<Rows>('/reads', ({ text }) => ok([{ id: text('nmae') }]))
  // @ts-expect-error a number for a text
  on<Rows>('/kind', () => ok([{ id: 1 }]))
  // @ts-expect-error a stranger deep in the answer
  on<Rows>('/answers', () => ok(misspelt))
  // @ts-expect-error the same on a page
  on<Rows>('/page', ({ body }) => page(misspelt, body))
  // @ts-expect-error the same from an older service
  on<Rows>('/older', () => okInData(misspelt))
  // @ts-expect-error the request has no body at all
  on<Operation<undefined, string>>('/bodiless', ({ text }) => ok(text('name')))
  // @ts-expect-error no operation is named
  on('/untyped', () => ok())
})
