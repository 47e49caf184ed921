import type { Page } from 'playwright-core'
import type { App } from '../bad-day'
import { makePhoto } from '../pictures/photos'

/** Adds a photo from the album to an appeal. It doesn't wait for the upload. */
export async function addEvidence(page: Page) {
  const photo = await makePhoto(page)
  await page.getByRole('button', { name: '上传附件' }).tap()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: '从相册选择' }).tap()
  await (await chooser).setFiles(photo)
}

export async function writeAppeal({ page, fill, see }: App, reason = '卸货地信号弱') {
  await fill('请输入内容', reason)
  await addEvidence(page)
  await see('上传成功')
}
