/*
 * Walks an employee through the common goods of their organisation: adding a name, editing a
 * refused one and releasing one in use. Requests are made to fail or linger, to show that the form
 * recovers and that a double tap stores one entry.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'

/** An employee of 华东运营中心. */
const IN_THE_EAST = '13800000003'
const GOODS = '/subs/user/common-goods/index'

test('a new name is sent once and waits for its review; a dictionary that failed is asked for again', async () => {
  keepTapGuard()
  const { page, tap, fill, see, route } = await openApp({ as: IN_THE_EAST, path: GOODS })
  await see('散装水泥')
  await control('fail?path=query-valid-value-list&status=500')
  const failed = page.waitForResponse(/query-valid-value-list/)
  await tap('添加货物')
  // The failure has to be over before the packaging is opened, so that the choices shown there can
  // only come from a second request.
  await failed
  await fill('请输入货物名称', '石膏板')
  await page.getByText('请选择包装方式').tap()
  await tap('托盘', 'menuitem')
  // The delay keeps the first request open while the second click lands.
  await control('fail?path=goods-name/add&delay=400')
  await page.getByRole('button', { name: '提交' }).dblclick()
  await see('提交成功，审核通过即可使用')
  await see('石膏板')
  expect(await route()).toBe(GOODS)
  const card = page.getByRole('article').filter({ hasText: '石膏板' })
  // innerText fails if the locator matches two cards, so this also proves that the double click
  // stored the name once.
  expect(await card.innerText()).toMatch(/待审核\s+托盘/)
  expect(await card.getByRole('button').count()).toBe(0)
})

test('a refused name is edited, one in use is released, and another organisation’s is left alone', async () => {
  const { page, tap, fill, see, gone } = await openApp({ as: IN_THE_EAST, path: GOODS })
  const release = (name: string) =>
    page.getByRole('article').filter({ hasText: name }).getByText('解除').tap()
  await tap('编辑')
  await see('袋装')
  await fill('请输入货物名称', '腻子粉')
  await tap('提交')
  await see('货物更新成功')
  await see('腻子粉')

  await release('螺纹钢')
  await tap('确定')
  await see('该货物不再是该企业的常用货物')
  await gone('螺纹钢')
  await release('机制砂')
  // The refusal comes at once here, with no question to confirm first.
  await see('只能操作当前组织数据')
})
