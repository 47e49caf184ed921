/*
 * Describes the commands that write a waybill, or something that belongs to it, as rows for
 * `holdOnABadDay`. A row's `prepare` goes as far as the last tap, `send` makes that tap, and
 * `operation` is the part of the URL that tells its request from others. The remaining fields say
 * what the page shows after a success or after a lost answer. Two tests stand apart from the rows,
 * for a step back in the form of a TMS waybill and for a right that is withheld.
 */
import { expect, test } from 'vitest'
import { TOP_PAGE } from '../../scripts/phone'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { control, openApp } from '../app'
import { holdOnABadDay, REFRESHED, UNKNOWN, type App, type CommandRow } from '../bad-day'
import { makePhoto } from '../pictures/photos'
import { commandsOf } from './open-waybill'
import { typeInto } from '../typing'
import { FIRST_STEP, tmsFormOf } from './tms-fill-in'

const detailOf = (waybillId: string) => `/subs/waybill/waybill-detail/index?waybillId=${waybillId}`

/**
 * The rows need functions of an app that isn't open yet, so these two only remember the name.
 * Nothing is tapped until a row is run.
 */
const command = (name: string) => (app: App) => commandsOf(app).command(name)
const answer = (name: string) => (app: App) => commandsOf(app).answer(name)

/** The page has loaded again, and shows this. */
const refreshedTo = (text: string) => async (app: App) => {
  // The notice has to come first, because the text alone might be on show already. The search
  // keeps to `TOP_PAGE`, so the same words elsewhere don't count, and `first` allows for a text
  // that stands there more than once.
  await app.see(REFRESHED)
  await app.page.locator(TOP_PAGE).getByText(text).first().waitFor()
}

/**
 * Two buttons of the tracking tab lead to a field of this name, 修改已装货 and 修改亏吨信息. What differs is
 * how their forms are sent, which is left to the rows.
 */
const correctLoad = (editor: string) => async (app: App) => {
  await app.tap('查看跟踪', 'tab')
  await app.tap(editor)
  await typeInto(app.page.getByRole('textbox', { name: '装货净重(吨)' }), '30.5')
}

/**
 * The freight of a TMS waybill and that of its shipper are changed in the same form. The query,
 * the operation and the right needed are all that sets the two rows apart.
 */
const changeFreight = (
  name: string,
  query: string,
  operation: string,
  needs: CommandRow['needs'],
): CommandRow => ({
  name,
  needs,
  path: `/subs/waybill/tms-modify-freight/index?${query}`,
  prepare: app => typeInto(app.page.getByRole('textbox', { name: '应收运费' }), '2600'),
  send: app => app.tap('提交'),
  operation,
  success: '修改运费成功',
})

/**
 * Has a name of its own because the next test goes through the same steps and needs the same
 * `operation`.
 */
const CREATION: CommandRow = {
  name: '创建TMS运单',
  path: FIRST_STEP,
  async prepare(app) {
    await tmsFormOf(app).fillFirstStep()
    await tmsFormOf(app).pick('司机信息', /王建国/)
  },
  send: app => app.tap('确定下单'),
  operation: 'common-create',
  success: '运单创建成功',
  isFound: true,
}

test('a TMS waybill without an answer is not written again by whoever goes a step back and forth', async () => {
  const app = await openApp({ as: 'owner', path: FIRST_STEP })
  await CREATION.prepare(app)
  // Set after `prepare`, so that the creation itself is what loses its answer.
  await control(`fail?path=${CREATION.operation}&lose=1`)
  await CREATION.send(app)
  await app.see(UNKNOWN)
  let sent = 0
  // Counting starts after the first send. With 0 at the end, the success that is shown can only
  // rest on the waybill which that send created.
  app.page.on('request', request => request.url().includes(CREATION.operation) && sent++)
  await app.tap('上一步')
  await tmsFormOf(app).goOn()
  await CREATION.send(app)
  await app.see('运单创建成功')
  expect(sent).toBe(0)
})

