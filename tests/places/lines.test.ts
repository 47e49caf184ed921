/*
 * Builds, reorders, measures and fences lines, those with two ends and those with many stops. The
 * mileage ties much of it together: it is worked out from the stops, changes when the ends do, and
 * a line that could not be measured can't be saved. Freshly measured values have three decimals
 * while the stored ones here have fewer, so the tests can tell a new value from an old one. What
 * has been saved is often checked by opening the app a second time.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'
import { typeInto } from '../typing'
import { chooseOrganisation, MILEAGE, pickEnd } from './fill-in-line'

const BOOK = '/subs/user/address-book'
const TOUR = { as: 'owner', path: `${BOOK}/add-way/index?multiLineId=7400160&orgId=9304&orgName=无锡` }

type App = Awaited<ReturnType<typeof openApp>>
/**
 * The names in the order shown, which is how the tests read the order of the stops.
 */
const namesOf = ({ page }: App, group: string) =>
  page.getByRole('region', { name: group }).locator('ol b').allInnerTexts()

async function openLines(path = `${BOOK}/index`) {
  const app = await openApp({ as: 'owner', path })
  await app.tap('常用路线', 'tab')
  return app
}

test.each([`${BOOK}/add-way/index`, '/subs/user/add-way/index'])(
  'two addresses of the book make a line, once: %s',
  async path => {
    keepTapGuard()
    const app = await openApp({ as: 'owner', path })
    const { page, see, tap, fill } = app
    await fill('请输入且不可重复', '太仓至江阴')
    await pickEnd(app, '装货地址', '太仓港三号堆场')
    // The same address at both ends has the same phone number twice, and that is what the form
    // objects to.
    await pickEnd(app, '卸货地址', '太仓港三号堆场')
    await chooseOrganisation(app)
    await tap('确认')
    await see('装卸货联系人电话相同，请重新修改')

    await pickEnd(app, '卸货地址', '江阴砂石中转站')
    // Wants at least two digits, no leading zero and three decimals: 85.250 passes, 0.000 does
    // not.
    await expect.poll(() => page.getByPlaceholder(MILEAGE).inputValue()).toMatch(/^[1-9]\d+\.\d{3}$/)
    const saves: string[] = []
    // The methods are kept and only the POSTs counted below, so other requests to this address do
    // no harm.
    page.on('request', request => request.url().includes('create-line') && saves.push(request.method()))
    await control('fail?path=/create-line&delay=500')
    await page.getByRole('button', { name: '确认', exact: true }).dblclick()
    await see('线路创建成功')
    expect(saves.filter(method => method === 'POST')).toHaveLength(1)
  },
)

test('a stored line keeps its mileage until its ends change', async () => {
  const { page, see, tap } = await openLines()
  const card = page.getByRole('article').filter({ hasText: '太仓至杭州钢材线' })
  await card.getByRole('button', { name: '编辑', exact: true }).tap()
  await page.getByRole('group', { name: '装货地址' }).getByText('太仓港', { exact: true }).tap()
  await typeInto(page.getByLabel('地址简称'), '太仓港东门')
  await tap('确定')
  await see('太仓港东门')
  const mileage = page.getByPlaceholder(MILEAGE)
  // Renaming an end doesn't move it, so the stored 205.4 stays.
  expect(await mileage.inputValue()).toBe('205.4')

  await tap('交换装卸货地址')
  // Three decimals show that the swapped ends have been measured anew.
  await expect.poll(() => mileage.inputValue()).toMatch(/^\d+\.\d{3}$/)
  await tap('确认')
  await see('线路更新成功')
  // The `s` flag lets the dot match line breaks, as the two names stand on different lines of the
  // card.
  await expect.poll(() => card.innerText()).toMatch(/崇贤港钢材市场.*太仓港东门/s)
})

