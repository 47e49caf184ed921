/*
 * Serves one endpoint through which the owner of a goods source entrusts, deletes, cancels,
 * changes or assigns it, or deals with carriers' quotes on it. The request's `optType` picks a
 * pair from a table: the deed, from which the needed rights are worked out, and the operation,
 * which does the work. An operation gets the source, the request body and the trade book and
 * alters those records in place; what it returns is dropped, and the reply is a plain ok. `refuse`
 * doesn't return, so in `entrust` and `change` the checks stand ahead of the first write.
 */
import type { GoodsOperation, optGoodsSource } from '../../../src/api/goods/goods-operations'
import type { FixedDeduction } from '../../../src/api/pricing/settlement-types'
import type { FixedDeduction as StoredDeduction } from '../../../src/api/shipment/shipment-types'
import { ok, refuse } from '../../answer'
import { area } from '../../area'
import { ownSource, trade } from '../../trade/book'
import { passOn } from '../../trade/deals/orders'
import { confirmCarrierQuote, openNextRound } from '../../trade/deals/quotes'
import { bothPrices, portionOf } from '../../trade/prices'
import type { GoodsSource, Trade } from '../../trade/records'
import {
  cancelSource,
  declineQuotes,
  deleteSource,
  designate,
  hasFixedPrice,
  isForDrivers,
  isRunning,
  publish,
  recount,
  requireValid,
  roundOf,
} from '../../trade/sources'
import { neededTo, type Deed } from './needs'

type Operation = (source: GoodsSource, body: GoodsOperation, book: Trade) => unknown
type Amount = number | string | undefined

/** Of the two prices, the one that the source names. The inclusive one may come alone. */
function namedPrice(
  { shipment: { settlementInfo: terms } }: GoodsSource,
  inclusive: Amount,
  exclusive: Amount,
) {
  // Overriding the type with 20 makes `bothPrices` read the number as an inclusive price, although
  // these terms name the exclusive one. It is a function so that the conversion runs just when no
  // exclusive price was sent.
  const converted = () =>
    inclusive && bothPrices(String(inclusive), { ...terms, priceDifferenceType: 20 }).exclusive
  // `??` lets an exclusive price of 0 or an empty string stand; neither is replaced by the
  // converted one.
  const price = terms.priceDifferenceType === 20 ? inclusive : (exclusive ?? converted())
  // An empty price counts as not sent, while 0 comes out as the string '0'. That string is truthy,
  // so callers can test for presence and still see a zero.
  return price === undefined || price === '' ? undefined : String(price)
}

/**
 * Turns a running source for drivers into one that the platform finds drivers for. The
 * `entrustType` of 20 set below is also what refuses a second attempt.
 */
const entrust: Operation = (source, { delegationCommand: command }) => {
  const terms = source.shipment.settlementInfo
  if (!isRunning(source) || !isForDrivers(source.shipment) || terms.entrustType === 20)
    refuse('当前货源不能委托找车')
  requireValid(source)
  if (!command) refuse('委托信息不能为空')
  // A price sent with the command wins; without one, the source's own price is used. So a source
  // without a price can be entrusted if the command brings one.
  const unitPrice = Number(
    namedPrice(source, command.inctaxUnitPrice, command.exctaxUnitPrice) ?? terms.unitPrice,
  )
  // Written as a negation so that NaN is refused along with zero and negative prices.
  if (!(unitPrice > 0)) refuse('委托找车须先设置运费单价')
  const { entrustUnitPrice, entrustAmount } = command
  // Entrusting fixes the price (`enquiryType` '20') and opens the source to the whole platform
  // (`enquiryRange` '10'), whatever was chosen before.
  Object.assign(terms, {
    entrustType: 20,
    enquiryType: '20',
    enquiryRange: '10',
    unitPrice,
    entrustUnitPrice,
    entrustAmount,
  })
  // Stands after the checks, so a refused request leaves the quotes as they were.
  declineQuotes(source)
}

/**
 * The request may leave fields out or send numbers; the stored form has them all, with amount and
 * ratio as strings. A sent `fixDetAmt` of 5 becomes '5', a missing one becomes '' and a missing
 * type becomes 0.
 */
const asStored = (told: FixedDeduction): StoredDeduction => ({
  fixDetType: Number(told.fixDetType ?? 0) as StoredDeduction['fixDetType'],
  fixDetAmt: String(told.fixDetAmt ?? ''),
  fixDetRatio: String(told.fixDetRatio ?? ''),
  fixDetReasonType: told.fixDetReasonType ?? '',
  fixDetReasonRemark: told.fixDetReasonRemark ?? '',
})

