/*
 * Serves a fixed contract page, built once when the routes are set up, whose button carries a
 * `signResult` message for the app; this route stores nothing.
 */
import { html } from 'hono/html'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, tellApp } from '../h5-page'

const TITLE = '货物托运合同'

/** Where a shipper signs the contract for their goods. */
const routes: OutsideRoutes = app => {
  const terms = html`<h1>${TITLE}</h1>
    <p>甲方如实填写货物的名称、重量和装卸地址，乙方按约定的时间将货物完好送达。</p>
    ${tellApp('同意并签署', { type: 'signResult', data: { status: 'close' } })}`
  app.get('/h5/goods-contract', context => context.html(h5Page(TITLE, terms)))
}

export default routes
