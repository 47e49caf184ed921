// What the transport management books on a waybill, and the kinds of cost that every company here has set up.
import { Big } from 'big.js'
import type {
  calcWaybillFeeTrial,
  FeeItemEntry,
  fetchCostConfigDetail,
  fetchWaybillCostItems,
  TmsFeeBlocks,
  WaybillFeeItem,
} from '../../../src/api/waybills/tms/fees'
import type { modifyMtmsWaybill } from '../../../src/api/waybills/tms/waybills'
import { ok, refuse } from '../../answer'
import { area } from '../../area'
import { ownWaybill } from '../../trade/book'
import { VEHICLE } from '../../trade/codes'
import { agreedFreight } from '../../trade/prices'
import type { Waybill, WaybillFee } from '../../trade/records'
import { requireUnpaid } from '../../trade/settling/payments'
import { requireStatus, weighedAt } from '../../trade/waybills/waybills'

const RECEIVABLE = { costType: '100', costDirection: '10' }
const PAYABLE = { costType: '200', costDirection: '20' }
const BY_FORMULA = 2
const DRIVERS = 'payableDriverFreight'

/**
 * The default switch is spread first, so an item's own 0 wins over it. In the deduction the
 * direction stands after the spread for the same reason: it keeps the payable cost type but has
 * the direction '10'.
 */
const COST_ITEMS = [
  { costCode: 'receivableFreight', costName: '应收运费', ...RECEIVABLE },
  { costCode: 'YS001', costName: '吊装费', ...RECEIVABLE },
  { costCode: 'payableDriverFreight', costName: '应付司机运费', ...PAYABLE },
  { costCode: 'payableCarrierFreight', costName: '应付承运商运费', ...PAYABLE },
  { costCode: 'YF001', costName: '过路费', ...PAYABLE },
  // No form offers these by itself: they are for the waybills that a carrier drives.
  { costCode: 'payableCarrierBonus', costName: '承运商奖励', ...PAYABLE, waybillSwitch: 0 },
  {
    costCode: 'payableCarrierDeduction',
    costName: '承运商扣款',
    ...PAYABLE,
    costDirection: '10',
    waybillSwitch: 0,
  },
].map(item => ({ waybillSwitch: 1, ...item }))

/** By the type of the configuration. */
const COUNTED_CODES = {
  20: ['receivableFreight', 'receivableCustomFee'],
  30: [
    'payableDriverFreight',
    'payableCarrierFreight',
    'payableCarrierBonus',
    'payableCarrierDeduction',
    'payableCustomFee',
  ],
}

/**
 * Being listed here is what makes a code a freight: `readFees` then demands a settlement method
 * for it, and `asFeeBlocks` writes that method under the name given here.
 */
const METHOD_FIELDS = {
  receivableFreight: 'receivableSettMtd',
  payableDriverFreight: 'payableDriverSettMtd',
  payableCarrierFreight: 'payableCarrierSettMtd',
} as const
const isFreight = (code: string): code is keyof typeof METHOD_FIELDS => code in METHOD_FIELDS

/** Every company's pricing rules. They go by what was loaded, and until then by what is planned. */
const rulesFor = (isLoaded: boolean, weight = isLoaded ? 'LOADING_WEIGHT' : 'TOTAL_WEIGHT') => [
  {
    code: 'receivableFreight',
    name: '整车吨公里报价',
    formula: `${weight} x (20 + 线路里程 x 0.3)`,
    perTonne: 20,
    perKm: 0.3,
  },
  { code: 'YS001', name: '钢材吊装报价', formula: `${weight} x 6`, perTonne: 6, perKm: 0 },
]

/**
 * Amounts are stored as text and go out as numbers. A fee without a rule is reported as entered by
 * hand.
 */
