import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { shownRows, type Info } from '@/components/card/info'
import type { GoodsInDetail } from '@/features/goods/goods-in-detail'
import { AS_SENT, yuan } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import type { Words } from './useWords'

/** All that the sections are drawn from. */
export interface Shown {
  detail: GoodsSourceDetail
  goods: GoodsInDetail
  /** "carrier": another company's goods, offered to this one. "shipment": opened from the list of the own. */
  viewType?: string
  /** The pricing unit's name. */
  unit: string
  words: Words
}

export const isCarrierView = ({ viewType }: Pick<Shown, 'viewType'>) => viewType === 'carrier'

const AGENT = 20
/** An agent isn't shown what the platform adds. */
export const seesMargin = ({ goods }: Shown) => !isSameCode(goods.agentAuth, AGENT)

/** A price of 0 is one that isn't named. */
export const priceRow = (label: string, amount?: number) => ({
  label,
  value: yuan(amount || undefined, AS_SENT),
})

/** The price and the freight, with and without what the platform adds, which goods for carriers call the tax. */
export const priceRows = ({ goods }: Shown, added: '差价' | '税价', { showsInclusive = true } = {}) =>
  shownRows([
    showsInclusive && priceRow(`单价（含${added}）`, goods.inctaxUnitPrice),
    priceRow(`单价（不含${added}）`, goods.exctaxUnitPrice),
    showsInclusive && priceRow(`预计运费（含${added}）`, goods.inctaxTotalPrice),
    priceRow(`预计运费（不含${added}）`, goods.exctaxTotalPrice),
  ])

export const withFirstStrong = (rows: Info[]) => rows.map((row, index) => ({ ...row, isStrong: index === 0 }))
