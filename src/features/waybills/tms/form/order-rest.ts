// How much of a carrier order a waybill takes.
import { numberOf, tonnesToKg } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import type { OrderRest } from './form'
import type { Measures } from './goods'

type Taking = OrderRest & Measures

/** In the order's unit. */
export function dispatchQuantityOf({ unitName, weight, volume }: Taking) {
  // One waybill takes one 车, whatever the goods weigh.
  if (unitName === '车') return 1
  if (unitName === '方') return numberOf(volume) ?? 0
  // Weights are typed in tonnes, so "1.5" counts as 1500 for 公斤 and 1.5 for other units. A text
  // without a number counts as 0.
  return (unitName === '公斤' ? tonnesToKg(weight) : numberOf(weight)) ?? 0
}

const isIn = ({ unitName }: Taking, ...names: string[]) => names.includes(unitName)
const isTooMuch = (taking: Taking) => dispatchQuantityOf(taking) > taking.remainQuantity

/**
 * Missing figures come before excess, and weight before volume. For 公斤 with 1000 left, "1.5" makes
 * 1500 and is too much.
 */
const RULES: Rule<Taking>[] = [
  [taking => isIn(taking, '吨', '公斤', '方', '车') && !(Number(taking.weight) > 0), '请填写总重量'],
  [taking => isIn(taking, '吨', '公斤') && isTooMuch(taking), '总重量大于货源剩余总量'],
  [taking => isIn(taking, '方') && !(Number(taking.volume) > 0), '请填写总体积'],
  [taking => isIn(taking, '方') && isTooMuch(taking), '总体积大于货源剩余体积'],
]

/**
 * A unit that no rule names, such as 件, brings no complaint here.
 */
export const checkOrderRemainQuantity = (taking: Taking) => firstComplaint(RULES, taking)
