/*
 * Checks how price, invoice and main body depend on each other in the publishing form. Most tests
 * start from `openFilledForm`, then change one thing, such as the route, the pricing unit or the
 * main body, and watch what the form recalculates, clears or refuses. Limits and failures are set
 * through `control` before the step that asks for them.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import {
  agree,
  chooseSettlementPeriod,
  chooseValidity,
  chooseVehicle,
  PUBLISHED,
  typePrice,
} from '../shipment/fill-in'
import { fillIn, NEXT_DOOR, PUBLISH, SHIPMENT, TO_HAIKOU } from './filled-form'

const FIRST_BODY = '江苏岚岳网络货运有限公司'
const UNSIGNED_BODY = '天津海岚供应链管理有限公司'

/**
 * The form has to be up before its draft is written. The main body appearing afterwards shows that
 * the form has taken up the route and goods.
 */
async function openFilledForm() {
  const app = await openApp({ as: 'owner', path: PUBLISH })
  await app.see('运力要求')
  await fillIn(app.page, SHIPMENT)
  await app.see(FIRST_BODY)
  return {
    ...app,
    // Taps the names one after another, so a price is given digit by digit: '1', '0', '0' is 100.
    async press(...keys: string[]) {
      for (const key of keys) await app.tap(key)
    },
    async chooseBody(name: string) {
      await app.page.getByText('网货主体', { exact: true }).tap()
      await app.tap(name, 'radio')
      await app.tap('确定')
    },
  }
}

test('a price is typed with its difference, and the invoice comes and goes with its main body', async () => {
  const { tap, press, see, gone } = await openFilledForm()
  await tap('含差价', 'radio')
  // 100 with the difference is 91 without it. The amount typed is still there after the invoice
  // was switched off and on.
  await press('运费单价', '1', '0', '0')
  await see('不含差价: ¥91.00元/车')
  await see('周老板 | 近期以此价格找到车')
  await tap('完成')
  await see('不含差价：¥91.00元/车')

  await tap('不开票', 'radio')
  await gone('网货主体')
  await see('支付方式')
  await tap('开专票', 'radio')
  await see(FIRST_BODY)
  await see('含差价：¥100.00元/车')
})

test('a price below the limit stays in the pad; the suggested one passes, but is none for a tonne', async () => {
  await control('price-limit?company=61001')
  const { page, press, see, gone, settled } = await openFilledForm()
  // The pad has its limit by then.
  await settled()
  // The pad refuses 9 and stays open. The suggestion then replaces it and is accepted, leaving a
  // price of four digits per lorry.
  await press('运费单价', '9', '完成')
  await see('*您的出价过低,找车困难,请提高价格')
  await page.getByRole('dialog').getByRole('button', { name: '立即使用' }).tap()
  await press('完成')
  await gone('单价')
  expect(await page.getByRole('button', { name: '运费单价' }).innerText()).toMatch(/^\d{4}\s+元\/车$/)

  const perLorry = encodeURIComponent(JSON.stringify({ basicPriceCalcSrc: '10', minFreight: 1310 }))
  await control(`fail?path=estimate-freight&model=${perLorry}`)
  // The unit changes from 30 to 10, so a price per lorry no longer fits and has to be typed again,
  // now per tonne.
  await fillIn(page, { goodsItemInfo: { pricingUnit: '10', pricingTotalQuantity: 32 } })
  await see('计价单位已变更，请重新填写单价')
  await press('确定')
  await expect.poll(() => page.getByRole('button', { name: '运费单价' }).innerText()).toContain('元/吨')
  await press('运费单价')
  // The suggestion is still shown, but without the button to use it, as it is meant for a whole
  // lorry.
  await expect.poll(() => page.getByText('平台建议价').count()).toBe(2)
  expect(await page.getByRole('button', { name: '立即使用' }).count()).toBe(0)
})

test('a main body that needs a contract enters the form once that is signed', async () => {
  const { page, tap, see, gone, back, chooseBody } = await openFilledForm()
  await tap('分次付', 'radio')
  await chooseBody(UNSIGNED_BODY)
  await tap('去签约')
  const sign = page.frameLocator('iframe').getByRole('button', { name: '同意并签署' })
  await sign.waitFor()
  // Goes back without signing. Claiming 已签署 is checked and turned down, while 未签署 leaves the form
  // without a main body, so the choice is made again.
  await back()
  await tap('已签署')
  await see('检测到未签署成功，请完成签署')
  await tap('去签约')
  await sign.waitFor()
  await back()
  await tap('未签署')
  await gone(FIRST_BODY)
  await chooseBody(UNSIGNED_BODY)
  await tap('去签约')
  await sign.tap()
  await tap('已签署')
  await see(UNSIGNED_BODY)
  // 分次付 was picked at the start, but is not open to this main body, so the payment has moved to
  // 到付.
  expect(await page.getByRole('radio', { name: '到付' }).isChecked()).toBe(true)
  expect(await page.getByRole('radio', { name: '分次付' }).isDisabled()).toBe(true)
})

test('a rate that does not come is shown as missing until it is fetched', async () => {
  const { tap, press, see, chooseBody } = await openFilledForm()
  // Typed without the difference this time: 91 becomes 100.00 once the rate is there. The failure
  // is ordered for one request, so the retry succeeds.
  await press('运费单价', '9', '1', '完成')
  await control('fail?path=getFreightDifferRate&status=500&times=1')
  await chooseBody('安徽岚岳智运科技有限公司')
  await see('含差价：--')
  await tap('重试')
  await see('含差价：¥100.00元/车')
})

test('goods with an invoice are published where the platform has set no rate', async () => {
  const app = await openApp({ as: '13800000008', path: '/subs/shipment/publish-v2/index?tmplType=30' })
  await app.see('运力要求')
  await fillIn(app.page, SHIPMENT)
  await app.page.getByText('网货主体', { exact: true }).tap()
  await app.tap(FIRST_BODY, 'radio')
  await app.tap('确定')
  await app.page.getByText('车型车长', { exact: true }).tap()
  await chooseVehicle(app)
  await app.tap('运费单价')
  await typePrice(app)
  await chooseSettlementPeriod(app)
  await chooseValidity(app)
  await agree(app)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
})

test('a short haul is warned of, and a route that no main body serves has no special invoice', async () => {
  await control('no-short-hauls?company=61001')
  const { page, tap, see, gone } = await openFilledForm()
  // Only the receiving end is overwritten; the sender stays in 昆山市, close enough for a short haul.
  await fillIn(page, { shippingInfo: NEXT_DOOR })
  await see('当前企业无专票短途权限，无法发布50km及以内的货源，请调整运输里程或联系平台运营开通权限')
  await fillIn(page, { shippingInfo: TO_HAIKOU })
  await see('没有匹配您业务的网货主体，已改为不开票')
  await gone('网货主体')
  // Asking for the special invoice again brings the same refusal, since the route is unchanged.
  await tap('开专票', 'radio')
  await see('没有匹配您业务的网货主体')
})
