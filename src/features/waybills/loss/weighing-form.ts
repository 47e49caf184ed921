// The weights of a waybill as a form: which of them are open, what they must be, and what is sent.
import type { Big } from 'big.js'
import type { WaybillWeighing } from '@/api/waybills/waybill-corrections'
import type { WaybillDetail, WaybillWeights } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import type { QuantityRule } from '@/features/pricing/price-types'
import { fieldPart } from '@/hooks/command/shared-form'
import { formatFigure, kgToTonnes, tonnesToKg } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText, isSameCode } from '@/utils/text'
import { lossBetween } from './loss'

/** Weights in tonnes. */
export type WeighingForm = Record<keyof WaybillWeights, string>

/**
 * By the way of transport: from where on each side is open, and from where unloading is over. The codes rise with the
 * steps, so that these bounds hold for any status. Other ways than the road have codes of their own.
 */
const BY_ROAD = { load: 300, unload: 410, unloaded: 420 }
const STAGES: Partial<Record<number, typeof BY_ROAD>> = {
  1: { load: 400, unload: 400, unloaded: 430 },
  2: { load: 400, unload: 410, unloaded: 421 },
  3: BY_ROAD,
}

/**
 * For example, 316 by road: loading is open (from 300), unloading is locked (until 410) and not
 * yet over (420).
 */
export function stageOf(status: number, transportType: number, latestTrackingStatus: number) {
  // An unknown way of transport takes the bounds of the road, but its unloading never counts as
  // over, as no status reaches Infinity.
  const from = STAGES[transportType] ?? { ...BY_ROAD, unloaded: Infinity }
  // The tracking may be ahead of the status. Where the road's bound for loading applies, a latest
  // step of "loaded" opens the loading side even while the status is below 300.
  const wasLoadedByRoad = from.load === BY_ROAD.load && isSameCode(latestTrackingStatus, WaybillStatus.LOADED)
  return {
    isLoadLocked: !wasLoadedByRoad && status < from.load,
    isUnloadLocked: status < from.unload,
    isUnloaded: status >= from.unloaded,
  }
}

export type Situation = ReturnType<typeof stageOf> & { rule: QuantityRule; weights: WaybillWeights }

/**
 * A rule with a source decides by itself; without one, quantities exist if the waybill has one
 * stored.
 */
const hasQuantities = ({ rule, weights }: Situation) =>
  rule.source ? rule.source !== 'weight' : Boolean(asText(weights.loadQuantity ?? weights.unloadQuantity))

/**
 * A missing loading weight starts as 0, which the rules refuse, so it has to be filled in. `||`
 * treats a stored unloading weight of 0 like a missing one: blank before the unloading is over, 0
 * after it.
 */
export function formOf({ weights, rule, isUnloaded }: Situation): WeighingForm {
  const tonnes = (kilograms?: number) => formatFigure(kgToTonnes(kilograms))
  // A fixed quantity goes before what is stored, on both sides.
  const quantity = (stored?: number) => asText(rule.source === 'fixed' ? rule.fixedQuantity : stored)
  return {
    loadWeight: tonnes(weights.loadWeight ?? 0),
    unloadWeight: tonnes(weights.unloadWeight || (isUnloaded ? 0 : undefined)),
    loadRoughGoodsWeight: tonnes(weights.loadRoughGoodsWeight),
    unloadRoughGoodsWeight: tonnes(weights.unloadRoughGoodsWeight),
    loadQuantity: quantity(weights.loadQuantity),
    unloadQuantity: quantity(weights.unloadQuantity),
  }
}

/**
 * "1234567.1234" just fits; "12345678", ".5" and a minus sign don't.
 */
const WEIGHT = /^\d{1,7}(\.\d{1,4})?$/
/**
 * A rule's function is truthy when it has something to complain about. Empty text fails the
 * pattern, and "0.00" passes it but is refused as zero.
 */
const POSITIVE: Rule<string> = [text => !WEIGHT.test(text) || !Number(text), '最多7位整数+4位小数，且>0']
/**
 * Differs from `POSITIVE` in letting empty text and 0 through.
 */
const OPTIONAL: Rule<string> = [text => text && !WEIGHT.test(text), '最多7位整数+4位小数，且>=0']

/**
 * Empty text is refused only where the quantity is required; anything typed must be a plain
 * decimal number.
 */
