/*
 * Checks how the campaign gets a token for the person behind a company login, and when that token
 * must not be kept. The account calls are mocked to succeed before each test, and a test then
 * changes the one step it is about.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { changeSystemByUserId, findPlfUser, getRecruitPersonalUserInfo } from '@/api/account/account'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { shownToast } from '@/kit/toast'
import { ServiceFailure } from '@/service'
import { ensureRecruitPersonalToken } from './recruit-personal-token'

/**
 * Stands in for the login's key. As it is a ref, the token store can react when a test changes it.
 */
const account = ref('one')
const SWITCHED = { model: { targetToken: 'personal' } } as never

vi.mock('@/api/account/account')
vi.mock('@/store/account-key', () => ({ accountKey: () => account.value }))

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(findPlfUser).mockResolvedValue({ model: { plfUserId: '93' } } as never)
  vi.mocked(changeSystemByUserId).mockResolvedValue(SWITCHED)
  vi.mocked(getRecruitPersonalUserInfo).mockResolvedValue({ memberDTO: { id: '71' } })
})

test('the personal token ends with the login', async () => {
  const personal = useRecruitPersonalTokenStore()
  await ensureRecruitPersonalToken()
  expect(personal.overrideToken).toBe('personal')
  account.value = ''
  // Read without waiting in between: the token must be gone as soon as the key changes.
  expect(personal.overrideToken).toBeNull()
})

test.each([
  ['another login', () => (account.value = 'another')],
  ['its page has closed', () => useRecruitPersonalTokenStore().clearAll()],
])('a token that comes after %s is dropped', async (_, happen) => {
  // The change happens while the token is being fetched, after the request has begun and before it
  // answers. The count of clearings then differs from the one noted at the start, so the token
  // isn't stored.
  vi.mocked(changeSystemByUserId).mockImplementation(async () => (happen(), SWITCHED))
  expect(await ensureRecruitPersonalToken()).toBe(false)
  expect(useRecruitPersonalTokenStore().overrideToken).toBeNull()
})

// The login's own user id is a fallback for an answer that names no person. A failed lookup
// rejects before that, so no token is asked for under that id.
test('when the person can’t be looked up, the user is told, and nobody else is taken for them', async () => {
  vi.mocked(findPlfUser).mockRejectedValue(new ServiceFailure('unknown', '网络连接异常'))
  expect(await ensureRecruitPersonalToken()).toBe(false)
  expect(shownToast.value?.text).toBe('网络连接异常')
})
