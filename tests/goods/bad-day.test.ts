/*
 * Describes to holdOnABadDay the actions of a shipper on published goods, and two payments beside
 * them. Each case splits its taps in two: prepare goes as far as the last question, and send is
 * the single tap that makes the request named by operation. The afterLoss steps look for the
 * refreshed page in the state that the action leads to.
 */
import { SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control } from '../app'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'
import { GOODS_LIST } from '../shipment/fill-in'
import { actOnFirstCard } from './card-actions'

const OPERATE = 'opt-goods-source'
/**
 * The goodsId narrows the list to one source, so the first card is the one that the case acts on.
 */
const listOf = (goodsId: string) => `${GOODS_LIST}?goodsId=${goodsId}`

/**
 * The exact match keeps a button or a longer text that merely contains the status from passing for
 * it.
 */
const showsAs = (text: string) => async (app: App) => {
  await app.see(REFRESHED)
  await app.page.getByRole('article').first().getByText(text, { exact: true }).waitFor()
}

holdOnABadDay([
  {
    name: '取消货源',
    path: listOf(SOURCES.twoQuotes),
    async prepare(app) {
      await actOnFirstCard(app, '取消货源')
      await app.tap('长时间无人接单', 'radio')
    },
    send: app => app.tap('确认'),
    operation: OPERATE,
    success: '操作成功',
    afterLoss: showsAs('已取消'),
  },
  {
    name: '删除',
    path: listOf(SOURCES.cancelled),
    // 确定 only answers the question about deleting; the request leaves with the reason, which is
    // why that tap is in send.
    async prepare(app) {
      await actOnFirstCard(app, '删除')
      await app.tap('确定')
    },
    send: app => app.tap('已找到司机', 'menuitem'),
    operation: OPERATE,
    success: '操作成功',
    // The list was narrowed to the deleted source, so nothing is left to show.
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.see('暂无货源～')
    },
  },
  {
    name: '委托找车',
    path: listOf(SOURCES.designated),
    prepare: app => actOnFirstCard(app, '委托找车'),
    send: app => app.tap('确定'),
    operation: OPERATE,
    success: '委托平台调度找车成功',
    afterLoss: showsAs('委托'),
  },
  {
    name: '修改',
    path: `/subs/home/modify-goods/index?goodsId=${SOURCES.twoQuotes}`,
    // One tap takes the total quantity from 30 to 31, which gives the form a change to submit.
    prepare: app => app.tap('增加'),
    send: app => app.tap('提交'),
    operation: OPERATE,
    success: '修改成功',
    needs: ['goods.change', 'board.change'],
  },
  {
    name: '指定司机',
    path: `/subs/home/bind-driver/index?mode=published&goodsId=${SOURCES.designated}`,
    prepare: app => app.tap('李海涛', 'checkbox'),
    send: app => app.tap('指定承运'),
    operation: OPERATE,
    // The page closes; its opener tells.
    again: '发货',
    asksAgain: true,
    needs: ['goods.appoint', 'board.appoint'],
  },
  {
    name: '取消指定',
    path: `/subs/home/cancel-appoint-dirver/index?goodsId=${SOURCES.designated}`,
    prepare: app => app.tap('陈志刚', 'checkbox'),
    send: app => app.tap('取消指定'),
    operation: 'cancel-goods-source-driver',
    model: true,
    success: '取消指定司机成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('陈志刚')
    },
    needs: ['goods.appoint', 'board.cancelAppointment'],
  },
  {
    name: 'the entrust fee by counts',
    path: GOODS_LIST,
    // The fee has to be owed before the payment page opens, or there would be nothing to pay by
    // counts.
    async prepare(app) {
      await control('owe-entrust-fee?fee=100&counts=6')
      await app.open('/subs/home/entrust-payment/index?pathType=20')
      await app.page.getByRole('radio', { name: '次数抵扣' }).tap()
    },
    send: app => app.tap('支付'),
    operation: 'call-checkstand',
    success: '货源提交成功，后台审核通过后司机可报价/接单',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.see('暂无待支付的委托费')
    },
  },
  {
    name: '补充投保',
    path: '/pages/waybill/index',
    async prepare(app) {
      await app.tap('待确认', 'tab')
      const card = app.page.getByRole('article').filter({ hasText: WAYBILLS.networkCreated })
      await card.getByRole('button', { name: '更多' }).tap()
      await app.tap('补充投保', 'menuitem')
      await app.tap('最低额度', 'radio')
      await app.tap('同意货物保障服务协议', 'checkbox')
      // Waits for the price of the chosen cover, so that the tap on 保存 doesn't come before it.
      await app.see('6元')
    },
    send: app => app.tap('保存'),
    operation: 'goodsGuaranteeRegistration',
    success: '保存成功',
    again: '上次提交可能已生效：当前运单已购买货物保障服务',
    asksAgain: true,
  },
])