// One form serves three purposes, told apart by its query: none creates, `resendFromWaybillId`
// starts from another waybill, and `waybillId` edits. Each depends on a right of its own, so each
// is withheld in turn.
test.each([
  ['waybills.create', ''],
  ['waybills.resend', `?resendFromWaybillId=${WAYBILLS.tmsSigned}`],
  ['waybills.edit', `?waybillId=${WAYBILLS.tmsLoaded}`],
] as const)('without %s the form of a TMS waybill ends at its first step', async (name, query) => {
  // The right must be gone before the app opens, so that the form never sees it.
  await control(`withhold?funcId=${FUNCTIONS[name]}`)
  const app = await openApp({ as: 'owner', path: FIRST_STEP + query })
  await app.tap('下一步')
  await app.see('暂无权限，请联系所在企业管理员配置')
})

/** The detail's page of photos and time, for the loading. */
async function openNodeEditor(app: App) {
  await app.tap('查看跟踪', 'tab')
  await app.tap('修改已装货')
  // The caller taps this field next, so the editor has to be on show by then.
  await app.page.getByText('附件类型').waitFor()
}

async function addNodePhoto(app: App) {
  const photo = await makePhoto(app.page)
  await app.page
    .getByRole('group', { name: '上传照片', exact: true })
    .getByRole('button', { name: '添加图片' })
    .tap()
  // The wait begins before the tap that opens the chooser; begun afterwards, it could miss the
  // event.
  const chooser = app.page.waitForEvent('filechooser')
  await app.tap('从相册选取', 'menuitem')
  await (await chooser).setFiles(photo)
  // Without this wait the form could be sent before the photo is uploaded.
  await app.see('上传成功')
}

