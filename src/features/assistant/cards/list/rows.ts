// What a row of each list shows.
import type { ListRecord } from '@/api/assistant/card-types'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { asText, joined } from '@/utils/text'
import { resolveRecordLink } from '../business-pages'

export interface ListRow {
  label: string
  number: string
  /** The number of a record that it belongs with. */
  related?: { label: string; number: string }
  status?: string
  risk?: string
  from?: string
  to?: string
  facts?: string
  /** Small lines: times, vehicle, driver, the other party. */
  notes: (string | undefined)[]
  price?: { amount: string; unit: string }
  /** Where a tap leads. */
  link: string
  buttons: { label: string; link: string }[]
}

/**
 * Gives undefined without a number, so that goodsRow can fall through to the next candidate with
 * ??.
 */
const relatedTo = (label: string, number?: string) => (number ? { label, number: asText(number) } : undefined)

/** A time that can't be read stays as it came. */
const timeOf = (time: string | undefined, pattern: string) => formatDate(time, pattern) || time

function priceOf(given?: string) {
  const text = asText(given)
  // Splits off the leading number: '1,200.50 元' gives the amount '1,200.50' and the unit '元'. A
  // text that doesn't start with a number becomes the amount as a whole, with an empty unit.
  const amount = /^[\d,.+-]+/.exec(text)?.[0] ?? text
  return text ? { amount, unit: text.slice(amount.length).trim() } : undefined
}

/**
 * An entry with an empty link gets no button. The order of the keys is the order of the buttons.
 */
const buttonsOf = (links: Record<string, string>) =>
  Object.entries(links).flatMap(([label, link]) => (link ? [{ label, link }] : []))

export function goodsRow(goods: ListRecord): ListRow {
  // One known time is enough for the line, with a dash in place of the other. With neither, the
  // note is an empty string.
  const times = [goods.loadTime, goods.unloadTime]
  // The price also decides about the location button: goods without one get no buttons, whatever
  // links they have.
  const price = priceOf(goods.unitPrice)
  // Only the day is taken, from anywhere in the text. It is undefined where no date of the form
  // yyyy-mm-dd is found.
  const day = /\d{4}-\d\d-\d\d/.exec(asText(goods.createdAt))?.[0]
  return {
    label: '货源编号',
    number: asText(goods.goodsCode || goods.goodsId),
    related: relatedTo('订单编号', goods.orderId) ?? relatedTo('运单编号', goods.waybillId),
    status: goods.statusName || goods.status,
    risk: asText(goods.riskLevelName) || asText(goods.riskLevel),
    from: goods.origin,
    to: goods.destination,
    facts: joined(' | ', goods.cargoName || goods.goodsName, goods.quantityDisplay, goods.dealQuantity, day),
    notes: [
      times.some(Boolean) ? times.map(time => timeOf(time, DAY_AND_CLOCK) || '—').join(' — ') : '',
      joined(' ', goods.plateNo, goods.vehicleSpec, goods.driverName),
    ],
    price,
    link: resolveRecordLink(goods, 'Detail', 'GoodsList'),
    buttons: price ? buttonsOf({ 轨迹定位: resolveRecordLink(goods, 'Location') }) : [],
  }
}

export function orderRow(order: ListRecord): ListRow {
  const quantity = asText(order.quantityDisplay)
  // A number of vehicles is marked as dealt: '3车' becomes '成交 3车'. A text that already says 成交, or
  // that counts something other than 车, stays as it is.
  const isDeal = quantity.includes('车') && !quantity.includes('成交')
  return {
    label: '订单编号',
    number: asText(order.orderId),
    related: relatedTo('货源编号', order.goodsId),
    status: order.statusName || order.statusCode,
    from: order.origin,
    to: order.destination,
    facts: joined(' | ', order.goodsName, order.weightDisplay, isDeal ? `成交 ${quantity}` : quantity),
    notes: [timeOf(order.dealAt, 'MM-DD HH:mm'), order.counterpartyName],
    price: priceOf(order.freightDisplay),
    link: resolveRecordLink(order, 'OrderList', 'Detail'),
    buttons: [],
  }
}

/**
 * Loading and unloading addresses come before the broader origin and destination. Unlike goods, a
 * waybill gets its buttons with or without a price, as far as the links exist.
 */
export function waybillRow(waybill: ListRecord): ListRow {
  // Puts a dot after the province character and the letter: 苏E12345 becomes 苏E·12345. A dot
  // already there is matched and replaced, so it isn't doubled, and a plate of another form is
  // unchanged.
  const plate = asText(waybill.plateNo).replace(/^(\p{Script=Han}[a-z])·?/iu, '$1·')
  return {
    label: '运单编号',
    number: asText(waybill.waybillId),
    related: relatedTo('货源编号', waybill.goodsId),
    status: waybill.statusName || waybill.statusCode,
    risk: asText(waybill.riskLevelName),
    from: waybill.loadAddress || waybill.origin,
    to: waybill.unloadAddress || waybill.destination,
    facts: joined(' | ', plate, waybill.vehicleSpec),
    notes: [joined('/', waybill.driverName, waybill.driverPhone), waybill.loadTime || waybill.acceptedAt],
    price: priceOf(waybill.unitPrice),
    link: resolveRecordLink(waybill, 'Detail', 'WaybillList'),
    buttons: buttonsOf({
      查看详情: resolveRecordLink(waybill, 'Detail'),
      定位轨迹: resolveRecordLink(waybill, 'Location'),
    }),
  }
}
