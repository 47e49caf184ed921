/*
 * Plays the cashier on the payments that the wallet keeps in the world. The GET route picks a page
 * by the payment's status and then by its uCode, and the buttons on it are given the paths of the
 * POST routes below. Those change the same payment or its user's cards, so the next visit to the
 * page shows the new state.
 */
import { html } from 'hono/html'
import bankCards, { bindCard } from '../areas/payments/bank-cards'
import wallet from '../areas/payments/wallet'
import { h5Page, tellApp } from '../h5-page'
import { ownRows } from '../own-rows'
import type { OutsideRoutes } from '../world'

const BIND_CARD = '410'
const EDIT_CARD = '430'
const PAYMENT_PASSWORD = '510'
const ends = { success: '支付成功', processing: '支付处理中', failed: '支付失败' }
/**
 * Processing counts as over, too: such a payment shows its text and offers no more buttons.
 */
const isOver = (status: string): status is keyof typeof ends => status in ends

/** The cashier. Each button ends the payment in its way and tells the app, or asks the app to pay. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/h5/cashier', context => {
    // The app adds the id of the payment as `bid`.
    const id = context.req.query('bid') ?? ''
    const payment = world.of(wallet).payments.get(id)
    const back = tellApp('返回', { type: 'navigateBack' })
    const page = (content: ReturnType<typeof html>) =>
      h5Page(
        '收银台',
        html`<h1>收银台</h1>
          ${content}${back}`,
      )
    if (!payment) return context.html(page(html`<p>支付单不存在或已过期。</p>`), 404)
    // Comes before the checks of uCode, so that a payment that has ended shows its result whatever
    // it was for.
    if (isOver(payment.status)) return context.html(page(html`<p>${ends[payment.status]}</p>`))

    if (payment.uCode === EDIT_CARD) return context.html(page(html`<p>沙盒里的银行卡不能修改。</p>`))
    if (payment.uCode === BIND_CARD) {
      // Binding a card leaves the payment's status alone, so the page can be opened again to bind
      // another.
      const bind = tellApp('绑定一张农业银行卡', { type: 'navigateBack' }, `/h5/cashier/${id}/card`)
      return context.html(page(bind))
    }
    if (payment.uCode === PAYMENT_PASSWORD) {
      const done = tellApp('确定', { type: 'setPasswordBack' }, `/h5/cashier/${id}/success`)
      return context.html(
        page(
          html`<label>新支付密码<input type="password" inputmode="numeric" maxlength="6" /></label> ${done}`,
        ),
      )
    }

    // One button for each possible end: 'failed' gives a button 支付失败 that posts to
    // /h5/cashier/<id>/failed and tells the app the status 'failed'.
    const buttons = Object.entries(ends).map(([status, label]) =>
      tellApp(label, { type: 'payResultBack', data: { status } }, `/h5/cashier/${id}/${status}`),
    )
    const order = { payment_method: 'ALIPAY', pay_command: 'sandbox-order', order_no: id }
    return context.html(
      page(
        html`<p>请选择这次支付的结果。</p>
          ${buttons}
          <h2>由应用支付</h2>
          ${tellApp('支付宝支付', { type: 'callAlipayPay', data: order })}
          ${tellApp('微信支付', { type: 'openWXPayment', data: { path: 'pages/pay/index' } })}`,
      ),
    )
  })

  app.post('/h5/cashier/:id/card', context => {
    // Without a user there is nobody to own the card, so this answers 404 just as for an unknown
    // payment.
    const user = world.of(wallet).payments.get(context.req.param('id'))?.user
    if (!user) return context.notFound()
    bindCard(ownRows(world.of(bankCards), user))
    return context.body(null, 204)
  })

  // The pattern admits just the keys of ends, which is what makes the cast of the status below
  // hold.
  app.post('/h5/cashier/:id/:status{success|processing|failed}', context => {
    const payment = world.of(wallet).payments.get(context.req.param('id'))
    if (!payment) return context.notFound()
    payment.status = context.req.param('status') as keyof typeof ends
    return context.body(null, 204)
  })
}

export default routes
