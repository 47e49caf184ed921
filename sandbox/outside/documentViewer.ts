import { html } from 'hono/html'
import { h5Page } from '../h5Page'
import type { OutsideRoutes } from '../world'

/** Shows the document at `url` under its `name`. */
const routes: OutsideRoutes = app => {
  app.get('/h5/pdf/:viewer{(pdf|svgPdf)\\.html}', context => {
    const { url = '', name = '文档' } = context.req.query()
    if (!/^https?:\/\//.test(url)) return context.html(h5Page(name, html`<p>文档地址无效。</p>`), 400)
    return context.html(h5Page(name, html`<iframe src="${url}" title="${name}"></iframe>`))
  })
}

export default routes
