/*
 * Publishes goods with a guarantee and compares what the form shows with what it sends. `openForm`
 * fills in the shipment and collects the guarantee part of each create request in `sent`.
 * `control` sets the kind of offer; where the form should start with it, that happens before
 * `openForm`. Comparing `sent` with a list of one also fixes the number of requests, because
 * `toMatchObject` compares the lengths of arrays.
 */
import { expect, test } from 'vitest'
import type { InsuranceEntity } from '../../src/api/guarantee/insurance-entity'
import { control, openApp } from '../app'
import { actOnFirstCard } from '../goods/card-actions'
import { chooseValidity, fillIn, PUBLISH, PUBLISHED } from '../shipment/fill-in'
import { typeInto } from '../typing'

const TICK = '同意货物保障服务协议'

async function openForm() {
  const app = await openApp({ as: 'owner', size: { width: 360, height: 640 } })
  const sent: InsuranceEntity[] = []
  // Listens to requests and not to answers, so a publication that the server refuses would be
  // counted too.
  app.page.on('request', request => {
    if (request.url().includes('create-driver-goods-source'))
      sent.push(request.postDataJSON().insuranceEntity)
  })
  await fillIn(app)
  return { ...app, sent, value: app.page.getByRole('textbox', { name: '每车保多少' }) }
}

test('a guarantee is priced, agreed to, published, and comes back with the copy', async () => {
  const app = await openForm()
  const { tap, see, value, sent } = app
  await tap('货物保障服务', 'switch')
  await tap('立即发货')
  await see('请选择货物保障服务购买方')
  await tap('货主', 'radio')
  // One hundredth above the upper limit, with no more decimals than allowed, so it is the range
  // that refuses it.
  await typeInto(value, '2000000.01')
  await see('投保限额为[20000, 2000000]，小数点后最多2位')
  await tap('100000', 'radio')
  await see('30元')
  await tap('立即发货')
  await see('请阅读并勾选货物保障服务协议')
  const tickTop = async () => (await app.page.getByRole('checkbox', { name: TICK }).boundingBox())?.y
  // The window is 640 high, so a top below 500 means that the refused publication has brought the
  // agreement into view. Polled, as scrolling may take a while.
  await expect.poll(tickTop).toBeLessThan(500)
  await tap(TICK, 'checkbox')

  // Publishing waits for the premium of the last value.
  await control('fail?path=/rate/decision&delay=800')
  // The premium is 3 for every 10,000: 30 for 100,000 and 45 for 150,000. The tap comes while the
  // new one is still being fetched, so sending 30 would mean the old premium was used. The
  // trailing dot must not be sent either.
  await typeInto(value, '150000.')
  await tap('立即发货')
  await see(PUBLISHED)
  expect(sent).toMatchObject([{ unitValue: '150000', anticipateServiceCharge: '45', coverageLevel: '2' }])

  await actOnFirstCard(app, '再发一单')
  await expect.poll(app.route).toBe(PUBLISH)
  await see('45元')
  expect(await value.inputValue()).toBe('150000')
  await chooseValidity(app)
  await tap('立即发货')
  // The copy brings back value and premium, but not the consent, which has to be given anew.
  await see('请阅读并勾选货物保障服务协议')
})

test('when the value would go to another insurer by now, it is priced anew before it is published', async () => {
  const { page, tap, see, value, sent } = await openForm()
  await tap('货物保障服务', 'switch')
  await tap('货主', 'radio')
  await typeInto(value, '100000')
  await see('30元')
  await tap(TICK, 'checkbox')
  // Comes after the premium was shown, so the form holds an offer that no longer applies when it
  // is published.
  await control('guarantee?offer=routed')
  await tap('立即发货')
  await see('当前货物保障服务配置已变更，请点击确定获取新的配置')
  await tap('确定')
  await see('20元')
  expect(await page.getByRole('radio', { name: '综合保障' }).isChecked()).toBe(true)
  await tap('立即发货')
  await see(PUBLISHED)
  expect(sent).toMatchObject([{ productId: '1638719376665546755', priceConfigCode: 'PC102' }])
})

test('on the special channel the driver buys a fixed quota', async () => {
  await control('guarantee?offer=special')
  const { page, tap, see, sent } = await openForm()
  await page.getByText('¥10万').tap()
  await tap('50万', 'menuitem')
  await see('100元')
  await tap(TICK, 'checkbox')
  await tap('立即发货')
  await see(PUBLISHED)
  expect(sent).toMatchObject([{ buyerType: '20', quota: '50', driverAnticipateServiceCharge: '100' }])
})

test('a compulsory guarantee has no switch, and nothing is published without it', async () => {
  await control('guarantee?offer=compulsory')
  const { page, tap, see, sent } = await openForm()
  await see('货物保障服务不可取消，如需帮助请联系销售人员')
  expect(await page.getByRole('switch', { name: '货物保障服务' }).count()).toBe(0)
  await tap('货主', 'radio')
  await tap('立即发货')
  await see('请输入每车保多少元')
  expect(sent).toEqual([])
})
