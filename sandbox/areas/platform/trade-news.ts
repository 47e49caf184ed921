// What the book of the trade has to tell a company: a quote, a loading, an unloading, a payment.
import type { InnerMessage } from '../../../src/api/platform/messages'
import type { Account } from '../../people/people'
import { sourcesOf, waybillsOf } from '../../trade/book'
import { hasFixedPrice, isForDrivers, roundOf } from '../../trade/sources'
import type { GoodsSource, Trade, Waybill } from '../../trade/records'

/**
 * The time decides whether an item is new and where it sorts. The inbox shows only the message; a
 * push also carries the title and path.
 */
interface News {
  at: Date
  title: string
  /** The app's page that shows more. */
  path: string
  message: InnerMessage
}

/**
 * Gives one item for each quote that has a price; a missing or zero unitPrice is left out. The
 * message id comes from the quote alone, so repeated calls give the same id, which read marks and
 * the record of pushed messages rely on.
 */
function ofSource(source: GoodsSource): News[] {
  const { id, shipment, quotes } = source
  const about = `goodsId=${id}&invoiceType=${shipment.settlementInfo.invoiceType}`
  const path = isForDrivers(shipment)
    ? `/subs/home/confirm-quotation/index?${about}`
    : `/subs/home/b2b-quote-detail/index?${about}&quoteRounds=${roundOf(source)}`
  const goods = `您的货源“${shipment.goodsItemInfo.goodsName}”`
  return quotes
    .filter(({ unitPrice }) => unitPrice)
    .map(quote => {
      // A quote from before the goods were entrusted took nothing: it is declined.
      const isTaken = isForDrivers(shipment) && hasFixedPrice(source) && quote.status !== 'declined'
      // Title, path and text follow the source as it is now, but the id doesn't change with them.
      // A quote that has already been pushed isn't pushed again when its wording changes.
      return {
        at: quote.madeAt,
        title: isTaken ? '司机已接单' : '收到新报价',
        path: isTaken ? `/subs/home/history-detail/index?goodsId=${id}` : path,
        message: {
          messageId: `quote-${quote.id}`,
          templateCategory: '40',
          content: isTaken
            ? `${goods}已有司机接单。`
            : `${goods}收到新的报价${quote.unitPrice}元，请及时确认。`,
          broadcastFlag: '1',
          routeCode: 'OW002',
        },
      }
    })
}

/**
 * Both a filter and a wording: a status without an entry makes no news, and 'loaded' gives the
 * title '运单已装货'.
 */
const WORK_DONE: { [Status in Waybill['status']]?: string } = { loaded: '装货', unloaded: '卸货' }

function ofWaybill({ id, history, payment, driver, freight }: Waybill): News[] {
  const { invoiceType } = freight.terms
  const path = `/subs/waybill/waybill-detail/index?waybillId=${id}&invoiceType=${invoiceType}`
  const jumpPathParam = { waybillId: id, invoiceType }
  // The jump parameters are JSON text inside JSON text, so a reader has to parse twice to reach
  // waybillId.
  const about = {
    templateCategory: '50',
    broadcastFlag: '0',
    routeCode: 'OW004',
    jumpPathParam: JSON.stringify({ transparentParam: JSON.stringify({ jumpPathParam }) }),
  }
  // The step's id is part of the message id, so a status that occurs twice in the history gives
  // two separate messages.
  const news = history.flatMap(({ id: stepId, status, at }) => {
    const work = WORK_DONE[status]
    if (!work) return []
    const content = `运单${id}已由${driver.name}${work}，点击查看。`
    return {
      at,
      title: `运单已${work}`,
      path,
      message: { ...about, messageId: `${status}-${id}-${stepId}`, content },
    }
  })
  // Payment isn't a step of the history, so it is added separately, and only once it is paid. The
  // waybill's id is enough for the message id, as there is one payment to a waybill.
  if (payment?.status === 'paid') {
    const content = `运单${id}的运费${payment.amount}元已支付。`
    news.push({
      at: payment.at,
      title: '运费已支付',
      path,
      message: { ...about, messageId: `pay-${id}`, content },
    })
  }
  return news
}

/** The oldest first. */
export const tradeNewsSince = (book: Trade, user: Account, since: Date) =>
  [...sourcesOf(book, user).flatMap(ofSource), ...waybillsOf(book, user).flatMap(ofWaybill)]
    .filter(({ at }) => at > since && at <= new Date())
    .sort((one, other) => +one.at - +other.at)
