// What the goods of a TMS waybill must hold.
import { firstComplaint, type Rule } from '@/utils/rules'
import { orderOf, type TmsWaybillForm } from './form'
import { goodsTotals, hasAnyMeasure, isNameRepeated, type Measures, type TmsGoodsRow } from './goods'
import { locksOf } from './locks'
import { checkOrderRemainQuantity } from './order-rest'

const QUANTITY = /^\d{1,7}(\.\d{1,3})?$/
/**
 * The patterns check only the form of a figure: "0" passes all three, so whether it is positive
 * has to be checked separately.
 */
const WEIGHT = /^\d{1,7}(\.\d{1,4})?$/
/**
 * Unlike the other two, a volume may not begin with a spare zero: "0.5" passes, "012" doesn't.
 */
const VOLUME = /^(0|[1-9]\d{0,2})(\.\d{1,4})?$/

/**
 * An empty text is let through, so a measure can be left out. Text that is no number becomes NaN,
 * which is not above 0, and is refused.
 */
const isNoAmount = (text: string) => text && !(Number(text) > 0)

/** For a weight that may be left out. */
export const weightRules = (label: string, notPositive = `${label}须大于0`): Rule<string>[] => [
  [isNoAmount, notPositive],
  [weight => weight && !WEIGHT.test(weight), `${label}格式有误，应为小数点前7位数字、后4位数字`],
]

const QUANTITY_RULE: Rule<Measures> = [
  ({ quantity }) => quantity && (isNoAmount(quantity) || !QUANTITY.test(quantity)),
  '总数量须大于0，最多7位整数、3位小数',
]
const VOLUME_RULE: Rule<Measures> = [
  ({ volume }) => volume && !VOLUME.test(volume),
  '总体积格式有误，应为小数点前3位数字、后4位数字',
]

/** A waybill that is under way need not have them row by row. */
export function areMeasuresOptional(form: TmsWaybillForm) {
  // Loaded goods are enough by themselves; an accepted waybill also needs some total, which may
  // come from `storedTotals`.
  const { goodsInfo: isLoaded, sendForm: isAccepted } = locksOf(form)
  return isLoaded || (isAccepted && hasAnyMeasure(goodsTotals(form)))
}

/**
 * The empty name is dealt with first, as `isNameRepeated` doesn't count empty names as repeated.
 */
export function nameComplaintOf(row: TmsGoodsRow, form: TmsWaybillForm) {
  if (!row.name) return '请输入货物名称'
  return isNameRepeated(row, form.goods) ? '货物名称重复，不可添加' : undefined
}

export function measureComplaintOf(row: TmsGoodsRow, form: TmsWaybillForm) {
  if (!hasAnyMeasure(row) && !areMeasuresOptional(form))
    return '每个货物的数量、重量、体积不能全部为空，请检查并补充货物'
  // The first complaint wins, in the order quantity, weight, volume. The volume gets its own check
  // for 0 before `VOLUME_RULE`, which would accept it.
  return (
    firstComplaint([QUANTITY_RULE], row) ??
    firstComplaint(weightRules('总重量', '重量必须大于0'), row.weight) ??
    firstComplaint<Measures>([[({ volume }) => isNoAmount(volume), '体积必须大于0'], VOLUME_RULE], row)
  )
}

/** The first row that won't do. A carrier order's goods are no rows to the user. */
export function findFaultyRow(form: TmsWaybillForm) {
  // For a carrier order the loop runs over an empty list, so its goods are checked by
  // `totalsComplaint` alone.
  for (const row of orderOf(form) ? [] : form.goods) {
    const complaint = nameComplaintOf(row, form) ?? measureComplaintOf(row, form)
    if (complaint) return { key: row.key, complaint }
  }
  return undefined
}

export function totalsComplaint(form: TmsWaybillForm) {
  const order = orderOf(form)
  // A carrier order keeps its figures in the first goods row, which must therefore exist.
  const totals = order ? form.goods[0] : goodsTotals(form)
  // What is left of the order is checked first, then whether there is a weight, then the form of
  // the figures. The conditional gives undefined rather than false because `??` would stop at
  // false.
  return (
    (order && checkOrderRemainQuantity({ ...order, ...totals })) ??
    (order && !totals.weight ? '请输入总重量' : undefined) ??
    firstComplaint(weightRules('总重量', '货物总重量必须大于0'), totals.weight) ??
    firstComplaint([VOLUME_RULE, QUANTITY_RULE], totals)
  )
}