holdOnABadDay([
  changeFreight('修改TMS运费', `waybillId=${WAYBILLS.tmsMatched}`, '/modify-mtms-waybill', [
    'waybills.changeFreight',
  ]),
  changeFreight(
    '修改托运人运费',
    `waybillId=${WAYBILLS.consignedWithFees}&from=shipper`,
    '/modify-mtms-shipper-waybill',
    ['shipperWaybills.changeFreight'],
  ),
  {
    name: '确认收货',
    path: detailOf(WAYBILLS.matchUnloaded),
    prepare: command('确认收货'),
    send: answer('确定'),
    operation: '/waybill/confirm-receipt',
    success: '确认收货成功',
    afterLoss: refreshedTo('已签收'),
  },
  {
    name: '取消运单',
    path: detailOf(WAYBILLS.networkAccepted),
    async prepare(app) {
      await command('取消运单')(app)
      // The sheet doesn't send without a reason. It is chosen here, so that `send` is left with a
      // single tap.
      await app.tap('想换个司机', 'radio')
    },
    send: answer('确认'),
    operation: '/tmsGenerate/cancelWaybill',
    success: '运单取消成功',
    afterLoss: refreshedTo('删除运单'),
  },
  {
    name: '撤回取消',
    path: detailOf(WAYBILLS.matchLoaded),
    async prepare(app) {
      await app.see('运单详情')
      // `count` doesn't wait. On a page that is still loading it would give 0 for a waybill that
      // is already 取消中, and the cancelling would be asked for a second time.
      await app.settled()
      // No seed has asked to cancel: the first round asks.
      if (!(await app.page.getByText('取消中').count())) {
        await command('取消运单')(app)
        await app.tap('想换个司机', 'radio')
        await answer('确认')(app)
        await app.see('已申请取消运单')
      }
      await command('撤回取消')(app)
    },
    send: answer('撤回'),
    operation: '/waybill/status',
    success: '撤回取消运单成功',
    afterLoss: refreshedTo('已装货'),
  },
  {
    name: '同意司机取消',
    path: detailOf(WAYBILLS.matchCancelling),
    // The question opens by itself with this waybill, so there is no command to tap.
    prepare: app => app.see('司机发起取消运单，是否同意取消。'),
    send: answer('同意'),
    operation: '/waybill/status',
    success: '同意成功',
    afterLoss: refreshedTo('已取消'),
  },
  {
    name: '拒绝司机取消',
    path: detailOf(WAYBILLS.matchCancelling),
    prepare: app => app.see('司机发起取消运单，是否同意取消。'),
    send: answer('拒绝'),
    operation: '/waybill/status',
    success: '拒绝成功',
    // The row names no status that a rejection would lead to, so it checks that 取消中 has left the
    // page.
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('取消中')
    },
  },
  {
    name: '删除运单',
    path: detailOf(WAYBILLS.matchCancelled),
    prepare: command('删除运单'),
    send: answer('确定'),
    operation: '/waybill-delete/delete',
    success: '操作成功',
    // A deleted waybill can't be shown afresh, so this row expects the unknown outcome and not
    // `REFRESHED`.
    afterLoss: app => app.see(UNKNOWN),
  },
  {
    name: '取消装货',
    path: detailOf(WAYBILLS.tmsStopsLoading),
    prepare: command('取消装货'),
    send: answer('确定'),
    operation: '/reverse/opt',
    success: '操作成功',
    afterLoss: app => app.see(REFRESHED),
  },
  {
    name: '线下支付',
    path: detailOf(WAYBILLS.matchSigned),
    async prepare(app) {
      await command('支付运费')(app)
      // The sheet has to be switched to this way of paying. The row for 线上支付 sends it as it opens.
      await app.tap('线下支付', 'radio')
    },
    send: answer('去支付'),
    waitsFor: '/gray-route/resolve',
    operation: '/waybill/pay',
    success: '您已发起线下支付确认，待司机确认后支付成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      // The notice alone would also fit a payment that never arrived. The button must go as well.
      await commandsOf(app).button('支付运费').waitFor({ state: 'detached' })
    },
  },
  {
    name: '线上支付',
    path: detailOf(WAYBILLS.matchSigned),
    prepare: command('支付运费'),
    send: answer('去支付'),
    waitsFor: 'relation-status-check-driver',
    asksFirst: true,
    operation: '/waybill/pay',
    afterLoss: app => app.see(REFRESHED),
  },
  {
    name: '支付开票运费',
    path: detailOf(WAYBILLS.matchSigned),
    async prepare(app) {
      // Has to precede the command, since it decides which sheet opens. This one is answered with
      // 确定 and leads to the checkstand, not to `/waybill/pay`.
      await control(`special-invoice?waybillId=${WAYBILLS.matchSigned}`)
      await command('支付运费')(app)
    },
    send: answer('确定'),
    waitsFor: 'query-risk-calculate',
    asksFirst: true,
    operation: '/account/call-checkstand',
    afterLoss: app => app.see(REFRESHED),
  },
  {
    name: '修改运费',
    path: detailOf(WAYBILLS.networkLoaded),
    async prepare(app) {
      await app.tap('单价/吨 70元')
      // The pad holds two decimals here: 70.00 loses its last digit and gets a 5, which makes the
      // 70.05元 expected after a loss.
      for (const key of ['删除', '5']) await app.tap(key)
    },
    send: app => app.tap('完成'),
    operation: 'updateWaybillInfo',
    success: '修改运费成功',
    afterLoss: refreshedTo('70.05元'),
  },
  {
    name: '修改运单的单价',
    path: `/subs/waybill/modify-alias/index?query=${encodeURIComponent(JSON.stringify({ waybillId: WAYBILLS.matchAccepted }))}`,
    prepare: app => app.fill('请输入运费单价', '1999.5'),
    send: app => app.tap('提交'),
    operation: 'mdify-name-fee',
    success: '修改成功',
    needs: ['waybills.edit', 'waybills.editOnline'],
  },
  {
    name: '修改装卸地址',
    path: `/subs/waybill/edit-destination/index?waybillId=${WAYBILLS.matchLoaded}&data=${encodeURIComponent('{"destinationId":"1","destination":"原目的地"}')}`,
    async prepare(app) {
      await app.fill('请输入修改原因', '收货方换了仓库')
      await app.page.getByText('原目的地').tap()
      await app.page.getByRole('radio', { name: '上海桃浦建材仓' }).tap()
      await answer('确定')(app)
      // The dialog and the page both have a button 确定. Once the dialog is gone, the tap of `send`
      // can only mean the page's.
      await app.page.getByRole('dialog').waitFor({ state: 'detached' })
    },
    send: app => app.tap('确定'),
    operation: '/bss/waybill-address/change-apply',
    success: '提交成功',
    again: '上次提交可能已生效：已有地址变更正在审核',
    needs: ['waybills.changeAddresses'],
  },
  CREATION,
  {
    name: '修改TMS运单',
    path: `${FIRST_STEP}?waybillId=${WAYBILLS.tmsLoaded}`,
    // The form comes filled in from the waybill, so going on is enough.
    prepare: app => tmsFormOf(app).goOn(),
    send: app => app.tap('确定下单'),
    operation: 'tms-modify',
    success: '运单修改成功',
  },
  {
    name: '签署合同',
    path: `/subs/waybill/clct-invoice-contract/index?waybillId=${WAYBILLS.tmsCreated}`,
    prepare: app => app.page.getByRole('button', { name: '同意并签署合同', exact: true }).waitFor(),
    send: app => app.tap('同意并签署合同'),
    operation: 'carry-cntr-pending',
    success: '签署成功',
    again: '上次提交可能已生效：合同已签署',
  },
  {
    name: '修改装货信息',
    path: detailOf(WAYBILLS.matchUnloaded),
    prepare: correctLoad('修改已装货'),
    send: app => app.tap('提交'),
    waitsFor: '/gray-route/resolve',
    operation: 'modify-load-unload-info',
    success: '提交成功',
    isFound: true,
  },
  {
    name: '上传节点照片',
    path: detailOf(WAYBILLS.networkLoaded),
    async prepare(app) {
      await openNodeEditor(app)
      await app.page.getByText('附件类型').tap()
      await app.tap('其他', 'menuitem')
      await addNodePhoto(app)
    },
    send: app => app.tap('确定'),
    operation: 'addAttachment',
    model: [],
    success: '保存成功',
    isFound: true,
  },
  {
    name: '评价',
    path: `/subs/waybill/waybill-evaluate/index?waybillId=${WAYBILLS.matchSigned}&waybillStatus=500`,
    prepare: app => app.tap('一键好评'),
    send: app => app.tap('确定'),
    operation: 'pvx-shipper/waybill/eval',
    success: '评价提交成功',
    again: '上次提交可能已生效：该运单已评价',
    needs: ['waybills.evaluate'],
  },
  {
    name: '添加司机',
    path: '/subs/waybill/tms-create-waybill/add-driver/index',
    async prepare(app) {
      await app.fill('请输入司机手机号', '13951106628')
      await app.page.getByText('司机类型').tap()
      await app.tap('合作', 'radio')
      // Closes the choice of 司机类型 only; the driver is sent with 提交.
      await app.tap('确定')
    },
    send: app => app.tap('提交'),
    operation: 'own-driver-add',
    success: '添加成功',
    again: '上次提交可能已生效：该司机已存在',
  },
  {
    name: '修改亏吨信息',
    path: detailOf(WAYBILLS.networkUnloaded),
    prepare: correctLoad('修改亏吨信息'),
    // The field is the same as for 修改装货信息, but this form has another button and writes through
    // another operation.
    send: app => app.tap('确定'),
    operation: 'updateHighwayBillByStatus',
    success: '保存成功',
  },
  {
    name: '确认收货, 同时提交预审',
    path: '/pages/home/index',
    async prepare(app) {
      // The row starts on the home page so that the invoice is set before the list is read. A list
      // loaded earlier wouldn't know of it and couldn't offer 同时提交预审.
      await control(`special-invoice?waybillId=${WAYBILLS.matchLoaded}`)
      await app.open('/subs/waybill/waybill-list/index?waybillStatus=410')
      // Other cards of the list may have a button 确认收货 too, so the tap is narrowed to the card
      // with this id.
      const card = app.page.getByRole('article').filter({ hasText: WAYBILLS.matchLoaded })
      await card.getByRole('button', { name: '确认收货' }).tap()
    },
    send: answer('同时提交预审'),
    operation: '/waybill/confirm-receipt',
    success: '确认收货成功',
    afterLoss: app => app.see(REFRESHED),
  },
])
