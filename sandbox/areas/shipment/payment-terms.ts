import type { prepayCheckAPI, PrepaymentLimit, receiptPayCheckAPI } from '../../../src/api/payments/payments'
import type { FuncConfigItem, queryFuncConfig, saveFuncConfig } from '../../../src/api/shipment/templates'
import { fail, ok, refuse } from '../../answer'
import { area } from '../../area'
import { CONTAINER, VEHICLE } from '../../trade/codes'
import { ADVANCE_SHARE, amountOf, weightIn } from '../../trade/prices'

const DEPOSIT_SHARE = 0.2
const FULL_LOAD_TONNES = 35

/** Before anybody has quoted, a vehicle is taken to be full. How much it holds of what isn't weighed is unknown. */
function limitOn(
  amount: number | string,
  share: number,
  unitPrice: number | string,
  unit: string,
): PrepaymentLimit {
  if (!(Number(unitPrice) > 0)) refuse('运费单价不能为空')
  const load = [VEHICLE, CONTAINER].includes(unit) ? 1 : weightIn(unit, FULL_LOAD_TONNES * 1000)
  if (!load) return { overLimit: false }
  const prepayMax = amountOf(amountOf(unitPrice, load), share)
  return { overLimit: Number(amount) > prepayMax, prepayMax, limitRate: amountOf(share, 100) }
}

/** The order of a page's cards, by company and page. */
const terms = area({
  seed: () => new Map<string, FuncConfigItem[]>(),
  // So many per cent of a vehicle's freight may a fixed deduction take.
  tables: { parameters: { '260509226': '2' } },
})

terms.on<typeof prepayCheckAPI>('S /prepayment/prepayCheck', ({ body }) =>
  ok(limitOn(body.prePayMoney, ADVANCE_SHARE, body.enquiryTypeBasePrice, body.chargeType)),
)

terms.on<typeof receiptPayCheckAPI>('S /prepayment/receiptPayCheck', ({ body }) =>
  ok(limitOn(body.receiptAmount, DEPOSIT_SHARE, body.enquiryTypeBasePrice, body.quantityUnits)),
)

terms.on<typeof queryFuncConfig>('S /goods-tmpl/preference/queryFuncConfig', ({ state, user, body }) =>
  ok(state.get(`${user.company?.companyId} ${body.funcModuleCode}`) ?? []),
)

terms.on<typeof saveFuncConfig>(
  'S /goods-tmpl/preference/saveFuncConfig',
  'anybody',
  ({ state, user, body }) => {
    if (!user.company) return fail('请先加入企业')
    state.set(`${user.company.companyId} ${body.funcModuleCode}`, body.funcList)
    return ok(true)
  },
)

export default terms
