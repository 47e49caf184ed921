// What a waybill's detail asks about its money, beside the waybill itself.
import { Big } from 'big.js'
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
import { nameOf } from '../../people/people'
import { correctableWaybill, visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { amountOf, bothPrices, reprice } from '../../trade/prices'
import type { Waybill } from '../../trade/records'
import { requireUnpaid } from '../../trade/settling/payments'
import { freightOf } from '../../trade/settling/settlement'
import { requireStatus, stepTo } from '../../trade/waybills/waybills'
import { issueDocument } from '../pictures/documents'
import { keyOf } from '../pictures/files'

/** Settlements that the platform has ended, by waybill. */
const freight = area({ seed: () => ({ ended: new Map<string, Date>() }) })

/** The newest first. */
function flowOf(waybill: Waybill) {
  const { freight: agreed, priceChanges = [], payment, driver } = waybill
  const accepted = stepTo(waybill, 'accepted')
  // Each remark multiplies its own price by the agreed quantity, so earlier entries keep the
  // amount of their time after the price has changed.
  const amountAt = (price: number) => `${amountOf(price, agreed.quantity)}元`
  // What the driver accepted is the price before the first change. With changes from 10 to 12 and
  // from 12 to 11, this is 10. With no change it is the present price, taken without tax.
  const firstPrice = priceChanges[0]?.from ?? bothPrices(agreed.unitPrice, agreed.terms).exclusive
  // Acceptance and payment leave no entry until they have happened; a pending or failed payment is
  // not told. The plus signs turn the dates into numbers, and the later one goes first.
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

/** Whoever moves a waybill's destination may change its price with it. */
const REPRICING = ['waybills.changePrice', 'waybills.changeAddresses'] as const

/**
 * Shared by the two routes below, which name the price differently in their bodies and so pass it
 * in as a number. The waybill must be correctable, between acceptance and unloading, and unpaid
 * before its price is looked at; only then does reprice write, with the user's name beside the
 * change.
 */
function changePrice(call: Call<unknown, { waybillId: string }>, price: number) {
  const waybill = correctableWaybill(call, call.body.waybillId)
  requireStatus(waybill, ['accepted', 'loading', 'loaded', 'unloading', 'unloaded'], '修改运费')
  requireUnpaid(waybill)
  // Written as a negation so that NaN is refused too: a missing or unreadable price becomes NaN,
  // for which "price <= 0" would be false.
  if (!(price > 0)) return fail('运费单价应大于0')
  reprice(waybill, String(price), nameOf(call.user))
  return ok()
}

freight.on<typeof updateTmsWaybillFreight>('/gateway/tms/tmsWaybill/updateWaybillInfo', REPRICING, call =>
  changePrice(call, Number(call.body.price)),
)

/** The drivers here agree at once. */
freight.on<typeof modifyWaybillFreight>('S /waybill/pay-modify', REPRICING, call =>
  changePrice(call, Number(call.body.unitPrice)),
)

freight.on<typeof queryWaybillSettlementResult>(
  '/gateway/bms/bmsTerminationPay/queryWaybillSettlementResult',
  call => {
    // The waybill is looked up through visibleWaybill first, so the map is read only for one that
    // the user may see. The list stays empty until the control below has entered a time for that
    // waybill.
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
  // No guarantee scene means no order, hence the empty list. A scene without a fee still gives an
  // order, with a charge of 0.
  const { guaranteeScene, guaranteeFee } = visibleWaybill(call, call.body.filterModel.businessOrderId).freight
  if (!guaranteeScene) return ok([])
  return ok([
    {
      insuranceBrokerId: '1',
      registrationScene: guaranteeScene,
      orderTriggerType: '0',
      guaranteeServiceCharge: Number(guaranteeFee ?? 0),
      buyerName: call.user.company!.companyName,
      insurerPhone: '400-820-6153',
    },
  ])
})

/** The insurer writes it once a driver has accepted. */
freight.on<typeof getGuaranteeOrder>('/gateway/ims/guaranteeOrder/getGuaranteeOrder', call => {
  const { id, status, freight: agreed, driver } = visibleWaybill(call, call.body.businessOrderId)
  // Both a waybill without a guarantee and one that is still "created" answer with an empty list,
  // so the caller can't tell them apart here.
  if (!agreed.guaranteeScene || status === 'created') return ok([])
  // The policy is drawn up when it is asked for, from the waybill as it stands now, and the one
  // address fills both fields of the answer.
  const address = issueDocument(call, 'policies', id, [
    '货物保障服务电子保单',
    `运单号：${id}`,
    `承运车辆：${driver.vehicle.plate}`,
    `服务金额：${agreed.guaranteeFee ?? 0}元`,
  ])
  return ok([{ ecPlyAdr: address, ecPlyOssUrl: address }])
})

/** With an invoice, the driver may take a fifth of their freight as fuel. The drivers here never do. */
freight.on<typeof queryOilQuotaByWaybillIds>('/gateway/oil/waybill/queryOilQuotaByWaybillIds', call => {
  // Waybills without an invoice are left out, so there may be fewer items than ids asked for, and
  // callers have to match them by waybill id, not by position. Each id still passes visibleWaybill
  // before the filter.
  const invoiced = call.body.waybillIds
    .map(id => visibleWaybill(call, id))
    .filter(waybill => waybill.freight.terms.invoiceType === 20)
  const items = invoiced.map(waybill => {
    // A fifth of the freight without tax, rounded to cents: 1234.56 gives 246.912 and then 246.91.
    // Big keeps the product decimal, where plain numbers could bring in binary fractions. Nothing
    // is ever used up, so the available quota equals the whole.
    const quota = Big(freightOf(waybill).exclusive).times(0.2).round(2).toNumber()
    return { waybillId: waybill.id, assignOilgasStatus: '1', oilQuota: quota, availableOilQuota: quota }
  })
  return ok([{ items }])
})

/** The driver's costs are invoiced when they have been paid. */
freight.on<typeof queryDriverCostInvoice>(
  '/gateway/bms/driverCostInvoiceRecord/getDriverCostInvoiceStatusAndFile',
  call => {
    // The answer climbs with the waybill: an empty list if its driver costs are not invoiced at
    // all, 100 while unpaid, 120 once signed but still unpaid, and 190 with the file when paid.
    // Payment is tested before signing matters, so a pending or failed payment still gives 100 or
    // 120.
    const { id, status, payment, tms } = visibleWaybill(call, call.body.wayBillId)
    if (!tms?.invoicesDriverCosts) return ok([])
    if (payment?.status !== 'paid') return ok([{ driverCostInvoiceStatus: status === 'signed' ? 120 : 100 }])
    // The invoice is issued on this last branch alone. Its address passes through keyOf before it
    // goes out, while the policy above hands out the address as it is.
    const address = issueDocument(call, 'driver-invoices', id, ['司机成本发票', `运单号：${id}`])
    return ok([{ driverCostInvoiceStatus: 190, invoiceFiles: [{ pdfUrl: keyOf(call.outsideUrl, address) }] }])
  },
)

export default freight
