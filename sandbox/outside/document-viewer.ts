/*
 * Shows a document in a frame that fills the page, and makes sample PDFs that carry the requested
 * file name in their text. Both viewer names, pdf.html and svgPdf.html, get the same page.
 */
import { html } from 'hono/html'
import { h5Page } from '../h5-page'
import { pdf } from '../pdf'
import type { OutsideRoutes } from '../world'

/** Shows the document at `url` under its `name`; and some documents to be shown. */
const routes: OutsideRoutes = app => {
  app.get('/h5/pdf/pdf/:viewer{(pdf|svgPdf)\\.html}', context => {
    const { url = '', name = '文档' } = context.req.query()
    // Only absolute http or https addresses are framed; a missing, relative or "javascript:"
    // address gets a 400.
    if (!/^https?:\/\//.test(url)) return context.html(h5Page(name, html`<p>文档地址无效。</p>`), 400)
    return context.html(h5Page(name, html`<iframe src="${url}" title="${name}"></iframe>`))
  })

  app.get('/h5/samples/:file{.+\\.pdf}', context => {
    const document = pdf(['示例文档', context.req.param('file'), '本文档由沙盒生成，仅供查看。'])
    return context.body(document, 200, { 'content-type': 'application/pdf' })
  })
}

export default routes
