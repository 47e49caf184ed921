/*
 * Builds the rows on cargo, vehicle, times and range, and lists the pictures. `transportRows`
 * starts with what all goods have, then adds the rows for drivers or for carriers. Conditional
 * rows are written as `condition && row`, and `shownRows` takes out the ones that came to nothing.
 */
import { shownRows } from '@/components/card/info'
import { cargoText } from '@/features/cargo/cargo-text'
import { findsCarrier, findsDriver, isEntrusted } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { readDate } from '@/utils/dates'
import { asText } from '@/utils/text'
import { isInvoicedForDrivers } from './route'
import { seesMargin, type Shown } from './shown'

/** From one midnight to the next is a whole day. '' when an end is missing. */
export function formatTimeRange(start?: string, end?: string) {
  if (!start || !end) return ''
  const from = readDate(start)
  const to = readDate(end)
  // Both tests are needed. From 00:00 to 00:00 of the next day gives 2024.05.01/全天. From 00:00 to
  // 23:59 falls short of 24 hours, and 06:00 to 06:00 has the hours but not the midnight, so both
  // are written out in full.
  return to.diff(from, 'hour') === 24 && from.format('HH:mm') === '00:00'
    ? `${from.format('YYYY.MM.DD')}/全天`
    : [from, to].map(time => time.format('YYYY.MM.DD HH:mm')).join('-')
}

function cargoOf(shown: Shown) {
  // Without cargo information the fields are undefined and `cargoText` still gets its object. The
  // volume is held back unless the goods are invoiced and for drivers.
  const cargo = shown.detail.goodsInfo ?? {}
  return cargoText({
    name: cargo.goodsName,
    temperature: cargo.tempCtrlRangeDscr,
    tonnes: cargo.goodsTotalWeight,
    volume: isInvoicedForDrivers(shown) ? cargo.goodsTotalVolume : undefined,
    pack: labelOf(shown.words.packTypes, cargo.packType),
    quantity: asText(cargo.pricingTotalQuantity) + shown.unit,
  })
}

/**
 * `name` chooses whether the appointed are listed as drivers or as companies. With A and B
 * appointed the value is the range, then ：A,B; an absent or empty list leaves the range alone.
 * Goods without a range give a falsy result, so callers can put the call straight into
 * `shownRows`.
 */
function rangeRow(label: string, { goods, detail, words }: Shown, name: 'driverName' | 'companyName') {
  const names = detail.goodsAssignSupplierList?.map(appointed => appointed[name]).join(',')
  const range = labelOf(words.enquiryRanges, goods.enquiryRange)
  return goods.enquiryRange && { label, value: names ? `${range}：${names}` : range, canFold: true }
}

function driverRows(shown: Shown) {
  const { goods, detail, words } = shown
  const period = detail.settlementInfo?.settlementPeriod
  // The rate would give away the margin, so an agent reads just the name, such as 岚岳, where others
  // read 岚岳/9%. The row itself needs a tax rate, whoever looks.
  const taxRate = seesMargin(shown) ? `/${goods.taxRate}%` : ''
  return shownRows([
    { label: '装货时间', value: formatTimeRange(goods.loadStime, goods.loadEtime) },
    {
      label: '卸货时间',
      value: formatTimeRange(goods.unloadStime, goods.unloadEtime),
    },
    goods.taxRate && { label: '网货主体', value: asText(goods.networkMainBodyName) + taxRate },
    period && { label: '运费结算时间', value: `${period}工作日` },
    { label: '客户名称', value: goods.customerName },
    { label: '报号联系人电话', value: goods.rptnoPhone },
    rangeRow('找车范围', shown, 'driverName'),
    goods.enquiryRange && {
      label: '是否允许平台所有司机接单',
      value: labelOf(words.receiveFlags, goods.plfDriverReceiveFlag),
    },
    goods.resvPublishTime && { label: '预约发布时间', value: goods.resvPublishTime },
  ])
}

const carrierRows = (shown: Shown) =>
  shownRows([
    { label: '货源有效期', value: shown.goods.goodsValidEtime },
    isEntrusted(shown.goods) && { label: '委托费', value: `¥${asText(shown.goods.entrustAmount)}` },
    rangeRow('范围', shown, 'companyName'),
  ])

export function transportRows(shown: Shown, openCarrierOrder: () => unknown) {
  const { goods, detail } = shown
  // An empty order number keeps the row but takes away its `onOpen`, so there is no tap that leads
  // to an order without a number.
  const orderNo = asText(goods.carrierOrderNo)
  return shownRows([
    { label: '货物', value: cargoOf(shown) },
    { label: '车辆', value: detail.transportInfo?.vehicleTypeLength },
    ...(findsDriver(goods) ? driverRows(shown) : []),
    ...(findsCarrier(goods) ? carrierRows(shown) : []),
    goods.customGoodsNo && { label: '自定义编号', value: goods.customGoodsNo },
    findsDriver(goods) && { label: '货源别名', value: goods.alias },
    { label: '备注', value: goods.goodsSourceRemark },
    findsDriver(goods) && {
      label: '承运订单',
      value: orderNo,
      onOpen: orderNo ? openCarrierOrder : undefined,
    },
  ])
}

/**
 * An attachment without an address becomes an empty array, which `flatMap` dissolves, so the
 * result holds only usable strings. No list at all gives an empty one.
 */
export const picturesOf = ({ detail }: Shown) =>
  detail.attachmentList?.flatMap(({ attachmentUrl }) => attachmentUrl || []) ?? []
