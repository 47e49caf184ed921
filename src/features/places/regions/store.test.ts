/*
 * Tests the region store against a mocked download and the list kept on the phone under
 * `map-data`. Each test starts with a fresh Pinia, nothing stored and a download that yields
 * `list`; some then store a list first or make the download fail. Together they cover loading,
 * keeping and refreshing the list, and the tree and lookups made from it.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getCityData, type RegionItem } from '@/api/places/regions'
import { storage } from '@/kit/storage'
import { useRegionStore } from './store'
import type { RegionNode } from './tree'

vi.mock('@/api/places/regions', () => ({ getCityData: vi.fn() }))
const serve = vi.mocked(getCityData)

const jiangsu = { code: '320000', name: '江苏省', level: 3, parentCode: '86' }
const wuxi = { code: '320200', name: '无锡市', level: 4, parentCode: '320000' }
const xinwu = { code: '320214', name: '新吴区', level: 5, parentCode: '320200' }
/**
 * The district comes before its province and city, so the tree must not depend on the order of the
 * list.
 */
const list: RegionItem[] = [xinwu, { code: '86', name: '中国', level: 2 }, jiangsu, wuxi]

beforeEach(() => {
  setActivePinia(createPinia())
  storage.remove('map-data')
  // The reset also clears counted calls and unused one-time answers, which would otherwise leak
  // into the next test.
  serve.mockReset().mockResolvedValue(list)
})

test('all who ask share one download, which the next start finds on the phone', async () => {
  const store = useRegionStore()
  await Promise.all([store.ensureLoaded(), store.ensureLoaded()])
  await store.ensureLoaded()
  expect(store.cities).toEqual(list)

  // A new Pinia stands for a restart: the old store's memory is gone and only the storage remains.
  setActivePinia(createPinia())
  const restarted = useRegionStore()
  await restarted.ensureLoaded()
  expect(restarted.cities).toEqual(list)
  expect(serve).toHaveBeenCalledOnce()
})

test.each([
  ['a file without a list', () => serve.mockResolvedValueOnce([])],
  ['no answer', () => serve.mockRejectedValueOnce(new Error('network offline'))],
])('%s is told and not kept; the next call asks again', async (_name, fail) => {
  const store = useRegionStore()
  // Spoils just the next answer; the second `ensureLoaded` gets `list` again.
  fail()
  await expect(store.ensureLoaded()).rejects.toThrow()
  expect([store.loading, store.loaded, storage.has('map-data')]).toEqual([false, false, false])
  await store.ensureLoaded()
  expect(store.loaded).toBe(true)
})

// Each row is spread into arguments, hence the extra brackets: `[[]]` passes an empty list.
test.each([[[]], ['<html>'], [{ model: list }]])('a stored %j counts as none', async stored => {
  storage.set('map-data', stored)
  await useRegionStore().ensureLoaded()
  expect(storage.get('map-data')).toEqual(list)
})

test('a refresh passes over the stored list, and leaves it when it fails', async () => {
  storage.set('map-data', [jiangsu])
  const store = useRegionStore()
  await store.ensureLoaded()
  serve.mockResolvedValueOnce([])
  await expect(store.refreshRegions()).rejects.toThrow()
  // The failed refresh must leave both the list in memory and the stored one as they were.
  expect([store.cities, storage.get('map-data')]).toEqual([[jiangsu], [jiangsu]])
  await store.refreshRegions()
  expect([store.cities, storage.get('map-data')]).toEqual([list, list])
})

test('a full phone still gets its regions', async () => {
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  await useRegionStore().ensureLoaded()
  full.mockRestore()
  // The Pinia is still the same, so this is the store that was loaded while writing failed.
  expect(useRegionStore().loaded).toBe(true)
})

test('the tree grows from the provinces; what has no parent there stands beside them', async () => {
  const lost = { code: '990101', name: '飞地', level: 5, parentCode: '990100' }
  const deeper = { code: '1', name: '无级别', parentCode: '320000' } as RegionItem
  // Neither the entry without a level nor the second one with code 320200 may show up in the tree,
  // though the parent of both is listed.
  serve.mockResolvedValue([...list, lost, deeper, { ...wuxi, name: '又一个' }])
  const store = useRegionStore()
  await store.ensureLoaded()

  const names = (nodes: RegionNode[]): unknown[] => nodes.map(({ name, children }) => [name, names(children)])
  expect(names(store.tree)).toEqual([
    ['江苏省', [['无锡市', [['新吴区', []]]]]],
    ['飞地', []],
  ])
  expect(store.getCityByNode('320200')).toEqual(wuxi)
  expect(store.getChildrenByParentId('86')).toEqual([jiangsu])
  expect(store.getCitiesByLevel(5)).toEqual([xinwu, lost])
})
