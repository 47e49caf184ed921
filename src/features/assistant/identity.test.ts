/*
 * Checks whose name the assistant acts in as logins come and go, with real stores and storage and
 * only the gateway's answer mocked. Each test starts logged in with the token "first" and an
 * identity already stored.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getGatewayUser } from '@/api/assistant/user-info'
import { storage } from '@/kit/storage'
import { watchAccount } from '@/store/session'
import { useTokenStore } from '@/store/token'
import { chatIdentity, ensureAssistantToken, fetchAssistantIdentity } from './identity'

vi.mock('@/api/assistant/user-info')

beforeEach(async () => {
  localStorage.clear()
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'first' })
  vi.mocked(getGatewayUser).mockResolvedValue({ companyDTO: { id: 'c1' }, tenantId: 't1', operatorId: 'u1' })
  await fetchAssistantIdentity()
})

test('a logout leaves nothing of the user', async () => {
  storage.set('xh_ai_sessions', [])
  // The watcher does the clearing, so it must run before the token goes.
  const stopWatching = watchAccount()
  useTokenStore().clearToken()
  stopWatching()
  expect(storage.keys().filter(key => key.startsWith('xh_'))).toEqual([])
  await expect(chatIdentity()).rejects.toThrow('用户身份未初始化')
})

// This answer has no tenant, so the default one is expected and not the earlier "t1".
test('what a new answer lacks is not taken from the last one', async () => {
  vi.mocked(getGatewayUser).mockResolvedValue({ companyId: 'c2', userId: 'u2' })
  await fetchAssistantIdentity()
  expect(await chatIdentity()).toEqual({ companyId: 'c2', userId: 'u2', tenantId: 'krvo' })
})

test("an entry's token counts only for a visitor, and doesn't inherit an identity", async () => {
  expect(ensureAssistantToken('brought')).toBe('first')
  useTokenStore().clearToken()
  expect(ensureAssistantToken('brought')).toBe('brought')
  // The new token has cleared the stored identity, so the gateway is asked again. Its own error is
  // swallowed, and the caller gets the one about the missing identity.
  vi.mocked(getGatewayUser).mockRejectedValue(new Error('网络异常'))
  await expect(chatIdentity()).rejects.toThrow('用户身份未初始化')
})
