/*
 * Drives the screens where drivers' quotes are ticked and confirmed, and where carriers are asked
 * into a further round. `control` prepares quotes or a failing, slow or lost answer, so it stands
 * before the tap whose request should meet it. The outcome is then read off the screen: messages,
 * the count of ticked quotes, the route. Checks that something is absent come after a wait for the
 * screen to reach its state, since a count doesn't wait by itself.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import { fillIn, GOODS_LIST } from '../shipment/fill-in'

const DRIVERS_QUOTES = '/subs/home/confirm-quotation/index'
const ROUNDS = '/subs/home/b2b-quote-detail/index'

/**
 * `box` is content with a part of the name, so a label may go on with more text. `button` wants
 * the whole name.
 */
async function openAt(path: string) {
  const app = await openApp({ as: 'owner', path })
  return {
    ...app,
    box: (name: string) => app.page.getByRole('checkbox', { name }),
    button: (name: string) => app.page.getByRole('button', { name, exact: true }),
  }
}

test('a shipper publishes, confirms a quote once however often they tap, and has a waybill', async () => {
  keepTapGuard()
  const app = await openAt('/pages/home/index')
  await fillIn(app, { tonnes: '64' })
  await app.tap('议价', 'radio')
  await app.tap('立即发货')
  await expect.poll(app.route).toBe(GOODS_LIST)
  await control('quote?count=2')
  await app.open(GOODS_LIST)
  const card = app.page.getByRole('article').first()
  await card.getByRole('button', { name: '确认报价', exact: true }).tap()

  await app.tap('王建国', 'checkbox')
  await app.see('共1个')
  // The cheaper one came later, and stands first.
  expect((await app.texts('article')).join()).toMatch(/刘德胜.*王建国/s)
  const orders: string[] = []
  app.page.on('request', request => request.url().endsWith('/placeOrder') && orders.push(request.url()))
  // The 600 ms keep the first confirmation under way while the second tap of the double one lands.
  // Had that tap got through, `orders` would hold two addresses.
  await control('fail?path=/placeOrder&delay=600')
  await app.button('确认报价').dblclick()
  await app.see('操作成功')
  await expect.poll(app.route).toBe(GOODS_LIST)
  expect(orders).toHaveLength(1)

  await card.getByRole('button', { name: '确认报价', exact: true }).tap()
  await app.tap('已确定', 'tab')
  await app.gone('全选 共0个')
  await app.page.getByRole('checkbox', { name: '王建国', checked: true }).waitFor()
  // Sent straight to the element, because a real tap would first wait for the box to be enabled.
  // Even so, a confirmed quote must stay ticked.
  await app.box('王建国').dispatchEvent('click')
  expect(await app.box('王建国').isChecked()).toBe(true)

  await app.back()
  await card.getByText('太仓港三号堆场').tap()
  await app.see('待确认 1')
})

test('quotes without an invoice stay ticked when their confirmation fails', async () => {
  const app = await openAt(`${DRIVERS_QUOTES}?goodsId=${SOURCES.twoQuotes}`)
  await app.tap('王建国', 'checkbox')
  // The first attempt uses this failure up: the tick survives it, so the same button succeeds
  // without choosing again.
  await control('fail?path=/place-order&status=500')
  await app.tap('确认报价')
  await app.settled()
  await app.see('共1个')
  await app.tap('确认报价')
  await app.see('操作成功')
})

test('a confirmation whose answer is lost shows as made', async () => {
  const app = await openAt(`${DRIVERS_QUOTES}?goodsId=${SOURCES.twoQuotes}`)
  await app.tap('王建国', 'checkbox')
  await control('fail?path=/place-order&lose=1')
  await app.tap('确认报价')
  await app.see('部分完成')
  await app.see('共0个')
})

test('an offer that asks too much in advance is taken only once that is lowered', async () => {
  await control(`quote?goodsId=${SOURCES.twoOffers}&quantity=5&price=90`)
  const app = await openAt(`${DRIVERS_QUOTES}?goodsId=${SOURCES.twoOffers}&invoiceType=20&tabActive=1`)
  const offer = app.page.getByRole('article').first()
  await offer.waitFor()
  await app.box('全选').tap()
  await app.see('共2个')

  await offer.getByRole('button', { name: '修改' }).tap()
  // Confirms the prepayment as it was offered, to be told the limit. The pattern below leaves the
  // number open, so the limit may change as long as 100 stays within it.
  await app.tap('确认')
  await app.page.getByText(/^预付费金额最大值为[\d.]+，请重新输入$/).waitFor()
  await app.fill('请输入预付费金额', '100')
  await app.tap('确认')
  await app.see('修改成功')
  // The first time, this ticked two offers and passed over the one asking too much. With its
  // prepayment lowered to 100 it counts as well, which makes three.
  await app.box('全选').tap()
  await app.see('共3个')
  await app.tap('确认报价')
  await app.see('操作成功')
})

test('a fixed price leaves nothing to confirm', async () => {
  const app = await openAt(`${DRIVERS_QUOTES}?goodsId=${SOURCES.fixedPrice}`)
  await app.see('暂无报价')
  expect(await app.button('确认报价').count()).toBe(0)
})

test('carriers are asked into a further round, which needs consent and a deadline', async () => {
  const app = await openAt(`${ROUNDS}?goodsId=${SOURCES.secondRound}&quoteRounds=2`)
  await app.box('南京骏驰').tap()
  await app.tap('下一轮报价')
  await app.see('请先阅读并同意协议')
  await app.tap('同意协议', 'checkbox')
  await app.tap('下一轮报价')
  await app.see('请选择下一轮报价截止时间')
  await app.page.getByText('请选择时间').tap()
  await app.tap('确定')
  await app.tap('下一轮报价')
  await app.see('操作成功')
})

test('a round that fails to load shows no quotes of another; a confirmed carrier ends the choice', async () => {
  const path = `${ROUNDS}?goodsId=${SOURCES.secondRound}&quoteRounds=2`
  const app = await openAt(path)
  await app.box('南京骏驰').tap()
  // Set once the second round is on screen, so it strikes the loading of the first. The second
  // round's cards must not stay under the other tab.
  await control('fail?path=with-quote-supplier&status=500')
  await app.tap('首轮', 'tab')
  await app.see('重试')
  expect(await app.texts('article')).toEqual([])

  await app.tap('二轮', 'tab')
  // Ticked anew, since the choice made before the change of tabs is gone.
  await app.box('南京骏驰').tap()
  await app.tap('同意协议', 'checkbox')
  await app.tap('确认报价')
  await app.see('操作成功')
  await app.open(path)
  await app.see('已完成')
  expect(await app.button('下一轮报价').count()).toBe(0)
})