test('a new line with many stops loses nothing to a change of type', async () => {
  const app = await openApp({ as: 'owner', path: `${BOOK}/add-way/index` })
  const { page, see, tap, fill } = app
  async function fillStop(question: string, address: string) {
    await page.getByText(question, { exact: true }).tap()
    await tap('地址簿')
    await page.getByText(address, { exact: true }).filter({ visible: true }).tap()
    // The editor takes over the address after the book has closed; confirming earlier would save a
    // stop without it.
    await expect.poll(() => page.getByLabel('地址简称').inputValue()).toBe(address)
    await tap('确定')
    await page.locator('ol').getByText(address, { exact: true }).last().waitFor()
  }
  await fill('请输入且不可重复', '沿江两卸')
  await chooseOrganisation(app)
  await tap('多装多卸', 'radio')
  await fillStop('在哪装货？', '太仓港三号堆场')
  await fillStop('在哪卸货？', '江阴砂石中转站')
  // Going to the simple type and back must keep both stops, or the second unloading stop added
  // below would not be number two.
  await tap('一装一卸', 'radio')
  await tap('多装多卸', 'radio')
  await page.getByRole('button', { name: '添加途径点' }).last().tap()
  // Gives the new stop the address of the loading stop, which has to be refused with both stops
  // named.
  await fillStop('在哪卸货？', '太仓港三号堆场')
  await tap('确定')
  await see('装1、卸2详细地址相同，请修改')

  await fillStop('卸2', '张家港水泥码头')
  await expect.poll(() => page.getByPlaceholder(MILEAGE).inputValue()).not.toBe('')
  await tap('确定')
  await see('线路保存成功')
  await (await openLines()).see('沿江两卸')
})

test('stops are ordered by finger and by keyboard; the mileage follows the ends, and the order is kept', async () => {
  const app = await openApp(TOUR)
  const { page, see, tap } = app
  const mileage = page.getByPlaceholder(MILEAGE)
  // The box can be used once the line has loaded; before that, its value says nothing.
  await expect.poll(() => mileage.isEnabled()).toBe(true)
  expect(await mileage.inputValue()).toBe('208')

  await see('线路类型')
  // The lists must not be busy, or the position taken for the handle below might be out of date.
  await expect.poll(() => page.locator('ol[aria-busy=true]').count()).toBe(0)
  const handle = page.getByRole('button', { name: '拖动装1' })
  // A page that has just opened takes no touches.
  await handle.tap({ trial: true })
  const { x, y, height } = (await handle.boundingBox())!
  const screen = await page.context().newCDPSession(page)
  // `rows` counts heights of the handle from its middle, so 0 is where the finger goes down and
  // 1.2 is a little beyond one height further. The end of a touch has no points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', rows = 0) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + 20, y: y + height * (0.5 + rows) }],
    })
  await touch('touchStart')
  await touch('touchMove', 0.3)
  // Moves count from the moment the stop is lifted, which puts the other list out of reach.
  await page.locator('[inert][aria-label="卸货点"]').waitFor()
  // Goes down in small steps, as a finger does, until the first stop has passed the second.
  for (const rows of [0.6, 0.9, 1.2]) await touch('touchMove', rows)
  // The order changes while the finger is still down, so this is checked before it is lifted.
  await expect.poll(async () => (await namesOf(app, '装货点'))[0]).toBe('南方不锈钢市场')
  await touch('touchEnd')
  await expect.poll(() => mileage.inputValue()).toMatch(/^\d+\.\d{3}$/)

  await page.getByRole('button', { name: '拖动卸2' }).press('ArrowUp')
  // The focus goes with the stop to its new place, so that the next key press moves the same stop.
  await expect.poll(() => page.locator(':focus').getAttribute('aria-label')).toBe('拖动卸1')
  await expect.poll(() => mileage.inputValue()).not.toBe('')
  await tap('确定')
  await see('线路保存成功')

  // A fresh start of the app reads the line from the server, which shows that the order was saved
  // and not just displayed.
  const again = await openApp(TOUR)
  await again.see('装货点(2)')
  expect(await namesOf(again, '装货点')).toEqual(['南方不锈钢市场', '江阴港'])
  expect(await namesOf(again, '卸货点')).toEqual(['外高桥港区', '上海西北综合物流园区'])
})

test('a filled stop goes only after a question, and a line that is not measured is not saved', async () => {
  const { page, see, gone, tap, fill } = await openApp(TOUR)
  await expect.poll(() => page.getByPlaceholder(MILEAGE).isEnabled()).toBe(true)
  // The new stop is empty, so deleting it asks nothing; the filled one further down does.
  await page.getByRole('button', { name: '添加途径点' }).first().tap()
  await tap('删除装3')
  await gone('在哪装货？')

  await control('fail?path=/get-dis-and-time&status=500')
  await tap('删除装1')
  await see('确认删除该地址吗？')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await gone('确认删除该地址吗？')
  await see('获取失败，点击重新获取')
  // A mileage typed by hand doesn't replace the missing measurement: saving is still refused.
  await fill(MILEAGE, '150')
  await tap('确定')
  await see('请先成功获取参考运输里程后再提交')

  await tap('获取失败，点击重新获取')
  await page.getByText('参考运输里程 ').first().waitFor()
  await expect.poll(() => page.getByPlaceholder(MILEAGE).isEnabled()).toBe(true)
  // The measurement has now succeeded, yet the 150 typed before stays.
  expect(await page.getByPlaceholder(MILEAGE).inputValue()).toBe('150')
  await tap('确定')
  await see('线路保存成功')
})

