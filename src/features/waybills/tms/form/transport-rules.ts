// What the second step must hold, and what it therefore marks as required.
import { WaybillStatus } from '@/configs/trade-codes'
import { firstComplaint, type Rule } from '@/utils/rules'
import { hasStatus } from '../../model/readers'
import type { TmsWaybillForm } from './form'
import { weightRules } from './goods-rules'
import { locksOf, startsDriverCostInvoice, storedOf } from './locks'

const { LOADED, UNLOADED, SIGNED } = WaybillStatus

/**
 * Works backwards from what is known: a later event makes the earlier ones required. An unloading
 * time alone requires the loading time, whereas a loading weight alone does not require the
 * unloading time.
 */
export function requiredOf(form: TmsWaybillForm) {
  const { load, unload, signTime } = form.transport
  const stored = storedOf(form)
  // With the invoice, the driver's own records give the times.
  const asksTimes = !startsDriverCostInvoice(form) && !locksOf(form).byInvoice
  // Signing depends on the stored status alone, so the invoice does not lift it as it does the
  // other two times.
  return {
    load: asksTimes && Boolean(load.weight || unload.time || signTime || hasStatus(stored, LOADED)),
    unload: asksTimes && Boolean(unload.weight || signTime || hasStatus(stored, UNLOADED)),
    sign: hasStatus(stored, SIGNED),
    plate: Boolean(load.time || unload.time || signTime || form.capacity.trailer),
  }
}

type Subject = TmsWaybillForm['transport'] & { required: ReturnType<typeof requiredOf>; hasPlate: boolean }

// Times in the platform's form sort as texts.
const isNotAfter = (time: string, earlier: string) => time && earlier && time <= earlier

/**
 * The first two rules are special cases of the next two and must stay above them, or their wording
 * for an entered weight would not appear. The order of times is checked with <=, so 08:00 after
 * 08:00 is refused; a missing time skips that comparison.
 */
const RULES: Rule<Subject>[] = [
  [({ required, load }) => required.load && load.weight && !load.time, '请填写装货时间'],
  [({ required, unload }) => required.unload && unload.weight && !unload.time, '请填写卸货时间'],
  [({ required, load }) => required.load && !load.time, '请选择装货时间'],
  [({ required, unload }) => required.unload && !unload.time, '请选择卸货时间'],
  [({ load, unload }) => isNotAfter(unload.time, load.time), '卸货时间必须晚于装货时间'],
  [({ required, signTime }) => required.sign && !signTime, '请选择签收时间'],
  [({ unload, signTime }) => isNotAfter(signTime, unload.time), '签收时间必须晚于卸货时间'],
  [({ required, hasPlate }) => required.plate && !hasPlate, '请选择车牌号'],
]

/**
 * The driver comes first, then the weights, then the times and the plate. What is required is
 * worked out anew on each call, so it fits the values just entered.
 */
export function transportComplaint(form: TmsWaybillForm) {
  const { capacity, transport } = form
  if (!capacity.driver?.phone) return '请选择司机信息'
  return (
    firstComplaint(weightRules('装货重量'), transport.load.weight) ??
    firstComplaint(weightRules('卸货重量'), transport.unload.weight) ??
    firstComplaint(RULES, { ...transport, required: requiredOf(form), hasPlate: Boolean(capacity.vehicle) })
  )
}
