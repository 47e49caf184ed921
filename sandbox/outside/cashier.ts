import { html } from 'hono/html'
import wallet from '../areas/wallet'
import { h5Page, tellApp } from '../h5Page'
import type { OutsideRoutes } from '../world'

const ends = { success: '支付成功', processing: '支付处理中', failed: '支付失败' }

/** The cashier. Each button ends the payment in its way and tells the app. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/h5/cashier', context => {
    // The app adds the id of the payment as `bid`.
    const id = context.req.query('bid') ?? ''
    if (!world.of(wallet).payments.has(id)) {
      return context.html(
        h5Page(
          '收银台',
          html`<h1>收银台</h1>
            <p>支付单不存在或已过期。</p>`,
        ),
        404,
      )
    }
    const buttons = Object.entries(ends).map(([status, label]) =>
      tellApp(label, { type: 'payResultBack', data: { status } }, `/h5/cashier/${id}/${status}`),
    )
    const back = tellApp('返回', { type: 'navigateBack' })
    return context.html(
      h5Page(
        '收银台',
        html`<h1>收银台</h1>
          <p>请选择这次支付的结果。</p>
          ${buttons}${back}`,
      ),
    )
  })

  app.post('/h5/cashier/:id/:status{success|processing|failed}', context => {
    const payment = world.of(wallet).payments.get(context.req.param('id'))
    if (!payment) return context.notFound()
    payment.status = context.req.param('status') as keyof typeof ends
    return context.body(null, 204)
  })
}

export default routes
