/*
 * Drives the address editors and the map page in a browser, and checks both what the user sees and
 * what is sent for storage. Tests open their page through `openEditor`, which also starts `saved`,
 * the log of create and update requests that many of them compare at the end. Slow or failing
 * answers are ordered through `control` before the step that is to meet them. Where a test says
 * that nothing was stored, it first waits for something visible, since an empty log proves nothing
 * while the page is still busy.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'
import { typeInto } from '../typing'

const EDITOR = '/subs/user/address-book/add-address/index'
const RECEIPT_EDITOR = '/subs/user/address-book/add-receipt-address/index'
const CLASSIC_EDITOR = '/subs/user/add-address/index'
const MAP = '/subs/user/map-select/index'

/** The seed's first address, as a list might hand it over. */
const ROW = {
  lineId: '7400000',
  lineShortName: '太仓港三号堆场',
  sendAddrProvince: '320000',
  sendAddrProvinceName: '江苏省',
  sendAddrCity: '320500',
  sendAddrCityName: '苏州市',
  sendAddrArea: '320585',
  sendAddrAreaName: '太仓市',
  sendAddrDetail: '滨江大道',
  longitude: 121.22,
  latitude: 31.63,
  startSendLinker: '周立群',
  startSendPhoneNumber: '13962418805',
  orgId: '9303',
}
/**
 * The row travels as JSON inside the page's address, under the key `address`. Without the
 * encoding, its quotes, braces and any `&` would break up the query.
 */
const editing = (row: object) => `${EDITOR}?query=${encodeURIComponent(JSON.stringify({ address: row }))}`

/**
 * The listener is attached once the app is open, so requests sent during the opening are not in
 * `saved`. `as` takes a role such as `owner` or the phone number of an account.
 */
async function openEditor(path: string, as = 'owner') {
  const app = await openApp({ as, path })
  const saved: Record<string, unknown>[] = []
  app.page.on('request', request => {
    // Requests are logged when they are sent, not when they are answered: one that the server
    // turns down or delays counts as well. That is how a second tap would show up.
    if (/common-address\/(create|update)/.test(request.url())) saved.push(request.postDataJSON())
  })
  return {
    ...app,
    saved,
    // Without `exact`, a name also matches where it is a mere part of a longer one, and the
    // locator could find two fields.
    field: (name: string) => app.page.getByRole('textbox', { name, exact: true }),
    // A tap needs a locator with a single match. A hidden element with the same text would be a
    // second one, hence the filter.
    row: (name: string) => app.page.getByText(name, { exact: true }).filter({ visible: true }).tap(),
    inSheet: (name: string) => app.page.getByRole('dialog').getByRole('button', { name, exact: true }).tap(),
    // Takes the first organisation on offer. The wait at the end matters: until the sheet has left
    // the document, it could catch the tap that comes next.
    async chooseOrg() {
      await app.page.getByText('请选择组织').first().tap()
      await app.page.locator('.org-columns button').first().tap()
      await app.page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
      await app.page.getByRole('dialog').waitFor({ state: 'detached' })
    },
    // The name may be a part of the button's text, so several suggestions can match; the first is
    // taken.
    suggestion: (name: string) =>
      app.page.getByRole('group', { name: '地址建议' }).getByRole('button', { name }).first().tap(),
  }
}

test('a pasted text becomes an address once a place is chosen, and a double tap stores it once', async () => {
  keepTapGuard()
  const { page, tap, see, field, suggestion, chooseOrg, saved } = await openEditor(EDITOR)
  await typeInto(page.getByPlaceholder('粘贴信息'), '联系人：李四 13800138000 地址：太仓港')
  await tap('识别')
  await see('已填入识别结果，请核对')
  // This name is typed before the place is chosen, and the choice replaces it: what gets stored is
  // 太仓港, not 港口.
  await typeInto(field('地址简称'), '港口')
  await tap('确定')
  await see('请选择正确的地址')

  await suggestion('太仓港')
  await see('江苏省 苏州市 太仓市')
  await tap('确定')
  await see('请选择组织')
  await chooseOrg()
  // No status is given, so the request still succeeds, only 400 ms later. That keeps the first one
  // unanswered while the second tap of the double click arrives.
  await control('fail?path=common-address/create&delay=400')
  await page.getByRole('button', { name: '确定' }).dblclick()
  await see('地址添加成功')
  // An array given to `toMatchObject` must have the same length as the log, so a second create
  // request would fail here, while further fields in the body are ignored.
  expect(saved).toMatchObject([
    { lineShortName: '太仓港', startSendLinker: '李四', sendAddrArea: '320585', lineAddressType: '2' },
  ])
})

