/*
 * Follows designated drivers through the three places where they are chosen: the publishing form,
 * the page that adds drivers to a published source, and the page that takes them back. The last
 * two are checked by opening CANCEL afterwards and counting its cards, one for each driver still
 * designated.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { chooseGoods, choosePlaces, PUBLISH } from '../shipment/fill-in'

const BIND = `/subs/home/bind-driver/index?mode=published&goodsId=${SOURCES.designated}&invoiceType=20`
const CANCEL = `/subs/home/cancel-appoint-dirver/index?goodsId=${SOURCES.designated}`

test('the form gets the ticked drivers, and shows them first the next time', async () => {
  const app = await openApp({ as: 'owner', path: `${PUBLISH}?tmplType=30` })
  const openDrivers = () => app.page.getByText('指定司机', { exact: true }).tap()
  await choosePlaces(app)
  await chooseGoods(app)
  await app.tap('指定', 'radio')
  await openDrivers()
  for (const name of ['张永强', '刘德胜', '马俊峰']) await app.tap(name, 'checkbox')
  await app.tap('指定承运')
  await app.see('该司机无有效的身份证行驶证，请更换司机')
  // A second tap unticks the driver who was refused, which leaves two.
  await app.tap('马俊峰', 'checkbox')
  await app.fill('请输入司机姓名/手机号/车牌号', '查无此人')
  await app.see('未查询到数据')
  // The search finds nobody, yet both ticks outlive it: the count is of chosen drivers, not of
  // visible ones.
  await app.see('全选 共2个')
  await app.tap('指定承运')
  await expect.poll(app.route).toBe(PUBLISH)
  await app.see('2个')

  await openDrivers()
  await app.see('苏E·8K216')
  // The headings are joined into one text to compare their order: the two ticked drivers come
  // before 王建国, who isn't. The s flag lets the dots run across line breaks.
  expect((await app.texts('heading')).join()).toMatch(/张永强.*刘德胜.*王建国/s)
  await app.see('全选 共2个')
})

test('a published source gets one more driver, with the vehicle that was chosen for them', async () => {
  const { page, tap, see, fill, open } = await openApp({ as: 'owner', path: BIND })
  await see('再次指派')
  await tap('指定承运')
  await see('请选择要指定的司机或点击再次指派')
  await tap('李海涛', 'checkbox')
  await tap('选择车牌')
  // The driver comes with a vehicle already chosen, so the test has to pick another to show that
  // the choice is kept.
  await page.getByRole('radio', { name: '苏E·3M907', checked: true }).waitFor()
  await fill('请输入车牌号搜索', '鲁Q')
  await tap('鲁Q·7C045', 'radio')
  await tap('确定')
  await tap('指定承运')
  await page.getByText('李海涛').waitFor({ state: 'detached' })

  await open(CANCEL)
  await see('鲁Q·7C045')
  // 王建国 and 陈志刚 were designated before; 李海涛 makes three.
  expect(await page.getByRole('article').count()).toBe(3)
})

test('who has quoted stays designated; the others are taken back', async () => {
  const { page, tap, see, open } = await openApp({ as: 'owner', path: CANCEL })
  await tap('取消指定')
  await see('请选择要取消指定的司机')
  await tap('王建国', 'checkbox')
  await tap('陈志刚', 'checkbox')
  await tap('取消指定')
  await page.getByRole('dialog').getByText('司机1:王建国').waitFor()
  // Going on skips 王建国, whom the dialog names, and takes back only 陈志刚, so one of two cards
  // remains.
  await tap('继续操作')
  await see('取消指定司机成功')

  await open(CANCEL)
  await see('苏E·8K216')
  expect(await page.getByRole('article').count()).toBe(1)
})
