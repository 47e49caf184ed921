import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { onTestFinished } from 'vitest'

/** On the disk, from where the browser takes a large file much faster than from the test. */
export async function makeFile(content: Buffer | string) {
  const folder = await mkdtemp(join(tmpdir(), 'photo-'))
  onTestFinished(() => rm(folder, { recursive: true }))
  const path = join(folder, 'IMG_0042.jpg')
  await writeFile(path, content)
  return path
}

/** A JPEG of a phone camera's size, filled up behind its end to so many MB. */
export async function makePhoto(page: Page, megabytes = 0) {
  const address = await page.evaluate(
    width => {
      const canvas = Object.assign(document.createElement('canvas'), { width, height: width * 0.75 })
      const pen = canvas.getContext('2d')!
      for (let stripe = 0; stripe < 12; stripe++) {
        pen.fillStyle = `hsl(${stripe * 30} 45% 65%)`
        pen.fillRect((stripe * width) / 12, 0, width, width)
      }
      return canvas.toDataURL('image/jpeg')
    },
    megabytes ? 4000 : 800,
  )
  const jpeg = Buffer.from(address.split(',')[1], 'base64')
  return makeFile(Buffer.concat([jpeg], Math.max(jpeg.length, megabytes * 1024 * 1024)))
}

/** Takes a file from the album into the field of this name, in place of the one it may have. */
export async function chooseInto(page: Page, field: string, file?: string) {
  const chosen = file ?? (await makePhoto(page))
  await page
    .getByRole('group', { name: field })
    .getByRole('button', { name: /^(上传|替换)/ })
    .tap()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: '从相册选择' }).tap()
  await (await chooser).setFiles(chosen)
}
