/*
 * Describes three order actions as scenarios for the shared `holdOnABadDay`. In each, `prepare`
 * brings the app to the point where `send` is the one tap left, `operation` and `success` name the
 * request and its message, and `afterLoss` waits for the `REFRESHED` message and for a screen on
 * which the action has taken effect.
 */
import { ORDERS, SOURCES } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'

const TAB = '/pages/carrier-order/index'
const SUB_ORDER = `ZD${SOURCES.partOpen}`

const button = ({ page }: App, orderId: string, name: string) =>
  page.getByRole('article').filter({ hasText: orderId }).getByRole('button', { name })

holdOnABadDay([
  {
    name: '取消订单',
    path: TAB,
    async prepare(app) {
      await app.tap('承运订单', 'radio')
      await app.tap('待调度', 'tab')
      await button(app, ORDERS.byHand, '取消订单').tap()
    },
    send: app => app.tap('确定'),
    operation: 'cancel-mt-order',
    success: '取消订单成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      // Satisfied whether the button goes alone or the whole card leaves the tab.
      await button(app, ORDERS.byHand, '取消订单').waitFor({ state: 'detached' })
    },
  },
  {
    name: '确认完成',
    path: TAB,
    async prepare(app) {
      await app.tap('发货订单', 'radio')
      await app.tap('已调度', 'tab')
      await button(app, ORDERS.givenDispatched, '确认完成').tap()
    },
    send: app => app.tap('确认'),
    operation: 'complete-order',
    success: '确认完成订单成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await button(app, ORDERS.givenDispatched, '确认完成').waitFor({ state: 'detached' })
    },
  },
  {
    name: '取消子订单',
    path: `/subs/home/tms-find-car-board/index?orderParentId=${ORDERS.takenDispatching}`,
    prepare: app => button(app, SUB_ORDER, '取消').tap(),
    send: app => app.tap('确定'),
    operation: 'cancel-sub-order',
    success: '取消成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      // The board isn't narrowed to a status here, so the card stays and its own text has to
      // change.
      await app.page.getByRole('article').filter({ hasText: SUB_ORDER }).getByText('已取消').waitFor()
    },
  },
])
