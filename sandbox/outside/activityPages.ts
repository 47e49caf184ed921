/*
 * Serves one HTML page that holds a section for each known route of the activity site, all hidden
 * at first. A script in the page reads the route from the hash and uncovers the matching section,
 * whose buttons send the app the answers listed for that route. Browsers don't send the hash to
 * the server, so the choice has to be made in the page.
 */
import { html } from 'hono/html'
import { h5Page, tellApp } from '../h5Page'
import type { OutsideRoutes } from '../world'

type Message = { type: string; data?: object }

/** Pages of the activity site by their route, each with the answers that it can give to the app. */
const pages: Record<string, { title: string; answers: Record<string, Message> }> = {
  '/pages/live-certification/index': {
    title: '人脸识别',
    answers: {
      识别成功: { type: 'liveCertResult', data: { status: 'success' } },
      识别失败: { type: 'liveCertResult', data: { status: 'failed' } },
    },
  },
  '/pages/enterprise-auth/index': {
    title: '企业授权',
    answers: {
      完成: { type: 'enterpriseBack', data: { status: 'success' } },
      审核未通过: { type: 'enterpriseBack', data: { status: 'failed' } },
      关闭: { type: 'navigateBack', data: { status: 'close' } },
    },
  },
  '': { title: '页面未找到', answers: { 返回: { type: 'navigateBack' } } },
}

/** The site is one page that shows what its hash names. */
const routes: OutsideRoutes = app => {
  const sections = Object.entries(pages).map(
    ([route, { title, answers }]) => html`
      <section data-route="${route}" hidden>
        <h1>${title}</h1>
        ${Object.entries(answers).map(([label, message]) => tellApp(label, message))}
      </section>
    `,
  )
  // Cuts the query off the hash: "#/pages/enterprise-auth/index?id=1" gives
  // "/pages/enterprise-auth/index". A route without a section falls back to the one with the empty
  // key.
  const script = html`<script>
    const route = location.hash.slice(1).split('?')[0]
    const section = document.querySelector('[data-route="' + CSS.escape(route) + '"]')
    ;(section ?? document.querySelector('[data-route=""]')).hidden = false
  </script>`
  // The script stands after the sections because it looks them up as soon as it runs.
  app.get('/h5/campaign/app/index.html', context => context.html(h5Page('活动', html`${sections}${script}`)))
}

export default routes
