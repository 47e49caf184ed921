/*
 * Drives the tracking tab of a waybill: correcting the weights, times and photos of its nodes,
 * rating the driver, taking a loading back. openTracking opens a waybill there and adds locators
 * and gestures to those of the app, and the tests work through them. Calls of control prepare an
 * answer before the step that meets it, so their place among the taps matters. The expected photo
 * counts include what the waybill held before the test.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { makePhoto } from '../pictures/photos'
import { typeInto } from '../typing'

async function openTracking(waybillId: string) {
  const app = await openApp({
    as: 'owner',
    path: `/subs/waybill/waybill-detail/index?waybillId=${waybillId}`,
  })
  const { page, tap, see } = app
  await tap('查看跟踪', 'tab')
  await see('跟踪节点')
  return {
    ...app,
    field: (name: string) => page.getByRole('textbox', { name }),
    // Takes the first node whose heading contains the title, since a plain string matches part of
    // a name as well. Photos of later nodes with a matching heading are not counted.
    photosOf: (title: string) =>
      page
        .getByRole('listitem')
        .filter({ has: page.getByRole('heading', { name: title }) })
        .first()
        .locator('img'),
    async addPhotos(field: string, count = 1) {
      const photo = await makePhoto(page)
      await page
        .getByRole('group', { name: field, exact: true })
        .getByRole('button', { name: '添加图片' })
        .tap()
      // The listener must be in place before the menu tap that opens the chooser. One and the same
      // file is then handed over as often as count says.
      const chooser = page.waitForEvent('filechooser')
      await tap('从相册选取', 'menuitem')
      await (await chooser).setFiles(Array<string>(count).fill(photo))
    },
    /** Turns a wheel of the time sheet by one row. */
    turn: (wheel: number, rows: 1 | -1) =>
      page
        .locator('.van-picker-column')
        .nth(wheel)
        .locator('.van-picker-column__item--selected')
        .locator(`xpath=${rows > 0 ? 'following' : 'preceding'}-sibling::li[1]`)
        .tap(),
  }
}

test('a corrected loading shows its new weight, and keeps its photos', async () => {
  const { tap, see, gone, field, photosOf, page } = await openTracking(WAYBILLS.matchUnloaded)
  await tap('展开更多')
  await see('待确认')
  await tap('收起')
  await gone('待确认')

  await tap('修改已装货')
  // 40 is above the approved load of 34 tonnes and is refused with the form still open, so 30.5
  // can be typed over it.
  await typeInto(field('装货净重(吨)'), '40')
  await tap('提交')
  await see('重量不能大于核定载重量34吨！')
  await typeInto(field('装货净重(吨)'), '30.5')
  await tap('提交')
  await see('提交成功')
  await see('装货净重(吨):30.5')
  expect(await photosOf('已装货').count()).toBe(2)
  await page.getByRole('button', { name: '查看图片1' }).first().tap()
  await page.getByRole('dialog', { name: '图片预览' }).waitFor()
})

test('two questioned photos of a stop are asked about one after the other, and both stay', async () => {
  await control('photos?verdict=ask')
  const { tap, see, gone, field, addPhotos, photosOf, settled } = await openTracking(
    WAYBILLS.tmsStopsUnloading,
  )
  await tap('修改卸货')
  await typeInto(field('卸货净重(吨)'), '14.2345')
  await addPhotos('卸货照片', 2)
  // One photo that was there plus the two added. Each of the two new ones then brings its own
  // question, and after two answers none may be left.
  await see('3/15张')
  await settled()
  await tap('确定无误')
  await tap('确定无误')
  await gone('确定无误')
  await tap('提交')
  await see('卸货净重：14.2345吨')
  expect(await photosOf('卸货').count()).toBe(4)
})

