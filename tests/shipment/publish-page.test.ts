/*
 * Checks the template tabs of the publish form, its preferences for carriers, and the aliases of
 * goods. openForm opens the page on a given template, waits until 运力要求 shows, and adds readers for
 * the selected tab, the brand colour and the custom number. Those readers return the value of the
 * moment, so a test polls them where a change takes time.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const PUBLISH = '/subs/shipment/publish-v2/index'
const QUESTION = '切换将清空已填内容，是否继续？'

async function openForm(tmplType: string) {
  const app = await openApp({ as: 'owner', path: `${PUBLISH}?tmplType=${tmplType}` })
  await app.see('运力要求')
  return {
    ...app,
    tab: () => app.page.getByRole('tab', { selected: true }).innerText(),
    // Upper case makes the comparison independent of how the colour is written.
    brand: () =>
      app.page.evaluate(() => getComputedStyle(document.body).getPropertyValue('--brand').toUpperCase()),
    number: () => app.page.getByPlaceholder('请输入自定义编号').inputValue(),
  }
}

test('another template asks before it empties the form, and colours the app until the page closes', async () => {
  const { tap, fill, see, open, tab, brand, number } = await openForm('10')
  await tap('钢材发货', 'tab')
  await fill('请输入自定义编号', 'A-12号b')
  await tap('普货发货', 'tab')
  await see(QUESTION)
  await tap('取消')
  // The number keeps only letters and digits: 'A-12号b' becomes 'A12b'. Cancelling leaves both it
  // and the tab as they were.
  expect([await tab(), await number()]).toEqual(['钢材发货', 'A12b'])

  await tap('普货发货', 'tab')
  await tap('确定')
  await expect.poll(brand).toBe('#165DFF')
  // No question this time, since the form has just been emptied.
  await tap('钢材发货', 'tab')
  expect(await number()).toBe('')
  await tap('大宗发货', 'tab')
  await expect.poll(brand).toBe('#F53F3F')
  await open('/subs/settings/index')
  await expect.poll(brand).toBe('#FF7D00')
})

test('a hidden template gives way to the first that shows; carriers have no preferences', async () => {
  // Hidden before the form opens, although the address still asks for template 10.
  await control('hide-template?type=10')
  const { tap, see, texts } = await openForm('10')
  await expect.poll(() => texts('tab')).toEqual(['普货发货', '钢材发货'])
  await tap('找承运商', 'radio')
  await tap('偏好设置')
  await see('找承运商模式暂不支持设置')
})

test('an alias is added, chosen, and leaves the form when it is deleted', async () => {
  const { page, tap, fill, see, gone } = await openForm('30')
  const openAliases = () => page.getByText('别名', { exact: true }).first().tap()
  await openAliases()
  await fill('请输入别名搜索', '春节备货')
  await tap('新增别名')
  await page.getByRole('radio', { name: '春节备货' }).tap()
  await tap('确定')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await see('春节备货')

  await openAliases()
  await tap('删除春节备货')
  // The alias sheet is a dialog too, so the confirmation is picked out by its text.
  await page
    .getByRole('dialog')
    .filter({ hasText: '确定要删除别名' })
    .getByRole('button', { name: '确定' })
    .tap()
  await see('删除成功')
  await gone('春节备货')
})