// The district is set to 姑苏区 by hand, while the suggested place lies in 太仓市. Refusing empties the
// detail; agreeing moves the region to the place's own.
test('a place in another district than the chosen one needs consent', async () => {
  const { tap, see, row, field, inSheet, suggestion } = await openEditor(EDITOR)
  await row('省市区')
  for (const name of ['江苏省', '苏州市', '姑苏区', '确定']) await inSheet(name)
  await see('江苏省 苏州市 姑苏区')

  await typeInto(field('详细地址'), '太仓港')
  await suggestion('太仓港')
  await tap('取消')
  // `inputValue` reads the field once, so it is polled until the refusal has taken effect. The
  // text must then be typed anew to bring the suggestions back.
  await expect.poll(() => field('详细地址').inputValue()).toBe('')
  await typeInto(field('详细地址'), '太仓港')
  await suggestion('太仓港')
  await tap('同意')
  await see('江苏省 苏州市 太仓市')
})

test('a city is confirmed in the sheet only after its districts were shown', async () => {
  // `JSON.stringify` leaves out a key whose value is undefined, so the row arrives without an id.
  // The blank area makes it an address that ends at the city.
  const cityOnly = { ...ROW, lineId: undefined, sendAddrArea: '', sendAddrAreaName: '' }
  const { page, see, row, field, inSheet } = await openEditor(editing(cityOnly))
  await row('省市区')
  // The sheet has to show the row's city as picked before it is confirmed, or the tap would come
  // too early.
  await page.getByRole('button', { name: '苏州市', pressed: true }).waitFor()
  await inSheet('确定')
  // The first 确定 has only led on to the districts, where the whole city is preselected. The second
  // one accepts that and closes the choice.
  await page.getByRole('button', { name: '全苏州市', pressed: true }).waitFor()
  await inSheet('确定')
  await see('江苏省 苏州市')
  // The row came with the detail 滨江大道; confirming the region has emptied it.
  await expect.poll(() => field('详细地址').inputValue()).toBe('')
})

test('a slow detail fills what the user has left alone, and nothing else', async () => {
  // The 1.5 seconds leave time to type a name before the detail comes in.
  await control('fail?path=common-address/detail&delay=1500')
  const { tap, see, field, saved } = await openEditor(editing(ROW))
  await typeInto(field('联系人姓名'), '王五')
  // `ROW` has no business hours, so seeing them proves that the detail has arrived. Saving earlier
  // would not test how the two are merged.
  await see('07:30 至 18:00')
  await tap('确定')
  await see('地址更新成功')
  // The name is the one typed by the user, the opening time is from the late answer, and the id is
  // still that of the row.
  expect(saved).toMatchObject([{ lineId: ROW.lineId, startSendLinker: '王五', bizStartTime: '07:30' }])
})

test('without the detail, the row’s business hours are kept; a look-up that hangs holds nobody up', async () => {
  await control('fail?path=common-address/detail&status=500')
  // A save that waited for this look-up would be half a minute late. `times` is set high enough
  // for repeated requests to hang too.
  await control('fail?path=platform-parameter/list&delay=30000&times=9')
  const { tap, see, saved } = await openEditor(
    editing({ ...ROW, bizStartTime: '07:30', bizEndTime: '18:00' }),
  )
  await tap('确定')
  await see('地址更新成功')
  // With the detail refused, these hours can only come from the row in the page's address.
  expect(saved).toMatchObject([{ bizStartTime: '07:30', bizEndTime: '18:00' }])
})

test('a stop is filled from the address book, and needs neither contact nor organisation', async () => {
  const { tap, see, row, field, route, saved } = await openEditor(`${EDITOR}?type=load&multiStop=1`)
  await tap('地址簿')
  await row('太仓港三号堆场')
  // The hours show that the chosen address has been filled in. Contact and phone are emptied after
  // that, so that the filling can't put them back.
  await see('07:30 至 18:00')
  await typeInto(field('联系人姓名'), '')
  await typeInto(field('手机号'), '')
  await tap('确定')
  // Leaving the editor is the sign that the stop was accepted. Only then does the empty log mean
  // that it was passed on without being stored.
  await expect.poll(route).not.toBe(EDITOR)
  expect(saved).toEqual([])
})

