/*
 * Describes the commands on waybills as a table and hands it to holdOnABadDay, which drives the
 * rows. Rows that share a shape are built by form or undoing, the others are written out. A
 * prepare can meet a waybill that an earlier round has already moved on, so where that matters it
 * looks at the page and takes only the step that is missing. After a lost answer, again holds the
 * refusal to expect, while afterLoss checks what the refreshed page shows.
 */
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control } from '../app'
import { holdOnABadDay, REFRESHED, type App, type CommandRow } from '../bad-day'
import { writeAppeal } from './evidence'

const PRE_REVIEW = '/subs/online-waybill/waybill-list/index'
const { networkUnloaded: unloaded, networkSigned: signed, networkRisky: risky } = WAYBILLS

const pathOf = (page: string, waybillId: string) => `/subs/receive/${page}/index?waybillId=${waybillId}`
const card = ({ page }: App, waybillId: string) => page.getByRole('article').filter({ hasText: waybillId })
/**
 * Agrees by position, whatever the label: the last button must be the one that confirms. With
 * several dialogs open it would be the last button of them all.
 */
const answer = ({ page }: App) => page.getByRole('dialog').getByRole('button').last().tap()

/** A page with one button. */
const form = (row: Omit<CommandRow, 'send'>): CommandRow => ({ send: app => app.tap('确定'), ...row })

const mayStand = (refusal: string) => `上次提交可能已生效：${refusal}`
const CONFIRMED = mayStand('该笔运费已确认，请勿重复操作')
const RECEIVED = mayStand('当前状态的运单不能确认收货')

/**
 * The breakdown of the fees is the sign that the first calculation has arrived. Where that
 * calculation has failed, the page offers no 确定 to tap.
 */
const calculated = (app: App) => app.see('费用明细')

/** Takes back, in the detail, a step that no seed has taken: the first round takes it. */
const undoing = (
  takeStep: (app: App) => Promise<unknown>,
  row: Pick<CommandRow, 'name' | 'path' | 'operation' | 'success'>,
): CommandRow => {
  // The row's name doubles as the label of its button, so it cannot carry an explanation as the
  // name of the load paid in parts does.
  const button = (app: App) => app.page.getByRole('button', { name: row.name, exact: true })
  return {
    ...row,
    async prepare(app) {
      await app.see('查看轨迹')
      // count does not wait. Read too early, it would give 0 for a button still to come, and the
      // step would be taken a second time. The tap below does wait, and so bridges the return from
      // takeStep.
      await app.settled()
      if (!(await button(app).count())) await takeStep(app)
      await button(app).tap()
    },
    send: answer,
    async afterLoss(app) {
      await app.see(REFRESHED)
      // The button to undo exists only while there is something to undo, so its going shows that
      // the lost command was carried out.
      await button(app).waitFor({ state: 'detached' })
    },
  }
}

const confirming = (button: string) => async (app: App) => {
  await app.tap(button)
  await calculated(app)
  await app.tap('确定')
}

async function markProblem(app: App) {
  await app.tap('标记问题运单')
  await app.fill('请输入原因', '磅单不清晰')
  await app.tap('确认')
}

