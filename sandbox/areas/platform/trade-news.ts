// What the book of the trade has to tell a company: a quote, a loading, a payment.
import type { InnerMessage } from '../../../src/api/platform/messages'
import type { Account } from '../../people'
import { sourcesOf, waybillsOf } from '../../trade/book'
import type { GoodsSource, Trade, Waybill } from '../../trade/records'

type News = InnerMessage & { at: Date }

const ofSource = ({ shipment, quotes }: GoodsSource): News[] =>
  quotes
    .filter(({ unitPrice }) => unitPrice)
    .map(({ id, madeAt, unitPrice }) => ({
      messageId: `quote-${id}`,
      at: madeAt,
      templateCategory: '40',
      content: `您的货源“${shipment.goodsItemInfo.goodsName}”收到新的报价${unitPrice}元，请及时确认。`,
      broadcastFlag: '1',
      routeCode: 'OW002',
    }))

function ofWaybill({ id, history, payment, driver, freight }: Waybill): News[] {
  const jumpPathParam = { waybillId: id, invoiceType: freight.terms.invoiceType }
  const about = {
    templateCategory: '50',
    broadcastFlag: '0',
    routeCode: 'OW004',
    jumpPathParam: JSON.stringify({ transparentParam: JSON.stringify({ jumpPathParam }) }),
  }
  const news = history
    .filter(({ status }) => status === 'loaded')
    .map(step => ({
      ...about,
      messageId: `load-${id}-${step.id}`,
      at: step.at,
      content: `运单${id}已由${driver.name}装货，点击查看。`,
    }))
  if (payment?.status === 'paid')
    news.push({
      ...about,
      messageId: `pay-${id}`,
      at: payment.at,
      content: `运单${id}的运费${payment.amount}元已支付。`,
    })
  return news
}

/** The newest first. */
export const tradeNewsSince = (book: Trade, user: Account, since: Date): InnerMessage[] =>
  [...sourcesOf(book, user).flatMap(ofSource), ...waybillsOf(book, user).flatMap(ofWaybill)]
    .filter(({ at }) => at > since && at <= new Date())
    .sort((one, other) => +other.at - +one.at)
    .map(({ at: _at, ...message }) => message)
