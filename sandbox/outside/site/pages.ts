/*
 * Holds the activity site's pages in a table from route to `SitePage`. Fixed content is built once
 * when the module loads, while a page about the visitor's own records names a function in `own`,
 * which is called with the visit on each request. `actions` and `more` map a button's label to the
 * message it carries. Some entries are tied to the code that draws them: message types starting
 * with `live` are also reported to the face check, and the routes for evaluating a waybill and for
 * the e-seal callback make the shell message the app at once, so their text only fills the wait.
 */
import { html } from 'hono/html'
import { agreements } from '../../areas/account/agreement-texts'
import { ASSISTANT_ORDER } from '../../areas/shipment/assistant-orders'
import { benefits, couponList, messages } from './own-pages'
import { list, type Message, type SitePage } from './page'

/**
 * The activity site's shell listens for a `permissionResult` message in return and writes into its
 * status line whether the permission was granted.
 */
const permission = (permissionType: string) => ({ type: 'requestPermission', data: { permissionType } })
/**
 * Both go back, but `CLOSE` also carries a status. Typed as an array, the two may count as
 * undefined under strict index checks, hence the `!` wherever they are used.
 */
const [BACK, CLOSE]: Message[] = [
  { type: 'navigateBack' },
  { type: 'navigateBack', data: { status: 'close' } },
]

/** A page that is only read. */
const reading = (title: string, ...paragraphs: string[]): SitePage => ({
  title,
  content: html`${paragraphs.map(text => html`<p>${text}</p>`)}`,
  more: { 返回: BACK! },
})

/**
 * The keys are the questions just as the user reads them, and they appear in the order written
 * here. To add one, a new pair is enough.
 */
const QUESTIONS = {
  司机迟迟不报价怎么办:
    '把装卸时间和车型写清楚，参考平台的建议运价；也可以在货源详情里修改运价，或委托平台找车。',
  运费什么时候支付:
    '不开票的运单，装货后可在「运单」里支付；开专票的运单，收货后先提交网货预审，通过后支付。',
  装卸重量和磅单不一致: '收货前可在「收货」里修改装卸数量并补传磅单，亏吨会按约定扣款。',
  怎样取消已成交的运单: '司机装货前可在运单里申请取消，司机同意后生效。',
}

/**
 * `details` folds and unfolds without any script, which suits content that the shell inserts
 * through `innerHTML`.
 */
const answers = html`${Object.entries(QUESTIONS).map(
  ([question, answer]) =>
    html`<details>
      <summary>${question}</summary>
      <p>${answer}</p>
    </details>`,
)}`

/** Pages of the activity site by their route. */
export const PAGES: Record<string, SitePage> = {
  '/pages/live-certification/index': {
    title: '人脸识别',
    actions: {
      识别成功: { type: 'liveCertResult', data: { status: 'success' } },
      识别失败: { type: 'liveCertResult', data: { status: 'failed' } },
    },
  },
  '/pages/live-market/index': {
    title: '活动人脸识别',
    actions: {
      识别成功: { type: 'liveMarketResult', data: { status: 'success' } },
      识别失败: { type: 'liveMarketResult', data: { status: 'failed' } },
    },
  },
  '/pages/enterprise-auth/index': {
    title: '企业授权',
    actions: {
      完成: { type: 'enterpriseBack', data: { status: 'success' } },
      审核未通过: { type: 'enterpriseBack', data: { status: 'failed' } },
      去做电子签: { type: 'enterpriseBack', data: { status: 'esignCertification' } },
    },
    more: { 关闭: CLOSE! },
  },
  '/pages/message/list/index': {
    title: '消息中心',
    own: messages,
    more: {
      我的钱包: {
        type: 'messagePush',
        data: { jumpType: 'navigateTo', path: '/mineOtherPages/walletPages/mineWallet' },
      },
      运单结算: {
        type: 'messagePush',
        data: { jumpType: 'QZT_H5', path: '30', query: { waybillId: '9001' } },
      },
      权益中心: { type: 'messagePush', data: { jumpType: 'h5', path: 'BENEFIT_CENTER' } },
    },
  },
  '/pages/customer-service/center/index': {
    title: '客服中心',
    content: html`<p>常见问题</p>
      ${answers}
      <p style="margin-top: 20px">没有找到答案？请拨打 400-820-0000，每天 8:00 至 20:00。</p>`,
    more: {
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
    content: html`<p>已为您整理好货源：外高桥出口仓到无锡西站仓，瓷砖 2 车，每车 1500 元。</p>`,
    actions: { 去发货: { type: 'clawPushTarde', data: { draftId: ASSISTANT_ORDER } } },
  },
  '/pages/benefit-center/benefit-tab/index': {
    title: '权益中心',
    own: benefits,
    more: { 返回: { type: 'benefitBack' } },
  },
  '/pages/coupon/index': { title: '优惠券', own: couponList, more: { 返回: BACK! } },
  '/pages/privacy-number/index': reading(
    '隐私号服务',
    '服务已开通。通话时双方都看不到对方的真实号码，请返回后再次拨打。',
  ),
  '/pages/privacy-number-bill/index': reading('隐私号支付', '上一次隐私号通话的费用还未支付。'),
  '/pages/benefit-center/pay-list/index': reading(
    '购买流量包',
    '隐私号通话 100 分钟 10 元，500 分钟 45 元。',
  ),
  '/pages/invoice/list/index': reading('服务费专票', '暂无可开票的服务费。'),
  '/pages/complaint/index': {
    title: '投诉建议',
    content: html`<form
      onsubmit="this.innerHTML = '<p role=status>已收到。客服会在一个工作日内回复。</p>'; return false"
    >
      <label
        >遇到了什么问题<input name="text" required maxlength="200" placeholder="如：司机迟到、运费有误"
      /></label>
      <button>提交</button>
    </form>`,
    more: { 返回: BACK! },
  },
  '/pages/protocol-rules/index': {
    title: '协议规则',
    content: html`${agreements.map(
      ({ file, title }) => html`<p class="entry"><a href="/h5/agreements/${file}">${title}</a></p>`,
    )}`,
    more: { 返回: BACK! },
  },
  '/pages/cargo-guarantee/index': reading(
    '货物保障',
    '发货时勾选货物保障，运输途中的货损货差按约定赔付。',
    '出险后请保留现场照片和磅单，并在 48 小时内联系客服。',
  ),
  '/pages/shipping-guide/index': {
    title: '发货指南',
    content: html`<p>三步发出第一单：</p>
      ${list(
        [
          { title: '1　填写装卸地址和货物', text: '常用的地址可以从地址薄里选' },
          { title: '2　选择车型和运价，发布货源', text: '一口价由司机直接接单，议价由司机报价' },
          { title: '3　确认司机报价', text: '司机接单后，在「运单」里跟踪到签收' },
        ],
        '',
      )}`,
    more: { 返回: BACK! },
  },
  '/pages/waybill-evaluate/index': reading('评价', '正在打开……'),
  '/pages/e-seal-callback/index': { title: '电子签', content: html`<p>已完成，正在返回……</p>` },
}

/**
 * Used for a route that the table lacks, including a missing one, which the caller turns into an
 * empty string. With neither `content` nor `own`, the page is just its title and the button back,
 * and looks the same with or without a login. Requests with a `pagePath` don't end here, as the
 * settlement platform falls back to its own home page.
 */
export const NOT_FOUND: SitePage = { title: '页面未找到', more: { 返回: BACK! } }
