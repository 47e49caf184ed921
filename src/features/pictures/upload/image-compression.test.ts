/*
 * Runs `compressImage` against faked file helpers, where no picture is ever drawn. The fake
 * `redrawImage` returns a label such as `2000×666 90%` as the new path, so `attempts` doubles as
 * the list of files made and can be compared with `released`. `sizeOf` decides how large an
 * attempt comes out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { compressImage } from './image-compression'

const image = { size: 0, width: 0, height: 0 }
const attempts: string[] = []
const released: string[] = []
let sizeOf = (_attempt: string) => 2_000_000

vi.mock('@/kit/files', () => ({
  getFileSize: async (path: string) => (path === 'input' ? image.size : sizeOf(path)),
  getImageSize: async () => image,
  redrawImage: async (path: string, { width, height, quality }: Record<string, number>) => {
    expect(path).toBe('input')
    attempts.push(`${width}×${height} ${quality}%`)
    return attempts.at(-1)
  },
  releaseFile: (path: string) => released.push(path),
}))

beforeEach(() => {
  attempts.length = released.length = 0
  sizeOf = () => 2_000_000
})

// The first case lies exactly on the default limit; the second is one byte over it, but narrower
// than the 400 pixels needed to go on.
test.each([
  ['small enough', { size: 1_000_000, width: 3000, height: 1000 }],
  ['too narrow to shrink', { size: 1_000_001, width: 399, height: 9000 }],
])('an image that is %s stays', async (_, given) => {
  Object.assign(image, given)
  expect(await compressImage('input')).toEqual({
    path: 'input',
    beforeSize: given.size,
    afterSize: given.size,
  })
  expect(attempts).toEqual([])
})

test('first the quality falls, then the size, and the last attempt stands', async () => {
  Object.assign(image, { size: 9_000_000, width: 3000, height: 1000 })
  const result = await compressImage('input')
  expect(attempts.slice(0, 6)).toEqual([
    '2000×666 90%',
    '2000×666 75%',
    '2000×666 60%',
    '2000×666 55%',
    '2000×666 50%',
    '1800×600 50%',
  ])
  // Five attempts at width 2000, then fifteen narrower ones down to 408; the next bound, 367, is
  // under 400.
  expect(attempts).toHaveLength(20)
  expect(result).toEqual({ path: '408×136 50%', beforeSize: 9_000_000, afterSize: 2_000_000 })
  expect(released).toEqual(attempts.slice(0, -1))
})

test('the first attempt below the limit is taken', async () => {
  Object.assign(image, { size: 9_000_000, width: 1000, height: 4000 })
  sizeOf = attempt => (attempt.endsWith('60%') ? 500_000 : 800_000)
  expect(await compressImage('input', { maxSizeMB: 0.5 })).toMatchObject({
    path: '500×2000 60%',
    afterSize: 500_000,
  })
})
