/*
 * Checks what becomes of a goods source when it is used again from the list: repeated as a new
 * one, handed to others, or submitted after it was only saved. The tests publish or save a source
 * themselves or start from one in the sandbox's seed, and then act on the first card. Its number
 * tells a copy from the original: a repost must get a new one, a submitted draft must keep its
 * own. The rest covers slow, failing and abandoned loading.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import {
  agree,
  chooseValidity,
  fillIn,
  GOODS_LIST,
  publish,
  PUBLISH,
  PUBLISHED,
  typePrice,
} from '../shipment/fill-in'
import { typeInto } from '../typing'
import { actOnFirstCard } from './card-actions'

type App = Awaited<ReturnType<typeof openApp>>

const firstCard = ({ page }: App) => page.getByRole('article').first().innerText()
/**
 * Takes the digits after 货源号：, so a card with 货源号：123 gives '123'. The card is read anew on each
 * call because the list below it changes.
 */
const firstId = async (app: App) => /货源号：(\d+)/.exec(await firstCard(app))![1]!

test('再发一单 begins with route, goods and price, and makes a second goods source', async () => {
  // Where no row shows it, nobody would see in the copy whom drivers are to call.
  const templates = ['10', '20'].map(tmplType => ({ tmplType, tmplVisibleStatus: '10' }))
  // The template is asked for more than once on this walk, so the answer has to last for several
  // requests.
  await control(`fail?path=queryTmplConfig&times=9&model=${JSON.stringify(templates)}`)
  await control('fail?path=tel-dict/query-default&model={"tel":"13912345678"}')
  const app = await openApp({ as: 'owner' })
  await publish(app)
  const id = await firstId(app)
  // Narrows the list to the one source, so that the first card is certainly the original. The end
  // of the test relies on this search still being there.
  await app.tap('筛选')
  await app.fill('请输入货源号', id)
  await app.tap('确定')
  await actOnFirstCard(app, '再发一单')
  await app.see('¥1920.00')
  await app.see('太仓港三号堆场')

  await app.tap('普货发货', 'tab')
  await app.see('切换将清空已填内容，是否继续？')
  // Declining keeps everything that was copied; otherwise the shipment couldn't be sent with so
  // little added.
  await app.tap('取消')
  await chooseValidity(app)
  // Starts waiting before the tap, or the request could be gone before anybody listens.
  const sent = app.page.waitForRequest(/create-driver-goods-source/)
  await app.tap('立即发货')
  // The new source carries the number of the one it was copied from.
  expect((await sent).postDataJSON()).toMatchObject({
    goodsVehicleRelList: [{ goodsId: id }],
    rptnoPhone: '',
  })
  await app.see(PUBLISHED)
  // The copy stands on top with a number of its own, and the original is still listed.
  expect(await firstId(app)).not.toBe(id)
  await app.see(`货源号：${id}`)

  // The list below has kept its search.
  await app.back()
  await expect.poll(() => firstId(app)).toBe(id)
})

test('a price for a lorry is none for a tonne: 再发一单 with other goods asks for a new one', async () => {
  const app = await openApp({ as: 'owner', path: `${PUBLISH}?type=repost&goodsId=${SOURCES.twoQuotes}` })
  const price = app.page.getByRole('button', { name: '运费单价' })
  await expect.poll(() => price.innerText()).toContain('2200')
  await app.tapText('货物信息')
  await app.tapText('螺纹钢')
  await app.fill('请输入货物搜索', '袋装水泥')
  // The search marks what it has found, so the first mark is the hit to tap.
  await app.page.locator('mark').first().tap()
  await typeInto(app.page.getByRole('textbox', { name: '总数量' }), '64')
  await app.tap('完成')
  await app.tap('确定')
  await app.see('计价单位已变更，请重新填写单价')
  await app.tap('确定')
  // The old 2200 was meant per lorry. No digit may be left once the goods are counted in another
  // unit.
  expect(await price.innerText()).not.toMatch(/\d/)
})

// Opened by a link, the list has no publishing form beneath it to return to, so the form has to be
// opened from here.
test('再发一单 finds the form when the list was opened by a link', async () => {
  const app = await openApp({ as: 'owner', path: `${GOODS_LIST}?goodsId=${SOURCES.fixedPrice}` })
  await actOnFirstCard(app, '再发一单')
  await expect.poll(app.route).toBe(PUBLISH)
  await app.see('张家港水泥码头')
})

// Each row names the button, the request that it waits for, and what appears once that request is
// answered.
test.each([
  ['再发一单', 'business-license', '运力要求'],
  ['委托找车', 'query-goods-detail', '转委托后，司机可见范围由指定司机变为公开可见'],
])('%s says that it waits', async (name, path, outcome) => {
  const app = await openApp({ as: 'owner', path: `${GOODS_LIST}?goodsId=${SOURCES.designated}` })
  await app.page.getByRole('article').first().waitFor()
  // The list has to finish loading first, or a request of its own to the same path could be the
  // one that is held.
  await app.settled()
  const { held } = await app.hold(path)
  await actOnFirstCard(app, name)
  // Checked while the request is held back, so the notice can't be missed by a quick answer.
  await app.page.getByRole('status').getByText('加载中...').waitFor()
  await (await held).continue()
  await app.see(outcome)
})

test('a saved goods source that is changed and submitted is still one', async () => {
  const app = await openApp({ as: 'owner' })
  await fillIn(app)
  await app.tap('保存')
  await expect.poll(app.route).toBe(GOODS_LIST)
  const id = await firstId(app)

  await actOnFirstCard(app, '提交')
  await app.tap('运费单价')
  await typePrice(app, '5')
  await agree(app)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  // Submitting publishes the saved source itself; a new number would mean that a copy was made.
  expect(await firstId(app)).toBe(id)
  // `[^]*` also crosses line breaks, which `.` wouldn't, and the card's text has several lines.
  expect(await firstCard(app)).toMatch(/发布中[^]*605/)
})

test('a saved goods source that was only looked at stays out of the next shipment', async () => {
  await control('white-list?on=0')
  const app = await openApp({ as: 'owner', path: `${GOODS_LIST}?goodsId=${SOURCES.saved}` })
  await actOnFirstCard(app, '提交')
  await app.see('江阴砂石中转站')
  await app.settled()
  // The first 返回 leaves the form for the list, the second leaves the list for the publishing tab.
  await app.tap('返回')
  await expect.poll(app.route).toBe(GOODS_LIST)
  await app.tap('返回')
  await app.see('历史货源')
  // The place to unload is being asked for again, so nothing of the source that was looked at has
  // stayed behind.
  await app.see('在哪儿卸货?')
})

test('a saved goods source that fails to load offers another try and no publishing', async () => {
  // Fails once only, so the second try finds the source.
  await control('fail?path=detail-repeat&status=500&times=1')
  const { page, tap, see } = await openApp({
    as: 'owner',
    path: `${PUBLISH}?type=submit&goodsId=${SOURCES.saved}`,
  })
  await see('重试')
  // Publishing a form that never got its data would send out something incomplete, so the button
  // mustn't be there.
  expect(await page.getByRole('button', { name: '立即发货' }).count()).toBe(0)
  await tap('重试')
  await see('江阴砂石中转站')
})

test('a repost that fails says why, and leaves an empty form', async () => {
  // A number that belongs to no source. Unlike a failed submission, this leaves a form that can be
  // filled in from scratch.
  const { see } = await openApp({ as: 'owner', path: `${PUBLISH}?type=repost&goodsId=1` })
  await see('货源不存在')
  await see('运力要求')
})
