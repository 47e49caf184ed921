/*
 * Tests how the store settles between the phone's copy and the server, whose two calls are mocked.
 * Each start() makes a new pinia, so the store's memory is empty while storage lives on within the
 * test, as after a restart of the app.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/kit/storage'
import { useUserStore } from '@/store/user'
import { useSearchFormConfigStore } from './config-store'

/**
 * vi.mock runs before the imports, so the mocks must be hoisted to exist by then. The module's
 * other exports stay real, the check of a file's validity included.
 */
const server = vi.hoisted(() => ({ querySearchFormConfig: vi.fn(), uploadSearchFormConfig: vi.fn() }))
vi.mock('@/api/receiving/search-form-config', async original => ({
  ...(await original<object>()),
  ...server,
}))
const { querySearchFormConfig: query, uploadSearchFormConfig: upload } = server

const only = (key: string) => [{ key, visible: true, order: 1 }]
/**
 * A modifyTime of 1 is older than any save, which is stamped with Date.now().
 */
const file = (key: string, modifyTime = 1, version = 1) => ({ fields: only(key), modifyTime, version })

function start(loginId = '9') {
  setActivePinia(createPinia())
  useUserStore().userInfoModel = { mtUserDTO: { userBaseId: loginId, loginId, accountType: 20 } }
  return useSearchFormConfigStore()
}

beforeEach(() => {
  storage.keys().forEach(storage.remove)
  query.mockReset().mockResolvedValue(null)
  upload.mockReset()
})

test('the server is asked once, also when it has nothing', async () => {
  const store = start()
  await Promise.all([store.loadConfig('f'), store.loadConfig('f')])
  expect(await store.loadConfig('f')).toEqual([])
  expect(query).toHaveBeenCalledOnce()
})

test("the phone's copy serves its own user at once, until the server knows better", async () => {
  await start().saveConfig('f', only('mine'))
  expect(await start('10').loadConfig('f')).toEqual([])

  query.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 5, file('newer'))))
  const store = start()
  expect(await store.loadConfig('f')).toEqual(only('mine'))
  // The save was uploaded and nothing is pending, so the server's file wins in spite of its
  // modifyTime of 1.
  await expect.poll(() => store.getConfig('f')).toEqual(only('newer'))
})

test('a copy in another format is dropped', async () => {
  storage.set('search-form-config-9-f', { file: file('other', 1, 2), lastSyncTime: Date.now() })
  expect(await start().loadConfig('f')).toEqual([])
})

test('an answer that a save has overtaken counts for nothing', async () => {
  query.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 5, file('old'))))
  const store = start()
  // Not awaited, so that the save falls into the 5 ms before the answer.
  const loading = store.loadConfig('f')
  await store.saveConfig('f', only('saved'))
  expect(await loading).toEqual(only('saved'))
})

test.each([
  ['is sent again over an older file', 1, 'saved', 2],
  ['gives way to a newer file', Number.MAX_SAFE_INTEGER, 'remote', 1],
])('a failed upload %s', async (_name, modifyTime, winner, uploads) => {
  upload.mockRejectedValueOnce(new Error('offline'))
  await expect(start().saveConfig('f', only('saved'))).rejects.toThrow('offline')

  query.mockResolvedValue(file('remote', modifyTime))
  const store = start()
  await store.loadConfig('f')
  // The pending copy goes in both cases: after the second upload, or when the newer file replaces
  // it.
  await expect.poll(() => storage.has('search-form-pending:search-form-config-9-f')).toBe(false)
  expect(store.getConfig('f')).toEqual(only(winner))
  expect(upload).toHaveBeenCalledTimes(uploads)
})
