/*
 * Fills in the form that corrects a waybill and checks what is saved, by reopening the form or
 * looking at the pages that show the result. openForm returns only when the form is drawn, and
 * adds helpers for its rows, number pad, photo fields and sheets. The tests also cover lost
 * answers, a colleague's change in the meantime, parts that failed to load and a change of company
 * during saving. Failures for the loading are armed before openForm, those for the saving after
 * it.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { makePhoto } from '../pictures/photos'

const pathOf = (waybillId: string) => `/subs/receive/modify-waybill/index?waybillId=${waybillId}`
const PATH = pathOf(WAYBILLS.networkUnloaded)

async function openForm(path = PATH) {
  const app = await openApp({ as: 'owner', path })
  const { page } = app
  await app.see('接单信息')
  return {
    ...app,
    // The row's name goes on with its current value, so only its beginning is compared.
    row: (label: string) => page.getByRole('button', { name: new RegExp(`^${label}`) }),
    // Taps the pad key by key, with < for the delete key: '<<120' removes two characters and then
    // enters 120.
    async type(keys: string) {
      const pad = page.getByRole('group', { name: '数字键盘' })
      for (const key of keys)
        await pad.getByRole('button', { name: key === '<' ? '删除' : key, exact: true }).tap()
    },
    async addPhoto(field: Locator) {
      const photo = await makePhoto(page)
      const chooser = page.waitForEvent('filechooser')
      await field.getByRole('button', { name: '添加图片' }).tap()
      await app.tap('从相册选取', 'menuitem')
      await (await chooser).setFiles(photo)
    },
    // Waits until the sheet is hidden, so that the next search for a dialog can't find the one
    // that is closing. It therefore suits only sheets that accept their input.
    async confirmSheet(name = '确定') {
      await page.getByRole('dialog').getByRole('button', { name }).tap()
      await page.getByRole('dialog').waitFor({ state: 'hidden' })
    },
  }
}

test('price, weight, address and remark are corrected, and stay so', async () => {
  const { page, tap, fill, see, open, row, type, confirmSheet } = await openForm()
  await row('运费单价').tap()
  await type('<<120')
  // The platform keeps 9 %, so 120 ÷ 0.91 = 131.868, shown as 131.87.
  await see('含差价：131.87元/吨')
  await confirmSheet('完成')

  await row('卸货净重').tap()
  await type('<<<<<<<')
  // The empty weight is refused and the sheet stays open. confirmSheet would wait in vain for it
  // to close, so the button is tapped directly.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await see('请填写卸货净重')
  await type('30.5')
  await confirmSheet()
  await see('1.5吨')
  await page.getByRole('button', { name: /卸货时间/ }).tap()
  // Picks a neighbour of the selected entry in the last column, whether before or after it, so
  // that it also works at either end. The resulting time isn't known beforehand; it is read from
  // the form and compared after reopening.
  await page
    .locator('.van-picker-column')
    .last()
    .locator('li:has(+ .van-picker-column__item--selected), .van-picker-column__item--selected + li')
    .first()
    .tap()
  await confirmSheet()
  const time = await page.getByRole('button', { name: /卸货时间/ }).innerText()

  await tap('卸货地址簿')
  await page.getByText('张家港水泥码头').tap()
  await see('接单信息')
  await page.getByRole('button', { name: /太仓港三号堆场/ }).tap()
  await fill('根据详细地址自动识别,可修改', '太仓港五号堆场')
  await tap('确定')
  await page.getByText('请输入运单备注').tap()
  await fill('请输入运单备注', '雨天慢行')
  await confirmSheet()
  await tap('确定')
  await see('修改成功')

  await open(PATH)
  for (const text of ['含差价：131.87元/吨', '1.5吨', '太仓港五号堆场', '张家港水泥码头', '雨天慢行'])
    await see(text)
  expect(await page.getByRole('button', { name: /卸货时间/ }).innerText()).toBe(time)
  await open(`/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.networkUnloaded}`)
  await see('运单详情')
  await see('金港街道长江中路')
})

test.each(['0', '1'])('a ticket is required, and can be replaced (watermark %s)', async watermark => {
  await control(`photos?watermark=${watermark}`)
  const { page, tap, see, open, back, addPhoto } = await openForm()
  const ticket = page.getByRole('group', { name: '装货磅单' })
  // In its middle, which the cross must leave free.
  await ticket.getByRole('button', { name: '查看图片1' }).tap()
  await page.getByRole('dialog', { name: '图片预览' }).waitFor()
  await back()
  await ticket.getByRole('button', { name: '删除图片1' }).tap()
  await tap('确定')
  await see('请上传装货磅单')

  await addPhoto(ticket)
  await see('上传成功')

  // The colleague saves a new price while the first form stays open with its older state. The
  // first form must still be able to save its ticket.
  const colleague = await openForm()
  await colleague.row('运费单价').tap()
  await colleague.type('<5')
  await colleague.confirmSheet('完成')
  await colleague.tap('确定')
  await colleague.see('修改成功')

  // The change is lost only on the way back. A second tap with the form untouched goes straight
  // through, whereas the next test alters the form in between and is asked first.
  await control('fail?path=update-waybill-info&lose=1')
  await tap('确定')
  await see(UNKNOWN)
  await tap('确定')
  await see('修改成功')
  await open(PATH)
  // Reading the attribute demands a single image, so this also shows that the ticket was replaced
  // and not added to.
  expect(await ticket.locator('img').getAttribute('src')).not.toContain('road-photos')
})

test('of two photos whose answer is lost the one that is then taken out goes, and the other is there once', async () => {
  const { page, tap, see, open, settled, addPhoto } = await openForm()
  const others = page.getByRole('group', { name: '其他' }).first()
  const count = () => others.getByRole('button', { name: /^查看图片/ }).count()
  const before = await count()
  for (const added of [1, 2]) {
    await addPhoto(others)
    await expect.poll(count).toBe(before + added)
  }
  await control('fail?path=update-waybill-info&lose=1')
  await tap('确定')
  await see(UNKNOWN)

  // The buttons count from 1, so this is the first of the two new photos. With 2 before, photos 3
  // and 4 were sent; 3 is removed, and 3 must remain in all. A second copy of the other would make
  // 4, and so would a removed photo that stays saved.
  await others.getByRole('button', { name: `删除图片${before + 1}` }).tap()
  await tap('确定')
  await see('上次提交可能已生效，是否再次提交？')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await see('修改成功')
  await open(PATH)
  await settled()
  expect(await count()).toBe(before + 1)
})

test('nothing is saved when another tab changes the company while the way is measured', async () => {
  const { page, tap, see, route, settled } = await openForm()
  // A page of the same context shares the login and the stored data, as a second tab does. The
  // route lies behind the #, so the part before it is reused.
  const other = await page.context().newPage()
  await other.goto(`${page.url().split('#')[0]}#/subs/user/select-account/index`)
  await tap('卸货地址簿')
  await page.getByText('张家港水泥码头').tap()
  await see('接单信息')
  // The requests caused by choosing the address must be over, so that the one held back below
  // belongs to the saving.
  await settled()

  const saved: string[] = []
  page.on('request', request => request.url().includes('update-waybill-info') && saved.push(request.url()))
  let release: (() => Promise<void>) | undefined
  // Fetches the answer but keeps it until release is called, which stops the saving halfway. Once
  // release is defined the request is known to be under way, and only then does the other tab
  // change the company.
  await page.route(/get-dis-and-time/, async asked => {
    const response = await asked.fetch()
    release = () => asked.fulfill({ response })
  })
  await tap('确定')
  await expect.poll(() => release).toBeDefined()
  await other.getByRole('article').filter({ hasText: '青枫物流' }).getByRole('button').tap()
  await expect.poll(route).toBe('/pages/home/index')
  await release!()
  await settled()
  expect(saved).toEqual([])
})

test('photos and addresses that failed to load are neither demanded nor emptied', async () => {
  await control('fail?path=getUrls&status=500')
  await control('fail?path=get-waybill-addr&status=500')
  const { page, tap, see, open } = await openForm()
  await see('照片加载失败')
  await tap('确定')
  await see('修改成功')
  await open(PATH)
  await see('南京龙潭搅拌站')
  // A field with pictures has one button of this name, so four of them mean that four fields still
  // have their photos after a save that couldn't load them.
  expect(await page.getByRole('button', { name: '查看图片1' }).count()).toBe(4)
})

test('weights that failed to load are asked for, not taken from elsewhere', async () => {
  await control('fail?path=weight-info&status=500')
  const { tap, see } = await openForm()
  await tap('确定')
  await see('请填写装货净重')
})

test('before the unloading only its address can be changed; a refusal keeps the form', async () => {
  const { tap, see, row, type, confirmSheet } = await openForm(pathOf(WAYBILLS.networkLoaded))
  expect(await row('卸货净重').isDisabled()).toBe(true)
  expect(await row('卸货地址簿').isEnabled()).toBe(true)
  await row('装货毛重').tap()
  // Six deletions clear the gross weight before 9 is entered, which is below the net weight and so
  // gets refused.
  await type('<<<<<<9')
  await confirmSheet()
  await tap('确定')
  await see('毛重不能小于净重')
  expect(await row('装货毛重').innerText()).toContain('9 吨')
})

test('the detail that opened the form shows the new price', async () => {
  const { page, tap, see } = await openApp({
    as: 'owner',
    path: `/subs/receive/receive-detail/index?waybillId=${WAYBILLS.networkUnloaded}&pageSource=full_load`,
  })
  await tap('更多')
  await tap('修改运单', 'menuitem')
  await page.getByRole('button', { name: /^运费单价/ }).tap()
  for (const key of ['删除', '删除', '1', '2', '0', '完成']) await tap(key)
  await tap('确定')
  await see('修改成功')
  // The price may be present on a page that is hidden, so only a visible one counts.
  await page
    .getByText(/131\.87\s*元\/吨/)
    .filter({ visible: true })
    .waitFor()
})
