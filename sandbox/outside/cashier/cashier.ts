/*
 * Shows a payment's page and carries out what its buttons ask for. PAGES supplies the page for a
 * uCode that has one, and plainPayment covers the rest. A button posts to the server first: press
 * looks up the payment, runs the action and turns a refusal into a 422, which the button shows in
 * its form; after a success the app gets its message. Both the GET and the POST routes work on the
 * payments kept in the world.
 */
import type { Context } from 'hono'
import { html } from 'hono/html'
import { Refusal, refuse } from '../../answer'
import payments, { endPayment, type Payment } from '../../areas/payments/payments'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, sandboxOnly, tellApp } from '../h5-page'
import type { Html } from '../site/page'
import { PAGES, showAmount } from './pages'

const ends = { success: '支付成功', processing: '支付处理中', failed: '支付失败' }

const frame = (title: string, content: Html, more: Html[] = []) =>
  h5Page(
    '收银台',
    html`<h1>${title}</h1>
      ${content} ${sandboxOnly([...more, tellApp('返回', { type: 'navigateBack' })])}`,
  )

/** A button's refusal is shown above the buttons. */
const form = (content: Html, buttons: Html[] = []) =>
  html`<form onsubmit="return false">
    ${content}
    <p class="hint" role="alert"></p>
    ${buttons}
  </form>`

/**
 * An amount that is missing or 0 is left out, and so is a missing bill.
 */
const showBill = ({ amount, bill = {} }: Payment) =>
  html`${amount ? showAmount(amount) : ''}
  ${Object.entries(bill).map(([label, text]) => html`<p class="entry"><span>${label}</span><b>${text}</b></p>`)}`

/** Pays. What else may become of it, and the apps that could pay, are the sandbox's to offer. */
function plainPayment(id: string, payment: Payment) {
  // The server learns the status before the app does. If a result is given, it replaces the page
  // for a second before the message goes out.
  const end = (status: keyof typeof ends, label: string = ends[status], result?: Html) =>
    tellApp(
      label,
      { type: 'payResultBack', data: { status } },
      { server: `/h5/cashier/${id}/${status}`, result },
    )
  const paid = html`<h1 role="status">✓ 支付成功</h1>
    ${showBill(payment)}`
  const order = { payment_method: 'ALIPAY', pay_command: 'sandbox-order', order_no: id }
  // The buttons for the other ends need a form of their own, since a refusal is written into the
  // hint of the button's form.
  return frame('收银台', form(showBill(payment), [end('success', '确认支付', paid)]), [
    form(html``, [end('processing'), end('failed')]),
    tellApp('支付宝支付', { type: 'callAlipayPay', data: order }),
    tellApp('微信支付', { type: 'openWXPayment', data: { path: 'pages/pay/index' } }),
  ])
}

/** The cashier. What has no page of its own is a plain payment. */
const routes: OutsideRoutes = (app, world) => {
  // Builds the page anew for each request, so an index posted by a button is looked up in a fresh
  // list of choices. It gives undefined for a payment without a user, which is then shown as a
  // plain payment.
  const pageOf = (payment: Payment) => payment.user && PAGES[payment.uCode]?.(world, payment.user, payment)

  app.get('/h5/cashier', context => {
    // The app adds the id of the payment as `bid`.
    const id = context.req.query('bid') ?? ''
    const payment = world.of(payments).get(id)
    if (!payment) return context.html(frame('收银台', html`<p>支付单不存在或已过期。</p>`), 404)
    if (payment.status !== 'open') return context.html(frame('收银台', html`<p>${ends[payment.status]}</p>`))

    const page = pageOf(payment)
    if (!page) return context.html(plainPayment(id, payment))
    const buttons = page.choices?.map(({ label, tells }, index) =>
      tellApp(label, { type: tells }, { server: `/h5/cashier/${id}/choice/${index}` }),
    )
    return context.html(frame(page.title, form(page.content, buttons)))
  })

  app.get('/h5/cashier/pay-result', context => {
    const status = context.req.query('status') as keyof typeof ends
    return context.html(h5Page('收银台', html`<h1>${ends[status] ?? ends.processing}</h1>`))
  })

  // A Refusal becomes a 422 with its message as text; other errors are thrown on.
  function press(context: Context, run: (payment: Payment) => void) {
    try {
      run(world.of(payments).get(context.req.param('id') ?? '') ?? refuse('支付单不存在或已关闭'))
      return context.body(null, 204)
    } catch (error) {
      if (error instanceof Refusal) return context.text(error.message, 422)
      throw error
    }
  }

  app.post('/h5/cashier/:id/choice/:index', async context => {
    // Read before press, which doesn't wait: nothing can come between the check of the status and
    // the end of the payment.
    const fields = await context.req.parseBody<Record<string, string>>()
    return press(context, payment => {
      // An index that is out of range or no number finds no choice and is refused.
      const choice = pageOf(payment)?.choices?.[Number(context.req.param('index'))] ?? refuse('操作不存在')
      // The books change only while the payment is open, so a second press can't enter the same
      // amount twice. A choice without run has nothing to refuse and goes straight on to
      // endPayment.
      const refusal = payment.status === 'open' ? choice.run?.(fields) : '请勿重复提交'
      if (refusal) refuse(refusal)
      endPayment(payment, 'success')
    })
  })

  app.post('/h5/cashier/:id/:status{success|processing|failed}', context =>
    press(context, payment => endPayment(payment, context.req.param('status') as keyof typeof ends)),
  )
}

export default routes
