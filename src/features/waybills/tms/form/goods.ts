import { Big } from 'big.js'
import type { GoodsName } from '@/api/cargo/goods-names'
import { decimalOf } from '@/utils/figures'
import { asText } from '@/utils/text'

/** Pieces, tonnes and cubic metres. */
export const MEASURES = ['quantity', 'weight', 'volume'] as const
export type Measure = (typeof MEASURES)[number]
export type Measures = Record<Measure, string>

export interface TmsGoodsRow extends Measures {
  /** Tells the row from the others while it is edited. */
  key: string
  nameId: string
  name: string
  /** Codes of the goods categories and of the dictionary "pvx_pack_type". */
  category: string
  pack: string
  auditStatus: string
  pricingMethod: string
}

export const MAX_GOODS_ROWS = 100

const DECIMALS = { quantity: 3, weight: 4, volume: 4 }

let lastKey = 0

export const newGoodsRow = (given: Partial<TmsGoodsRow> = {}): TmsGoodsRow => ({
  nameId: '',
  name: '',
  category: '',
  pack: '',
  auditStatus: '',
  pricingMethod: '',
  quantity: '',
  weight: '',
  volume: '',
  ...given,
  key: `goods-${++lastKey}`,
})

/** '' for a measure that neither the rows nor the stored waybill tell. */
export function goodsTotals(form: { goods: TmsGoodsRow[]; storedTotals: Partial<Measures> }): Measures {
  function totalOf(measure: Measure) {
    const sum = form.goods.reduce((total, row) => total.plus(decimalOf(row[measure]) ?? 0), Big(0))
    return sum.eq(0) ? (form.storedTotals[measure] ?? '') : sum.round(DECIMALS[measure]).toFixed()
  }
  return { quantity: totalOf('quantity'), weight: totalOf('weight'), volume: totalOf('volume') }
}

const APPROVED = '30'

/** What a row takes from one of the company's goods names. */
export const namedAs = (goods: GoodsName) => ({
  nameId: asText(goods.goodsNameId),
  name: asText(goods.goodsName),
  category: asText(goods.goodsType ?? goods.goodsCatelogCode),
  pack: asText(goods.packType),
  auditStatus: asText(goods.goodsNameAuditStatus) || APPROVED,
})

export const hasAnyMeasure = (row: Measures) => MEASURES.some(measure => row[measure].trim())

export const isNameRepeated = (row: TmsGoodsRow, rows: TmsGoodsRow[]) =>
  Boolean(row.name) && rows.some(other => other.key !== row.key && other.name === row.name)
