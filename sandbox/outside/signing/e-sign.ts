/*
 * Draws the page of one flow and, on a POST, adds the flow to the `signed` set of the e-sign
 * state. The button posts and then reloads, so the same handler finds the flow in the set and
 * draws the finished text.
 */
import { html } from 'hono/html'
import esign, { SIGNABLE } from '../../areas/certification/esign'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, notFoundPage } from '../h5-page'

/** The e-sign service's pages. The app learns of a signature by asking the platform. */
const routes: OutsideRoutes = (app, world) => {
  app.on(['GET', 'POST'], '/h5/sign/:flow', context => {
    const flow = context.req.param('flow')
    // For example, 'account-12' gives the kind 'account' and the company '12'.
    const [what, companyId] = flow.split('-')
    const title = SIGNABLE[what as keyof typeof SIGNABLE]
    const company = world.people.companies.find(one => one.companyId === companyId)
    // Checked before the POST is handled, so a flow of an unknown kind or company isn't added to
    // `signed`.
    if (!title || !company) return context.html(notFoundPage, 404)

    const { signed } = world.of(esign)
    if (context.req.method === 'POST') signed.add(flow)
    const action = signed.has(flow)
      ? html`<p>已完成，应用会自动继续。</p>`
      : html`<p>请核对企业名称。沙盒不验证签署人，点击下方按钮即完成。</p>
          <button onclick="fetch(location.pathname, { method: 'POST' }).then(() => location.reload())">
            ${what === 'account' ? '确认开通' : '确认签署'}
          </button>`
    return context.html(
      h5Page(
        title,
        html`<h1>${title}</h1>
          <h2>${company.companyName}</h2>
          ${action}`,
      ),
    )
  })
}

export default routes
