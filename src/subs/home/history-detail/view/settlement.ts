// The money side of goods that look for carriers, and what is asked of those.
import type { Info } from '@/components/card/info'
import { codes } from '@/configs/codes'
import { shipperPrice } from '@/features/goods/carrier/quoting'
import { isFullProcess, isPricedInclusive } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { AS_SENT, formatRatePercent, yuan } from '@/utils/figures'
import { isCarrierView, priceRow, priceRows, withFirstStrong, type Shown } from './shown'

const TrackService = codes({ NEEDED: [10, '需要'], NOT_NEEDED: [20, '不需要'] })

/**
 * The first row is the one price that the shipper names. The four detailed rows join it only in
 * the shipper's own view; a carrier gets the single row. With tax included and prices of 109 and
 * 100 that is 单价(含税价), 109元.
 */
function taxedRows(shown: Shown) {
  const { goods, viewType } = shown
  const label =
    (isCarrierView(shown) ? '单价' : '运费') + (isPricedInclusive(goods) ? '(含税价)' : '(不含税价)')
  return [priceRow(label, shipperPrice(goods)), ...(viewType === 'shipment' ? priceRows(shown, '税价') : [])]
}

const fullProcessRows = (shown: Shown) => [
  ...priceRows(shown, '差价'),
  { label: '承运商运费差价率', value: formatRatePercent(shown.detail.settlementInfo?.fpFreightDiffRate) },
]

/**
 * Only the price rows pass through `withFirstStrong`, so none of the rows below is ever strong.
 * The list isn't run through `shownRows`: a deadline that is missing keeps its row, with an
 * undefined value. An empty first-round deadline gives way to the general one.
 */
export function settlementRows(shown: Shown): Info[] {
  const { goods, detail, words } = shown
  return [
    ...withFirstStrong(isFullProcess(goods) ? fullProcessRows(shown) : taxedRows(shown)),
    { label: '首轮报价截止时间', value: goods.firstRoundQuoteEtime || goods.quoteEtime },
    { label: '结算方式', value: labelOf(words.settlementMethods, detail.settlementInfo?.settMethod) },
  ]
}

/**
 * For capital and days, 0 counts as not asked and reads '-'. The bond is different: 0 is passed on
 * and reads 0元.
 */
export function requirementRows({ detail }: Shown): Info[] {
  const asked = detail.transportInfo ?? {}
  return [
    { label: '承运商注册资金', value: asked.carrierRegCapital ? `${asked.carrierRegCapital}万元` : '-' },
    {
      label: '运输时效要求',
      value: asked.demandTransportDays ? `装货后${asked.demandTransportDays}天` : '-',
    },
    { label: '履约保证金', value: yuan(asked.performanceBond, AS_SENT) },
    { label: '自有车辆资质', value: asked.vehicleQualDesc },
    { label: '轨迹服务', value: TrackService.wordOf(asked.needTrackService) },
  ]
}
