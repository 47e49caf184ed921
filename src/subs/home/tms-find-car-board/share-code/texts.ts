/*
 * Works out every text of the share code poster from the loaded detail, the company's style and
 * the looked-up names. Missing values mostly become a dash, while an empty string means that a
 * part is left out, and the poster relies on this difference. The fields in showFieldNameList
 * decide on the company, the mileage and most facts. The price follows a setting of its own, and
 * the addresses follow configStyle.
 */
import dayjs from 'dayjs'
import type { UserGoodsCodeStyle } from '@/api/goods/goods-code'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { isBargaining } from '@/features/goods/kinds'
import { mileageToKm } from '@/features/goods/share/share-texts'
import { asText, isSameCode } from '@/utils/text'

export interface ShareCodeSource {
  detail: GoodsSourceDetail
  style: UserGoodsCodeStyle
  /** Empty where they aren't known. */
  names: { pack: string; priceUnit: string }
}

/** One of the things that stand in a run below the route. */
export type Fact = string | { before: string; price: string; after: string }

const MUNICIPALITIES = ['北京市', '天津市', '上海市', '重庆市']
/** Without a setting of the company's, drivers see the price of goods with an invoice only. */
const INVOICED = [20]

const orDash = (value: unknown) => asText(value) || '-'
/**
 * Zero, missing and unreadable distances all give an empty string, so callers can tell "unknown"
 * from a real figure.
 */
const kilometres = (metres?: number) => (Number(metres) ? `${mileageToKm(metres, 0)}KM` : '')

function shows({ showFieldNameList: names = [] }: UserGoodsCodeStyle, field: string) {
  // Compares whole names after trimming, so "goodsName, packType" shows both fields, and a field
  // whose name is only part of another is not shown by mistake.
  return asText(names).split(',').map(asText).includes(field)
}

/** The strong line and the quiet one, in the company's style of addresses. */
function placeLines({ detail: { lineAddress: line }, style }: ShareCodeSource, side: 'send' | 'receive') {
  const [province, city, area, street] = (['ProvinceName', 'CityName', 'AreaName', 'Detail'] as const).map(
    part => asText(line?.[`${side}Addr${part}`]),
  )
  const region = orDash(province + city + area)
  // In a municipality the province and the city are the same, so the city is dropped: 北京市 + 朝阳区 +
  // 广渠路8号. Without a province the line is a dash, even if the street is known.
  const full = province ? province + (MUNICIPALITIES.includes(province) ? '' : city) + area + street : '-'
  // The address's own short name goes first, then that of the site, which is called start and end
  // instead of send and receive.
  const name =
    line?.[`${side}AddrShortName`] || line?.[side === 'send' ? 'startSiteShortName' : 'endSiteShortName']
  const styles: Record<string, [string, string]> = {
    20: [region, full],
    30: [`${orDash(name)}  ${region}`, full],
  }
  // Only the styles 20 and 30 put the region first. Any other value, or none, has the full address
  // as the strong line.
  return styles[asText(style.configStyle)] ?? [full, region]
}

function priceFact({ detail: { goodsSource: source }, style, names }: ShareCodeSource): Fact {
  if (!source?.enquiryType) return ''
  if (isBargaining(source)) return '议价'
  // Only a missing setting falls back to INVOICED. An empty list is a setting too, and hides the
  // price for every invoice type.
  const isShown = (style.displayUnitPriceConditions ?? INVOICED).some(type =>
    isSameCode(type, source.invoiceType),
  )
  // A hidden price is masked, not left out, so the unit still follows it. With no setting, invoice
  // type 10 reads " **** " and type 20 its price.
  const price = isShown ? orDash(source.exctaxUnitPrice) : ' **** '
  return { before: '一口价：', price, after: ` ${names.priceUnit || '元'}` }
}

function factsOf(source: ShareCodeSource) {
  const { goodsSource, goodsInfo: goods, lineAddress: line } = source.detail
  // Needs both a value and the company's choice. Values that went through orDash are never empty,
  // so a chosen field without data prints a dash, whereas a customer or alias without data
  // disappears.
  const fact = (field: string, label: string, value?: string) =>
    value && shows(source.style, field) ? label + value : ''
  // Goods name and packing are joined into one fact, such as "水泥/袋装". The "等" depends only on
  // there being more than one kind of cargo, not on the style.
  return [
    fact('goodsName', '', orDash(goods?.goodsName)) + fact('packType', '/', orDash(source.names.pack)),
    Number(goods?.cgoCnt) > 1 ? '等' : '',
    fact(
      'carLine',
      '线路简称： ',
      `${orDash(line?.sendAddrShortName)}-${orDash(line?.receiveAddrShortName)}`,
    ),
    fact('lineMileage', '线路里程：', kilometres(line?.lineMileage)),
    fact('customerName', '客户名称：', goodsSource?.customerName),
    fact('alias', '别名：', goodsSource?.alias),
    priceFact(source),
  ].filter(Boolean)
}

/** All that the poster of a share code prints; empty where the company hides it. */
export function shareCodeTexts(source: ShareCodeSource) {
  const { detail, style } = source
  const { goodsSource, lineAddress: line } = detail
  const validUntil = goodsSource?.validTime || goodsSource?.goodsValidEtime
  // The line's mileage wins whenever it is present, even as 0, which then prints as a dash.
  const mileage = kilometres(line?.transportMileage ?? detail.transportMileage)
  // For the stops, a count that is missing or unreadable ends as 0 through "|| 0", a negative one
  // through Math.max, and a fraction is cut off.
  return {
    company: shows(style, 'publishCompanyName') ? asText(style.companyName) : '',
    mileage: shows(style, 'transportMileage') ? `预估里程：${orDash(mileage)}` : '',
    validity: `有效期至${validUntil ? dayjs(validUntil).format('YYYY-MM-DD') : '-'}`,
    from: placeLines(source, 'send'),
    to: placeLines(source, 'receive'),
    stops: Math.max(0, Math.floor(Number(line?.locCnt)) || 0),
    facts: factsOf(source),
  }
}

export type ShareCodeTexts = ReturnType<typeof shareCodeTexts>