const quantityRule = (isRequired: boolean, complaint: string): Rule<string> => [
  text => (text ? !/^\d+(\.\d+)?$/.test(text) : isRequired),
  complaint,
]

interface Field {
  name: keyof WeighingForm
  label: string
  isRequired?: boolean
  isLocked: boolean
  rules: Rule<string>[]
}

/**
 * The fields follow the stage: an empty unloading weight passes until the unloading is over, and
 * must be above zero from then on. Quantities can be typed only if the rule doesn't fix them, and
 * the unloaded one only after the unloading.
 */
export function fieldsOf(situation: Situation): Field[] {
  const { isLoadLocked, isUnloadLocked, isUnloaded, rule } = situation
  const unit = rule.unit || '—'
  const isFixed = rule.source === 'fixed'
  const isEntered = rule.source === 'entered'
  // prettier-ignore
  const weights: Field[] = [
    { name: 'loadWeight', label: '装货净重(吨)', isRequired: true, isLocked: isLoadLocked, rules: [[text => !text, '请输入装货净重'], POSITIVE] },
    { name: 'loadRoughGoodsWeight', label: '装货毛重(吨)', isLocked: isLoadLocked, rules: [OPTIONAL] },
    { name: 'unloadWeight', label: '卸货净重(吨)', isRequired: true, isLocked: isUnloadLocked, rules: [isUnloaded ? POSITIVE : OPTIONAL] },
    { name: 'unloadRoughGoodsWeight', label: '卸货毛重(吨)', isLocked: isUnloadLocked, rules: [OPTIONAL] },
  ]
  if (!hasQuantities(situation)) return weights
  // prettier-ignore
  return [
    ...weights,
    { name: 'loadQuantity', label: `装货数量(${unit})`, isRequired: isEntered, isLocked: isLoadLocked || isFixed, rules: [quantityRule(isEntered, '请输入装货数量')] },
    { name: 'unloadQuantity', label: `卸货数量(${unit})`, isRequired: isEntered && isUnloaded, isLocked: isUnloadLocked || isFixed || !isUnloaded, rules: [quantityRule(isEntered && isUnloaded, '请输入卸货数量')] },
  ]
}

/** What others may have corrected meanwhile. A weight of 0 is none. */
export const partsOf = (fields: Field[]) =>
  fields.map(({ name, label }) =>
    fieldPart<WeighingForm>(label, name, {
      // Empty, 0 and text that is no number all show as nothing, so a change between them isn't
      // taken for a correction.
      show: form => (Number(form[name]) ? formatFigure(form[name]) : ''),
      isLasting: true,
    }),
  )

export const complaintAbout = ({ name, rules }: Field, form: WeighingForm) =>
  firstComplaint(rules, form[name])

/**
 * Three decimals keep the grams: "29.5" becomes "29500.000", and no weight becomes empty text.
 */
const kilograms = (tonnes?: string | Big) => formatFigure(tonnesToKg(tonnes), { decimals: 3 })

/**
 * Doesn't check the form against the rules; `complaintAbout` does that, field by field.
 */
export function weighingOf(
  waybillId: string,
  form: WeighingForm,
  situation: Situation,
  { highway }: WaybillDetail,
): WaybillWeighing {
  // Reckoned in tonnes from the form's texts. The difference is turned into kilograms below, while
  // the share has no unit to convert. Without an unloading weight both are undefined and go as
  // empty text.
  const { difference, perMille } = lossBetween(form.loadWeight, form.unloadWeight)
  // `formOf` fills the quantities even where the form has no fields for them, so they are emptied
  // here.
  const quantity = (text: string) => (hasQuantities(situation) ? text : '')
  return {
    waybillId,
    loadWeight: kilograms(form.loadWeight),
    unloadWeight: kilograms(form.unloadWeight),
    loadRoughGoodsWeight: kilograms(form.loadRoughGoodsWeight),
    unloadRoughGoodsWeight: kilograms(form.unloadRoughGoodsWeight),
    loadQuantity: quantity(form.loadQuantity),
    unloadQuantity: quantity(form.unloadQuantity),
    highway: {
      containerSealNo: highway?.containerSealNo ?? '',
      containerNo: highway?.containerNo ?? '',
      weightDifference: kilograms(difference),
      weightDifferenceRatio: perMille?.toFixed(2) ?? '',
    },
  }
}