test('the loss follows its editor, and a photo is deleted after a question', async () => {
  const { tap, see, field, photosOf, page, settled } = await openTracking(WAYBILLS.networkUnloaded)
  await tap('修改亏吨信息')
  await typeInto(field('装货净重(吨)'), '0')
  await tap('确定')
  await see('最多7位整数+4位小数，且>0')
  await typeInto(field('装货净重(吨)'), '99')
  await tap('确定')
  await see('毛重不能小于净重')
  await typeInto(field('装货净重(吨)'), '30.5')
  await typeInto(field('卸货净重(吨)'), '30.4')
  let historyLoads = 0
  // Counting starts just before the save, so the single load expected below is the one that the
  // save causes, not the one that opened the tab.
  page.on('request', request => request.url().includes('get-waybill-status-list') && historyLoads++)
  await tap('确定')
  await see('保存成功')
  await see('装货净重(吨):30.5')
  const row = (label: string) =>
    page.locator('dl', { hasText: label }).filter({ visible: true }).locator('dd').innerText()
  // 30.5 − 30.4 = 0.1 tonnes lost, and 0.1 / 30.5 × 1000 = 3.28 per mille, measured against the
  // loaded weight.
  expect([await row('磅差(吨)'), await row('磅差范围(‰)')]).toEqual(['0.1', '3.28'])
  await settled()
  expect(historyLoads).toBe(1)

  await tap('删除卸货磅单')
  await see('确认删除该附件？')
  await tap('确定')
  await see('删除成功')
  await expect.poll(() => photosOf('已卸货').count()).toBe(1)
})

test('the loss lies between the net weights of the waybill; the weighing tells the gross ones', async () => {
  // These net weights differ from those of the waybill: 31 and 31 tonnes would give a loss of 0.
  // The 32 and 0.06 on the card can therefore not come from the weighing, while its gross weight
  // shows as 48,000 / 1000 = 48.
  const weighing = { loadWeight: 31_000, unloadWeight: 31_000, loadRoughGoodsWeight: 48_000 }
  await control(`fail?path=weight-info-query&model=${JSON.stringify(weighing)}&times=9`)
  const { page, tap, field } = await openTracking(WAYBILLS.networkUnloaded)
  const card = page.locator('.section-card', { hasText: '亏吨信息' })
  await expect
    .poll(() => card.innerText())
    .toMatch(/装货净重\(吨\)\s+32\s[^]*装货毛重\(吨\)\s+48\s[^]*磅差\(吨\)\s+0.06\s/)
  await tap('修改亏吨信息')
  await expect.poll(() => field('装货净重(吨)').inputValue()).toBe('32')
  expect(await field('装货毛重(吨)').inputValue()).toBe('48')
})

test('a node keeps its place in time, and its photos are stored once even when its time is refused', async () => {
  await control('photos?watermark=1')
  const { tap, see, turn, addPhotos, photosOf, page } = await openTracking(WAYBILLS.networkLoaded)
  // YEAR is the index of the first wheel. The other two are directions for turn: -1 taps the row
  // before the selected one, 1 the row after it.
  const [YEAR, EARLIER, LATER] = [0, -1, 1] as const
  async function moveYear(rows: 1 | -1) {
    await page.getByText('节点时间', { exact: true }).first().tap()
    await turn(YEAR, rows)
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
    // The sheet must be gone before the next step, whose tap it could otherwise catch.
    await page.getByRole('dialog').waitFor({ state: 'hidden' })
  }
  await tap('修改已装货')
  await tap('确定')
  await see('未做任何修改')
  await moveYear(EARLIER)
  await tap('确定')
  await page.getByText(/应晚于已确认时间.+请及时处理。/).waitFor()

  // From one year back, two turns forward end one year ahead, which is refused as lying in the
  // future. The photo is added before that refusal, so both this confirmation and the next one
  // involve it.
  await moveYear(LATER)
  await moveYear(LATER)
  await page.getByText('附件类型').tap()
  await tap('其他', 'menuitem')
  await addPhotos('上传照片')
  await see('上传成功')
  await tap('确定')
  await see('节点时间不能晚于当前时间')

  await moveYear(EARLIER)
  await tap('确定')
  await see('系统正在处理图片水印，请稍后刷新查看')
  // One photo added to two makes three; storing it again with the second confirmation would make
  // four.
  await expect.poll(() => photosOf('已装货').count()).toBe(3)
})

