/*
 * Drives the account and deposit pages in a browser and checks that what is done in the cashier,
 * which runs in an iframe, comes back to the app's own pages. The tests start from `open`, except
 * the one about going back, which begins on the profile page. `tap` and `see` work on the app
 * while `choose` and `cashier` reach into the iframe, so a step has to pick the right side.
 * `control` sets faults and account states, and has to run before the step that is to meet them.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { unfold } from '../outside'
import { typeInto } from '../typing'

async function open(path: string) {
  const app = await openApp({ as: 'owner', path: `/subs/user/${path}/index` })
  // A locator is looked up when it is used, so this one can be made before any cashier is open;
  // `:visible` passes over hidden iframes.
  const cashier = app.page.frameLocator('iframe:visible')
  return {
    ...app,
    cashier,
    choose: (name: string) => cashier.getByRole('button', { name }).tap(),
    card: (name: string) => app.page.getByRole('region', { name }),
  }
}

test('a top-up in the cashier shows in the wallet, and no more can be taken out than is in it', async () => {
  const { card, cashier, choose, tap, see } = await open('account-center')
  await card('撮合交易钱包').getByText('****').waitFor()
  await card('撮合交易钱包').getByLabel('显示钱包余额').tap()
  await see('128650.40')
  await card('网货岚驰钱包').getByLabel('显示钱包余额').tap()
  await see('356820.50')

  await tap('充值')
  await see('余额')
  // More than the 128650.40 in the wallet, so taking it out is refused. The amount stays in the
  // box and is then paid in: 128650.40 + 200000.10 = 328650.50.
  await typeInto(cashier.getByLabel('金额'), '200000.1')
  await choose('提现')
  await cashier.getByText('余额不足').waitFor()
  await choose('充值')
  await see('328650.50')
})

test('a wallet that has just been opened can be used at once', async () => {
  await control('company?companyId=61001&latestOpenStatus=80')
  const { choose, tap, see } = await open('account-center')
  await tap('开通钱包')
  await tap('确认')
  await choose('开通钱包')
  await tap('充值')
  await see('余额')
})

test('a wallet whose state is unknown is not offered for opening', async () => {
  await control('fail?path=relation-status-check&status=500')
  const { card, tap, see } = await open('account-center')
  // Has to come before the check below, which would also pass on a page that has not loaded yet.
  await see('重新加载')
  expect(await card('撮合交易钱包').innerText()).not.toContain('开通钱包')
  await tap('重新加载')
  await see('交易明细')
})

test('the card asks until the agreement is accepted, and can pay again after the cashier has failed', async () => {
  const { choose, tap, see, gone, back } = await open('account-center')
  await tap('显示账户总额（元）')
  await tap('缴纳')
  await see('协议确认')
  await back()
  await gone('协议确认')
  await tap('缴纳')
  await tap('确认')
  await see('请勾选协议')
  await tap('同意协议', 'checkbox')
  // Puts an address that is not the cashier's into the answer, so the request succeeds and the app
  // still has to turn it down.
  await control('fail?path=checkstand-url&model={"url":"https://example.com"}')
  await tap('确认')
  await see('获取收银台页面信息失败')
  await gone('协议确认')

  // This time the tap leads straight to the cashier's button, without the agreement in between.
  await tap('缴纳')
  await choose('确认支付')
  await see('2000.00')
})

test('no cashier opens for somebody who went back while the platform was asked', async () => {
  const { tap, back, route, hold, settled } = await openApp({ as: 'owner', path: '/pages/profile/index' })
  await control('fail?path=check-or-create&model=true')
  // The request is caught on its way, which gives the test time to go back before the answer is
  // let through.
  const { held } = await hold('check-or-create')
  await tap('查看钱包')
  await tap('缴纳')
  const question = await held
  await back()
  await question.continue()
  // Without this wait the route would be right merely because the answer had not arrived.
  await settled()
  expect(await route()).toBe('/pages/profile/index')
})

test('the deposit is paid, held while it is frozen, and given back', async () => {
  // The platform may know nothing of who has never paid in.
  await control('fail?path=earnest-overview&model=null')
  const { choose, cashier, tap, see, back } = await open('deposit')
  await tap('缴纳2000元保证金')
  await see('请勾选协议')
  await tap('同意协议', 'checkbox')
  // Set before the payment, so that the deposit is already frozen when it is first asked back.
  await control('deposit?companyId=61001&frozen=1')
  await tap('缴纳2000元保证金')
  await choose('确认支付')
  await tap('退还')
  await see('保证金冻结中,无法提现')
  await back()

  // The freeze ends while the page stays open, so the second try must not rely on what the first
  // one was told.
  await control('deposit?companyId=61001&frozen=0')
  await tap('查看明细')
  await unfold(cashier)
  await choose('返回')
  await tap('退还')
  await tap('确定')
  await choose('确认退还')
  await see('未缴纳保证金')
})

// One fault is a failed request, the other a successful answer with an empty list; both must lead
// to the retry button and not to a payment.
test.each(['earnest-overview&status=500', 'fund-deposit-config&model=[]'])(
  'no payment is offered after %s',
  async fault => {
    await control(`fail?path=${fault}`)
    const { tap, see, texts } = await open('deposit')
    await see('重试')
    // The button texts are joined into one string, so a single check covers them all.
    expect((await texts('button')).join()).not.toContain('缴纳')
    await tap('重试')
    await see('缴纳2000元保证金')
  },
)

test('the quota is that of the organisation that was chosen', async () => {
  const { page, tap, see, gone } = await open('account-center')
  await tap('查看组织')
  await see('862400.00')
  await tap('切换组织')
  await see('选择组织')
  await page.getByText('华东运营中心').filter({ visible: true }).first().tap()
  await tap('切换')
  await see('215380.50')
  await gone('862400.00')
})
