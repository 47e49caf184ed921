import type { Page } from 'playwright-core'
import { makePhoto } from '../pictures/photos'

/** Adds a photo from the album to an appeal. It doesn't wait for the upload. */
export async function addEvidence(page: Page) {
  const photo = await makePhoto(page)
  await page.getByRole('button', { name: '上传附件' }).tap()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: '从相册选择' }).tap()
  await (await chooser).setFiles(photo)
}
