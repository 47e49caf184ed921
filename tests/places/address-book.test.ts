/*
 * Uses the address book as a page of its own and as a picker for a shipment or a waybill, and
 * checks searching, editing, deleting and fences. `openBook` adds finders for a row, its buttons,
 * the radius box and what the app has put into `localStorage`. Tests that save or delete wait for
 * the server's answer or the reloaded list, since the rows shown before that are old ones.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'
import { typeInto } from '../typing'
import { FIRST_STEP } from '../waybills/tms-fill-in'

const BOOK = '/subs/user/address-book/index'

async function openBook(path = BOOK, as = 'owner') {
  const app = await openApp({ as, path })
  const { page } = app
  const card = (name: string) => page.getByRole('article').filter({ hasText: name })
  return {
    ...app,
    card,
    // An exact name keeps a short action from matching a button whose longer name contains it.
    act: (name: string, action: string) =>
      card(name).getByRole('button', { name: action, exact: true }).tap(),
    radius: page.getByPlaceholder('请输入', { exact: true }),
    // Gives the value of the first entry whose key contains the text, or `undefined` if there is
    // none.
    stored: (key: string) =>
      page.evaluate(
        key => Object.entries<string>(localStorage).find(([name]) => name.includes(key))?.[1],
        key,
      ),
  }
}

test('the book is searched, an emptied box shows all again, and each tab has its own entries', async () => {
  const { fill, see, gone, tap, card, texts } = await openBook()
  await see('太仓港三号堆场')
  await fill('请输入地址搜索', '武汉')
  await see('武汉阳逻港堆场')
  await gone('太仓港三号堆场')
  // Emptying the box is enough; no search button is tapped.
  await fill('请输入地址搜索', '')
  await see('太仓港三号堆场')

  await tap('回单地址', 'tab')
  await see('林晓禾/13800000002')
  // Says two things at once: there is exactly one receipt address, and it has no fence to set.
  expect(await texts('article')).toEqual([expect.not.stringContaining('设置围栏')])
  await tap('常用路线', 'tab')
  await card('太仓至杭州钢材线').getByText('崇贤港钢材市场', { exact: true }).waitFor()
})

test('a delete that fails leaves the row; another organisation’s row is not touched', async () => {
  await control('fail?path=common-address/delete&status=500')
  const { page, act, tap, see, gone } = await openBook('/subs/user/common-address/index')
  const remove = async () => {
    await act('太仓港三号堆场', '删除')
    // The answer is listened for before the tap is made, so that it can't slip by.
    await Promise.all([page.waitForResponse(/delete/), tap('删除地址"太仓港三号堆场"', 'menuitem')])
  }
  await remove()
  await gone('取消')
  // Works only if the failed first try has left the row where it was.
  await remove()
  await see('删除成功')
  await gone('太仓港三号堆场')

  const clerk = await openBook(BOOK, '13800000002')
  await clerk.act('张家港水泥码头', '编辑')
  await clerk.see('只能操作当前组织数据')
  expect(await clerk.route()).toBe(BOOK)
})

test('a line with many stops keeps its own editor and its own delete among the common lines', async () => {
  const { fill, act, route, back, tap, see, gone } = await openBook('/subs/user/common-ways/index')
  await fill('请输入地址搜索', '苏南')
  await gone('太仓至杭州钢材线')
  await see('经2')
  await act('苏南两装两卸', '编辑')
  await expect.poll(route).toBe('/subs/user/address-book/add-way/index')
  await back()
  await act('苏南两装两卸', '删除')
  await tap('确定')
  await see('暂无数据')
})

test('a shipment is offered only lines with two stops, and gets the chosen one', async () => {
  const { see, card, route, stored, page } = await openBook(
    '/subs/home/address-list/index?type=load&addressType=1',
  )
  // The end of the list has to be reached first, or the count below would be zero just because the
  // line had not loaded.
  await see('没有更多')
  expect(await card('苏南两装两卸').count()).toBe(0)
  await page.getByText('太仓至杭州钢材线').tap()
  await expect.poll(route).not.toBe('/subs/home/address-list/index')
  // The pattern wants the contact before the mileage, in the order in which the stored text holds
  // them.
  expect(await stored('ship-ment-data-')).toMatch(/"receiveLinker":"姚文杰".*"lineMileage":"205.4"/)
})

test('a waybill is handed its address and the draft stays as it is; one without coordinates is refused', async () => {
  const { see, page, stored, route } = await openBook(FIRST_STEP)
  const unloading = page.getByRole('group', { name: '卸货地址' })
  const blank = [{ lineId: '1', lineShortName: '旧仓库', longitude: '', latitude: '' }]
  // Makes the next page of addresses a single row with empty coordinates, which the waybill has to
  // refuse.
  await control(`fail?path=common-address/page-query&model=${JSON.stringify(blank)}`)
  await unloading.getByRole('button', { name: /^地址[薄簿]$/ }).tap()
  await page.getByText('旧仓库').tap()
  await see('该地址没有合法的经纬度，请重新选择')
  // Searches again to get the usual addresses, since the refused row leaves the book open.
  await page.getByText('搜索', { exact: true }).tap()
  await page.getByText('张家港水泥码头').tap()
  await expect.poll(route).toBe(FIRST_STEP)
  await unloading.getByText('张家港水泥码头', { exact: true }).waitFor()
  // The shipment draft has its own entry in the storage, which choosing for a waybill must not
  // create.
  expect(await stored('ship-ment-data-')).toBeUndefined()
})

test('an unknown scene closes the book', async () => {
  const { see, route } = await openBook(`${BOOK}?type=load&publishScene=abc`)
  await see('发货场景参数异常，请重新进入')
  expect(await route()).not.toBe(BOOK)
})

test('an address’s fence is checked, saved once, and found again', async () => {
  keepTapGuard()
  const { page, act, tap, see, radius, route } = await openBook()
  await act('太仓港三号堆场', '设置围栏')
  await see('围栏中心')
  // Four decimals, one more than the rule allows.
  await typeInto(radius, '0.0005')
  await tap('确定')
  await see('请输入正数，最多保留三位小数,不超过100')

  let saves = 0
  // Counts the saves: `Number` turns a matching address into 1 and any other into 0.
  page.on('request', request => void (saves += Number(request.url().includes('electronicFenceRadius'))))
  // Keeps the first save unanswered for 400 ms, so that the second half of the double click falls
  // into that time.
  await control('fail?path=electronicFenceRadius&delay=400')
  await typeInto(radius, '1.5')
  // Listening starts before the save, since the list is asked for again right after it.
  const reloaded = page.waitForResponse(/page-query/)
  await page.getByRole('button', { name: '确定' }).dblclick()
  await see('提交成功')
  await reloaded
  expect([saves, await route()]).toEqual([1, BOOK])
  await act('太仓港三号堆场', '设置围栏')
  expect(await radius.inputValue()).toBe('1.5')
})

test('both fences of a line are saved together, and a faulty one comes to the front', async () => {
  const { page, act, tap, see, radius } = await openBook('/subs/user/common-ways/index')
  await act('太仓至杭州钢材线', '设置围栏')
  // Empties the loading fence and leaves it for the other tab, so the fault lies where it can't be
  // seen when saving.
  await typeInto(radius, '')
  await tap('卸货点', 'tab')
  await typeInto(radius, '2.5')
  await tap('确定')
  await see('太仓港')
  // The same locator now means the loading fence again, as the refused save has brought its tab to
  // the front.
  await typeInto(radius, '3')
  await Promise.all([page.waitForResponse(/page-query/), tap('确定')])
  await see('提交成功')

  await act('太仓至杭州钢材线', '设置围栏')
  expect(await radius.inputValue()).toBe('3')
  await tap('卸货点', 'tab')
  // Polled because the box changes with the tab; the stored 2.5 comes back with three decimals.
  await expect.poll(() => radius.inputValue()).toBe('2.500')
})

test('a radius that is typed on a Chinese keyboard is read as meant, or waits to be corrected', async () => {
  const { act, tap, see, radius } = await openBook()
  await act('太仓港三号堆场', '设置围栏')
  // A comma may be meant as a decimal point or not, so the input is refused and kept as typed.
  await typeInto(radius, '12,5')
  await tap('确定')
  await see('请输入正确的数字')
  expect(await radius.inputValue()).toBe('12,5')

  // The full-width stop and digit leave no such doubt, and the value is accepted.
  await typeInto(radius, '12。５')
  await tap('确定')
  await see('提交成功')
})