test('a receipt address from coordinates; a made-up phone number is questioned', async () => {
  const { tap, see, fill, field, inSheet, gone, saved } = await openEditor(RECEIPT_EDITOR)
  await tap('经纬度选址')
  // The latitude is typed first, against the order in the hint. As 116.40 is beyond 90 it can't be
  // a latitude, and the stored pair has it as the longitude.
  await fill('输入或粘贴经纬度信息，例：116.40,39.90', '39.90,116.40')
  await inSheet('确定')
  await see('地址信息已补全')
  await gone('经纬度信息')
  await tap('确定')
  await see('请输入联系人姓名')

  await typeInto(field('联系人姓名'), '林晓禾')
  await typeInto(field('手机号'), '13912345072')
  await tap('确定')
  // The question is answered both ways: going back must store nothing, and the second time the
  // number is confirmed as it is and the address gets stored.
  await tap('返回修改')
  expect(saved).toEqual([])
  await tap('确定')
  await tap('我知道了')
  await see('地址添加成功')
  expect(saved).toMatchObject([{ lineAddressType: '4', longitude: '116.4', latitude: '39.9' }])
  // Checked apart, since `toMatchObject` would let a surplus `orgId` pass. No organisation was
  // chosen on this page.
  expect(saved[0]).not.toHaveProperty('orgId')
})

test('the map hands over the ticked place, also without the phone’s location', async () => {
  const { page, tap, see, fill, field } = await openEditor(EDITOR)
  await tap('地图')
  // Refusing the location must leave the page usable: the notice points to the search, and
  // submitting without a ticked place is turned down.
  await tap('拒绝')
  await see('未获得定位权限，请搜索地址，或拖动地图选择位置')
  await tap('提交')
  await see('请先选择地址')

  // The space inside the name is deliberate: the search has to find 太仓港 all the same.
  await fill('请输入地址', '太仓 港')
  await page.getByRole('radio', { name: '太仓港' }).first().tap()
  await tap('提交')
  await see('江苏省 苏州市 太仓市')
  expect(await field('地址简称').inputValue()).toBe('太仓港')
})

test('a place that the pin has left is not handed over', async () => {
  const { page, tap, see } = await openEditor(`${MAP}?location=121.22,31.63`)
  // A trial tap waits until the element could be tapped but doesn't tap it. The place is thus
  // known to be ticked and at rest before the map is moved.
  await page.getByRole('radio', { name: '太仓港', checked: true }).first().tap({ trial: true })
  // Ordered only now, because the look-up for the starting point had to succeed. The next one,
  // caused by the drag, fails.
  await control('fail?path=regeo&status=500')
  // Drags the map 120 pixels to the right and 120 up, in steps, so that it sees a movement and not
  // a jump.
  await page.mouse.move(100, 320)
  await page.mouse.down()
  await page.mouse.move(220, 200, { steps: 5 })
  await page.mouse.up()
  await see('地址识别失败，请稍后重试')
  await tap('提交')
  await see('请先选择地址')
})

test('a personal shipper stores an address, and names it while a slow place is on its way', async () => {
  const { page, tap, see, field, suggestion, chooseOrg, hold, saved } = await openEditor(
    EDITOR,
    '13800000004',
  )
  // `held` comes wrapped in an object. Returned bare, the promise would be awaited together with
  // `hold`, and the test would stop here for a request that is yet to come.
  const { held } = await hold('region_all')
  await typeInto(page.getByPlaceholder('粘贴信息'), '联系人：李四 13800138000 地址：太仓港')
  await tap('识别')
  await suggestion('太仓港')
  await see('加载中...')
  // Typed while the place is still loading, and therefore kept: the stored name is 东门. A name
  // typed before the choice is replaced, as the first test shows.
  await typeInto(field('地址简称'), '东门')
  await (await held).continue()
  await see('江苏省 苏州市 太仓市')
  await chooseOrg()
  await tap('确定')
  await see('地址添加成功')
  expect(saved).toMatchObject([{ lineShortName: '东门' }])
})

