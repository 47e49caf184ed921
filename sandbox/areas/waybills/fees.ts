// What the transport management books on a waybill, and the kinds of cost that every company here has set up.
import { Big } from 'big.js'
import type {
  fetchCostConfigDetail,
  fetchWaybillCostItems,
  TmsFeeBlocks,
  WaybillFeeItem,
} from '../../../src/api/waybills/tms/fees'
import { ok } from '../../answer'
import { area } from '../../area'
import { VEHICLE } from '../../trade/codes'
import { agreedFreight } from '../../trade/prices'
import type { Waybill, WaybillFee } from '../../trade/records'

const RECEIVABLE = { costType: '100', costDirection: '10' }
const PAYABLE = { costType: '200', costDirection: '20' }
const BY_FORMULA = 2

const COST_ITEMS = [
  { costCode: 'receivableFreight', costName: '应收运费', ...RECEIVABLE },
  { costCode: 'YS001', costName: '吊装费', ...RECEIVABLE },
  { costCode: 'payableDriverFreight', costName: '应付司机运费', ...PAYABLE },
  { costCode: 'payableCarrierFreight', costName: '应付承运商运费', ...PAYABLE },
  { costCode: 'YF001', costName: '过路费', ...PAYABLE },
]

/** By the type of the configuration. */
const COUNTED_CODES = {
  20: ['receivableFreight', 'receivableCustomFee'],
  30: ['payableDriverFreight', 'payableCarrierFreight', 'payableCustomFee'],
}

export function asFeeItems(waybill: Waybill) {
  const driverFreight = { code: 'payableDriverFreight', amount: String(agreedFreight(waybill).exclusive) }
  return [driverFreight, ...(waybill.fees ?? [])].map(({ code, amount, rule }: WaybillFee) => {
    const cost = COST_ITEMS.find(({ costCode }) => costCode === code)
    return {
      feeItemCode: code,
      feeItemName: cost?.costName,
      feeType: cost?.costType,
      finalEffAmt: Number(amount),
      manualFlag: rule ? 0 : 1,
      calcType: rule && BY_FORMULA,
      calcFormula: rule?.formula,
      chrgName: rule?.name,
      settMtd: waybill.freight.terms.settMethod,
    } satisfies WaybillFeeItem
  })
}

export const asFeeBlocks = (waybill: Waybill) => ({ tmsWaybillFeeItemBOList: asFeeItems(waybill) })

/** The driver's freight is the price of the one vehicle; all else is booked beside it. */
export function bookFees(waybill: Waybill, { tmsWaybillFeeItemBOList }: TmsFeeBlocks) {
  const sent = tmsWaybillFeeItemBOList.map(fee => ({
    code: fee.costCode!,
    amount: String(fee.feeItemAmount),
  }))
  const unitPrice = sent.find(({ code }) => code === 'payableDriverFreight')?.amount ?? '0'
  Object.assign(waybill.freight, { unit: VEHICLE, quantity: 1, unitPrice })
  waybill.fees = sent.filter(({ code }) => code !== 'payableDriverFreight')
}

export const grossProfitOf = (waybill: Waybill) =>
  asFeeItems(waybill)
    .reduce(
      (sum, fee) => sum[fee.feeType === RECEIVABLE.costType ? 'plus' : 'minus'](fee.finalEffAmt),
      Big(0),
    )
    .toNumber()

const fees = area()

fees.on<typeof fetchWaybillCostItems>('S /bms-cost-manage-query/list-by-company-id', () =>
  ok(COST_ITEMS.map(item => ({ ...item, waybillSwitch: 1 }))),
)

fees.on<typeof fetchCostConfigDetail>('/gateway/rdk-trans-user/order-config/cost-config-detail', ({ body }) =>
  ok(COUNTED_CODES[body.configType].map(costItemCode => ({ costItemCode }))),
)

export default fees
