// The money side of goods that look for carriers, and what is asked of those.
import type { Info } from '@/components/card/info'
import { shipperPrice } from '@/features/goods/carrier/quoting'
import { isFullProcess, isPricedInclusive } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { formatRatePercent } from '@/utils/money'
import { asText } from '@/utils/text'
import { isCarrierView, priceRow, type Shown } from './shown'

const TRACK_SERVICE: Partial<Record<string, string>> = { 10: '需要', 20: '不需要' }

function taxedRows(shown: Shown) {
  const { goods, viewType } = shown
  const label =
    (isCarrierView(shown) ? '单价' : '运费') + (isPricedInclusive(goods) ? '(含税价)' : '(不含税价)')
  const named = { ...priceRow(label, shipperPrice(goods)), isStrong: true }
  if (viewType !== 'shipment') return [named]
  return [
    named,
    priceRow('单价（含税价）', goods.inctaxUnitPrice),
    priceRow('单价（不含税价）', goods.exctaxUnitPrice),
    priceRow('预计运费（含税价）', goods.inctaxTotalPrice),
    priceRow('预计运费（不含税价）', goods.exctaxTotalPrice),
  ]
}

const fullProcessRows = ({ goods, detail }: Shown) => [
  { ...priceRow('单价（含差价）', goods.inctaxUnitPrice), isStrong: true },
  priceRow('单价（不含差价）', goods.exctaxUnitPrice),
  priceRow('预计运费（含差价）', goods.inctaxTotalPrice),
  priceRow('预计运费（不含差价）', goods.exctaxTotalPrice),
  { label: '承运商运费差价率', value: formatRatePercent(detail.settlementInfo?.fpFreightDiffRate) },
]

export function settlementRows(shown: Shown): Info[] {
  const { goods, detail, words } = shown
  return [
    ...(isFullProcess(goods) ? fullProcessRows(shown) : taxedRows(shown)),
    { label: '首轮报价截止时间', value: goods.firstRoundQuoteEtime || goods.quoteEtime || '-' },
    { label: '结算方式', value: labelOf(words.settlementMethods, detail.settlementInfo?.settMethod) },
  ]
}

export function requirementRows({ detail }: Shown): Info[] {
  const asked = detail.transportInfo ?? {}
  return [
    { label: '承运商注册资金', value: asked.carrierRegCapital ? `${asked.carrierRegCapital}万元` : '-' },
    {
      label: '运输时效要求',
      value: asked.demandTransportDays ? `装货后${asked.demandTransportDays}天` : '-',
    },
    { label: '履约保证金', value: asText(asked.performanceBond) ? `${asked.performanceBond}元` : '-' },
    { label: '自有车辆资质', value: asked.vehicleQualDesc || '-' },
    { label: '轨迹服务', value: TRACK_SERVICE[asText(asked.needTrackService)] ?? '-' },
  ]
}
