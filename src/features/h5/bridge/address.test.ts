/*
 * Checks which login and parameters an H5 page gets, on the app's own site and on a foreign one,
 * when first opened and when it starts anew (life 1). The environment is production, and new
 * stores with the login "now" are set up before each test.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { h5SitesOf } from '@/configs/h5-sites'
import { connectClient, type ClientHost } from '@/service'
import { useTokenStore } from '@/store/token'
import { h5PageAddress, openedWith } from './address'

connectClient({ environment: () => 'prod' } as ClientHost)
const own = `${h5SitesOf('prod').match_h5}/#/a?b=1`

beforeEach(() => {
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'now' })
})

/** What the H5 page hears, without the time. */
function told(query: Record<string, string>, life = 0) {
  const address = h5PageAddress({ query, life })
  // The site's own address has its query after the hash, so the text is cut at the question mark.
  const { timestamp, ...rest } = Object.fromEntries(new URLSearchParams(address.split('?')[1]))
  // A precision of -4 allows a difference of under 5 seconds.
  expect(Number(timestamp)).toBeCloseTo(Date.now(), -4)
  return rest
}

const always = { b: '1', env: 'prod', path: '/subs/common/web-view/index' }

// An env in the page's query wins over the store's, and the empty from is dropped.
test.each([
  [
    'all but what is for the app itself',
    { url: encodeURIComponent(own), skipBaseURL: 'true', title: '%E7%AD%BE', from: '', env: 'uat' },
    0,
    { ...always, title: '签', env: 'uat', aid: 'now' },
  ],
  [
    'the login that the opener gives',
    { url: own, aid: 'P', token: 'P' },
    0,
    { ...always, aid: 'P', token: 'P' },
  ],
  [
    'the present login, when the page starts anew for another account',
    { url: `${own}&aid=old`, token: 'old' },
    1,
    { ...always, aid: 'now', token: 'now' },
  ],
  ['no login, if it is a stranger', { url: 'https://x.cn?b=1', aid: 'P', token: 'P' }, 0, always],
  [
    "a stranger's own token, also when the page starts anew",
    { url: 'https://x.cn?b=1&token=signature', token: 'old' },
    1,
    { ...always, token: 'signature' },
  ],
])('an H5 page hears %s', (_, query, life, expected) =>
  expect(told(query as Record<string, string>, life)).toEqual(expected),
)

test.each([
  ['now', '&token=now&aid=now'],
  ['', ''],
])('a page that starts anew for another account forgets the old login; its token: "%s"', (token, login) => {
  useTokenStore().setTokenModel({ token })
  const query = { url: encodeURIComponent(`${own}&token=old&c=%26`), token: 'old' }
  // The & in c has to stay encoded as %26, or it would split the parameter. An empty login still
  // replaces the old token, but adds nothing to the address.
  expect(openedWith({ query, life: 1 })).toMatchObject({ url: `${own}&c=%26${login}`, token })
})
