/*
 * Changes published goods through the form behind 修改 on their card. openModification starts from
 * the list, so that a successful change returns there and can be read off the same card. Some
 * tests look at the request body instead, where a value that was not set must be absent. The rest
 * cover what the form refuses, the deposit for simple goods, and goods that lack a vehicle.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import { GOODS_LIST } from '../shipment/fill-in'
import { actOnFirstCard } from './card-actions'

async function openModification(goodsId: string) {
  const app = await openApp({ as: 'owner', path: `${GOODS_LIST}?goodsId=${goodsId}` })
  await actOnFirstCard(app, '修改')
  // Replaces a number on the app's keypad, which has no way to select all: one 删除 for each old
  // character, then the new ones, then 完成. From 30 to 29 the keys are 删除, 删除, 2, 9, 完成.
  async function retype(label: string, text: string) {
    const field = app.page.getByRole('button', { name: label, exact: true })
    const old = await app.page.getByRole('status', { name: label, exact: true }).innerText()
    await field.tap()
    for (const key of [...[...old].map(() => '删除'), ...text, '完成']) await app.tap(key)
  }
  return { ...app, retype, card: () => app.page.getByRole('article').first().innerText() }
}

test('a new price is sent once and shows on the card; less quantity is refused', async () => {
  keepTapGuard()
  const { page, tap, see, retype, route, card } = await openModification(SOURCES.twoQuotes)
  await retype('总数量', '29')
  await tap('提交')
  await see('总数量值只能大于等于当前货源的总数量值（30车）')
  await tap('我知道了')
  await tap('增加')
  await retype('单价', '2350')

  let sent = 0
  // Adds 1 for each request that changes goods and 0 for any other.
  page.on('request', request => (sent += Number(request.url().endsWith('opt-goods-source'))))
  // The delay keeps the first request on its way while the second click lands, which is when a
  // form could send twice.
  await control('fail?path=opt-goods-source&delay=400')
  await page.getByRole('button', { name: '提交' }).dblclick()
  await see('修改成功')
  expect([await route(), sent]).toEqual([GOODS_LIST, 1])
  // The card may write the price with or without a separator for thousands.
  await expect.poll(card).toMatch(/2,?350/)
})

test('a lone point names no price', async () => {
  const { page, tap, retype } = await openModification(SOURCES.twoQuotes)
  await retype('单价', '.')
  const change = page.waitForRequest(/opt-goods-source/)
  await tap('提交')
  // A point alone isn't a number, so the field is left out altogether instead of carrying an empty
  // or invalid price.
  expect((await change).postDataJSON().goodsModifyPriceInfo).not.toHaveProperty('modifyExctaxPrice')
})

test('who goes back while the change is on its way still sees it arrive on the card', async () => {
  const { page, tap, back, route, card, hold, settled } = await openModification(SOURCES.twoQuotes)
  await tap('增加')
  await settled()
  const { held } = await hold('opt-goods-source')
  await tap('提交')
  const change = await held
  // The list is loaded again while the change is still held, so it shows the old quantity. The 31
  // below can therefore only come from what happens after the change has arrived.
  await Promise.all([page.waitForResponse(/page-query-goods$/), back()])
  await change.continue()
  await expect.poll(card).toContain('共31车')
  expect(await route()).toBe(GOODS_LIST)
})

test('goods for regular drivers count as designated; opened to all, they get into the hall, and back they are as before', async () => {
  const { page, tap } = await openModification(SOURCES.invoiced)
  const isChosen = (name: string) => page.getByRole('radio', { name, exact: true }).isChecked()
  expect(await isChosen('指定')).toBe(true)
  await tap('全平台', 'radio')
  // Opening the goods to everyone also turns on the hall.
  expect(await isChosen('是')).toBe(true)
  await tap('指定', 'radio')
  const change = page.waitForRequest(/opt-goods-source/)
  await tap('提交')
  // Back on 指定, nothing about the range may be sent, although it was switched in between.
  expect((await change).postDataJSON().goodsModifyPriceInfo).not.toHaveProperty('enquiryRangeInfo')
})

test('a deduction is checked against the freight, kept, and can be taken away', async () => {
  const app = await openModification(SOURCES.invoiced)
  async function choose(row: string, option: string) {
    await app.page.getByText(row, { exact: true }).first().tap()
    await app.tap(option, 'radio')
    await app.tap('确定')
    // A sheet that is still closing could catch the next tap, so the helper ends only once it is
    // gone.
    await app.page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  // Opening the form again shows what was stored, not what the form still remembers.
  async function submitAndReopen() {
    await app.tap('提交')
    await app.see('修改成功')
    await actOnFirstCard(app, '修改')
  }
  await choose('固定扣款', '按金额')
  await choose('扣款原因', '过磅费')
  await app.retype('固定金额', '50')
  await app.tap('提交')
  await app.see('您的预估固定扣款金额过高，请重新调整固定扣款项')
  // The limit lies between the two amounts: 50 is refused and 49 passes.
  await app.retype('固定金额', '49')
  await submitAndReopen()
  await app.see('过磅费')
  await choose('固定扣款', '不扣款')
  await submitAndReopen()
  await app.see('不扣款')
})

test('more freight on simple goods freezes deposit, which can be paid in on the way', async () => {
  const { page, tap, see, retype } = await openModification(SOURCES.simple)
  await see('极简版货源仅支持修改以上信息')
  await retype('单价', '1625')
  await tap('提交')
  await see('12.5')
  await see('（余额不足）')
  await tap('去缴纳')
  // Only the visible frame is wanted, as the page may hold others.
  await page.frameLocator('iframe:visible').getByText('缴纳2000元').tap()
  // The sheet closes at the very moment of the return, which once left the whole page blank.
  await see('极简版货源仅支持修改以上信息')
  // The deposit was too low for the 12.5 to freeze; after paying in, the same form goes on with
  // its new price intact.
  await tap('冻结并提交')
  await see('修改成功')
})

test.each(['10', undefined])('goods of template %s without vehicles get them on the way', async tmplType => {
  const app = await openApp({ as: 'owner', path: `${GOODS_LIST}?goodsId=${SOURCES.designated}` })
  // Takes the sandbox's real answer and empties its vehicle fields, so the form meets goods that
  // never had any. It has to be in place before 修改 asks for the details.
  await app.page.route('**/query-goods-detail', async route => {
    const json = await (await route.fetch()).json()
    Object.assign(json.model, { transportInfo: {}, goodsSourceExt: {} })
    Object.assign(json.model.goodsSource, { vehicleTypeLength: '', tmplType })
    await route.fulfill({ json })
  })
  await actOnFirstCard(app, '修改')
  await app.tap('全平台', 'radio')
  await app.tap('提交')
  await app.see('全平台找车请选择车型车长')
  await app.page.getByText('请选择车型车长', { exact: true }).tap()
  await app.tap('13', 'checkbox')
  // Any length is on offer for goods with a template; without one a length has to be named.
  expect(await app.page.getByText('不限车长').count()).toBe(tmplType ? 1 : 0)
  await app.tap('平板', 'checkbox')
  await app.tap('确定')
  await app.see('长13 平板')
  await app.tap('提交')
  await app.see('修改成功')
  // The card is read from the list again, which shows that the vehicle was saved and not just
  // accepted by the form.
  await expect.poll(() => app.page.getByRole('article').innerText()).toContain('平板')
})
