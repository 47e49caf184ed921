/*
 * Serves the shell of the activity site and the content that fills it. The shell's script takes
 * the route from the hash and the token from the hash or the search query, then fetches
 * `/h5/campaign/page`. There the token becomes a user, and `draw` renders a `SitePage` of the
 * activity site or the settlement platform. In the shell, `fetchPage` must come before
 * `tellAtOnce`, which uses its `route` and `query`; the `buy` button relies on its `token` too.
 */
import { html } from 'hono/html'
import { openPayment } from '../../areas/payments/payments'
import trackCounts from '../../areas/payments/track-counts'
import { ownRows } from '../../people/own-rows'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, sandboxOnly, tellApp } from '../h5-page'
import type { Message, SitePage, Visit } from './page'
import { NOT_FOUND, PAGES } from './pages'
import { settlementPage } from './settlement'

const PACKAGE = { counts: 20, price: 28 }

/** The service that checks faces hears how a check went, and which one it was. */
const faceReportOf = ({ type, data }: Message, serialNumber: string) =>
  type.startsWith('live') ? `/h5/face-check/result?${new URLSearchParams({ ...data, serialNumber })}` : ''

/** A payment that the app opens in a page of its own. */
const buy = html`<button
  onclick="fetch('/h5/campaign/buy', { method: 'POST', headers: { authorization: token } })
    .then(answer => answer.json())
    .then(message => parent.postMessage(message, '*'))"
>
  购买权益
</button>`

/** Pages that only tell the app something, as soon as they are open. */
const tellAtOnce = html`<script>
  const { scene, sessionId, ...asked } = query
  if (route === '/pages/waybill-evaluate/index') {
    // The evaluation of a waybill is left to the app's own page.
    const { waybillId, evalStatus, waybillSource, waybillStatus, freightPaymentStatus } = asked
    const to = { waybillId, senderEvalStatus: evalStatus, waybillSource, waybillStatus, freightPaymentStatus }
    const data = { jumpType: 'redirectTo', path: '/subs/waybill/waybill-evaluate/index', query: to }
    parent.postMessage({ type: 'messagePush', data: JSON.parse(JSON.stringify(data)) }, '*')
  }
  if (route === '/pages/e-seal-callback/index') {
    // The e-sign service ends its pages here.
    const type = scene === 'face' ? 'eSealFaceCompleted' : 'eSealAgreementCompleted'
    parent.postMessage({ type, data: { sessionId } }, '*')
  }
</script>`

/** The app names the page behind the "#", and who is logged in behind that: the server hears it from here. */
const fetchPage = html`<script>
  const [route, told = ''] = location.hash.slice(1).split('?')
  const query = Object.fromEntries([...new URLSearchParams(location.search), ...new URLSearchParams(told)])
  const token = query.token ?? ''
  const { pagePath = '', serialNumber = '' } = query
  fetch('/h5/campaign/page?' + new URLSearchParams({ route, pagePath, serialNumber }), {
    headers: { authorization: token },
  })
    .then(answer => answer.text())
    .then(text => (document.querySelector('article').innerHTML = text))
    // The user has left, or the network has.
    .catch(() => {})
  addEventListener('message', ({ data }) => {
    const { permissionType, granted } = data.data ?? {}
    if (data.type === 'permissionResult')
      document.querySelector('[role=status]').textContent =
        permissionType + (granted ? '：已允许' : '：未允许')
  })
</script>`

/**
 * Without a visit, a page that has `own` shows the login hint instead of calling it. Parts that
 * are false or undefined are left out by hono's `html`. The `buy` button hangs on the page's
 * title, so renaming that page in `PAGES` would make the button vanish.
 */
function draw({ title, content, own, actions = {}, more = {} }: SitePage, visit?: Visit, serialNumber = '') {
  const buttons = (messages: Record<string, Message>) =>
    Object.entries(messages).map(([label, message]) =>
      tellApp(label, message, { server: faceReportOf(message, serialNumber) }),
    )
  return html`<h1>${title}</h1>
    ${content} ${own && (visit ? own(visit) : html`<p>登录后可查看。</p>`)} ${buttons(actions)}
    ${title === '权益中心' && buy} ${sandboxOnly(buttons(more))}`
}

/** The activity site and, behind its hand-over of the login, the settlement platform. */
const routes: OutsideRoutes = (app, world) => {
  // The scripts belong to the shell and not to the fetched content, because browsers don't run
  // script elements inserted through `innerHTML`. Inline handlers such as the `onclick` of `buy`
  // do work there.
  app.get('/h5/campaign/app/index.html', context =>
    context.html(
      h5Page(
        '活动',
        html`<article></article>
          <p class="hint" role="status"></p>
          ${fetchPage} ${tellAtOnce}`,
      ),
    ),
  )

  // Gives the user of a session, or undefined if the token has none.
  const visitorOf = (token = '') => world.people.sessions.get(token)

  app.get('/h5/campaign/page', context => {
    const { route = '', pagePath, serialNumber } = context.req.query()
    const user = visitorOf(context.req.header('authorization'))
    // `pagePath` wins over `route`. An unknown route ends at `NOT_FOUND`, while `settlementPage`
    // has a fallback of its own.
    const page = pagePath ? settlementPage(pagePath) : (PAGES[route] ?? NOT_FOUND)
    return context.html(draw(page, user && { of: world.of, user }, serialNumber))
  })

  app.post('/h5/campaign/buy', context => {
    const user = visitorOf(context.req.header('authorization'))
    // Handed to the payment as a callback, so the 20 counts are added when it is paid and not when
    // it is opened. Without a user it does nothing. `void` drops the new length that `push`
    // returns.
    const onPaid = () => user && void ownRows(world.of(trackCounts), user).push(PACKAGE.counts)
    const { preId: bid } = openPayment(world, {
      uCode: '100',
      amount: PACKAGE.price,
      bill: { 购买: `轨迹定位 ${PACKAGE.counts} 次`, 收款方: '舟衡货运平台' },
      onPaid,
    })
    // The cashier's address travels as a query value inside another path, so it is encoded to keep
    // its own characters apart from the `&` and `=` around it.
    const url = encodeURIComponent(`${world.outsideUrl}/h5/cashier`)
    const path = `/subs/common/web-view/index?url=${url}&bid=${bid}&title=${encodeURIComponent('收银台')}`
    // The button posts this answer to the parent window as it is, so it must have the shape of a
    // message: a `type` and its `data`.
    return context.json({ type: 'accountOpenApply', data: { path } })
  })
}

export default routes
