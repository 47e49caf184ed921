/*
 * Checks what `openWebView` puts into the query of the page it opens: the login token for the
 * platform's own address but not for a stranger's, the target address with its encoding intact,
 * and no parameter that is empty.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { h5SitesOf } from '@/configs/h5-sites'
import { navigateTo, splitAddress } from '@/kit/pages'
import { connectClient, type ClientHost } from '@/service'
import { useTokenStore } from '@/store/token'
import { openWebView } from './open-web-view'

vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), navigateTo: vi.fn() }))

const own = h5SitesOf('prod').default
connectClient({ environment: () => 'prod' } as ClientHost)

test.each([
  ['one of the platform’s pages gets the token', `${own}/a`, `${own}/a`, 'T'],
  ['a stranger doesn’t', 'https://example.com/a', 'https://example.com/a', undefined],
  [
    'an address that comes encoded keeps its own encoded parts',
    encodeURIComponent(`${own}/a?b=%26c`),
    `${own}/a?b=%26c`,
    'T',
  ],
])('%s', async (_, url, target, token) => {
  // Each case gets a new store with a login in it and asks for the token, so a missing one can
  // only be due to the address.
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'T' })
  await openWebView({ url, title: '协议', isToken: true, otherParams: { empty: '' } })
  // The mock isn't cleared between the cases, so its last call is the one that belongs to this
  // case.
  const { path, query } = splitAddress(vi.mocked(navigateTo).mock.lastCall![0])
  expect(path).toBe('/subs/common/web-view/index')
  // After this decoding the third case must still hold `%26`; decoded once too often, it would be
  // `&` and split the query.
  expect(decodeURIComponent(query.url!)).toBe(target)
  expect(query.token).toBe(token)
  expect(query).not.toHaveProperty('empty')
})
