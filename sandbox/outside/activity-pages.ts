import { html } from 'hono/html'
import { openPayment } from '../areas/payments/payments'
import { ASSISTANT_ORDER } from '../areas/shipment/assistant-orders'
import { h5Page, tellApp } from '../h5-page'
import type { OutsideRoutes } from '../world'

/**
 * `data` may be left out, as for a plain way back. `type` is also what `faceReportOf` goes by: one
 * that starts with `live` makes the button report to the face check as well, so a new type with
 * that start would do the same.
 */
type Message = { type: string; data?: object }

/**
 * Makes the message for a button of the customer service page. The app's reply is a
 * `permissionResult`, which the page's script shows in its status line.
 */
const permission = (permissionType: string) => ({ type: 'requestPermission', data: { permissionType } })

/** A page that is only read. */
const reading = (title: string, text: string) => ({
  title,
  text,
  messages: { 返回: { type: 'navigateBack' } },
})

/** Pages of the activity site by their route, each with what it can tell the app. */
const pages: Record<string, { title: string; text?: string; messages: Record<string, Message> }> = {
  '/pages/live-certification/index': {
    title: '人脸识别',
    messages: {
      识别成功: { type: 'liveCertResult', data: { status: 'success' } },
      识别失败: { type: 'liveCertResult', data: { status: 'failed' } },
    },
  },
  '/pages/live-market/index': {
    title: '活动人脸识别',
    messages: {
      识别成功: { type: 'liveMarketResult', data: { status: 'success' } },
      识别失败: { type: 'liveMarketResult', data: { status: 'failed' } },
    },
  },
  '/pages/enterprise-auth/index': {
    title: '企业授权',
    messages: {
      完成: { type: 'enterpriseBack', data: { status: 'success' } },
      审核未通过: { type: 'enterpriseBack', data: { status: 'failed' } },
      关闭: { type: 'navigateBack', data: { status: 'close' } },
    },
  },
  // The page above hands the login over to this one when it is given a `pagePath`.
  'settlement-platform': {
    title: '结算平台',
    text: '沙盒不含结算平台的页面。开专票的运单请在「我的 - 网货预审」提交预审并支付运费。',
    messages: { 返回: { type: 'navigateBack', data: { status: 'close' } } },
  },
  '/pages/message/list/index': {
    title: '消息中心',
    messages: {
      我的钱包: {
        type: 'messagePush',
        data: { jumpType: 'navigateTo', path: '/mineOtherPages/walletPages/mineWallet' },
      },
      运单结算: {
        type: 'messagePush',
        data: { jumpType: 'QZT_H5', path: '30', query: { waybillId: '9001' } },
      },
      权益中心: { type: 'messagePush', data: { jumpType: 'h5', path: 'BENEFIT_CENTER' } },
      系统权限设置: {
        type: 'messagePush',
        data: { jumpType: 'navigateTo', path: '/subs/settings/system-setting/index' },
      },
    },
  },
  '/pages/customer-service/center/index': {
    title: '客服中心',
    messages: {
      语音通话: permission('microphone'),
      发送位置: permission('location'),
      拍照: permission('camera'),
      从相册选择: permission('album'),
      接收通知: permission('notification'),
      重新登录: { type: 'goLogin' },
    },
  },
  '/pages/ai-delivery/index': {
    title: 'AI发货',
    text: '已为您整理好货源：外高桥出口仓到无锡西站仓，瓷砖 2 车，每车 1500 元。',
    messages: { 去发货: { type: 'clawPushTarde', data: { draftId: ASSISTANT_ORDER } } },
  },
  '/pages/benefit-center/benefit-tab/index': {
    title: '权益中心',
    messages: { 返回: { type: 'benefitBack' } },
  },
  '/pages/privacy-number/index': reading(
    '隐私号服务',
    '服务已开通。通话时双方都看不到对方的真实号码，请返回后再次拨打。',
  ),
  '/pages/privacy-number-bill/index': reading('隐私号支付', '上一次隐私号通话的费用还未支付。'),
  '/pages/benefit-center/pay-list/index': reading(
    '购买流量包',
    '隐私号通话 100 分钟 10 元，500 分钟 45 元。',
  ),
  '/pages/coupon/index': reading('优惠券', '找车服务费立减 20 元，发货时自动抵扣。'),
  '/pages/invoice/list/index': reading('服务费专票', '暂无可开票的服务费。'),
  '/pages/complaint/index': reading('投诉建议', '遇到问题请告诉我们，客服会在一个工作日内回复。'),
  '/pages/protocol-rules/index': reading('协议规则', '用户服务协议、隐私政策与平台交易规则。'),
  '/pages/cargo-guarantee/index': reading('货物保障', '发货时勾选货物保障，运输途中的货损货差按约定赔付。'),
  '/pages/shipping-guide/index': reading(
    '发货指南',
    '填写装卸地址和货物，发布货源，确认司机报价，三步发出第一单。',
  ),
  '/pages/waybill-evaluate/index': reading('评价', '正在打开……'),
  '/pages/e-seal-callback/index': { title: '电子签', text: '已完成，正在返回……', messages: {} },
  '': { title: '页面未找到', messages: { 返回: { type: 'navigateBack' } } },
}

