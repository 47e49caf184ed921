import { ORDERS } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'

const TAB = '/pages/carrier-order/index'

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
      await button(app, ORDERS.byHand, '取消订单').waitFor({ state: 'detached' })
    },
  },
])
