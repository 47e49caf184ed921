/*
 * Checks what `buildH5Address` tells a page and which files `isOwnFileAddress` accepts, for own
 * sites, strangers and addresses made to look alike. The client host has to be connected first,
 * since both functions ask it for the environment.
 */
import { expect, test } from 'vitest'
import { h5SitesOf } from '@/configs/h5-sites'
import { buildH5Address, connectClient, isOwnFileAddress, type ClientHost } from '.'

// The functions in h5.ts ask the host for nothing but its environment, so the cast can leave out
// the rest.
connectClient({ environment: () => 'prod' } as ClientHost)
const own = h5SitesOf('prod').match_h5
/**
 * The space must arrive as %20, encoded once. `empty` is in none of the expected addresses: a
 * field told as '' is left out.
 */
const told = { title: '收 银', aid: 'T', token: 'T', empty: '' }

test.each([
  ['an own page hears who is logged in', own, `${own}?title=%E6%94%B6%20%E9%93%B6&aid=T&token=T`],
  [
    'the query follows a fragment',
    `${own}#/a?b=1`,
    `${own}#/a?b=1&title=%E6%94%B6%20%E9%93%B6&aid=T&token=T`,
  ],
  ['what the address says stays', `${own}?aid=P&title=x`, `${own}?aid=P&title=x&token=T`],
  ['a stranger hears nothing', 'https://x.cn/a', 'https://x.cn/a?title=%E6%94%B6%20%E9%93%B6'],
  [
    'nor does one whose name begins alike',
    `${new URL(own).origin}.x.cn/`,
    `${new URL(own).origin}.x.cn/?title=%E6%94%B6%20%E9%93%B6`,
  ],
  [
    'an encoded address keeps its own encoded parts',
    encodeURIComponent(encodeURIComponent(`${own}?next=https%3A%2F%2Fa%3Fb%3D1`)),
    `${own}?next=https%3A%2F%2Fa%3Fb%3D1&title=%E6%94%B6%20%E9%93%B6&aid=T&token=T`,
  ],
  [
    'nor does the same host under another scheme',
    own.replace('http:', 'https:'),
    `${own.replace('http:', 'https:')}?title=%E6%94%B6%20%E9%93%B6`,
  ],
  ['no address', undefined, ''],
])('%s', (_, url, address) => expect(buildH5Address(url, told)).toBe(address))

test.each([
  [own, '&token=T&path=%2Fp&timestamp=2'],
  ['https://x.cn/a', ''],
])('%s with a token, a path and a time of its own hears "%s"', (site, added) => {
  // An own page gets all three again at the end, since the told values differ from those in the
  // link. A stranger is refused the token and keeps its own path and time.
  const url = `${site}?token=old&path=x&timestamp=1`
  expect(buildH5Address(url, { token: 'T', path: '/p', timestamp: 2 })).toBe(url + added)
})

const { origin, host } = new URL(own)

test.each([
  [`${origin}/storage/a.pdf`, true],
  ['https://x.cn/a.pdf', false],
  [`http://${host}@x.cn/a.pdf`, false],
  [`blob:${origin}/a`, false],
  ['data:text/html,a', false],
  ['http://', false],
])('the file %s is the platform’s own: %s', (url, isOwn) => expect(isOwnFileAddress(url)).toBe(isOwn))