holdOnABadDay([
  undoing(confirming('收货'), {
    name: '撤销收货',
    path: pathOf('receive-detail', unloaded),
    operation: 'cancel-full-truck-recv',
    success: '撤销成功',
  }),
  undoing(confirming('回单确认'), {
    name: '撤销回单确认',
    path: `${pathOf('receive-detail', WAYBILLS.withReceiptSigned)}&pageSource=receipt_mgmt`,
    operation: 'cancel-receipt-confirm',
    success: '撤销成功',
  }),
  undoing(markProblem, {
    name: '取消标记',
    path: pathOf('receive-detail', WAYBILLS.matchUnloaded),
    operation: 'mark-problem-waybill',
    success: '取消成功',
  }),
  form({
    name: '异常处理',
    path: `/subs/online-waybill/exception-handle/index?waybillId=${risky}`,
    prepare: writeAppeal,
    operation: 'add-risk-appeal-record',
    success: '申诉提交成功',
    isFound: true,
  }),
  form({
    name: '收货',
    path: pathOf('full-confirm', unloaded),
    prepare: calculated,
    operation: 'arrival-pay-confirm',
    success: '收货成功',
    again: RECEIVED,
    needs: ['fullLoads.receive'],
  }),
  form({
    name: '装车确认',
    path: pathOf('batch-confirm', WAYBILLS.inPartsLoaded),
    prepare: calculated,
    operation: 'prepay-confirm',
    success: '装车确认成功',
    again: CONFIRMED,
    needs: ['splitLoads.confirmLoading', 'splitLoads.confirmUnloading'],
  }),
  form({
    name: '卸车确认',
    path: pathOf('batch-confirm', WAYBILLS.inPartsUnloaded),
    // Loading and unloading go through the same operation, so the loading has to be settled before
    // the row's own request. While the total names both, the unloading is unticked and the loading
    // confirmed; the page is then opened afresh and must name the unloading alone. A later round
    // finds it so and returns early.
    async prepare(app) {
      await calculated(app)
      const unloading = app.page.getByRole('checkbox', { name: '卸车确认' })
      // The first round confirms the loading alone, so that only the unloading is left.
      if (!(await app.page.getByText('确认金额(装车确认 + 卸车确认)').count())) return
      await unloading.tap()
      await app.settled()
      await app.tap('确定')
      await app.see('装车确认成功')
      await app.open(pathOf('batch-confirm', WAYBILLS.inPartsUnloaded))
      await app.page.getByText('确认金额(卸车确认)').waitFor()
    },
    operation: 'prepay-confirm',
    success: '收货成功',
    again: RECEIVED,
  }),
  form({
    name: '回单确认',
    path: pathOf('receipt-confirm', WAYBILLS.withReceiptSigned),
    prepare: calculated,
    operation: 'bms-sett-recv/receipt-confirm',
    success: '收货成功',
    again: CONFIRMED,
    needs: ['fullLoads.confirmPapers', 'splitLoads.confirmPapers', 'receipts.confirmPapers'],
  }),
  form({
    name: '修改运单',
    path: pathOf('modify-waybill', unloaded),
    async prepare(app) {
      await app.tap('卸货地址簿')
      await app.page.getByText('张家港水泥码头').filter({ visible: true }).tap()
      await app.see('接单信息')
    },
    waitsFor: 'get-dis-and-time',
    operation: 'update-waybill-info',
    success: '修改成功',
    isFound: true,
    needs: ['fullLoads.edit', 'splitLoads.edit', 'exceptions.edit'],
  }),
  form({
    name: '申诉',
    path: pathOf('waybill-appeal', risky),
    prepare: writeAppeal,
    operation: 'addRiskAppealRecord',
    success: '申诉提交成功',
    isFound: true,
  }),
  form({
    name: '提交预审, past the risks',
    path: `/subs/online-waybill/exception-prompt/index?waybillId=${signed}`,
    prepare: app => app.see(`运单号：${signed}`),
    waitsFor: 'query-risk-calculate',
    operation: 'preliminary-review',
    success: '提交预审成功',
    again: mayStand(`运单${signed}已提交预审，不能提交预审`),
  }),
  {
    name: '撤销收货, of a load paid in parts',
    path: `${pathOf('receive-detail', WAYBILLS.inPartsSigned)}&pageSource=split`,
    // This load is already received in the seed, so there is no step to take first, unlike in the
    // rows built by undoing.
    prepare: app => app.tap('撤销收货'),
    send: answer,
    operation: 'cancel-split-recv',
    success: '撤销成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.page.getByRole('button', { name: '卸车确认', exact: true }).waitFor()
    },
  },
  {
    name: '标记问题运单',
    path: pathOf('full-confirm', unloaded),
    async prepare(app) {
      await app.tap('更多')
      await app.tap('标为问题运单', 'menuitem')
      await app.fill('请输入原因', '磅单不清晰')
    },
    // The sheet for the reason is confirmed with 确认, while 确定 belongs to the page beneath, which
    // is why form does not fit here.
    send: app => app.tap('确认'),
    operation: 'mark-problem-waybill',
    success: '标记成功',
  },
  {
    name: '提交预审',
    path: PRE_REVIEW,
    async prepare(app) {
      await app.tap(signed, 'checkbox')
      await app.tap('提交预审')
    },
    send: answer,
    waitsFor: 'query-risk-calculate',
    operation: 'preliminary-review',
    success: '提交预审成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await card(app, signed).getByText('预审中').waitFor()
      // The waybill stays in the list, but the tick that prepare gave it must no longer count.
      await app.see('共0个')
    },
  },
  {
    name: '支付运费',
    path: PRE_REVIEW,
    async prepare(app) {
      // The card has to be there before its button is counted, or a slow list would look like a
      // waybill not yet reviewed and send it to review again.
      await card(app, signed).waitFor()
      // The first round gets the waybill through its review.
      if (!(await card(app, signed).getByRole('button', { name: '支付运费' }).count())) {
        await app.tap(signed, 'checkbox')
        await app.tap('提交预审')
        await answer(app)
        await app.see('提交预审成功')
        // The approval is given in the sandbox, not on the page, and must precede the tab 待支付,
        // where the button to pay is looked for.
        await control(`decide-review?waybillId=${signed}`)
      }
      await app.tap('待支付', 'tab')
      await card(app, signed).getByRole('button', { name: '支付运费' }).tap()
    },
    send: answer,
    waitsFor: 'query-risk-calculate',
    operation: '/account/call-checkstand',
    asksFirst: true,
    afterLoss: app => app.see(REFRESHED),
  },
  {
    name: '终止开票',
    path: PRE_REVIEW,
    prepare: app => card(app, signed).getByRole('button', { name: '终止开票' }).tap(),
    send: answer,
    operation: 'cancel-invoice',
    success: '终止开票成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone(signed)
    },
  },
])
