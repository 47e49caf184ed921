import { refuse } from '../../answer'
import { area } from '../../area'
import { trade } from '../../trade/book'
import { nextId } from '../../trade/entries'
import { advance, bid, type Goal } from '../../trade/other-side/steps'
import { DEMO } from '../../trade/seed/rows'
import { isOpen } from '../../trade/sources'

const numberIfSet = (text?: string) => (text ? Number(text) : undefined)

/** Plays the other side of the trade on demand. */
const controls = area()

/**
 * `/control/quote?count=2` has drivers or carriers quote on the newest open goods source, or take its fixed price.
 * Also `goodsId`, `price`, `quantity`.
 */
controls.control('quote', ({ of, query: { goodsId, count = '1', price, quantity } }) => {
  const book = of(trade)
  const source =
    book.sources.find(one => (goodsId ? one.id === goodsId : isOpen(one))) ?? refuse('货源不存在')
  for (let made = 0; made < Number(count); made++)
    bid(book, source, { unitPrice: price, quantity: numberIfSet(quantity) })
})

/**
 * `/control/advance?to=unloaded` takes the newest waybill to a status of the book, or to "paid".
 * Also `waybillId`, and the net weights `loadKg` and `unloadKg`.
 */
controls.control('advance', ({ of, query: { waybillId, to, loadKg, unloadKg } }) => {
  const book = of(trade)
  const waybill = book.waybills.find(({ id }) => !waybillId || id === waybillId) ?? refuse('运单不存在')
  advance(book, waybill, to as Goal, { load: numberIfSet(loadKg), unload: numberIfSet(unloadKg) })
})

/** `/control/goods-sources?count=5000` fills the demo company's list up with copies of those that nobody has taken. */
controls.control('goods-sources', ({ of, query }) => {
  const book = of(trade)
  const own = book.sources.filter(source => source.companyId === DEMO.companyId && !source.isUnlisted)
  const models = own.filter(({ quotes }) => !quotes.length)
  for (let count = own.length; count < Number(query.count); count++) {
    const createdAt = new Date(Date.now() - (count / Number(query.count)) * 29 * 86_400_000)
    book.sources.push({
      ...structuredClone(models[count % models.length]),
      id: nextId(book),
      createdAt,
      seededAt: createdAt,
    })
  }
  book.sources.sort((one, other) => +other.createdAt - +one.createdAt)
})

export default controls
