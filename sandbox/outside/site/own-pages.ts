// Pages of the activity site that show the visitor's own records.
import dayjs from 'dayjs'
import { html } from 'hono/html'
import type { InnerMessage } from '../../../src/api/platform/messages'
import coupons, { UNUSED } from '../../areas/payments/coupons'
import { trackCountsOf } from '../../areas/payments/track-counts'
import { messagesTo } from '../../areas/platform/messages'
import { ownRows } from '../../people/own-rows'
import { tellApp } from '../h5-page'
import { list, navigate, type Message, type Visit } from './page'

/**
 * Counted back from the moment of the visit, time of day included: at 15:00 on the 10th, messages
 * are asked for from 15:00 on the 3rd.
 */
const NEWS_DAYS = 7

/** Where a message leads. Only those of a waybill name it; the others are about goods or coupons. */
function targetOf({ routeCode, jumpPathParam }: InnerMessage): Message {
  // Tested first, so a message with this parameter leads to a waybill whatever its route code is.
  if (jumpPathParam) {
    // JSON within JSON: the outer text holds `transparentParam`, itself a string to parse, and the
    // `jumpPathParam` inside that is the query for the waybill page.
    const { transparentParam } = JSON.parse(jumpPathParam)
    return navigate('/subs/waybill/waybill-detail/index', JSON.parse(transparentParam).jumpPathParam)
  }
  if (routeCode === 'OW009') return { type: 'messagePush', data: { jumpType: 'h5', path: 'COUPON_LIST' } }
  return navigate('/subs/home/history-list/index')
}

export function messages(visit: Visit) {
  const found = messagesTo(visit, dayjs().subtract(NEWS_DAYS, 'day').toDate())
  return found.length
    ? html`${found.map(message => tellApp(message.content ?? '', targetOf(message), { look: 'entry' }))}`
    : html`<p>暂无消息。</p>`
}

/**
 * Any status other than `UNUSED` is shown as exchanged.
 */
export const couponList = ({ of, user }: Visit) =>
  list(
    ownRows(of(coupons), user).map(({ couponName, couponDescription, validEndDate, subCouponStatus }) => ({
      title: couponName ?? '',
      text: `${couponDescription ?? ''}有效期至 ${validEndDate ?? ''}`,
      value: subCouponStatus === UNUSED ? '未使用' : '已兑换',
    })),
    '暂无优惠券。',
  )

/**
 * The text for an empty list stays blank because there are always two rows. The second counts
 * unused coupons only: three coupons with one exchanged show 2.
 */
export const benefits = (visit: Visit) =>
  list(
    [
      { title: '轨迹定位', text: '每查询一辆车扣除一次', value: `剩余 ${trackCountsOf(visit)} 次` },
      {
        title: '优惠券',
        text: '可兑换为权益次数',
        value: `${ownRows(visit.of(coupons), visit.user).filter(({ subCouponStatus }) => subCouponStatus === UNUSED).length} 张`,
      },
    ],
    '',
  )