test('a driver is evaluated, then once more, and then it is only read', async () => {
  const { tap, see, fill, page, route } = await openTracking(WAYBILLS.matchSigned)
  async function open(name: string) {
    await tap('更多')
    await tap(name, 'menuitem')
    await expect.poll(route).toBe('/subs/waybill/waybill-evaluate/index')
  }
  // Without its configuration the page must offer no 确定, only a way to load it again.
  await control('fail?path=page-query-eval-info&status=500')
  await open('去评价')
  await see('获取评价配置失败')
  expect(await page.getByRole('button', { name: '确定' }).count()).toBe(0)
  await tap('重试')
  await tap('确定')
  await see('请对司机运输时效进行评分')
  await page.getByRole('dialog').getByRole('button').tap()
  await tap('一键好评')
  await tap('确定')
  await see('评价提交成功')

  // The menu entry has changed from 去评价 to 查看评价 and still takes one further text; after that, the
  // same entry leads to a page for reading.
  await open('查看评价')
  await fill('请输入内容', '回单也很及时')
  await tap('确定')
  await see('追评提交成功')
  await open('查看评价')
  await see('评价详情')
  await see('回单也很及时')
})

test('a loading that is taken back stays in the history, and is closed to corrections', async () => {
  const { tap, page, photosOf } = await openTracking(WAYBILLS.tmsLoaded)
  await tap('更多')
  await tap('取消装货', 'menuitem')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // This wait comes first because the two counts below are read once, and could otherwise still
  // see the old history.
  await page.getByRole('heading', { name: '取消装货', level: 3 }).waitFor()
  expect(await photosOf('已装货').count()).toBe(2)
  expect(await page.getByRole('button', { name: '修改已装货' }).count()).toBe(0)
})

type Tracking = Awaited<ReturnType<typeof openTracking>>

// prettier-ignore
test.each<[string, string, string, (app: Tracking) => Promise<unknown>, string, string]>([
  ['a loading', WAYBILLS.matchUnloaded, '修改已装货', app => typeInto(app.field('装货净重(吨)'), '30.5'), 'modify-load-unload-info', '提交'],
  ['a stop', WAYBILLS.tmsStopsUnloading, '修改卸货', app => app.addPhotos('卸货照片').then(() => app.see('上传成功')), 'modify-load-unload-info', '提交'],
  ['the weights', WAYBILLS.networkUnloaded, '修改亏吨信息', app => typeInto(app.field('装货净重(吨)'), '30.5'), 'updateHighwayBill', '确定'],
])('a correction of %s that gets no answer counts as saved only if it was', async (_, waybillId, editor, change, operation, button) => {
  const app = await openTracking(waybillId)
  await app.tap(editor)
  await change(app)
  // After the 504 the user must still be on the route where the change was made, with the editor
  // open, as the same button is tapped again below.
  const route = await app.route()
  await control(`fail?path=${operation}&status=504`)
  await Promise.all([app.page.waitForResponse(new RegExp(operation)), app.tap(button)])
  await app.settled()
  expect(await app.route()).toBe(route)

  await control(`fail?path=${operation}&lose=1`)
  // No answer arrives this time, so the request is awaited in place of a response. The user is
  // told that the outcome is unknown, and a second tap must end in the usual success message.
  await Promise.all([app.page.waitForRequest(new RegExp(operation)), app.tap(button)])
  await app.see(UNKNOWN)
  await app.tap(button)
  await app.see(button === '提交' ? '提交成功' : '保存成功')
})

test('a watermarked photo that fails is counted, and one whose answer is lost is stored once', async () => {
  await control('photos?watermark=1')
  const { tap, see, addPhotos, photosOf, page } = await openTracking(WAYBILLS.networkLoaded)
  await tap('修改已装货')
  await page.getByText('附件类型').tap()
  await tap('其他', 'menuitem')
  // Only the first matching request is cut off, so the upload started by 重新上传 goes through.
  await page.route(/presign/i, route => route.abort(), { times: 1 })
  await addPhotos('上传照片')
  await see('1张图片上传失败')
  await page.getByRole('button', { name: /重新上传/ }).tap()
  await see('上传成功')

  await control('fail?path=addAttachment&lose=1')
  await tap('确定')
  await see(UNKNOWN)
  await tap('确定')
  await see('保存成功')
  // 确定 was tapped twice because the first answer was lost, yet the one new photo adds only one to
  // the count.
  await expect.poll(() => photosOf('已装货').count()).toBe(3)
})
