/*
 * Serves the agreement page and the face-check page of an e-seal. A GET draws the page; a POST to
 * the same address stores the choice in the state of the e-seal flows and answers with the
 * redirect URL as plain text. The buttons drawn by `choice` rely on that contract: they post to
 * `location.href` and replace the page with whatever address comes back. An unknown agreement or
 * flow gets a 404 for both methods.
 */
import { html } from 'hono/html'
import { noteProof, service } from '../../areas/certification/e-seal-flows'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, notFoundPage } from '../h5-page'

const AGREEMENT = [
  ['服务内容', '电子签为您申请数字证书、生成电子签章，并按您的授权在运输合同等文件上完成签署。'],
  ['身份核验', '您同意以短信验证码或人脸识别核验身份，并保证所提供的资料真实、有效。'],
  ['法律效力', '可靠的电子签名与手写签名、盖章具有同等法律效力。请妥善保管您的账号。'],
]

/** Tells the service what was chosen, and goes where that sends the user. */
const choice = (label: string, answer: string) => html`
  <button
    onclick="fetch(location.href, { method: 'POST', body: '${answer}' })
      .then(told => told.text())
      .then(address => location.replace(address))"
  >
    ${label}
  </button>
`

/**
 * Has to stand after the button in the markup, as the script looks the button up while the page is
 * still being parsed. The button stays disabled for 3 seconds.
 */
const afterReading = html`<script>
  const button = document.querySelector('button')
  button.disabled = true
  setTimeout(() => (button.disabled = false), 3000)
</script>`

/** The e-sign service's agreement and its face check. Both end on the page that the app has named. */
const routes: OutsideRoutes = (app, world) => {
  app.on(['GET', 'POST'], '/h5/e-seal/agreement/:serialNo', context => {
    const agreement = world.of(service).agreements.get(context.req.param('serialNo'))
    if (!agreement) return context.html(notFoundPage, 404)
    if (context.req.method === 'POST') {
      // The body isn't read here: a POST alone means consent, since the page offers no refusal.
      agreement.isAccepted = true
      return context.text(agreement.redirectUrl)
    }
    const sections = AGREEMENT.map(
      ([heading, text]) =>
        html`<h2>${heading}</h2>
          <p>${text}</p>`,
    )
    return context.html(
      h5Page(
        '电子签服务协议',
        html`<h1>电子签服务协议</h1>
          ${sections} ${choice('我已阅读并同意', 'yes')} ${afterReading}`,
      ),
    )
  })

  app.on(['GET', 'POST'], '/h5/e-seal/face/:flowId', async context => {
    const state = world.of(service)
    // Id and token must both match. The token is still there on the POST because the buttons fetch
    // the full address, query included.
    const flow = state.flows.find(
      ({ id, faceToken }) =>
        id === context.req.param('flowId') && faceToken === context.req.query('faceToken'),
    )
    if (!flow) return context.html(notFoundPage, 404)
    if (context.req.method === 'POST') {
      // The body 'yes' passes true, and 'no' or an empty body passes false.
      noteProof(state, flow, (await context.req.text()) === 'yes')
      return context.text(flow.redirectUrl)
    }
    return context.html(
      h5Page(
        '人脸验证',
        html`<h1>请 ${flow.name} 本人正对屏幕</h1>
          <p>沙盒不使用摄像头，请选择识别结果。</p>
          ${choice('识别成功', 'yes')} ${choice('识别失败', 'no')}`,
      ),
    )
  })
}

export default routes
