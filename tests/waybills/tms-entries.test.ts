/*
 * Fills in, edits and copies waybills in the two-step TMS form and checks both the body that goes
 * out and what the app says afterwards. tmsFormOf wraps an open app with the form's own actions,
 * and submit gives back the request body. Tests either come to the form by a command on a waybill
 * or open FIRST_STEP by its path. The last tests share one carrier order and follow how much of it
 * is left as waybills take from it and give back.
 */
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { typeInto } from '../typing'
import { openWaybill } from './open-waybill'
import { FIRST_STEP, tmsFormOf } from './tms-fill-in'

test.each([WAYBILLS.tmsUnloaded, WAYBILLS.tmsStopsUnloaded])(
  '%s is edited once all of it has come; a corrected weight stays, and so do the photos',
  async waybillId => {
    const app = await openWaybill('detail', waybillId)
    const { page, tap, see, command, route } = app
    const { open, input, goOn, submit } = tmsFormOf(app)
    // The button that leaves the first step is named differently for the waybill with many stops.
    const next = waybillId === WAYBILLS.tmsUnloaded ? '下一步' : '保存'
    const photos = () => page.locator('.image-upload img').count()
    await control('fail?path=tms-waybill-detail&status=500')
    await command('修改运单')
    await see('获取运单详情失败')
    // Without its details the form must offer no way on, or empty fields could be saved over the
    // waybill.
    expect(await page.getByRole('button', { name: next }).count()).toBe(0)
    await control('heal')
    await page.getByRole('button', { name: /重试|重新加载/ }).tap()
    await see('运单始发节点已装货，不允许新增、修改、删除货物。')
    // The group of the loading place is named 装货地址 when there is one and 装1 when there are
    // several, and the pattern takes both.
    await page
      .getByRole('group', { name: /^(装货地址|装1)$/ })
      .getByRole('button')
      .tap()
    await see('当前运单状态不可修改装卸地址')
    await open('线路简称')
    await see('当前运单状态不可修改线路信息')

    await goOn(next)
    await open('司机信息')
    await see('当前运单状态不可修改运力信息')
    // Read before anything is changed, to be compared after the waybill has been saved and opened
    // again.
    const unloaded = await input('卸货重量').inputValue()
    const stored = await photos()
    expect(stored).toBeGreaterThan(0)
    await typeInto(input('装货重量'), '31.25')
    // Going back a step and on again must not put the stored weight in place of the typed one.
    await tap('上一步')
    await goOn(next)
    // The weight typed as 31.25 goes out multiplied by a thousand, as 31_250.
    const { tmsWaybillTransport, tmsWaybillSettlement } = (await submit()).bizParam
    expect([tmsWaybillTransport.loadWeight, tmsWaybillSettlement.payableDriverFreight]).toEqual([
      31_250, 2160,
    ])
    await see('运单修改成功')
    expect(await route()).toBe('/subs/waybill/waybill-detail/index')

    await command('修改运单')
    await goOn(next)
    // The form is loaded afresh here, so these values come from what was saved and not from the
    // earlier input.
    expect([
      await input('装货重量').inputValue(),
      await input('卸货重量').inputValue(),
      await photos(),
    ]).toEqual(['31.25', unloaded, stored])
  },
)