/** The service that checks faces hears how a check went; the page's script adds which one it was. */
const faceReportOf = ({ type, data }: Message) =>
  type.startsWith('live') ? `/h5/face-check/result?${new URLSearchParams({ ...data })}&serialNumber=` : ''

/** A payment that the app opens in a page of its own. */
const buy = html`<button
  onclick="fetch('/h5/campaign/buy', { method: 'POST' })
    .then(answer => answer.json())
    .then(message => parent.postMessage(message, '*'))"
>
  购买权益
</button>`

/** The evaluation of a waybill is left to the app's own page. */
const evaluate = html`<script>
  if (location.hash.startsWith('#/pages/waybill-evaluate/')) {
    const asked = Object.fromEntries(new URLSearchParams(location.hash.split('?')[1]))
    const { waybillId, evalStatus, waybillSource, waybillStatus, freightPaymentStatus } = asked
    const query = {
      waybillId,
      senderEvalStatus: evalStatus,
      waybillSource,
      waybillStatus,
      freightPaymentStatus,
    }
    const data = { jumpType: 'redirectTo', path: '/subs/waybill/waybill-evaluate/index', query }
    parent.postMessage({ type: 'messagePush', data: JSON.parse(JSON.stringify(data)) }, '*')
  }
</script>`

/** The e-sign service ends its pages here. */
const esealCallback = html`<script>
  if (location.hash.startsWith('#/pages/e-seal-callback/')) {
    const { scene, sessionId } = Object.fromEntries(new URLSearchParams(location.hash.split('?')[1]))
    const type = scene === 'face' ? 'eSealFaceCompleted' : 'eSealAgreementCompleted'
    parent.postMessage({ type, data: { sessionId } }, '*')
  }
</script>`

/** The site is one page that shows what its hash names, and what the app answers. */
const routes: OutsideRoutes = (app, world) => {
  // All sections are sent with each request, because the server never sees the part of an address
  // after the hash and can't choose one itself. The purchase button is tied to the benefit page by
  // its title, so a changed title there would lose the button. For a face check the third argument
  // of `tellApp` is an address that ends in `serialNumber=`, such as one with
  // `status=success&serialNumber=`, and the script completes it in the browser.
  const sections = Object.entries(pages).map(
    ([route, { title, text, messages }]) => html`
      <section data-route="${route}" hidden>
        <h1>${title}</h1>
        ${text && html`<p>${text}</p>`} ${title === '权益中心' && buy}
        ${Object.entries(messages).map(([label, message]) => tellApp(label, message, faceReportOf(message)))}
      </section>
    `,
  )
  // A `pagePath` anywhere in the address wins over the hash. Otherwise the hash is cut at its
  // question mark, so '#/pages/coupon/index?id=1' shows '/pages/coupon/index', and a route without
  // a section shows the one with the empty name. The serial number is searched in the whole
  // address, since it may stand before or after the hash, and is appended still encoded, ready for
  // use in a query. Without one the report ends with an empty value.
  const script = html`<script>
    const route = /[?&]pagePath=/.test(location.href)
      ? 'settlement-platform'
      : location.hash.slice(1).split('?')[0]
    const section = document.querySelector('[data-route="' + CSS.escape(route) + '"]')
    ;(section ?? document.querySelector('[data-route=""]')).hidden = false
    for (const { dataset } of document.querySelectorAll('[data-server$="serialNumber="]'))
      dataset.server += /[?&]serialNumber=([^&#]*)/.exec(location.href)?.[1] ?? ''
    addEventListener('message', ({ data }) => {
      const { permissionType, granted } = data.data ?? {}
      if (data.type === 'permissionResult')
        document.querySelector('[role=status]').textContent =
          permissionType + (granted ? '：已允许' : '：未允许')
    })
  </script>`
  // The sections and the status line must come before the scripts, which look for elements as soon
  // as they run. `evaluate` and `esealCallback` are sent with every page too, but each first tests
  // the hash for its own route and does nothing on the others.
  app.get('/h5/campaign/app/index.html', context =>
    context.html(
      h5Page(
        '活动',
        html`${sections}
          <p class="hint" role="status"></p>
          ${script} ${evaluate} ${esealCallback}`,
      ),
    ),
  )

  // The answer has the shape of a `Message`, because the purchase button posts it to the app
  // unchanged. The payment is opened here, before the app is told of it, so its id already exists
  // when the cashier page is opened.
  app.post('/h5/campaign/buy', context => {
    const { preId: bid } = openPayment(world, { uCode: '100' })
    // Encoded because it becomes a value inside another query: a question mark or ampersand of its
    // own would otherwise be read as part of the outer path.
    const url = encodeURIComponent(`${world.outsideUrl}/h5/cashier`)
    // The app's own web view gets the cashier's address, the payment id as `bid` and the title as
    // three separate parameters. The title is encoded too, as it isn't ASCII.
    const path = `/subs/common/web-view/index?url=${url}&bid=${bid}&title=${encodeURIComponent('收银台')}`
    return context.json({ type: 'accountOpenApply', data: { path } })
  })
}

export default routes
