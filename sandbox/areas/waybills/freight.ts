// What a waybill's detail asks about its money, beside the waybill itself.
import type {
  fetchGuaranteeOrderList,
  getGuaranteeOrder,
} from '../../../src/api/guarantee/guarantee-registrations'
import type { queryDriverCostInvoice } from '../../../src/api/waybills/driver-cost-invoice'
import type { queryWaybillSettlementResult } from '../../../src/api/waybills/settlement-checks'
import type {
  modifyWaybillFreight,
  queryFreightFlow,
  updateTmsWaybillFreight,
} from '../../../src/api/waybills/waybill-operations'
import type { queryOilQuotaByWaybillIds } from '../../../src/api/waybills/waybills'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import { nameOf } from '../../people'
import { correctableWaybill, visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { requireUnpaid } from '../../trade/payments'
import { amountOf, bothPrices, reprice } from '../../trade/prices'
import type { Waybill } from '../../trade/records'
import { requireStatus, stepTo } from '../../trade/waybills'

/** Settlements that the platform has ended, by waybill. */
const freight = area({ seed: () => ({ ended: new Map<string, Date>() }) })

/** The newest first. */
function flowOf(waybill: Waybill) {
  const { freight: agreed, priceChanges = [], payment, driver } = waybill
  const accepted = stepTo(waybill, 'accepted')
  const amountAt = (price: number) => `${amountOf(price, agreed.quantity)}元`
  const firstPrice = priceChanges[0]?.from ?? bothPrices(agreed.unitPrice, agreed.terms).exclusive
  return [
    ...(accepted ? [{ ...accepted, remark: `司机已接单，约定运费${amountAt(firstPrice)}` }] : []),
    ...priceChanges.map(change => ({ ...change, remark: `运费修改为${amountAt(change.to)}` })),
    ...(payment?.status === 'paid'
      ? [{ at: payment.at, by: '系统', remark: `运费已支付给司机${driver.name}` }]
      : []),
  ].sort((one, other) => +other.at - +one.at)
}

freight.on<typeof queryFreightFlow>('S /waybill/freight-flow', call =>
  ok(
    flowOf(visibleWaybill(call, call.body.waybillId)).map(({ at, by, remark }) => ({
      createTime: timeText(at),
      creatorName: by,
      remark,
    })),
  ),
)

function changePrice(call: Call<unknown, { waybillId: string }>, price: number) {
  const waybill = correctableWaybill(call, call.body.waybillId)
  requireStatus(waybill, ['accepted', 'loading', 'loaded', 'unloading', 'unloaded'], '修改运费')
  requireUnpaid(waybill)
  if (!(price > 0)) return fail('运费单价应大于0')
  reprice(waybill, String(price), nameOf(call.user))
  return ok()
}

freight.on<typeof updateTmsWaybillFreight>(
  '/gateway/tms/tmsWaybill/updateWaybillInfo',
  'waybills.changePrice',
  call => changePrice(call, Number(call.body.price)),
)

/** The drivers here agree at once. */
freight.on<typeof modifyWaybillFreight>('S /waybill/pay-modify', 'waybills.changePrice', call =>
  changePrice(call, Number(call.body.unitPrice)),
)

freight.on<typeof queryWaybillSettlementResult>(
  '/gateway/bms/bmsTerminationPay/queryWaybillSettlementResult',
  call => {
    const at = call.state.ended.get(visibleWaybill(call, call.body.busBillId).id)
    if (!at) return ok([])
    return ok([
      { settlementFlag: 2, terminSettlementTime: timeText(at), terminSettReason: '运输轨迹与装卸地不符' },
    ])
  },
)

/** `/control/end-settlement?waybillId=…` */
freight.control('end-settlement', ({ state, query }) => void state.ended.set(query.waybillId, new Date()))

freight.on<typeof fetchGuaranteeOrderList>('/gateway/ims/guaranteeOrder/getOrderList', call => {
  const { guaranteeScene, guaranteeFee } = visibleWaybill(call, call.body.filterModel.businessOrderId).freight
  if (!guaranteeScene) return ok([])
  return ok([
    {
      registrationScene: guaranteeScene,
      orderTriggerType: '0',
      guaranteeServiceCharge: Number(guaranteeFee ?? 0),
      buyerName: call.user.company!.companyName,
      insurerPhone: '400-820-6153',
    },
  ])
})

// Policies, fuel quotas and drivers' invoices come from services that aren't played here.
freight.on<typeof getGuaranteeOrder>('/gateway/ims/guaranteeOrder/getGuaranteeOrder', () => ok([]))
freight.on<typeof queryOilQuotaByWaybillIds>('/gateway/oil/waybill/queryOilQuotaByWaybillIds', () => ok([]))
freight.on<typeof queryDriverCostInvoice>(
  '/gateway/bms/driverCostInvoiceRecord/getDriverCostInvoiceStatusAndFile',
  () => ok([]),
)

export default freight
