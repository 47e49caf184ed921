/*
 * Turns a goods source's detail into the texts and figures that its posters print.
 * readPosterValues is the entry: it adds the price from readPrice and runs readPlace once for each
 * end of the line, over the `send` and `receive` fields. A poster then passes such a place to
 * placeLines, which picks two lines by the company's address style. Missing parts of the detail
 * end in fallbacks such as '--', '-' or 0.
 */
import type { GoodsCodeStyle } from '@/api/goods/goods-code'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { EnquiryType, InvoiceType } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'

type Line = NonNullable<GoodsSourceDetail['lineAddress']>

/** Without a setting of the company's, drivers see the price of goods with an invoice only. */
const INVOICED = [String(InvoiceType.SPECIAL)]
const NOTHING = '--'

function readPlace(line: Line, side: 'send' | 'receive') {
  const field = (
    name: `Addr${'ProvinceName' | 'CityName' | 'AreaName' | 'Detail' | 'ShortName'}` | 'ShortName',
  ) => asText(line[`${side}${name}`])
  const province = field('AddrProvinceName')
  const city = field('AddrCityName')
  const area = field('AddrAreaName')
  // A municipality is its own province.
  const region = province + (city === province ? '' : city) + area
  const detail = field('AddrDetail')
  // The detail may repeat the region, with a municipality named twice or once. For 上海市, 上海市 and
  // 浦东新区, both "上海市上海市浦东新区世纪大道1号" and "上海市浦东新区世纪大道1号" leave the street 世纪大道1号. Without a match
  // nothing is cut.
  const repeated = [province + city + area, region].find(start => detail.startsWith(start)) ?? ''
  const street = detail.slice(repeated.length).trim()
  return { name: field('ShortName') || field('AddrShortName'), region, detail, street, full: region + street }
}

export type Place = ReturnType<typeof readPlace>

/** The strong line and the quiet one, in the company's style of addresses. */
export function placeLines({ name, region, detail, street, full }: Place, style: unknown) {
  const styles: Record<string, [string, string]> = { 20: [region, detail], 30: [name || region, full] }
  // In any other style the street leads; a detail that only repeats the region has no street, so
  // the detail itself is shown.
  const [first, second] = styles[asText(style)] ?? [street || detail, region]
  return { first: first || NOTHING, second: second || NOTHING }
}

function readPrice({ goodsSource: source = {}, ...detail }: GoodsSourceDetail, style: GoodsCodeStyle) {
  if (isSameCode(detail.enquiryType ?? source.enquiryType, EnquiryType.BARGAIN))
    return { isBargained: true, price: '议价' }
  // An empty list is still a setting: it matches no invoice type, so the price stays masked.
  const shownFor = (style.id && style.frtfeePricDriverVisType) || INVOICED
  const isShown = shownFor.some(type => isSameCode(type, detail.invoiceType ?? source.invoiceType))
  // A price of zero, a blank or a non-number becomes '-'. The mask goes first, so a hidden price
  // reads '****' even when there is none.
  const amount = Number(source.exctaxUnitPrice) ? asText(source.exctaxUnitPrice) : '-'
  return { isBargained: false, price: isShown ? amount : '****' }
}

/** What every poster may print of a goods source. */
export function readPosterValues(detail: GoodsSourceDetail, style: GoodsCodeStyle) {
  const { goodsSource: source, goodsInfo: goods, transportInfo: transport, lineAddress: line } = detail
  // Stops are whole and not negative: '2.7' gives 2, while '-1' and 'abc' give 0. A remaining
  // quantity of 0 is kept; only a missing one falls back to the total.
  return {
    ...readPrice(detail, style),
    publisher: asText(source?.publishCompanyName),
    validUntil: asText(source?.validUntil || source?.goodsValidEtime),
    from: readPlace(line ?? {}, 'send'),
    to: readPlace(line ?? {}, 'receive'),
    metres: Number(line?.transportMileage) || 0,
    stops: Math.max(0, Math.floor(Number(line?.locCnt)) || 0),
    goodsName: asText(goods?.goodsName),
    goodsShortName: asText(goods?.goodsShortName),
    hasMoreGoods: Number(goods?.cgoCnt) > 1,
    total: asText(goods?.pricingTotalQuantity),
    remaining: asText(goods?.remainQuantity ?? goods?.pricingTotalQuantity),
    vehicle: asText(transport?.vehicleTypeLength),
    assignedVehicle: asText(transport?.assignCarTypeLength),
  }
}

/** With the name of the pricing unit, and the address that the QR code holds. */
export type PosterValues = ReturnType<typeof readPosterValues> & { unit: string; link: string }
