/*
 * Decides which goods fields a shipment asks for and words the complaint about the first one that
 * is wrong. `goodsRows` turns the draft, the visible fields and the unit into a presence for each
 * row, and the rules read those rows together with the typed figures. The goods page runs the full
 * list on finishing and one field's rules on leaving it; `checkLossPrice` runs two of them on a
 * form alone.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { BULK } from '@/configs/publish-templates'
import { LossDeductType } from '@/configs/trade-codes'
import { firstComplaint, type Rule } from '@/utils/rules'
import { isClassic, isFindCarrier, needsMainBody } from '../model/kinds'
import type { FieldKey } from '../templates/fields'
import { measuredBy, type GoodsEntry } from './entry'

type Visible = (key: FieldKey, withoutForm?: boolean) => boolean
type Presence = 'hidden' | 'optional' | 'required'

/**
 * `isRequired` has no effect on a hidden row.
 */
const presence = (isShown: boolean, isRequired = true): Presence =>
  isShown ? (isRequired ? 'required' : 'optional') : 'hidden'

/** Which of the goods' fields a shipment asks for. */
export function goodsRows(draft: PublishFormData, visible: Visible, unitName: string) {
  const forCarriers = isFindCarrier(draft)
  const deductsLoss =
    visible('lossDeductible', false) &&
    draft.settlementInfo.lossDeductible.deductibleType !== LossDeductType.NONE
  // For weight the key counts, not its value: `measuredBy('', '吨')` gives an empty weight, yet the
  // row is hidden because the quantity already says it. For carriers, pack and unit are required
  // whatever is visible, weight and volume are optional, and pictures are hidden.
  return {
    packType: presence(forCarriers || visible('packType')),
    unit: presence(forCarriers || visible('pricingUnit', false)),
    weight: presence(!('weight' in measuredBy('', unitName)), !forCarriers),
    lossPrice: presence(
      // The full form asks for it beside the deduction.
      needsMainBody(draft) && !isClassic(draft) && (deductsLoss || visible('goodsLostValue', false)),
      deductsLoss || draft.tmplType === BULK,
    ),
    volume: presence(forCarriers || visible('goodsTotalVolume'), false),
    pictures: presence(!forCarriers && visible('goodsPicture'), false),
  }
}

export type GoodsRows = ReturnType<typeof goodsRows>
type Asked = GoodsEntry & { rows: GoodsRows }

/**
 * An empty field passes, so that leaving it out is a matter for the required rules. "0", "-1" and
 * text that is no number fail; "0.5" passes.
 */
const isZero = (typed: string) => typed !== '' && !(Number(typed) > 0)

/**
 * Narrowed to two fields so that `checkLossPrice` can run these rules without an entry. It passes
 * an empty unit name, which affects only the weight row.
 */
type LossPriceRule = Rule<Pick<Asked, 'rows' | 'lossPrice'>>
/**
 * Kept out of `FIELD_RULES`, so leaving the field empty brings no complaint until the goods are
 * finished.
 */
const NO_LOSS_PRICE: LossPriceRule = [
  ({ rows, lossPrice }) => rows.lossPrice === 'required' && !lossPrice,
  '请输入货损单价',
]
/**
 * Empty text matches, since a missing price is the rule above's concern. "1234567.89" passes;
 * "12345678", "5." and "1.234" don't. A hidden row isn't checked, as nobody could correct it
 * there.
 */
const MALFORMED_LOSS_PRICE: LossPriceRule = [
  ({ rows, lossPrice }) => rows.lossPrice !== 'hidden' && !/^(\d{1,7}(\.\d{1,2})?)?$/.test(lossPrice),
  '请输入小数点前7位数字、后2位数字',
]

/** The invoice and the deduction that ask for it may be chosen after the goods. */
export const checkLossPrice = (form: PublishFormData, visible: Visible) =>
  firstComplaint([NO_LOSS_PRICE, MALFORMED_LOSS_PRICE], {
    rows: goodsRows(form, visible, ''),
    lossPrice: form.settlementInfo.lossDeductible.goodsLostValue,
  })

/** Checked also when their field is left. */
export const FIELD_RULES = {
  quantity: [[({ quantity }) => isZero(quantity), '总数量必须大于0']],
  weight: [
    [({ rows, weight }) => rows.weight === 'required' && !weight, '请输入总重量'],
    [({ rows, weight }) => rows.weight !== 'hidden' && isZero(weight), '总重量必须大于0'],
  ],
  volume: [[({ volume }) => isZero(volume), '总体积必须大于0']],
  lossPrice: [MALFORMED_LOSS_PRICE],
} satisfies Record<string, Rule<Asked>[]>

/**
 * The order decides which complaint comes first: name, pack and quantity, then the loss price,
 * then figures that aren't above 0.
 */
const RULES: Rule<Asked>[] = [
  [({ goods }) => !goods.goodsName, '请选择货物名称'],
  [({ rows, goods }) => rows.packType === 'required' && !goods.packType, '请选择包装方式'],
  [({ quantity }) => !quantity, '请输入总数量'],
  NO_LOSS_PRICE,
  ...FIELD_RULES.lossPrice,
  ...FIELD_RULES.quantity,
  ...FIELD_RULES.weight,
  ...FIELD_RULES.volume,
]

/**
 * `rows` joins the entry's fields in one record, so a rule can weigh a value against its row's
 * presence.
 */
export const checkGoods = (entry: GoodsEntry, rows: GoodsRows, rules: Rule<Asked>[] = RULES) =>
  firstComplaint(rules, { ...entry, rows })
