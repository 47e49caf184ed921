/*
 * Takes the payment of a waybill's freight from the request to its outcome. payFreight checks that
 * the amount is still owed, then either enters a pending offline payment, which waits for the
 * confirm-payment control, or opens a cashier order whose callbacks write the result to the
 * waybill. The open orders lie in the state of the payments area, so closing one reaches over
 * there. The state kept here is the drivers' account alone, which the channel and relation queries
 * read and the reminder and a control change.
 */
import type {
  CashierOrder,
  checkDriverRelationStatus,
  closeUnifiedOrder,
  pushDriverOpenWallet,
  queryPayChannel,
} from '../../../src/api/payments/payments'
import type { batchSaveAttachments, queryAttachmentList } from '../../../src/api/pictures/attachments'
import type { FreightPayment, payWaybillFreight } from '../../../src/api/waybills/waybill-operations'
import type { getWaybillSummary } from '../../../src/api/waybills/waybills'
import { fail, ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import type { Account } from '../../people/people'
import { findStatement, ownWaybill, trade, waybillsOf } from '../../trade/book'
import type { Waybill } from '../../trade/records'
import { amountToPay, recordPayment, requirePayable, settlePayment } from '../../trade/settling/payments'
import { statementFiles } from '../orders/shapes'
import payments, { openPayment } from '../payments/payments'
import files, { addressOf, fileAt } from '../pictures/files'

const OFFLINE = 20
const WALLET_OPEN = 51
const WALLET_MISSING = 10

/** From the waybills, or from the review that comes before the payment. */
export const PAYING = ['waybills.pay', 'settlement'] as const

/** How the drivers take money. */
const payment = area({ seed: () => ({ channel: 'WALLET', isOpened: true }) })

/**
 * The amount the app shows must equal what is due now, so a price changed in the meantime stops
 * the payment. "1200.50" passes for 1200.5; a missing amount becomes NaN, equals nothing and is
 * refused.
 */
function requireOwed(waybill: Waybill, amount: unknown) {
  requirePayable(waybill)
  if (Number(amount) !== amountToPay(waybill)) refuse('运费已变更，请刷新后重试')
}

/** With an invoice the platform's own carrier is paid, and pays the driver. No wallet has a part in it. */
function billOf({ id, stops, driver, freight: { terms } }: Waybill, payer: Account) {
  // Without an invoice the payee is the driver. With one it is the carrier named in the terms, or
  // the general 网络货运平台 if they name none.
  const payee = terms.invoiceType === 20 ? terms.networkMainBodyName : `${driver.name}（司机）`
  const route = `${stops[0]?.shortName ?? ''} → ${stops.at(-1)?.shortName ?? ''}`
  return {
    付款项目: '运费',
    付款账户: `${payer.company!.companyShortName}的银行账户`,
    收款方: payee ?? '网络货运平台',
    运单号: id,
    线路: route,
  }
}

/** Nothing changes in the book until the cashier has an outcome. */
function openFreightCashier(call: Pick<Call<unknown>, 'of' | 'outsideUrl' | 'user'>, waybill: Waybill) {
  // Fixed when the cashier opens. requireDue compares it with the price of the moment, so a later
  // change of price makes this order refuse.
  const amount = amountToPay(waybill)
  let recorded: Waybill['payment']
  return openPayment(call, {
    uCode: '100',
    amount,
    bill: billOf(waybill, call.user),
    orderNo: waybill.id,
    requireDue() {
      // True only for the pending payment that this very cashier has written, so the user can go
      // on with it without the full check. A payment entered by another way is a different object
      // and goes through requireOwed. Before the first outcome nothing is recorded, and the full
      // check applies.
      const isOwnPending = recorded?.status === 'pending' && recorded === waybill.payment
      if (!isOwnPending) requireOwed(waybill, amount)
    },
    onPaid: () => recordPayment(waybill, 'online', 'paid'),
    onUnpaid(status) {
      recordPayment(waybill, 'online', status === 'failed' ? 'failed' : 'pending')
      // Has to follow recordPayment, since it keeps the payment just written; read earlier, it
      // would hold the one before and the comparison above would fail.
      recorded = waybill.payment
    },
  })
}

function payFreight(call: Call<unknown, FreightPayment>) {
  const waybill = ownWaybill(call, call.body.waybillId)
  requireOwed(waybill, call.body.couponAfterAmount)
  // Any method other than 20 goes to the cashier. The offline way answers with a null model, as
  // there is no cashier to open.
  if (call.body.freightPaymentMethod !== OFFLINE) return { ...ok(), model: openFreightCashier(call, waybill) }
  // refuse does not return, so no pending payment is entered for a waybill with an invoice.
  if (waybill.freight.terms.invoiceType === 20) refuse('开票运单不能线下支付')
  recordPayment(waybill, 'offline', 'pending')
  return { ...ok(), model: null }
}

payment.on<typeof payWaybillFreight>(
  '/gateway/rdk-waybill/waybill-fee/pay-freight-fee',
  'waybills.pay',
  payFreight,
)
payment.on<typeof payWaybillFreight>('S /waybill/pay', 'waybills.pay', payFreight)

/** With an invoice, the freight is paid through the cashier's general operation. What is due is the platform's to know. */
export function openNetworkFreightCashier(call: Call<unknown, CashierOrder>) {
  // The order's business code is the waybill's id. No amount from the app is compared here; the
  // cashier takes its own from the waybill.
  const waybill = ownWaybill(call, call.body.bizCode)
  requirePayable(waybill)
  return openFreightCashier(call, waybill)
}

payment.on<typeof closeUnifiedOrder>('S /account/close-unified-order', PAYING, call => {
  const { id } = ownWaybill(call, call.body.bizOrderNo)
  // Finds the open orders by the waybill's id, of which there may be several, and removes them
  // all. The spread copies the entries first, so deleting doesn't disturb the search. Orders with
  // another status stay, and the waybill's own payment is left alone.
  const open = [...call.of(payments)].filter(([, { orderNo, status }]) => orderNo === id && status === 'open')
  if (!open.length) refuse('没有待关闭的支付单')
  for (const [preId] of open) call.of(payments).delete(preId)
  return ok()
})

/** `/control/confirm-payment?waybillId=…` has the driver confirm a pending payment; with `&agrees=no` they deny it. */
payment.control('confirm-payment', ({ of, query: { waybillId, agrees } }) => {
  // Without an id, the first waybill in the book with a pending payment is taken, whichever
  // company it belongs to. Any answer but "no" counts as agreement.
  const waybill =
    of(trade).waybills.find(one => (waybillId ? one.id === waybillId : one.payment?.status === 'pending')) ??
    refuse('运单不存在')
  settlePayment(waybill, agrees === 'no' ? 'failed' : 'paid')
})

payment.on<typeof batchSaveAttachments>('S /attachment/batchSave', PAYING, call => {
  const waybill = ownWaybill(call, call.body.bizId)
  const { attachments } = call.body
  // One file that is missing or has no bytes turns down the whole batch before anything is
  // written. What is saved replaces the former vouchers, so an empty batch clears them.
  if (attachments.some(({ url }) => !fileAt(call.of(files), url)?.bytes)) return fail('文件不存在')
  waybill.vouchers = attachments.map(({ url, name }) => ({ key: url, name }))
  return ok()
})

payment.on<typeof queryAttachmentList>(
  'S /attachment-query/list-by-dynamic-query',
  ({ of, user, text, outsideUrl }) => {
    // The id may belong to a statement or to a waybill, and statements are tried first. An id that
    // fits neither gives an empty list, not an error. Vouchers are stored by key, and their
    // addresses are built for each answer from the caller's outside URL.
    const statement = findStatement(of(trade), user, text('bizId'))
    if (statement) return ok(statementFiles(statement))
    const waybill = waybillsOf(of(trade), user).find(({ id }) => id === text('bizId'))
    return ok(
      (waybill?.vouchers ?? []).map(({ key, name }) => ({
        attachmentUrl: addressOf(outsideUrl, key),
        attachmentName: name,
      })),
    )
  },
)

payment.on<typeof getWaybillSummary>('/gateway/rdk-wbquery/waybill-query/waybill-summary', call =>
  ok({ driverUserId: ownWaybill(call, call.body.waybillId).driver.id }),
)

payment.on<typeof queryPayChannel>('P /pay/channel-query', ({ state }) =>
  ok({ payChannel: state.channel, accountStatus: state.isOpened ? 'OPENED' : 'NOT_OPENED' }),
)

payment.on<typeof checkDriverRelationStatus>('S /account/relation-status-check-driver', ({ state }) =>
  ok({ accountAuthTag: state.isOpened ? WALLET_OPEN : WALLET_MISSING }),
)

/** A driver who is reminded opens their account at once. */
payment.on<typeof pushDriverOpenWallet>('S /push/to-driver', PAYING, ({ state }) => {
  state.isOpened = true
  return ok()
})

/** `/control/driver-accounts?channel=ALIPAY&opened=no` */
payment.control('driver-accounts', ({ state, query: { channel = 'WALLET', opened } }) => {
  // Both values are set each time: opened=no without a channel also puts the channel back to
  // WALLET, and a channel alone opens the account.
  Object.assign(state, { channel, isOpened: opened !== 'no' })
})

export default payment
