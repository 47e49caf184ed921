/*
 * Turns poster values and a company's style into the finished lines of a goods code's poster,
 * which the layouts print as they are.
 */
import { Big } from 'big.js'
import type { GoodsCodeStyle } from '@/api/goods/goods-code'
import { Switch } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'
import { placeLines, type PosterValues } from './values'

const TITLED_BY_SHORT_NAME = 20

/** The lines of a goods code's poster; empty where the company hides one. */
export function codeTexts(values: PosterValues, style: GoodsCodeStyle, goodsCode: string) {
  const { metres, remaining, unit, validUntil } = values
  const name =
    (isSameCode(style.appGoodsListTitle, TITLED_BY_SHORT_NAME) && values.goodsShortName) || values.goodsName
  // The remaining quantity is text, so "0" counts as present and reads "0（吨）".
  const quantity = remaining && unit ? `${remaining}（${unit}）` : remaining
  // Rounds up: 1234 metres give 1.24. It runs even if the mileage is hidden, and Big throws on
  // NaN, so metres must be a real number.
  const km = new Big(metres).div(1000).round(2, Big.roundUp)
  // The code is hidden only by ON, company and distance only by OFF; an unset flag therefore shows
  // all three.
  return {
    code: isSameCode(style.hideCodeFlag, Switch.ON) ? '*'.repeat(goodsCode.length) : goodsCode,
    company: isSameCode(style.isShowCompanyName, Switch.OFF) ? '' : (style.companyName ?? ''),
    mileage: metres > 0 && !isSameCode(style.isShowDistance, Switch.OFF) ? `预估运输里程：${km}公里` : '',
    goods: [name, quantity, values.assignedVehicle || values.vehicle].filter(Boolean).join(' | ') || '--',
    validity: validUntil && `有效期至：${validUntil}`,
    priceUnit: values.isBargained ? '' : `元/${unit || '车'}`,
    from: placeLines(values.from, style.configStyle),
    to: placeLines(values.to, style.configStyle),
  }
}

export type CodeTexts = ReturnType<typeof codeTexts>
