/*
 * Lists network freight waybills for the review before payment, and lets them be handed in or
 * taken off invoicing. The query narrows the caller's waybills to the reviewable kind, filters
 * them by the same row that is later shown, sorts by time of receipt and pages the result. Handing
 * in, deciding and stopping are done by the shared review functions; since tabs are worked out
 * from the waybill on each query, a decision shows in the next one.
 */
import { Big } from 'big.js'
import type * as api from '../../../src/api/waybills/settlement-checks'
import { ok, page, refuse } from '../../answer'
import { area } from '../../area'
import { anyWaybill, ownWaybill, trade, waybillsOf } from '../../trade/book'
import { REVIEW_STATUS_CODES, RISK_LEVEL_CODES, WAYBILL_STATUS_CODES } from '../../trade/codes'
import { holds, isWithin } from '../../trade/entries'
import type { Waybill } from '../../trade/records'
import { amountToPay } from '../../trade/settling/payments'
import {
  decideReview,
  handInForReview,
  requireReviewable,
  reviewStatusOf,
  stopInvoicing,
} from '../../trade/settling/reviews'
import { freightOf } from '../../trade/settling/settlement'
import { riskLevelOf } from '../../trade/waybills/risks'
import { stepTo, stopsAt, weighedAt } from '../../trade/waybills/waybills'
import { timeOrNothing } from '../waybills/shapes'

/**
 * A waybill without a payment has no status to look up, so unpaid is filled in for it.
 */
const PAY_STATUS_CODES = { unpaid: 10, pending: 20, paid: 30, failed: 90 }
const OLDEST_FIRST = 2

const isPaid = ({ payment }: Waybill) => payment?.status === 'paid'

/** By the tab's number; the first shows all, also what is unloaded but not yet received. */
const TABS: Partial<Record<number, (waybill: Waybill) => boolean>> = {
  // A number without an entry, such as 1, sets no condition. Signed waybills stay under 3 until
  // the review passes.
  3: waybill => waybill.status === 'signed' && reviewStatusOf(waybill) !== 'passed',
  // A payment that is pending or has failed still counts as not paid, so such a waybill stays
  // under this tab.
  4: waybill => reviewStatusOf(waybill) === 'passed' && !isPaid(waybill),
  5: isPaid,
}

const isReviewable = ({ kind, status }: Waybill) =>
  kind === 'networkFreight' && (status === 'unloaded' || status === 'signed')

/**
 * A waybill that is only unloaded has no signing, so its latest event stands in. This needs a
 * history with at least one entry.
 */
const receivedAt = (waybill: Waybill) => (stepTo(waybill, 'signed') ?? waybill.history.at(-1)!).at

/**
 * A route with several stops is shown by its ends: the first loading and the last unloading. The
 * retained freight is the inclusive price less the exclusive one, so 1060 and 1000 give 60; Big
 * keeps cents exact.
 */
function asRow(waybill: Waybill) {
  const { terms } = waybill.freight
  const { exclusive, inclusive } = freightOf(waybill)
  return {
    waybillId: waybill.id,
    waybillStatus: WAYBILL_STATUS_CODES[waybill.status],
    previewStatus: Number(REVIEW_STATUS_CODES[reviewStatusOf(waybill)]),
    payStatus: PAY_STATUS_CODES[waybill.payment?.status ?? 'unpaid'],
    shipperBussFlowDTO: { riskLevel: RISK_LEVEL_CODES[riskLevelOf(waybill)] },
    entrustType: terms.entrustType,
    enquiryType: terms.enquiryType,
    invoiceableFlag: terms.invoiceType,
    sendAddr: stopsAt(waybill, 'load')[0].shortName,
    receiveAddr: stopsAt(waybill, 'unload').at(-1)!.shortName,
    loadTime: timeOrNothing(weighedAt(waybill, 'load')?.at),
    unloadTime: timeOrNothing(weighedAt(waybill, 'unload')?.at),
    freightAmount: exclusive,
    taxRate: Number(terms.taxRate),
    invoiceAmount: amountToPay(waybill),
    retainFreight: Big(inclusive).minus(exclusive).toNumber(),
    actualPayment: amountToPay(waybill),
    networkMainBodyName: terms.networkMainBodyName,
    carrierCompanyId: waybill.companyId,
  } satisfies api.PreReviewWaybill
}

/**
 * No list and an empty list both mean no restriction. The asked codes are texts, so the row's
 * number is turned into one first.
 */
const isAmong = (asked: string[] | undefined, code: number) => !asked?.length || asked.includes(String(code))

function fits(waybill: Waybill, asked: Partial<api.PreReviewFilter>) {
  // Filtering uses the finished row, so a client can send back the codes and names it was shown.
  // The time of receipt is the exception, as the row does not hold it.
  const row = asRow(waybill)
  return (
    (TABS[asked.tabFlag ?? 1]?.(waybill) ?? true) &&
    holds(asked.waybillId, row.waybillId) &&
    holds(asked.startSiteShortName, row.sendAddr) &&
    holds(asked.endSiteShortName, row.receiveAddr) &&
    holds(asked.networkMainBodyName, row.networkMainBodyName) &&
    isWithin(receivedAt(waybill), asked.signStime, asked.signEtime) &&
    isAmong(asked.previewStatusList, row.previewStatus) &&
    isAmong(asked.payStatusList, row.payStatus)
  )
}

const preReview = area()

preReview.on<typeof api.queryFreightFeeSettList>(
  'S /sett/freight-fee-sett/query-list',
  ({ of, user, body }) => {
    // The filter makes a new array, so sorting and reversing it leave the trade's own order alone.
    // Newest comes first unless the oldest is asked for.
    const waybills = waybillsOf(of(trade), user)
      .filter(waybill => isReviewable(waybill) && fits(waybill, body.filterModel ?? {}))
      .sort((one, other) => +receivedAt(other) - +receivedAt(one))
    if (body.sort === OLDEST_FIRST) waybills.reverse()
    return page(waybills.map(asRow), body)
  },
)

preReview.on<typeof api.submitFreightPreliminaryReview>(
  'S /sett/freight-fee-sett/preliminary-review',
  'anybody',
  call => {
    const waybills = call.body.waybillIdList.map(id => ownWaybill(call, id))
    if (!waybills.length) refuse('请选择运单')
    // Checked in a loop of its own, so that a batch goes in whole or not at all: if the second of
    // two waybills is refused, the first has not been handed in either.
    for (const waybill of waybills) requireReviewable(waybill)
    for (const waybill of waybills) handInForReview(waybill)
    return ok()
  },
)

preReview.on<typeof api.cancelFreightFeeInvoice>(
  'S /sett/freight-fee-sett/cancel-invoice',
  'anybody',
  call => {
    // Unlike handing in, an empty list is accepted here and changes nothing.
    for (const id of call.body.waybillIdList) stopInvoicing(ownWaybill(call, id))
    return ok()
  },
)

/** `/control/decide-review?waybillId=…` passes a waybill that is in review; with `&passes=no` it fails. */
preReview.control('decide-review', ({ of, query: { waybillId, passes } }) =>
  decideReview(anyWaybill({ of }, waybillId), passes !== 'no'),
)

export default preReview
