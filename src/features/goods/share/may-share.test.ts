/*
 * Runs mayShare against account types and real-name statuses, and checks both its answer and the
 * message left in the global store.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useGlobalMessageStore } from '@/store/global-message'
import { mayShare } from './may-share'

/**
 * vi.mock is moved above the imports, so the object its factory returns has to be hoisted too.
 */
const user = vi.hoisted(() => ({ userModel: {} }))
vi.mock('@/store/user', () => ({ useUserStore: () => user }))

test.each([
  [20, '10', undefined],
  [10, '30', undefined],
  [10, '10', '请先完成实名认证'],
  [10, '40', '请先完成实名认证'],
  [10, '20', '经纪人认证审核中'],
])(
  'an account of type %s with the real-name status %s is stopped by: %s',
  (accountType, realNameStatus, title) => {
    setActivePinia(createPinia())
    user.userModel = { accountType, realNameStatus }
    expect([mayShare(), useGlobalMessageStore().message?.title]).toEqual([!title, title])
  },
)