test('of many photos only those that are taken out go, also after a lost answer; the user hears it where the platform keeps one', async () => {
  const app = await openWaybill('detail', WAYBILLS.tmsStopsUnloaded)
  const { page, see, command, settled } = app
  const { goOn, addLoadPhoto, submit } = tmsFormOf(app)
  const photos = () => page.locator('.image-upload img').count()
  const takeOut = () => page.getByRole('button', { name: '删除图片1' }).first().tap()
  await command('修改运单')
  await goOn('保存')
  const stored = await photos()
  // One photo at a time, each settled before the next is added.
  for (const _ of [1, 2]) {
    await addLoadPhoto()
    await settled()
  }
  // The answer to the save is lost, so the app can't tell whether it went through and says so. The
  // same form is then changed and sent once more.
  await control('fail?path=tms-modify&lose=1')
  await submit()
  await see(UNKNOWN)
  await takeOut()
  await page.getByRole('button', { name: '删除图片4' }).tap()
  await submit()
  await see('运单修改成功')

  await command('修改运单')
  await goOn('保存')
  // Two photos were added and two taken out, so the count is back where it was. A save repeated
  // after the lost answer that stored the new photos twice would show here.
  expect(await photos()).toBe(stored)
  await takeOut()
  // Only the deletion of the photo is refused. The edit itself goes through, so the message has to
  // tell of both.
  await control('fail?path=delAttById&refuse=照片已归档')
  await submit()
  await see('运单已修改，有照片未能删除，请核对')
})

test('a waybill that belongs to no organisation joins that of the employee who edits it', async () => {
  const path = `${FIRST_STEP}?waybillId=${WAYBILLS.tmsAccepted}`
  const app = await openApp({ as: '13800000002', path })
  const { goOn, submit } = tmsFormOf(app)
  await app.see('昆山营业部')
  await goOn()
  // The body has to name the organisation as text, though the waybill itself had none.
  expect((await submit()).bizParam.carrierBelongOrgId).toBe('9302')
  await app.see('运单修改成功')
})

test('a driver’s freight that no rule has priced stays when the goods are changed', async () => {
  const app = await openApp({ as: 'owner', path: `${FIRST_STEP}?waybillId=${WAYBILLS.tmsAccepted}` })
  const { pick, goOn, submit } = tmsFormOf(app)
  const freight = app.page.getByRole('textbox', { name: '应付司机' })
  const agreed = await freight.inputValue()
  expect(Number(agreed)).toBeGreaterThan(0)
  // Awaited from before the goods are picked, so that the trial price for the new goods is sure to
  // have come when the field is read again.
  const priced = app.page.waitForResponse(/trial-calc/)
  await pick('货物信息', '热轧卷板')
  await priced
  await app.settled()
  expect(await freight.inputValue()).toBe(agreed)
  await goOn()
  expect((await submit()).bizParam.tmsWaybillSettlement).toMatchObject({
    payableDriverFreight: Number(agreed),
    payableDriverSettMtd: '20',
  })
  await app.see('运单修改成功')
})

test('an edited waybill keeps what another phone has changed meanwhile, and asks where both have changed the same', async () => {
  const path = `${FIRST_STEP}?waybillId=${WAYBILLS.tmsLoaded}`
  // Both phones load the form before either saves, so they start from the same state of the
  // waybill.
  const phones = [await openApp({ as: 'owner', path }), await openApp({ as: 'owner', path })]
  const [[mine, form], [other, otherForm]] = phones.map(app => [app, tmsFormOf(app)] as const)
  await form.goOn()
  // A remark is written here but not sent. The other phone will save a different one first.
  await mine.fill('请输入备注内容', '请盖篷布')
  await mine.settled()
  await otherForm.goOn()
  await typeInto(otherForm.input('装货重量'), '31.25')
  await other.fill('请输入备注内容', '轻放')
  await otherForm.submit()
  await other.see('运单修改成功')

  // The button is tapped directly because a question about the remark comes before the request
  // goes out.
  await mine.tap('确定下单')
  await mine.page.getByText(/备注：轻放/).waitFor()
  const sent = mine.page.waitForRequest(/tms-modify/)
  await mine.tap('仍然提交')
  // The weight was changed only on the other phone and has to be kept. The remark was changed on
  // both, and 仍然提交 lets this phone's text win.
  expect((await sent).postDataJSON()).toMatchObject({
    bizParam: { tmsWaybillTransport: { loadWeight: 31_250, remark: '请盖篷布' } },
  })
  await mine.see('运单修改成功')
})

