/*
 * Walks through the page of the goods, from the search for a name to the vehicles, and checks what
 * it refuses, corrects and hands back to the publish form. Most walks start with openGoods, which
 * goes there through the form as a user would; the others open a page directly. Failures and slow
 * answers are arranged with control or hold before the step that meets them. The last test also
 * reads the browser's storage to see that the pictures arrived.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { makePhoto } from '../pictures/photos'
import { typeInto } from '../typing'

const PUBLISH = '/subs/shipment/publish-v2/index'
const GOODS = '/subs/shipment/goods-info/index'
const LONG_PRESS = 700

/** From a new form to the page of these goods. */
async function openGoods(name: string, tmplType = '20') {
  const app = await openApp({ as: 'owner', path: `${PUBLISH}?tmplType=${tmplType}` })
  const { page, tapText } = app
  await tapText('货物信息')
  // Two characters are enough to search by. The highlighted match shows that the results are there
  // before the full name is tapped.
  await app.fill('请输入货物搜索', name.slice(0, 2))
  await page.locator('mark').first().waitFor()
  await tapText(name)
  await app.see('总数量')
  return { ...app, field: (label: string) => page.getByRole('textbox', { name: label }) }
}

test('goods and their vehicles are chosen, and the form tells of both', async () => {
  const { page, tap, tapText, field, see, route } = await openGoods('螺纹钢')
  await tap('完成')
  await see('请输入总数量')
  await typeInto(field('总数量'), '3.')
  await see('格式有误应为小数点前7位数字')
  // A change of unit empties the quantity, because a number typed for one unit means nothing in
  // another.
  await tap('吨', 'radio')
  expect(await field('总数量').inputValue()).toBe('')
  // Leading zeros go and the fifth decimal is cut, not rounded: 0012.34567 becomes 12.3456, where
  // rounding would give 12.3457.
  await typeInto(field('总数量'), '0012.34567')
  await field('总数量').blur()
  expect(await field('总数量').inputValue()).toBe('12.3456')

  // The page of the vehicles opens with its lengths missing, and the button found by 重 asks for
  // them again.
  await control('fail?path=vehicle-code-length&status=500')
  await tap('完成')
  await page.getByRole('button', { name: /重/ }).tap()
  // The fourth length, 15, is one too many and isn't added. Tapping 13 again below takes it off,
  // which leaves the 4.2/6.8 that the form shows at the end.
  for (const length of ['4.2', '6.8', '13', '15']) await tap(length, 'checkbox')
  await see('最多只能选择3个车长')
  await tap('13', 'checkbox')
  await tap('不限车型', 'checkbox')
  await tap('确定')
  await see('请选择车型')
  expect(await page.getByRole('checkbox', { name: '冷藏' }).isDisabled()).toBe(true)
  await tap('高栏', 'checkbox')
  await tap('厢式', 'checkbox')
  await tap('下一个车长')
  await see('34.7-49.5')
  await tap('确定')

  await see('选择成功')
  expect(await route()).toBe(PUBLISH)
  await see('螺纹钢 裸装 12.3456 吨')
  await tapText('长4.2/6.8 高栏/厢式')
  await page.getByRole('checkbox', { name: '厢式', exact: true, checked: true }).waitFor()
})

test('a quantity that equals the weight is questioned, and on the way back before all else', async () => {
  const { page, tap, field, see, back, route } = await openGoods('速冻水饺', '30')
  await tap('车', 'radio')
  await typeInto(field('总数量'), '30')
  await typeInto(field('总体积'), '30')
  // Going back raises the question about the two equal figures although the weight is still empty;
  // 完成 is what complains of the weight.
  await back()
  await tap('返回修改')
  expect(await page.getByRole('radiogroup', { name: '货物单位' }).getAttribute('aria-invalid')).toBe('true')

  await tap('完成')
  await see('请输入总重量')
  await back()
  await tap('确认提交')
  // Frozen goods come to the page of the vehicles with 冷藏 already ticked.
  await page.getByRole('checkbox', { name: '冷藏', checked: true }).waitFor()
  await back()
  await expect.poll(route).toBe(GOODS)
  await back()
  await expect.poll(route).toBe('/subs/home/goods-list/index')
})

