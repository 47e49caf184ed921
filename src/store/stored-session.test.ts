/*
 * Checks against real storage that a token and a user kept apart merge into one record, and that a
 * tab holding an old login gives way to a newer one. `start` plays the opening of the app; calling
 * it twice in one test plays a restart that knows only what the first run stored. Storage is
 * emptied before each test.
 */
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { storage } from '@/kit/storage'
import { catchUp, persistence } from './persistence'
import { usePriceTypeStore } from './price-type'
import { sessionRefused, watchAccount } from './session'
import { keepSession } from './stored-session'
import { useTokenStore } from './token'
import { useUserStore } from './user'

vi.mock('@/api/account/account', () => ({ findPlfUser: async () => ({}) }))

const person = (id: string) => ({ mtUserDTO: { userBaseId: id, loginId: id, accountType: 20 } })
const loginOf = (id: string) => ({ tokenModel: { token: `t${id}` }, user: { userInfoModel: person(id) } })
const session = () => [useTokenStore().token, useUserStore().userModel?.userBaseId]

/**
 * Installing a new pinia makes it the active one, so the stores used after it begin empty and are
 * filled from storage.
 */
function start() {
  createApp({}).use(createPinia().use(persistence))
  keepSession()
  usePriceTypeStore()
  watchAccount()
}

beforeEach(() => localStorage.clear())

test.each([
  ['a user', person('1'), '1'],
  ['an empty user', {}, undefined],
])(
  'a token with %s stored apart from it is still a login, and becomes one record',
  (_, userInfoModel, id) => {
    storage.set('token', { tokenModel: { token: 't1' } })
    storage.set('user', { userInfoModel })
    start()
    expect(storage.has('user')).toBe(false)
    start()
    expect(session()).toEqual(['t1', id])
  },
)

test.each([
  ['hears of it', () => catchUp()],
  ['stores its user', () => useUserStore().acceptUser({ ...person('1'), currentOrg: { orgId: '9' } })],
  ['stores its price types', () => usePriceTypeStore().setPriceTypeList([{ pricingType: 1 }] as never)],
  ['has its token refused', () => sessionRefused('t1', '已过期')],
])('a tab that is behind a new login and %s follows it, and spoils nothing', async (_, act) => {
  // This tab opens as login 1, then the records of login 2 are written past its stores. Each `act`
  // so touches a store that still holds login 1.
  storage.set('token', loginOf('1'))
  start()
  const theirs = {
    token: loginOf('2'),
    priceType: { priceTypeList: [{ pricingType: 2 }] },
    previousLoginId: '7',
  }
  for (const [key, value] of Object.entries(theirs)) storage.set(key, value)

  act()
  await nextTick()
  await nextTick()
  expect(session()).toEqual(['t2', '2'])
  expect(usePriceTypeStore().priceTypeList).toEqual([{ pricingType: 2 }])
  // Compared whole, so that a late write of user 1 or price type 1 would show.
  expect(Object.keys(theirs).map(key => storage.get(key))).toEqual(Object.values(theirs))
})