test('再发一单 takes stops, goods and driver over, and nothing of the old transport', async () => {
  const app = await openWaybill('card', WAYBILLS.tmsStopsUnloaded)
  const { goOn, submit } = tmsFormOf(app)
  await app.command('再发一单')
  await app.see('创建TMS运单')
  await app.see('三装二卸')
  await goOn('保存')
  const { waybillId, bizParam } = await submit()
  // With no waybillId in the body this is a new waybill and not an edit of the one it was copied
  // from.
  expect(waybillId).toBeUndefined()
  expect(bizParam.tmsWaybillGoodsList).toMatchObject([
    { goodsName: '镀锌钢管', goodsTotalWeight: '18' },
    { goodsName: '螺纹钢', goodsTotalWeight: '12' },
  ])
  // Time, weight and photos of loading belong to the old transport, so they go out empty.
  expect(bizParam.tmsWaybillTransport).toMatchObject({ loadTime: '', loadWeight: '', loadAttachmentList: [] })
  await app.see('运单创建成功')
})

/** The form of a waybill for an order of 1200 tonnes, of which 776 have been passed on. */
const FOR_ORDER = `${FIRST_STEP}?fromCarrierOrder=1&goodsId=${SOURCES.takenDispatching}`

/**
 * Opens the form for the order with an organisation chosen. The app is spread last, so where both
 * have a helper of the same name the app's is used.
 */
async function openForOrder() {
  const app = await openApp({ as: 'owner', path: FOR_ORDER })
  const form = tmsFormOf(app)
  await form.chooseOrg()
  return { ...form, ...app }
}

/** Writes the waybill for all that is left. */
async function takeTheRest(app: Awaited<ReturnType<typeof openForOrder>>) {
  // Exactly what is left: 1200 − 776 = 424.
  await app.fill('请输入总重量', '424')
  await app.settled()
  await app.settleAtOnce()
  await app.goOn()
  await app.pick('司机信息', /张永强/)
  const sent = await app.submit()
  // Returns only after the app has gone home, so callers that open the order again find this
  // waybill already counted.
  await expect.poll(app.route).toBe('/pages/home/index')
  return sent
}

test('a waybill takes no more of a carrier order than is left, also for who may have many stops', async () => {
  await control('several-stops')
  const app = await openForOrder()
  // A tenth over the 424 that are left is enough to be refused.
  await app.fill('请输入总重量', '424.1')
  await app.tap('下一步')
  await app.see('总重量大于货源剩余总量')
  // No common line leads where the order goes.
  expect(await app.input('线路里程').inputValue()).toBe('')
  expect(await takeTheRest(app)).toMatchObject({
    sceneType: '40',
    bizParam: { dispatchQuantity: 424, weightUnit: '20' },
  })

  // With the 424 taken nothing remains, so the form must not open a second time.
  await app.open(FOR_ORDER)
  await app.see('货源剩余数量不足')
  expect(await app.route()).not.toBe(FIRST_STEP)
})

test('a corrected waybill gives back to its order what it no longer carries', async () => {
  const app = await openForOrder()
  await takeTheRest(app)
  await app.open('/pages/waybill/index')
  // Takes the first card with a number as the waybill just made, as the form's request doesn't
  // tell its id.
  const newest = app.page.getByRole('article').filter({ hasText: /YD\d+/ }).first()
  const [id] = /YD\d+/.exec(await newest.innerText())!
  await app.open(`${FIRST_STEP}?waybillId=${id}`)
  // Going from 424 down to 400 has to free 24 for the order.
  await app.fill('请输入总重量', '400')
  await app.settled()
  await app.goOn()
  await app.submit()
  await app.see('运单修改成功')

  await app.open(FOR_ORDER)
  await app.chooseOrg()
  // Just above the 24 given back, so it must be refused. That the form opens at all shows that
  // something was returned.
  await app.fill('请输入总重量', '24.1')
  await app.tap('下一步')
  await app.see('总重量大于货源剩余总量')
})
