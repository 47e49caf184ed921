/*
 * Checks that the preferences decide which templates and rows the publish form shows, and that
 * rows hidden in the form itself reach the same preferences. Both tests start on the steel
 * template, with 别名 already in view.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { PUBLISH } from './fill-in'

const STEEL_FORM = `${PUBLISH}?tmplType=30`

async function openSteelForm() {
  const app = await openApp({ as: 'owner', path: STEEL_FORM })
  await app.see('别名')
  const steel = app.page.getByRole('group', { name: '钢材发货' })
  return { ...app, chip: (name: string) => steel.getByRole('checkbox', { name }) }
}

test('one template has to stay, and the form follows what is saved', async () => {
  const { tap, see, gone, texts, chip } = await openSteelForm()
  await control('fail?path=queryTmplConfig&status=500')
  await tap('偏好设置')
  await see('偏好配置加载失败')
  // A sheet that failed to load offers no 确定, so unknown preferences can't be saved over the
  // stored ones.
  expect(await texts('button')).not.toContain('确定')
  await tap('重试')
  await see('全选')

  // The first two switches go off; the third, 钢材, is the last template left and is refused.
  for (const name of ['大宗', '普货', '钢材']) await tap(`显示${name}发货`, 'switch')
  await see('至少保留一个模板显示')
  await chip('全选').tap()
  expect(await chip('亏吨扣款').isChecked()).toBe(true)
  await chip('别名').tap()
  await tap('确定')
  await see('偏好设置保存成功')
  await expect.poll(() => texts('tab')).toEqual(['钢材发货'])
  await gone('别名')
})

test('rows that are hidden one after the other stay away, until the preferences bring one back', async () => {
  const { page, tap, see, gone, chip } = await openSteelForm()
  // Saving takes 800 ms longer, so the second row is hidden while the first save may still be
  // under way.
  await control('fail?path=saveTmplConfig&delay=800')
  for (const name of ['别名', '所属组织']) {
    await page.getByRole('button', { name: '隐藏' }).first().dispatchEvent('click')
    await gone(name)
  }

  await tap('偏好设置')
  expect(await chip('所属组织').isChecked()).toBe(false)
  await chip('别名').tap()
  await tap('确定')
  await see('偏好设置保存成功')
  await see('别名')
  await gone('所属组织')
})