export function asFeeItem({ code, amount, method, rule }: WaybillFee) {
  const cost = COST_ITEMS.find(({ costCode }) => costCode === code)
  return {
    feeItemCode: code,
    feeItemName: cost?.costName,
    feeType: cost?.costType,
    costDirection: cost?.costDirection,
    finalEffAmt: Number(amount),
    manualFlag: rule ? 0 : 1,
    calcType: rule && BY_FORMULA,
    calcFormula: rule?.formula,
    chrgName: rule?.name,
    settMtd: method,
  } satisfies WaybillFeeItem
}

/**
 * The driver's freight isn't stored among the fees but derived from the agreed price each time and
 * put first, or left out at 0. It must stay out of `waybill.fees`, or it would be counted twice.
 */
function feesOf(waybill: Waybill): WaybillFee[] {
  const amount = agreedFreight(waybill).exclusive
  const drivers = { code: DRIVERS, amount: String(amount), method: waybill.freight.terms.settMethod }
  return [...(amount ? [drivers] : []), ...(waybill.fees ?? [])]
}

export const asFeeItems = (waybill: Waybill) => feesOf(waybill).map(asFeeItem)

/** A driver's freight that was agreed elsewhere isn't booked here at first. Only the settlement has it. */
const isBooked = ({ tms, isMatched }: Waybill, code: string) => code !== DRIVERS || Boolean(tms ?? isMatched)

/**
 * The settlement holds two entries for each freight, such as `payableDriverFreight: 3000` and
 * `payableDriverSettMtd: '10'`. It takes in the driver's freight even when the list of items
 * leaves it out.
 */
export const asFeeBlocks = (waybill: Waybill) => ({
  tmsWaybillFeeItemBOList: asFeeItems(waybill).filter(({ feeItemCode }) => isBooked(waybill, feeItemCode)),
  tmsWaybillSettlement: Object.fromEntries(
    feesOf(waybill).flatMap(({ code, amount, method }) =>
      isFreight(code)
        ? [
            [code, Number(amount)],
            [METHOD_FIELDS[code], method],
          ]
        : [],
    ),
  ) as TmsFeeBlocks['tmsWaybillSettlement'],
})

interface SentFees extends Partial<TmsFeeBlocks> {
  tmsWaybillFeeItemBOList: (FeeItemEntry & { settMtd?: string })[]
}

/** A fee of 0 is none. */
export function readFees({ tmsWaybillFeeItemBOList, tmsWaybillSettlement }: SentFees, isLoaded = false) {
  // Zero fees are dropped before the checks, so an empty row of a form needs neither a known code
  // nor a settlement method.
  return tmsWaybillFeeItemBOList
    .filter(fee => fee.feeItemAmount !== 0)
    .map(({ costCode: code, feeType, feeItemAmount, manualFlag, settMtd }): WaybillFee => {
      const cost = COST_ITEMS.find(({ costCode }) => costCode === code) ?? refuse(`费用项${code}不存在`)
      if (String(feeType) !== cost.costType) refuse(`${cost.costName}的收付类型不正确`)
      // Written as a negation so that a missing amount or NaN is refused as well; a test for less
      // than or equal to 0 would let them through.
      if (!(feeItemAmount > 0)) refuse(`${cost.costName}不能小于0`)
      // The fee's own method comes first, then the one in the settlement block, and without either
      // the freight is refused. Fees other than freight get no method, even if one was sent.
      const method = isFreight(code)
        ? String(
            settMtd ??
              tmsWaybillSettlement?.[METHOD_FIELDS[code]] ??
              refuse(`请选择${cost.costName}的结算方式`),
          )
        : undefined
      // The rule only records name and formula; the amount stays as sent and isn't recalculated. A
      // calculated fee whose code has no rule ends up without one and is later shown as manual.
      const rule = manualFlag ? undefined : rulesFor(isLoaded).find(one => one.code === code)
      return {
        code,
        amount: Big(feeItemAmount).toFixed(2),
        method,
        rule: rule && { name: rule.name, formula: rule.formula },
      }
    })
}

