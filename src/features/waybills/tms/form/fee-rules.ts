// What the fees of a TMS waybill must hold.
import { numberOf } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { driverFreightOf } from '../../fees/fees'
import { methodComplaint, numberComplaint } from '../../fees/lines'
import { formLinesOf } from './fee-lines'
import { editedIdOf, type TmsWaybillForm } from './form'
import { isDriverFreightRequired, locksOf } from './locks'

const DRIVER_FREIGHT_RULES: Rule<string>[] = [
  [amount => !amount, '请输入应付司机运费'],
  [amount => numberOf(amount) === undefined, '请输入数字'],
  [amount => Number(amount) <= 0, '应付司机运费必须大于0'],
]

/** A new waybill is asked for its driver's freight only on the second step, where the invoice is switched on. */
export function feeComplaint(form: TmsWaybillForm) {
  const { fees } = form
  const lines = formLinesOf(form)
  const driverFreight = driverFreightOf(fees).trim()
  return [
    numberComplaint(fees, lines),
    methodComplaint(fees, lines, 'receivableFreight'),
    editedIdOf(form) && isDriverFreightRequired(form) && firstComplaint(DRIVER_FREIGHT_RULES, driverFreight),
    methodComplaint(fees, lines, 'payableDriverFreight'),
    methodComplaint(fees, lines, 'payableCarrierFreight'),
    locksOf(form).driverFreight && !driverFreight && '应付司机运费不能为空',
  ].find((complaint): complaint is string => Boolean(complaint))
}
