import { refuse } from '../answer'
import { area } from '../area'
import type { Account } from '../people/people'
import { parentOrderIdOf, waybillsOfOrder } from './deals/orders'
import type { Trade } from './records'
import { seedTrade } from './seed'
import { isOfferedTo, subOrderIdOf } from './sources'

/** The book of the trade, of all companies. Areas answer from it: `call.of(trade)`. */
export const trade = area({ seed: seedTrade })

/** With the unlisted ones. */
export const allSourcesOf = ({ sources }: Trade, { company }: Account) =>
  sources.filter(source => source.companyId === company?.companyId && source.status !== 'deleted')

/** Without the deleted and the unlisted ones. */
export const sourcesOf = (book: Trade, user: Account) =>
  allSourcesOf(book, user).filter(source => !source.isUnlisted)

/** What other companies offer to the user's as a carrier. */
export const sourcesOfferedTo = ({ sources }: Trade, { company }: Account) =>
  sources.filter(source => company && isOfferedTo(source, company.companyId))

/** Those that the company has given and those that it has taken. */
export const ordersOf = ({ orders }: Trade, { company }: Account) =>
  orders.filter(order => company && [order.shipperId, order.carrierId].includes(company.companyId))

export const waybillsOf = ({ waybills }: Trade, { company }: Account) =>
  waybills.filter(waybill => waybill.companyId === company?.companyId)

/** What carriers drive for the orders that the company has given. */
export const consignmentsOf = (book: Trade, { company }: Account) =>
  book.orders
    .filter(order => order.shipperId === company?.companyId)
    .flatMap(order => waybillsOfOrder(book, order).map(waybill => ({ waybill, order })))

/** The company's own waybills, and those that carriers drive for its orders. */
export const waybillsSeenBy = (book: Trade, user: Account) => [
  ...waybillsOf(book, user),
  ...consignmentsOf(book, user).map(({ waybill }) => waybill),
]

const withId = <Row extends { id: string }>(rows: Row[], id: unknown) =>
  rows.find(row => row.id === String(id))

/** Undefined, too, for one of another company. */
export const findSource = (book: Trade, user: Account, id: unknown) => withId(sourcesOf(book, user), id)

export const findStatement = (book: Trade, user: Account, id: unknown) =>
  withId(
    ordersOf(book, user).flatMap(order => order.statement ?? []),
    id,
  )

/** An operation's call: what the functions below need of it. They refuse what isn't the user's. */
interface Asking {
  of: (area: typeof trade) => Trade
  user: Account
}

export const ownSource = ({ of, user }: Asking, id: unknown) =>
  findSource(of(trade), user, id) ?? refuse('货源不存在')

/** The company's own, one that is offered to it, or that of one of its orders. */
export function visibleSource(call: Asking, id: unknown) {
  const book = call.of(trade)
  const isOrdered = ordersOf(book, call.user).some(({ sourceId }) => sourceId === String(id))
  const others = isOrdered
    ? book.sources.filter(source => !source.isUnlisted)
    : sourcesOfferedTo(book, call.user)
  return withId(others, id) ?? ownSource(call, id)
}

export const ownOrder = ({ of, user }: Asking, id: unknown) =>
  withId(ordersOf(of(trade), user), id) ?? refuse('订单不存在')

/** By its number as a sub-order, which the unlisted have too. */
export const ownSubOrder = ({ of, user }: Asking, number: unknown) =>
  allSourcesOf(of(trade), user).find(source => parentOrderIdOf(source) && subOrderIdOf(source) === number) ??
  refuse('子单不存在')

/** Of any company: for the controls, which play the other side. */
export const anyWaybill = ({ of }: Pick<Asking, 'of'>, id: unknown) =>
  withId(of(trade).waybills, id) ?? refuse('运单不存在')

export const ownWaybill = ({ of, user }: Asking, id: unknown) =>
  withId(waybillsOf(of(trade), user), id) ?? refuse('运单不存在')

export const consignedWaybill = ({ of, user }: Asking, id: unknown) =>
  consignmentsOf(of(trade), user).find(({ waybill }) => waybill.id === String(id)) ?? refuse('运单不存在')

export const visibleWaybill = ({ of, user }: Asking, id: unknown) =>
  withId(waybillsSeenBy(of(trade), user), id) ?? refuse('运单不存在')

/** The company's own waybill, or a carrier's if the company handles the full process. */
export function correctableWaybill(call: Asking, id: unknown) {
  const waybill = visibleWaybill(call, id)
  const isOwn = waybill.companyId === call.user.company?.companyId
  return isOwn || waybill.consignor?.isFullProcess ? waybill : refuse('非全流程运单，请联系承运商修改')
}