/** The driver's freight, once it is changed, is the price of the one vehicle; all else is booked beside it. */
export function bookFees(waybill: Waybill, sent: SentFees) {
  // Everything is read and checked before the first write, so a refused fee leaves the waybill
  // untouched. Whether a loading weight exists decides which weight the recorded formulas name.
  const booked = readFees(sent, Boolean(weighedAt(waybill, 'load')))
  // A missing driver's freight counts as 0 with no method, so leaving it out removes the freight.
  const { amount = '0', method = '' } = booked.find(({ code }) => code === DRIVERS) ?? {}
  // Compared as decimals, so '3000.00' equals 3000 and an unchanged freight keeps its unit and
  // quantity, for instance 30 tonnes at 100. If 3200 is sent instead, it becomes one vehicle at
  // 3200.
  if (!Big(amount).eq(agreedFreight(waybill).exclusive))
    Object.assign(waybill.freight, { unit: VEHICLE, quantity: 1, unitPrice: amount })
  Object.assign(waybill.freight.terms, { settMethod: method })
  waybill.fees = booked.filter(({ code }) => code !== DRIVERS)
}

/**
 * Receivable fees are added and all others subtracted: 5000 receivable with 3000 and 200 payable
 * leaves 1800. An unpriced driver's freight is simply absent from the sum.
 */
export const grossProfitOf = (waybill: Waybill) =>
  asFeeItems(waybill)
    .reduce(
      (sum, fee) => sum[fee.feeType === RECEIVABLE.costType ? 'plus' : 'minus'](fee.finalEffAmt),
      Big(0),
    )
    .toNumber()

const fees = area({
  tables: { dictionaries: { tms_sett_method: { '10': '现结', '20': '月结', '30': '到付' } } },
})

fees.on<typeof fetchWaybillCostItems>('S /bms-cost-manage-query/list-by-company-id', () =>
  ok(COST_ITEMS.filter(({ waybillSwitch }) => waybillSwitch)),
)

fees.on<typeof fetchCostConfigDetail>('/gateway/rdk-trans-user/order-config/cost-config-detail', ({ body }) =>
  ok(COUNTED_CODES[body.configType].map(costItemCode => ({ costItemCode }))),
)

fees.on<typeof calcWaybillFeeTrial>('S /bill/waybill-fee-detl/trial-calc', ({ body }) => {
  const tonnes = body.loadWeight || body.goodsTotalWeight
  // The loaded weight takes precedence and the planned one stands in for it. With neither, no rule
  // applies and the list is empty.
  const rules = tonnes ? rulesFor(body.loadWeight > 0) : []
  // For 30 tonnes over 100 km the freight is (100 × 0.3 + 20) × 30 = 1500 and the second rule
  // gives 6 × 30 = 180. A missing or unreadable mileage counts as 0, which leaves only the price
  // per tonne.
  return ok({
    feeItemList: rules.map(({ code, name, formula, perTonne, perKm }) => ({
      feeItemCode: code,
      chrgName: name,
      calcAmt: Big(Number(body.lineMileage) || 0)
        .times(perKm)
        .plus(perTonne)
        .times(tonnes)
        .round(2)
        .toNumber(),
      calcStatus: 1,
      calcType: BY_FORMULA,
      calcFormula: formula,
      manualFlag: 0,
    })),
  })
})

fees.on<typeof modifyMtmsWaybill>(
  '/gateway/rdk-waybill/waybill-modify/modify-mtms-waybill',
  'waybills.changeFreight',
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    if (!waybill.isMatched) refuse('当前运单不支持修改运费')
    // A waybill in the middle of loading or unloading is refused too, as is a cancelled one. This
    // check and the one for payment have to come before `bookFees`, which changes the waybill.
    requireStatus(waybill, ['created', 'accepted', 'loaded', 'unloaded', 'signed'], '修改运费')
    requireUnpaid(waybill)
    const { alias, waybillAlias, remark, bizParam } = call.body
    bookFees(waybill, bizParam)
    // The names cross over: the form's `alias` belongs to the source and its `waybillAlias` to the
    // waybill. All three are overwritten as sent, so a field left out clears the old value.
    Object.assign(waybill, { sourceAlias: alias, alias: waybillAlias, remark })
    return ok()
  },
)

export default fees
