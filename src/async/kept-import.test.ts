/*
 * Checks that a failed import is retried and a successful one shared.
 */
import { expect, test, vi } from 'vitest'
import { keptImport } from './kept-import'

test('code that has come is kept, a failure is not', async () => {
  const load = vi
    .fn<() => Promise<string>>()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue('code')
  const get = keptImport(load)

  await expect(get()).rejects.toThrow('offline')
  // Both calls share one pending promise, hence two loads in total.
  expect(await Promise.all([get(), get()])).toEqual(['code', 'code'])
  expect(load).toHaveBeenCalledTimes(2)
})