test('a city chosen above the map moves it there, and is searched first; the back key only ends the search', async () => {
  const { page, tap, see, fill, back, inSheet } = await openEditor(`${MAP}?location=121.22,31.63`)
  await page.getByRole('radio', { name: '太仓港', checked: true }).first().waitFor()
  await tap('苏州市')
  await fill('搜索城市或区县', '栖霞区')
  await inSheet('江苏省 南京市 栖霞区')
  await inSheet('提交')
  // The old place has to leave the list first; it is the sign that the map has moved away from 太仓.
  await page.getByRole('radio', { name: '太仓港' }).first().waitFor({ state: 'detached' })

  // The wait is set up before the typing and awaited after it, so a quick request can't slip by.
  // 320100 is the code of 南京市, the city that 栖霞区 belongs to.
  const asked = page.waitForRequest(/inputtips/)
  await fill('请输入地址', '港')
  expect(new URL((await asked).url()).searchParams.get('city')).toBe('320100')

  // The map page is still there to be submitted after the back key, and has no ticked place to
  // hand over.
  await back()
  await tap('提交')
  await see('请先选择地址')
})

test('the older page goes on without clipboard and contacts, and keeps the point only for a detail that no place is found for', async () => {
  const { page, tap, see, back, field, suggestion, chooseOrg, saved } = await openEditor(CLASSIC_EDITOR)
  await chooseOrg()
  await tap('粘贴并识别')
  await see('粘贴失败')
  await tap('通讯录')
  await see('当前环境不支持访问通讯录')

  await typeInto(page.getByPlaceholder('例如'), '张三 13800138000 苏州市太仓港')
  await tap('粘贴并识别')
  await suggestion('太仓港')
  await see('江苏省 苏州市 太仓市')
  // Places are found for this text, so one of them has to be chosen. Opening the map and coming
  // back without a choice doesn't change that.
  await typeInto(field('详细地址'), '南方不锈钢市场')
  await tap('提交')
  await see('请选择正确的地址')
  await tap('地图')
  await page.getByPlaceholder('请输入地址').waitFor()
  await back()
  await tap('提交')
  await see('请选择正确的地址')

  // No place is found for this one, so it is stored as typed, with the district of the place
  // chosen before.
  await typeInto(field('详细地址'), '东门外岗亭')
  await tap('提交')
  await see('地址添加成功')
  expect(saved).toMatchObject([{ sendAddrDetail: '东门外岗亭', sendAddrArea: '320585' }])
})

test('on the phone’s keyboard stands a bar that takes it away, below the field that is typed into', async () => {
  const { page, tap, field } = await openEditor(EDITOR)
  const detail = field('详细地址')
  const done = page.getByRole('button', { name: '完成' })
  const bottomOf = (part: typeof detail) => part.evaluate(element => element.getBoundingClientRect().bottom)
  await detail.tap()

  // This browser has no such keyboard. Zoomed in, it shows as little of the page.
  await page.evaluate(() => Object.defineProperty(visualViewport, 'scale', { value: 1 }))
  // The page scale is set through Chromium's own protocol. At 2.5 the visible part is 1/2.5, or
  // 40%, of the page's height, while `scale`, pinned to 1 above, hides the zoom from the page.
  const screen = await page.context().newCDPSession(page)
  await screen.send('Emulation.setPageScaleFactor', { pageScaleFactor: 2.5 })
  // The lower edge of what is visible, where a keyboard would begin. It counts from the same
  // origin as `getBoundingClientRect`, so the two can be subtracted.
  const keyboard = () => page.evaluate(() => visualViewport!.offsetTop + visualViewport!.height)
  // With a precision of 0 digits, the difference may be up to half a pixel.
  await expect.poll(async () => (await bottomOf(done)) - (await keyboard())).toBeCloseTo(0, 0)
  expect(await bottomOf(detail)).toBeLessThan((await keyboard()) - 44)
  await screen.send('Emulation.setPageScaleFactor', { pageScaleFactor: 1 })
  await done.waitFor({ state: 'detached' })

  await page.evaluate(() => {
    // Overwriting the height fires no event, so the resize is sent by hand. This time the bar is
    // to go by its own button, which must also take the focus from the field.
    Object.defineProperty(visualViewport, 'height', { value: 500 })
    visualViewport!.dispatchEvent(new Event('resize'))
  })
  await tap('完成')
  await done.waitFor({ state: 'detached' })
  expect(await detail.evaluate(element => element === document.activeElement)).toBe(false)
})
