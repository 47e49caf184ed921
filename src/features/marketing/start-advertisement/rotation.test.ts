/*
 * Plays several starts in a row over one storage and checks which item each shows and which files
 * remain. The list is mocked, and so are the kept files, as a set of paths.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/kit/storage'
import { prepareStartup, type SplashEntry } from './rotation'

const files = vi.hoisted(() => new Set<string>())
const fetchAdResources = vi.hoisted(() => vi.fn())
vi.mock('../ad-resources', () => ({ fetchAdResources }))
vi.mock('@/kit/kept-files', () => ({
  keepFile: async (url: string) => (files.add(`kept ${url}`), `kept ${url}`),
  removeKeptFile: async (path: string) => files.delete(path),
}))

beforeEach(() => {
  localStorage.clear()
  files.clear()
  fetchAdResources.mockResolvedValue(['a', 'b', 'c.m3u8?live'].map(resourceUrl => ({ resourceUrl })))
})

/** What one start shows. */
async function start({ isInTime = true } = {}) {
  let shown: SplashEntry | undefined
  await prepareStartup(entry => isInTime && Promise.resolve((shown = entry)))
  return shown?.localPath ?? shown?.item.resourceUrl
}

test('the starts of a day go round the list, and leave one file', async () => {
  // 'a' shows live while 'b' is kept for the second start. The playlist isn't downloaded, so it
  // shows by its address, and after it the index wraps from 2 to 0.
  expect([await start(), await start(), await start(), await start()]).toEqual([
    'a',
    'kept b',
    'c.m3u8?live',
    'kept a',
  ])
  expect([...files]).toEqual(['kept b'])
})

test('an item that came too late keeps its turn', async () => {
  // The first refusal stores 'a' at index 0; the second returns before the stored entry is
  // replaced.
  await start({ isInTime: false })
  await start({ isInTime: false })
  expect(await start()).toBe('kept a')
})

test('a new day begins anew, without the file of the last', async () => {
  await start()
  storage.set('start-advertisement-date', '2020-01-01')
  fetchAdResources.mockResolvedValue([{ resourceUrl: 'd' }])
  expect(await start()).toBe('d')
  expect([...files]).toEqual(['kept d'])
})
