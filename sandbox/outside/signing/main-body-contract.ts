/*
 * Shows the contract on a GET and, on a POST to the same path, adds its id to the state of the
 * main bodies.
 */
import { html } from 'hono/html'
import mainBodies from '../../areas/pricing/main-bodies'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, tellApp } from '../h5-page'

const PATH = '/h5/main-body-contract/:contract'
const TITLE = '网络货运服务合同'

/** Where a company signs its contract with a main body. */
const routes: OutsideRoutes = (app, world) => {
  app.get(PATH, context => {
    // `context.req.path` has the contract's id filled in, unlike `PATH`, so the POST handler below
    // receives the id of the contract on screen.
    const sign = tellApp(
      '同意并签署',
      { type: 'signResult', data: { status: 'close' } },
      { server: context.req.path },
    )
    const terms = html`<h1>${TITLE}</h1>
      <p>乙方以承运人身份承运甲方在平台发布的货物，并按实际运费开具运输专票。</p>
      <p>运费于运输完成后一次结清，不支持分次支付及押回单。</p>
      ${sign}`
    return context.html(h5Page(TITLE, terms))
  })

  app.post(PATH, context => {
    world.of(mainBodies).add(context.req.param('contract'))
    return context.body(null, 204)
  })
}

export default routes