/** What isn't sent stays. Waybills keep the terms that they were made with. */
const change: Operation = (source, { goodsModifyPriceInfo: told = {}, goodsFixDetCommand }, book) => {
  const { shipment } = source
  const { goodsItemInfo: goods, settlementInfo: terms } = shipment
  const unitPrice = namedPrice(source, told.modifyInctaxPrice, told.modifyExctaxPrice)
  // `||` makes a quantity of 0 or an empty one mean "unchanged", not "none left".
  const quantity = Number(told.modifyTotalQuantity || goods.pricingTotalQuantity)
  if (!isRunning(source)) refuse('当前状态的货源不能修改')
  requireValid(source)
  // The total may grow or stay but not shrink: from 30, both 30 and 50 pass and 29 is refused, as
  // is anything that isn't a number.
  if (!(quantity >= goods.pricingTotalQuantity)) refuse('总数量不能小于当前货源的总数量')
  // A fixed price has to be above zero, whereas a negotiable one may be 0. The outer negation
  // refuses NaN in both cases.
  if (unitPrice && !(hasFixedPrice(source) ? Number(unitPrice) > 0 : Number(unitPrice) >= 0))
    refuse('运费单价必须大于0')
  const goodsItemInfo = portionOf(goods, quantity)
  // Runs while the source still holds its old quantity, and gets a copy of the shipment with the
  // new goods. Storing the goods before this call would hide the growth from it.
  if (quantity > goods.pricingTotalQuantity)
    passOn(book, source.companyId, { ...shipment, goodsItemInfo }, source)

  // The form also sends a price that nobody has touched, which leaves a reserved one alone.
  if (unitPrice && (told.resvEffTime || Number(unitPrice) !== Number(terms.unitPrice))) {
    // With an effective time, the new price waits in `nextPrice` and the current one stays in
    // force. Without one, the price applies at once and drops whatever was reserved.
    source.nextPrice = told.resvEffTime ? { unitPrice, from: told.resvEffTime } : undefined
    // A price of 0 is stored as null. The comparison above turns null back into 0, so sending '0'
    // again counts as untouched.
    if (!source.nextPrice) terms.unitPrice = Number(unitPrice) || null
  }
  shipment.goodsItemInfo = goodsItemInfo
  // The deduction may come at the top of the request or inside the price info; the top one wins.
  const deduction = goodsFixDetCommand ?? told.goodsFixDetCommand
  if (deduction) terms.goodsFixDetCommand = asStored(deduction)
  Object.assign(terms, told.enquiryRangeInfo)
  const { vehicleTypeLength, goodsVehicleRelList } = told
  // Both fields are replaced together, so a vehicle list sent without `vehicleTypeLength` clears
  // the old text.
  if (goodsVehicleRelList) Object.assign(shipment, { vehicleTypeLength, goodsVehicleRelList })
  // A new publishing time matters just while the source is still waiting to be published; in
  // another status it is ignored.
  if (told.resvPublishInfo && source.status === 'scheduled') {
    shipment.shippingInfo.resvPublishTime = told.resvPublishInfo.resvPublishTime
    publish(source)
  }
  recount(source)
}

/**
 * The quotes were chosen on a page that showed a certain round. If another round has been opened
 * since, say the page sends 1 and the source is at 2, the choice is refused.
 */
function ticked(source: GoodsSource, { confirmQuoteInfo: info }: GoodsOperation) {
  return info?.currQuoteRounds === roundOf(source) ? info : refuse('报价轮次已变更，请刷新后重试')
}

const askAgain: Operation = (source, body, book) => {
  const { id, nextOfferDeadlineTime } = ticked(source, body)
  openNextRound(book, source, id, nextOfferDeadlineTime)
}

/** By `optType`. */
const OPERATIONS: Partial<Record<GoodsOperation['optType'], [Deed, Operation]>> = {
  '50': ['entrust', entrust],
  '60': ['delete', (source, { reason = '' }) => deleteSource(source, reason)],
  '70': ['cancel', (source, { reason = '' }) => cancelSource(source, reason)],
  '80': ['change', change],
  '90': [
    'appoint',
    (source, { goodsAssignSupplierInfo: drivers = [] }, book) => designate(book, source, drivers),
  ],
  '101': [
    'confirmQuotes',
    (source, body, book) => confirmCarrierQuote(book, source, ticked(source, body).id),
  ],
  '102': ['confirmQuotes', askAgain],
}

/**
 * Runs twice for a request, first for the rights and then for the work, so an unknown `optType` is
 * already refused at the rights.
 */
const operationIn = ({ optType }: GoodsOperation) => OPERATIONS[optType] ?? refuse('不支持的操作类型')

const changes = area()

changes.on<typeof optGoodsSource>(
  'S /goods/goods-source/opt-goods-source',
  call => neededTo(operationIn(call.body)[0])(call),
  call => {
    // The deed was used up by the rights check, so it is skipped here.
    const [, operate] = operationIn(call.body)
    operate(ownSource(call, call.body.goodsId), call.body, call.of(trade))
    return ok()
  },
)

export default changes
