/*
 * Describes the coupon exchange to `holdOnABadDay`, which runs it under faults.
 */
import { control } from '../app'
import { holdOnABadDay, REFRESHED } from '../bad-day'

holdOnABadDay([
  {
    name: '兑换优惠券',
    path: '/pages/home/index',
    async prepare(app) {
      await control('owe-entrust-fee?fee=100')
      await app.open('/subs/home/entrust-payment/index?pathType=20')
      await app.page.getByText('未兑换').tap()
      await app.see('全选 共1个')
    },
    send: app => app.tap('确定兑换'),
    operation: 'create-benefit-coupon-exchange',
    success: '兑换成功',
    // A coupon that was exchanged has left the list, so its absence shows the outcome.
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('全选 共1个')
    },
  },
])
