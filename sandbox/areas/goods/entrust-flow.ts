/*
 * Builds the history of an entrusted source's fee on each request from the source, its waybills
 * and its bill; no steps are stored. The array is written out newest first: the unpaid bill, then
 * the drivers found, then the entrusting itself.
 */
import type { listByEntrustFeeFlow } from '../../../src/api/payments/payments'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownSource, trade, waybillsOf } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { billOf } from '../payments/entrust-fees'

/** What has become of the entrust fee of a goods source, the newest step first. */
const entrustFlow = area()

entrustFlow.on<typeof listByEntrustFeeFlow>('S /entrust-fee-flow/list-by-entrust-fee-flow', call => {
  const source = ownSource(call, call.body.goodsId)
  const { id: goodsId, shipment, createdAt } = source
  const { entrustType, entrustAmount } = shipment.settlementInfo
  // A source that was never entrusted has an empty history, not an error.
  if (entrustType !== 20) return ok([])

  // Steps name the system as their operator unless a person is passed, as the entrusting does.
  const step = (flowStatus: number, flowDesc: string, at: Date, operateName = '系统') => ({
    goodsId,
    flowStatus,
    flowDesc,
    operateName,
    operateTime: timeText(at),
  })
  const bill = billOf(source)
  const waybills = waybillsOf(call.of(trade), call.user).filter(({ sourceId }) => sourceId === goodsId)
  // The bill's step carries the time of the request. The first step carries the creation time of
  // the source.
  return ok([
    ...(bill ? [step(40, `委托费${bill.entrustFee}元待支付`, new Date())] : []),
    ...waybills.map(waybill => step(30, `平台已找到司机${waybill.driver.name}`, waybill.history[0].at)),
    step(10, `委托平台找车，预计委托费${entrustAmount ?? 0}元`, createdAt, shipment.handlerName),
  ])
})

export default entrustFlow
