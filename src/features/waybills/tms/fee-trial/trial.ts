// What the trial is asked, and what its answer changes.
import type { FeeTrialRequest, WaybillFeeItem } from '@/api/waybills/tms/fees'
import { decimalOf, numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { feeKeyOf } from '../../fees/fee-items'
import { changeFee, feeOf } from '../../fees/fees'
import { isInherited } from '../../fees/kinds'
import { feeAmountInputText } from '../../fees/stored-fees'
import { formLinesOf } from '../form/fee-lines'
import { editedIdOf, type TmsWaybillForm } from '../form/form'
import { goodsTotals } from '../form/goods'
import { endsOfRoute, stopsAt } from '../form/stops'

const ifTold = (value: unknown) => asText(value) || undefined

export function buildFeeTrialRequest(form: TmsWaybillForm): FeeTrialRequest {
  const { stops, goods, capacity, transport } = form
  const totals = goodsTotals(form)
  const ends = endsOfRoute(stops)
  const goodsNames = goods.map(({ name }) => name.trim()).filter(Boolean)
  const loaded = decimalOf(transport.load.weight)
  const unloaded = decimalOf(transport.unload.weight)
  return {
    waybillId: editedIdOf(form),
    carrierBelongOrgId: ifTold(form.orgId),
    customerId: ifTold(form.customer?.id),
    customerName: ifTold(form.customer?.name),
    lineId: ifTold(form.line?.id),
    lineMileage: ifTold(form.lineMileage),
    goodsNames: goodsNames.length ? goodsNames : undefined,
    loadingPointCount: stopsAt(stops, 'load').length - 1,
    unloadingPointCount: stopsAt(stops, 'unload').length - 1,
    wayPointCount: stops.length - 2,
    goodsType: ifTold(goods.at(0)?.category),
    departureAddrId: ifTold(ends.load.id),
    destinationAddrId: ifTold(ends.unload.id),
    plateNo: ifTold(capacity.vehicle?.plateNo),
    trailerPlateNo: ifTold(capacity.trailer?.plateNo),
    vehicleTypeLength: ifTold(capacity.vehicle?.type),
    carrierCompanyId: ifTold(capacity.carrier?.id),
    loadTime: ifTold(transport.load.time),
    unloadTime: ifTold(transport.unload.time),
    loadWeight: loaded?.toNumber() ?? 0,
    unloadWeight: unloaded?.toNumber() ?? 0,
    deficitWeight: loaded && unloaded ? loaded.minus(unloaded).toNumber() : 0,
    goodsTotalVolume: numberOf(totals.volume) ?? 0,
    goodsTotalWeight: numberOf(totals.weight) ?? 0,
    singleCarTotalQuantity: numberOf(totals.quantity),
  }
}

const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())

/** Of a field in both spellings, the one in camel case counts. */
const inCamelCase = (item: WaybillFeeItem): WaybillFeeItem => ({
  ...Object.fromEntries(Object.entries(item).map(([name, value]) => [camelCase(name), value])),
  ...item,
})

/**
 * What was typed, inherited or locked keeps its amount. A fee that the trial has no amount for is emptied on a new
 * waybill, and stays on one that exists, unless a rule had worked it out for other goods. A fee without a line is left
 * out: nobody would see it, or know its side.
 */
export function mergeFeeTrialResults(
  form: TmsWaybillForm,
  answered: WaybillFeeItem[],
  { hasOtherGoods = false } = {},
) {
  const { fees } = form
  const items = new Map(
    answered
      .filter(Boolean)
      .map(inCamelCase)
      .map(item => [feeKeyOf(item), item]),
  )
  for (const { key, isLocked } of formLinesOf(form)) {
    const fee = feeOf(fees, key)
    const tried = items.get(key)
    const isManual = fee.isManual || isSameCode(tried?.manualFlag, 1)
    const price = feeAmountInputText(tried?.calcAmt)
    const isOutdated = !editedIdOf(form) || (fee.isPriced && hasOtherGoods)
    const stays = isManual || isLocked || isInherited(fee) || (!price && !isOutdated)
    const amount = stays ? fee.amount : price
    changeFee(fees, key, {
      amount,
      isManual,
      isPriced: !stays || fee.isPriced,
      tried,
      method: fee.amount && !amount ? '' : fee.method,
    })
  }
}
