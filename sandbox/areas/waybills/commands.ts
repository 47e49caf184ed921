// What a shipper has done with a waybill: receiving, renaming, taking a step back, deleting.
import type {
  confirmWaybillReceipt,
  deleteWaybill,
  modifyWaybillAlias,
  modifyWaybillNameFee,
  queryFreightRecords,
  reverseWaybillStatus,
} from '../../../src/api/waybills/waybill-operations'
import { fail, ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { removeRow } from '../../people/own-rows'
import { nameOf } from '../../people/people'
import type { FunctionName } from '../../rights/functions'
import { correctableWaybill, ownWaybill, trade, visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { bothPrices, reprice } from '../../trade/prices'
import { requireUnpaid } from '../../trade/settling/payments'
import { handInForReview } from '../../trade/settling/reviews'
import { undoSigning, undoWorkAtStop } from '../../trade/waybills/reversals'
import { requireStatus, signWaybill } from '../../trade/waybills/waybills'

const AGREED = 20

const EDITING = ['waybills.edit', 'waybills.editOnline', 'shipperWaybills.edit'] as const
/** By `operateType`. */
const UNDOING: Partial<Record<string, FunctionName>> = {
  10: 'waybills.undoLoading',
  20: 'waybills.undoUnloading',
  30: 'waybills.undoSigning',
}
/**
 * Has an entry for each kind of waybill, so a deletion always finds the right it needs.
 */
const DELETING = {
  match: 'waybills.deleteMatch',
  networkFreight: 'waybills.deleteNetworkFreight',
  tms: 'waybills.deleteTms',
} as const

const commands = area()

/**
 * Serves both addresses below, so their rules can't drift apart.
 */
function confirmReceipt(call: Call<unknown, { waybillId: string; preExamFlag?: boolean }>) {
  const waybill = ownWaybill(call, call.body.waybillId)
  // Compared with undefined, so a problem marked with an empty text blocks the receipt as well.
  if (waybill.receipt.problem !== undefined) refuse('问题运单不能确认收货，请先取消标记')
  // A change of the freight that the driver hasn't answered yet would leave open which amount is
  // being signed for.
  if (waybill.receipt.parts.arrival?.status === 'waiting') refuse('运费变更待司机确认，不能重复收货')
  signWaybill(call.of(trade), waybill, nameOf(call.user))
  // After signing, so that a waybill refused there isn't handed in for review.
  if (call.body.preExamFlag) handInForReview(waybill)
  return ok()
}

commands.on<typeof confirmWaybillReceipt>(
  'S /waybill/confirm-receipt',
  'waybills.confirmReceipt',
  confirmReceipt,
)
commands.on<typeof confirmWaybillReceipt>(
  '/gateway/rdk-waybill/waybill-opt/opt',
  'waybills.confirmReceipt',
  confirmReceipt,
)

// The type picks the right, and one that isn't in the table is refused at that point. The handler
// counts on this: whatever is neither 30 nor 10 it treats as unloading.
commands.on<typeof reverseWaybillStatus>(
  '/gateway/rdk-waybill/reverse/opt',
  ({ body }) => UNDOING[body.operateType] ?? refuse('不支持的操作类型'),
  call => {
    const { waybillId, operateType, operateRemark } = call.body
    const waybill = ownWaybill(call, waybillId)
    const author = { by: nameOf(call.user), at: new Date(), remark: operateRemark }
    if (operateType === '30') undoSigning(waybill, author)
    else undoWorkAtStop(waybill, operateType === '10' ? 'load' : 'unload', call.text('loadNodeId'), author)
    return ok()
  },
)

// The right depends on the kind of the waybill, so it is looked up once to choose the right and
// again to delete it.
commands.on<typeof deleteWaybill>(
  '/gateway/rdk-waybill/waybill-delete/delete',
  call => DELETING[ownWaybill(call, call.body.waybillId).kind],
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    // A waybill in any other status has to be cancelled before it can go.
    requireStatus(waybill, ['cancelled'], '删除')
    removeRow(call.of(trade).waybills, one => one === waybill)
    return ok()
  },
)

/**
 * Also called by the change of name and price below, whose body has the same fields.
 */
function rename(call: Call<unknown, Parameters<typeof modifyWaybillAlias>[0]>) {
  // A field left out becomes empty and so clears what was there; callers have to send all three to
  // keep them.
  const { waybillId, alias = '', waybillAlias = '', remark = '' } = call.body
  const waybill = correctableWaybill(call, waybillId)
  // Signing closes only a match waybill. The other kinds can still be renamed after it.
  const isOver = waybill.status === 'signed' && waybill.kind === 'match'
  if (waybill.cancellation || isOver) refuse('当前状态的运单不能修改')
  // The names cross over: alias in the body is the sourceAlias of the waybill, and waybillAlias is
  // its alias.
  Object.assign(waybill, { sourceAlias: alias, alias: waybillAlias, remark })
  return ok()
}

commands.on<typeof modifyWaybillAlias>(
  '/gateway/rdk-waybill/waybill-modify/modify-waybill-alias',
  EDITING,
  rename,
)

commands.on<typeof modifyWaybillNameFee>(
  '/gateway/rdk-waybill/waybill-modify/mdify-name-fee',
  EDITING,
  call => {
    const { waybillId, unitPrice } = call.body
    const waybill = ownWaybill(call, waybillId)
    const { freight } = waybill
    // The price in the body is compared with the exclusive one, whichever way the waybill's own
    // price was agreed.
    const isRepriced = unitPrice !== bothPrices(freight.unitPrice, freight.terms).exclusive
    // Written as a negation so that a missing price or NaN fails too, not just zero and below.
    if (!(unitPrice > 0)) return fail('运费单价应大于0')
    // Only a new price needs an unpaid waybill; with the same price, a paid one can still be
    // renamed.
    if (isRepriced) requireUnpaid(waybill)
    // Before the new price is set, since renaming may refuse and must then leave the price as it
    // was.
    const answer = rename(call)
    if (isRepriced) reprice(waybill, String(unitPrice), nameOf(call.user))
    return answer
  },
)

/** The drivers here agree to every price. */
commands.on<typeof queryFreightRecords>('S /waybill/freight-record', call =>
  ok(
    [...(visibleWaybill(call, call.body.waybillId).priceChanges ?? [])]
      .reverse()
      .map(({ from, to, at, by }) => ({
        operateStatus: AGREED,
        createTime: timeText(at),
        remark: `${by}将运费单价由${from}元修改为${to}元`,
      })),
  ),
)

/** `/control/special-invoice?waybillId=…` makes a waybill one with an invoice, whatever its kind. */
commands.control('special-invoice', ({ of, query }) => {
  const waybill = of(trade).waybills.find(({ id }) => id === query.waybillId) ?? refuse('运单不存在')
  // Overwrites just these terms; the unit price and the kind of the waybill stay as they are.
  Object.assign(waybill.freight.terms, {
    invoiceType: 20,
    taxRate: '6',
    networkMainBodyName: '江苏岚岳网络货运有限公司',
  })
})

export default commands