test('a fence that is on needs a radius, whichever stop shows', async () => {
  const fences = { as: 'owner', path: `${BOOK}/line-fence/index?lineId=7400160` }
  await control('fail?path=/queryById&status=500')
  const { see, tap, fill } = await openApp(fences)
  await tap('重新加载')
  await tap('地址围栏开关', 'switch')
  // Switches on the fence of the first stop without a radius, then leaves for another stop before
  // saving.
  await fill('请输入', '')
  await tap('全部站点')
  await tap('卸货点2')
  await see('外高桥港区')
  await tap('确定')
  await see('请填写装1有效的围栏半径')
  // The refused save has gone back to the first stop, so the box is that of its radius again.
  await fill('请输入', '2.5')
  await tap('确定')
  await see('设置成功')

  const { page } = await openApp(fences)
  expect(await page.getByPlaceholder('请输入').inputValue()).toBe('2.5')
  expect(await page.getByRole('switch').isChecked()).toBe(true)
})

test.each([
  [`${BOOK}/line-fence/index?lineId=7400160`, 'electronicFenceRadius', '设置成功'],
  [TOUR.path, 'multi-line-address/update', '线路保存成功'],
])('why %s was refused can be read until the next try', async (path, operation, news) => {
  const { page, see, tap, settled } = await openApp({ as: 'owner', path })
  const reason = page.getByRole('alert').filter({ hasText: '线路正在使用，不可修改' })
  await see('确定')
  // The fault must wait for the save, so the page's own requests have to be over before it is set.
  await settled()
  await control(`fail?path=${operation}&refuse=线路正在使用，不可修改`)
  await tap('确定')
  await reason.waitFor()
  // Long enough to tell a message that stays from one that only passes by.
  await page.waitForTimeout(2500)
  expect(await reason.isVisible()).toBe(true)
  await tap('确定')
  await see(news)
})

test('a marker of the preview tells its stop', async () => {
  const { see, tap } = await openApp({ as: 'owner', path: `${BOOK}/line-preview/index?lineId=7400160` })
  await tap('装2')
  await see('装2 · 南方不锈钢市场')
})

test('a contact and a unit reach the editor that asked, not the stop that lies below it', async () => {
  const { page, see, tap, back } = await openApp(TOUR)
  const choose = (name: string) => page.getByRole('button', { name }).tap()
  // Looked up anew at each use: first it finds the box of the upper editor, and after going back
  // that of the stop.
  const contact = page.getByRole('textbox', { name: '联系人姓名', exact: true })
  await choose('南方不锈钢市场')
  await tap('地址簿')
  // Opens a second editor on top of the stop's own, so two forms wait for a contact at the same
  // time.
  await page.getByRole('article').first().getByRole('button', { name: '编辑', exact: true }).tap()
  await see('编辑地址')
  await page.getByText('单位名称').filter({ visible: true }).tap()
  await choose('江阴澄砂建材经营部')
  await tap('选择联系人')
  await choose('顾海峰')
  await expect.poll(() => contact.inputValue()).toBe('顾海峰')
  await tap('确定')
  await see('地址更新成功')
  await back()

  await see('装货地址')
  // The stop keeps its former contact, and the unit chosen above must not have come through
  // either.
  expect(await contact.inputValue()).toBe('钱慧')
  expect(await page.getByText('江阴澄砂建材经营部').count()).toBe(0)
})

test('the second half of a double tap selects no text on the pages that follow', async () => {
  keepTapGuard()
  const { page, see, tap } = await openApp({ as: 'owner', path: `${BOOK}/index` })
  await tap('添加地址')
  await see('地址信息')
  // Holds the guard of a page that has just come, which is otherwise gone before a busy machine taps.
  await page.addStyleTag({ content: '.kit-page::after { visibility: visible !important }' })
  // Clicks at a fixed place, whatever lies there. Two quick clicks select a word and a third a
  // whole paragraph, wherever the page allows it.
  await page.mouse.dblclick(180, 820)
  await page.mouse.click(180, 820, { clickCount: 3 })
  // `Range` means that some text is selected; a mere caret or nothing at all is fine.
  expect(await page.evaluate(() => getSelection()?.type)).not.toBe('Range')
})
