/*
 * Settles overlapping loads by name, in a chosen order, to show which of them may write or throw.
 */
import { effectScope } from 'vue'
import { expect, test } from 'vitest'
import { latest } from './latest'

function slowLoad() {
  const written: string[] = []
  const settle: Record<string, { resolve: (answer: string) => void; reject: (error: Error) => void }> = {}
  const scope = effectScope()
  // Run inside a scope, since latest registers its cleanup only when there is a current one.
  const load = scope.run(() =>
    latest(
      (name: string) => new Promise<string>((resolve, reject) => (settle[name] = { resolve, reject })),
      answer => written.push(answer),
    ),
  )!
  return { ...load, written, settle, scope }
}

test('only the newest of several loads writes, or fails', async () => {
  const { run, isRunning, written, settle } = slowLoad()
  const runs = [run('a'), run('b'), run('c')]
  settle.b!.resolve('b')
  settle.a!.reject(new Error('a'))
  // Neither rejects: they are runs 1 and 2 of 3, so the error of a is swallowed.
  await Promise.all(runs.slice(0, 2))
  expect(isRunning.value).toBe(true)
  settle.c!.resolve('c')
  await runs[2]
  expect(written).toEqual(['c'])
  expect(isRunning.value).toBe(false)

  const failing = run('d')
  settle.d!.reject(new Error('d'))
  await expect(failing).rejects.toThrow('d')
  expect(isRunning.value).toBe(false)
})

test('nothing is written once the page is gone', async () => {
  const { run, written, settle, scope } = slowLoad()
  const late = run('a')
  // Stopping raises the run count from 1 to 2, so the late answer no longer matches.
  scope.stop()
  settle.a!.resolve('a')
  await late
  expect(written).toEqual([])
})