test('no more is shipped than a carrier order has left, and its goods stay as they are', async () => {
  const goods = {
    goodsName: '煤',
    packType: '1',
    pricingUnit: '10',
    remainQuantity: 30,
    fromCarrierOrder: true,
  }
  const path = `${GOODS}?goods=${encodeURIComponent(JSON.stringify(goods))}`
  const { page, tap, see } = await openApp({ as: 'owner', path })
  const quantity = page.getByRole('textbox', { name: '总数量' })
  // 305 is more than the 30 that the order has left, so the field must end at 30.
  await typeInto(quantity, '305')
  await expect.poll(() => quantity.inputValue()).toBe('30')
  await tap('袋装', 'radio')
  await see('当前货源的包装方式不可编辑')
})

test('a name that nobody knows is taken to the page that adds it', async () => {
  const { page, fill, tap, see } = await openApp({ as: 'owner', path: '/subs/home/goods-list/index' })
  await fill('请输入货物搜索', '石膏板')
  await see('该货物名称在全平台中未搜索到')
  await tap('添加货物')
  expect(await page.getByPlaceholder('请输入货物名称').inputValue()).toBe('石膏板')
})

test('pictures are uploaded, tried again, swiped through and saved, and are kept for the platform', async () => {
  const { page, tap, field, see, back, hold } = await openGoods('动力煤', '10')
  await typeInto(field('总数量'), '32')
  await typeInto(field('货损单价'), '680')
  const photos = [await makePhoto(page, 6), await makePhoto(page)]
  // Holds the upload's request open, so that 完成 is surely tapped while a picture is under way.
  // Answering it with 500 then makes the failed picture that the next steps need.
  const { held } = await hold('get-url')
  await tap('添加图片')
  // The wait begins before the tap that opens the chooser; begun after it, it could miss the
  // event.
  const chooser = page.waitForEvent('filechooser')
  await tap('从相册选取', 'menuitem')
  await (await chooser).setFiles(photos)
  await tap('完成')
  await see('图片上传中，请稍候')
  await (await held).fulfill({ status: 500 })
  await see('重新上传')
  await tap('完成')
  await see('有图片上传失败，请重新上传或删除')
  await tap('重新上传')
  await see('2/5张')

  await tap('查看图片1')
  await see('1 / 2')
  const viewer = page.getByRole('dialog', { name: '图片预览' })
  // A trial tap touches nothing. It just waits until the picture is visible, still and not
  // covered, so the swipe doesn't begin during the opening animation.
  await viewer.locator('img').first().tap({ trial: true })
  // Playwright's tap can neither drag nor hold, so the swipe and the long press are sent as raw
  // touches over the DevTools protocol, which needs Chromium.
  const screen = await page.context().newCDPSession(page)
  // A touchEnd must carry no points, hence the empty list when x is left out.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 420 }] : [] })
  await touch('touchStart', 340)
  // The finger goes from 340 to 40, 300 pixels to the left, which brings the second picture.
  for (const x of [280, 160, 40]) await touch('touchMove', x)
  await touch('touchEnd')
  await see('2 / 2')
  await touch('touchStart', 195)
  // The finger rests without moving until the menu with 保存图片 opens.
  await page.waitForTimeout(LONG_PRESS)
  await touch('touchEnd')
  const download = page.waitForEvent('download')
  await tap('保存图片', 'menuitem')
  await download
  await back()
  await viewer.waitFor({ state: 'detached' })

  await tap('完成')
  await see('车型车长')
  const stored = await page.evaluate(() => Object.values(localStorage).join())
  // With the g flag match returns every hit, so two hits mean that both pictures were stored.
  expect(stored.match(/"attachmentType":"10","attachmentUrl":"rdkGoods\//g)).toHaveLength(2)
})
