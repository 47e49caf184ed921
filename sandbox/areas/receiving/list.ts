/*
 * Serves the receiving lists and the actions on their rows that need no page of their own. A query
 * names a list and a tab; a waybill is shown if it is inbound, belongs to both and fits the
 * filters. List, tab and filters judge the codes that asRecv derives from the waybill, so marking
 * a problem or revoking a part moves a row to another tab without any stored tab. The revoking
 * routes differ only in the part they hand to revokePart.
 */
import type {
  cancelFullTruckReceive,
  cancelReceiptConfirm,
  cancelSplitReceive,
  markProblemWaybill,
  queryReceiveInboundPage,
  ReceiveInboundFilter,
  ReceiveListRow,
} from '../../../src/api/receiving/receive-list'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { RECEIVING } from '../../rights/receiving'
import { ownWaybill, trade, waybillsOf } from '../../trade/book'
import { parentOrderIdOf } from '../../trade/deals/orders'
import { holds } from '../../trade/entries'
import { partsOf } from '../../trade/prices'
import type { Trade, Waybill } from '../../trade/records'
import { isSplit, revokePart } from '../../trade/settling/receipts'
import { weighedAt } from '../../trade/waybills/waybills'
import { organisationFilter } from '../account/organisations'
import { asInboundWaybill, asRecv } from './shapes'

type Recv = ReceiveListRow['recv']

/**
 * Either a problem mark or one of two rcStatus codes is enough: 30 or 40, which the dictionary
 * below names as abnormal and under renewed review.
 */
const isAbnormal = (recv: Recv) =>
  recv.prbWaybillFlag === '1' || recv.rcStatus === '30' || recv.rcStatus === '40'
/** What is abnormal waits under its own tab. */
const waitsIn = (status: string) => (recv: Recv) => recv.recvStatus === status && !isAbnormal(recv)
const AUDIT_REJECTED = '30'

/**
 * The lists overlap: a split load with a problem mark is in both split and exception, and also in
 * receipt_mgmt if part of its freight is due with the papers.
 */
const LISTS: Partial<Record<string, (waybill: Waybill, recv: Recv) => boolean>> = {
  full_load: waybill => !isSplit(waybill),
  split: isSplit,
  exception: (_, recv) => isAbnormal(recv),
  receipt_mgmt: waybill => partsOf(waybill).includes('papers'),
}

/**
 * Tabs look only at the derived codes, not at the waybill. A name without an entry makes the query
 * fail instead of showing everything.
 */
const TABS: Partial<Record<string, (recv: Recv) => boolean>> = {
  all: () => true,
  waiting_receive: waitsIn('10'),
  receiving: waitsIn('20'),
  load_confirm: waitsIn('0'),
  // A loading needs nobody's consent here, so none is ever under way.
  load_confirming: () => false,
  unload_confirm: waitsIn('15'),
  unload_confirming: waitsIn('25'),
  // Unlike the tabs built with waitsIn, this one keeps abnormal waybills, so a received one with a
  // problem shows here and under exception_waybill.
  received: recv => recv.recvStatus === '30',
  exception_waybill: isAbnormal,
  // What is neither under review nor rejected, so a rcStatus of 20 counts as pending just as 30
  // does.
  pending: recv => recv.rcStatus !== '40' && recv.rcAuditRslt !== AUDIT_REJECTED,
  reviewing: recv => recv.rcStatus === '40',
  audit_rejected: recv => recv.rcAuditRslt === AUDIT_REJECTED,
  receipt_waiting_confirm: recv => recv.receiptCfmStatus === '10',
  receipt_confirming: recv => recv.receiptCfmStatus === '20',
  receipt_confirmed: recv => recv.receiptCfmStatus === '30',
}

/** A waybill of the platform comes to the receiving side when the first part of its freight is due. */
const isInbound = (waybill: Waybill) =>
  waybill.kind !== 'tms' &&
  waybill.status !== 'cancelled' &&
  (isSplit(waybill)
    ? weighedAt(waybill, 'load') !== undefined
    : waybill.history.some(({ status }) => status === 'unloaded'))

/**
 * Compared in upper case on both sides, so a plate typed in small letters is still found.
 */
const TEXTS = ['waybillId', 'busNumber', 'dcCarrierCompanyName', 'driverPhone', 'goodsName'] as const
/**
 * A code that was not asked for becomes an empty text and lets the row through. Otherwise both
 * sides are compared as text, so the number 10 matches '10'.
 */
const CODES = [
  'freightType',
  'fullProcessFlag',
  'rcStatus',
  'prbWaybillFlag',
  'receiptFlag',
  'batchPayFlag',
] as const
/**
 * Each name also forms the names of its two limits, such as zcsjStart and zcsjEnd, so an entry
 * here must have both in the filter.
 */
const TIMES = ['zcsj', 'unloadTime', 'waybillCreateDate'] as const

