/*
 * Describes to holdOnABadDay four ways to send or confirm a quote: the page to open, the steps
 * before, the one tap that sends, and what must show after it. The two cases on ROUNDS share
 * tickCarrier because both buttons act on the ticked carrier.
 */
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay, REFRESHED, type App, type CommandRow } from '../bad-day'

const ROUNDS = `/subs/home/b2b-quote-detail/index?goodsId=${SOURCES.secondRound}&quoteRounds=2`

const CONFIRMING: CommandRow['needs'] = ['goods.confirmQuotes', 'board.confirmQuotes']

async function tickCarrier(app: App) {
  await app.page.getByRole('checkbox', { name: '南京骏驰' }).tap()
  await app.tap('同意协议', 'checkbox')
}

holdOnABadDay([
  {
    name: "a driver's quote",
    path: `/subs/home/confirm-quotation/index?goodsId=${SOURCES.twoQuotes}`,
    prepare: app => app.tap('王建国', 'checkbox'),
    send: app => app.tap('确认报价'),
    operation: 'place-order',
    success: '操作成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.see('共0个')
    },
    needs: CONFIRMING,
  },
  {
    name: "a carrier's quote",
    path: ROUNDS,
    prepare: tickCarrier,
    send: app => app.tap('确认报价'),
    operation: 'opt-goods-source',
    success: '操作成功',
    afterLoss: app => app.see(REFRESHED),
    needs: CONFIRMING,
  },
  {
    name: '下一轮报价',
    path: ROUNDS,
    // Besides the carrier, a next round takes a time; 确定 accepts whatever the picker stands on.
    async prepare(app) {
      await tickCarrier(app)
      await app.page.getByText('请选择时间').tap()
      await app.tap('确定')
    },
    send: app => app.tap('下一轮报价'),
    operation: 'opt-goods-source',
    success: '操作成功',
    afterLoss: app => app.see(REFRESHED),
  },
  {
    name: '提交报价',
    path: `/subs/home/history-detail/index?goodsId=${SOURCES.hallFixedPrice}&type=carrier&openQuote=1`,
    // Nothing is tapped here: openQuote=1 in the path brings up the quote sheet, and this waits
    // until its button is there.
    prepare: app => app.see('提交报价'),
    send: app => app.tap('提交报价'),
    operation: 'supplier-quote',
    success: '报价成功',
    again: '上次提交可能已生效：本轮已报价',
  },
])
