/*
 * Serves a viewer page for the document named in the query, the `pdfjs-dist` files that this page
 * loads, and generated sample PDFs. In the browser, the viewer fetches the document and goes by
 * its content type: a PDF is drawn page by page on canvases, anything else is put in an iframe.
 * The status line disappears once that is done, or stays with an error text.
 */
import { html } from 'hono/html'
import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { pdf } from '../../formats/pdf'
import type { OutsideRoutes } from '../../server/world'
import { h5Page } from '../h5-page'

/**
 * ES modules have no `require` of their own; this one is made to find the installed `pdfjs-dist`
 * files.
 */
const { resolve } = createRequire(import.meta.url)

/** Draws a PDF itself, as the frame around it forbids the browser's own viewer. Anything else gets a frame. */
const viewer = (url: string, name: string) => html`
  <style>
    body {
      background: #f6f7f9;
    }
    main {
      padding: 12px;
    }
    canvas {
      display: block;
      width: 100%;
      margin-bottom: 12px;
    }
  </style>
  <p role="status" data-url="${url}" data-name="${name}">文档加载中...</p>
  <script type="module">
    const status = document.querySelector('[role=status]')
    const { url, name } = status.dataset

    async function draw(data) {
      const { getDocument, GlobalWorkerOptions } = await import('../lib/legacy/build/pdf.min.mjs')
      GlobalWorkerOptions.workerSrc = '/h5/pdf/lib/legacy/build/pdf.worker.min.mjs'
      const file = await getDocument({ data, cMapUrl: '/h5/pdf/lib/cmaps/' }).promise
      for (let number = 1; number <= file.numPages; number++) {
        const page = await file.getPage(number)
        const viewport = page.getViewport({ scale: 2 })
        const { width, height } = viewport
        const canvas = Object.assign(document.createElement('canvas'), { width, height, role: 'img' })
        canvas.ariaLabel = '第 ' + number + ' 页'
        await page.render({ canvas, viewport }).promise
        status.before(canvas)
      }
    }

    try {
      const answer = await fetch(url)
      if (answer.headers.get('content-type')?.includes('pdf')) await draw(await answer.arrayBuffer())
      else status.before(Object.assign(document.createElement('iframe'), { src: url, title: name }))
      status.remove()
    } catch {
      status.textContent = '文档加载失败。'
    }
  </script>
`

/** Shows the document at `url` under its `name`; and some documents to be shown. */
const routes: OutsideRoutes = app => {
  // Answers to both `pdf.html` and `svgPdf.html`. The viewer imports `../lib/...`, which from this
  // path leads to `/h5/pdf/lib/`, so the two routes have to move together.
  app.get('/h5/pdf/pdf/:viewer{(pdf|svgPdf)\\.html}', context => {
    const { url = '', name = '文档' } = context.req.query()
    // A missing `url` becomes an empty string and is turned down here as well.
    if (!/^https?:\/\//.test(url)) return context.html(h5Page(name, html`<p>文档地址无效。</p>`), 400)
    return context.html(h5Page(name, viewer(url, name)))
  })

  app.get('/h5/pdf/lib/:file{(?:legacy/build|cmaps)/[\\w.-]+}', async context => {
    const file = context.req.param('file')
    // Browsers refuse to run a module script that isn't served with a JavaScript type.
    const type = file.endsWith('.mjs') ? 'text/javascript' : 'application/octet-stream'
    return context.body(await readFile(resolve(`pdfjs-dist/${file}`)), 200, { 'content-type': type })
  })

  // Any name ending in `.pdf` gets a document with that name in its text. The content type
  // matters, as the viewer draws only what is declared as a PDF.
  app.get('/h5/samples/:file{.+\\.pdf}', context => {
    const document = pdf(['示例文档', context.req.param('file'), '本文档由沙盒生成，仅供查看。'])
    return context.body(document, 200, { 'content-type': 'application/pdf' })
  })
}

export default routes