function fits({ sources }: Trade, waybill: Waybill, row: ReceiveListRow, asked: ReceiveInboundFilter) {
  // Waybill and recv fields are merged so that one table of names can cover both; where a name
  // occurs in both, recv wins.
  const told = { ...row.waybill, ...row.recv }
  const shipment = sources.find(({ id }) => id === waybill.sourceId)?.shipment
  // Times are compared as text, which works only while both sides use the same format with the
  // largest unit first. Both limits are included. A waybill without the time passes if no limit is
  // set, and drops out as soon as either one is.
  const isWithin = (time = '', from = '', until = '') =>
    time >= from && (!until || (time !== '' && time <= until))
  return (
    TEXTS.every(field => holds(asked[field]?.toUpperCase(), told[field]?.toUpperCase())) &&
    // 0 is a code too.
    CODES.every(field => ['', String(told[field])].includes(String(asked[field] ?? ''))) &&
    TIMES.every(field => isWithin(told[field], asked[`${field}Start`], asked[`${field}End`])) &&
    holds(asked.originAddr, told.sendAddrShorthand) &&
    holds(asked.destAddr, told.receiveAddrShorthand) &&
    holds(asked.waybillAlias, waybill.alias) &&
    holds(asked.orderAlias, shipment?.alias) &&
    holds(asked.orderId, shipment && parentOrderIdOf({ shipment })) &&
    (asked.recvStatusList?.includes(String(told.recvStatus)) ?? true)
  )
}

/** The four receiving lists, and what their rows do without a page. */
const list = area({
  tables: {
    dictionaries: {
      recv_status: {
        0: '待装车确认',
        10: '待收货',
        15: '待卸车确认',
        20: '收货中',
        25: '卸车确认中',
        30: '已收货',
      },
      rc_status: { 0: '未计算', 10: '计算中', 20: '正常', 30: '异常', 40: '复审中' },
    },
  },
})

list.on<typeof queryReceiveInboundPage>(
  '/gateway/rdk-orch-bmsquery/inbound/select-for-page',
  ({ of, user, body }) => {
    const asked = body.filterModel
    const isInList = LISTS[asked?.pageSource ?? '']
    const isUnderTab = TABS[asked?.tabType ?? '']
    // A missing filter model ends here as well, since its empty names find neither a list nor a
    // tab.
    if (!asked || !isInList || !isUnderTab) return fail('查询条件有误')
    const isShown = organisationFilter(user, asked.carrierOrgIdList)
    const rows = waybillsOf(of(trade), user)
      .filter(waybill => isShown(waybill.orgId) && isInbound(waybill))
      .flatMap(waybill => {
        // Built once per waybill, because list, tab, filter and answer all use the same row;
        // flatMap then keeps or drops it in one pass.
        const row = { waybill: asInboundWaybill(waybill), recv: asRecv(waybill) }
        return isInList(waybill, row.recv) && isUnderTab(row.recv) && fits(of(trade), waybill, row, asked)
          ? [row]
          : []
      })
    return page(rows, body)
  },
)

list.on<typeof markProblemWaybill>(
  '/gateway/bms/bms-sett-recv/mark-problem-waybill',
  ({ body }) => (body.prbWaybillFlag ? RECEIVING.mark : RECEIVING.unmark),
  call => {
    const { receipt } = ownWaybill(call, call.body.waybillId)
    // Taking a mark away is handled first, so it stays possible after the arrival is confirmed,
    // when setting one no longer is.
    if (!call.body.prbWaybillFlag) {
      if (receipt.problem === undefined) return fail('该运单不是问题运单')
      // The field is removed and not emptied, because undefined is what the check above reads as
      // unmarked.
      delete receipt.problem
      return ok()
    }
    if (receipt.parts.arrival) return fail('运单已收货，不能标记')
    if (!call.text('prbWaybillReason')) return fail('请输入原因')
    receipt.problem = call.text('prbWaybillReason')
    return ok()
  },
)

list.on<typeof cancelFullTruckReceive>(
  '/gateway/bms/bms-sett-recv/cancel-full-truck-recv',
  'fullLoads.revoke',
  call => {
    revokePart(ownWaybill(call, call.body.waybillId), 'arrival')
    return ok()
  },
)

/** One step back: the unloading if that was confirmed, else the loading. */
list.on<typeof cancelSplitReceive>(
  '/gateway/bms/bms-sett-recv/cancel-split-recv',
  'splitLoads.revoke',
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    // The arrival has to go first: with both parts confirmed, one call takes back the arrival and
    // a second one the loading.
    revokePart(waybill, waybill.receipt.parts.arrival ? 'arrival' : 'load')
    return ok()
  },
)

list.on<typeof cancelReceiptConfirm>(
  '/gateway/bms/bms-sett-recv/cancel-receipt-confirm',
  RECEIVING.revokePapers,
  call => {
    revokePart(ownWaybill(call, call.body.waybillId), 'papers')
    return ok()
  },
)

export default list
