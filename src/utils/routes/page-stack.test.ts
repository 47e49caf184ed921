/*
 * Checks how addresses are parsed, decoded and built, and what the page on top says about itself.
 * The page kit is replaced only in the parts that tests steer or count; its other exports, such as
 * `splitAddress`, stay real. Tests set `kit.topPage.value` directly, which is enough because the
 * code reads it anew on every call.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPageTitle } from './page-title'
import {
  buildUrlWithQuery,
  decodeWhilePercent,
  getCurrentPageLocation,
  getCurrentRoute,
  navigateBackOrHome,
  parsePathAndQuery,
} from './page-stack'

/**
 * `vi.mock` is moved above the imports, so what its factory spreads must be hoisted too.
 */
const kit = vi.hoisted(() => ({
  topPage: { value: undefined as { route: string; fullPath: string } | undefined },
  getPages: vi.fn(),
  navigateBack: vi.fn(),
  switchTab: vi.fn(),
  findDef: (route: string) => ({
    style: { title: route === 'subs/user/bank-list/index' ? '银行卡' : undefined },
  }),
}))
vi.mock('@/kit/pages', async original => ({ ...(await original<object>()), ...kit }))

beforeEach(() => {
  kit.topPage.value = undefined
  vi.clearAllMocks()
})

// A repeated name keeps its last value, a name without "=" gets '', and later "=" signs belong to
// the value.
test.each([
  ['/pages/home/index', '/pages/home/index', {}],
  ['/a?x=1&y&x=%E4%BD%A0', '/a', { x: '你', y: '' }],
  ['/a?token=YWJj==&redirect=/b?c=1', '/a', { token: 'YWJj==', redirect: '/b?c=1' }],
])('%j', (address, path, query) => {
  expect(parsePathAndQuery(address)).toEqual({ path, query })
})

// "%2541" becomes "%41", then "A". "a%20b" doesn't begin with "%", so it isn't decoded. The
// cut-off "%E4%BD" makes `decodeURIComponent` throw and comes back unchanged, which ends the
// recursion.
test.each([
  ['%2541', 'A'],
  ['%25', '%'],
  ['a%20b', 'a%20b'],
  ['%E4%BD', '%E4%BD'],
])('%j decodes to %j', (text, decoded) => {
  expect(decodeWhilePercent(text)).toBe(decoded)
})

// 0 is kept, as only undefined, null and '' count as empty.
test.each([
  ['/a', { a: 1, b: '', c: null, d: 0, e: undefined }, '/a?a=1&d=0'],
  ['/a', { name: '张 & 三' }, '/a?name=%E5%BC%A0%20%26%20%E4%B8%89'],
  ['/a', { b: '' }, '/a'],
  ['/a?x=1', { b: 2 }, '/a?x=1&b=2'],
])('%j with %j is %j', (url, params, address) => {
  expect(buildUrlWithQuery(url, params)).toBe(address)
})

// One open page is reported first, then two, so the final counts show that each call took just one
// of the two ways.
test('back leads home from the only page', async () => {
  kit.getPages.mockReturnValueOnce([1]).mockReturnValueOnce([1, 2])
  await navigateBackOrHome()
  expect(kit.switchTab).toHaveBeenCalledWith('/pages/home/index')
  expect(kit.navigateBack).not.toHaveBeenCalled()
  await navigateBackOrHome()
  expect(kit.navigateBack).toHaveBeenCalledOnce()
  expect(kit.switchTab).toHaveBeenCalledOnce()
})

test.each([
  [undefined, '', { path: '', query: {} }, ''],
  ['subs/user/bank-list/index', 'subs/user/bank-list/index', { query: { id: '1' } }, '银行卡'],
  ['subs/user/quota/index', 'subs/user/quota/index', { query: { id: '1' } }, 'subs/user/quota/index'],
])('with %j on top', (page, route, location, title) => {
  if (page) kit.topPage.value = { route: page, fullPath: `/${page}?id=1` }
  expect(getCurrentRoute()).toBe(route)
  expect(getCurrentPageLocation()).toMatchObject(location)
  expect(getCurrentPageTitle()).toBe(title)
})
