/*
 * Answers the paged query for waybills and decides which of them fit what was asked. The route
 * takes the user's waybills from the trade book, keeps those that pass both the organisation check
 * and fitsFilter, turns them round if the oldest should come first, cuts out one page and shapes
 * its rows last. fitsFilter joins the checks of tab, texts, codes and periods, and a waybill has
 * to pass them all. The queries only read the book; the control at the end adds to it.
 */
import type { getCompanyUserType } from '../../../src/api/account/companies'
import type { queryDriverShowStatus } from '../../../src/api/waybills/driver-home'
import type { pageQueryShipperWaybills, WaybillFilter } from '../../../src/api/waybills/waybills'
import { ok, page } from '../../answer'
import { area } from '../../area'
import { trade, waybillsOf } from '../../trade/book'
import { parentOrderIdOf } from '../../trade/deals/orders'
import { holds, is, isWithin, nextId } from '../../trade/entries'
import type { Trade, Waybill, WaybillStatus } from '../../trade/records'
import { DEMO } from '../../trade/seed/rows'
import { createdAtOf, stepTo } from '../../trade/waybills/waybills'
import { organisationFilter } from '../account/organisations'
import { asRow, asState, invoicingOf } from './shapes'

/** What the tabs after the first, which shows all, stand for. */
const STAGES = {
  待确认: ['created'],
  待装货: ['accepted', 'loading'],
  待卸货: ['loaded', 'unloading'],
  待签收: ['unloaded'],
  待支付: ['signed'],
} satisfies Record<string, WaybillStatus[]>
export type Stage = keyof typeof STAGES
const OLDEST_FIRST = 2
const GUARANTEE = '1'
const NO_GUARANTEE = '2'

/**
 * A missing or empty list asks for nothing, so everything fits. Both sides are compared as text,
 * which lets a 20 from the app match a "20" here and the reverse.
 */
const isAmong = (asked: unknown[] | undefined, value: unknown) =>
  !asked?.length || asked.map(String).includes(String(value))

/**
 * A signed waybill leaves the last stage once it is paid and then stands in none. A pending or
 * failed payment keeps it there.
 */
export const isAt = (stage: Stage, { status, payment }: Waybill) =>
  isAmong(STAGES[stage], status) && !(stage === '待支付' && payment?.status === 'paid')

function fitsTab(waybill: Waybill, tab = 1) {
  // Tabs count from 1 and the stages from 0 behind the first tab, so tab 2 is 待确认 and tab 6 is
  // 待支付. Tab 1 reads index -1, finds nothing and lets every waybill through. The order of the keys
  // in STAGES is therefore the order of the tabs and must not be changed alone.
  const stage = (Object.keys(STAGES) as Stage[])[tab - 2]
  return !stage || isAt(stage, waybill)
}

function fitsTexts({ sources }: Trade, waybill: Waybill, asked: WaybillFilter) {
  const { driver, stops, goods } = waybill
  // Kept as a function because it searches all sources and would otherwise run for each waybill in
  // the list. The two conditions that need it call it only when their field is filled in.
  const source = () => sources.find(({ id }) => id === waybill.sourceId)
  const orderId = (found = source()) => found && parentOrderIdOf(found)
  // One matching stop on the side is enough, so further loadings and unloadings are found too.
  // Short name, city and area are joined into one text, and any of them may match.
  const stopsAtOneOf = (side: string, name?: string) =>
    stops.some(stop => stop.side === side && holds(name, stop.shortName + stop.cityName + stop.areaName))
  return (
    holds(asked.waybillId, waybill.id) &&
    holds(asked.goodsId, waybill.sourceId) &&
    (!asked.orderCascadeCode || holds(asked.orderCascadeCode, orderId())) &&
    (!asked.alias || holds(asked.alias, source()?.shipment.alias)) &&
    holds(asked.waybillAlias, waybill.alias) &&
    holds(asked.driverName, driver.name) &&
    holds(asked.driverMobile, driver.phone) &&
    holds(asked.plateNo?.toUpperCase(), driver.vehicle.plate) &&
    goods.some(({ name }) => holds(asked.goodsName, name)) &&
    stopsAtOneOf('load', asked.departureShortName) &&
    stopsAtOneOf('unload', asked.destinationShortName)
  )
}

function fitsCodes(waybill: Waybill, asked: WaybillFilter) {
  // The filters hold the codes that the app knows, so the waybill is turned into those codes
  // before comparing. Whether it has a guarantee has no such code and is read from its scene
  // below.
  const state = { ...asState(waybill), ...invoicingOf(waybill) }
  return (
    isAmong(asked.waybillStatusList, state.waybillStatus) &&
    isAmong(asked.invoiceTypeList, state.invoiceType) &&
    isAmong(asked.freightPaymentStatusList, state.freightPaymentStatus) &&
    isAmong(asked.previewStatusList, state.previewStatus) &&
    isAmong(asked.invoiceStatusList, state.invoiceStatus) &&
    isAmong(asked.goodsSourceServiceList, state.goodsSourceService) &&
    isAmong(asked.guaranteeServiceTypeList, waybill.freight.guaranteeScene ? GUARANTEE : NO_GUARANTEE) &&
    isAmong(asked.handlerIdList, waybill.handlerId) &&
    is(asked.tmsFlag, state.tmsFlag) &&
    is(asked.fullProcessFlag, state.fullProcessFlag) &&
    is(asked.carrierType, state.carrierType)
  )
}

/** Without a period, one that has no such time fits too. */
const fitsPeriod = (time: Date | undefined, from?: string, until?: string) =>
  (!from && !until) || (time !== undefined && isWithin(time, from, until))

/**
 * The checks stop at the first that fails. As soon as either end of the acceptance period is
 * given, waybills that were never accepted drop out.
 */
export const fitsFilter = (book: Trade, waybill: Waybill, asked: WaybillFilter) =>
  fitsTab(waybill, asked.tabFlag) &&
  fitsTexts(book, waybill, asked) &&
  fitsCodes(waybill, asked) &&
  fitsPeriod(createdAtOf(waybill), asked.createTimeStart, asked.createTimeEnd) &&
  fitsPeriod(stepTo(waybill, 'accepted')?.at, asked.acceptTimeStart, asked.acceptTimeEnd)

/** The list of waybills, and the words that its cards need. */
const list = area({
  tables: {
    dictionaries: {
      freight_payment_status: { '10': '待支付', '20': '支付中', '30': '已支付', '40': '支付失败' },
      preview_status_enum: { '10': '待申请', '20': '待预审', '30': '预审通过', '90': '预审不通过' },
      invoice_status_enum: { '10': '未开票', '20': '开票中', '30': '已开票', '90': '开票失败' },
    },
  },
})

list.on<typeof pageQueryShipperWaybills>(
  '/gateway/rdk-waybill/shipper/waybill-query/page-query',
  ({ of, user, body }) => {
    const { filterModel: asked = {} } = body
    const isShown = organisationFilter(user, asked.carrierBelongOrgIdList)
    const found = waybillsOf(of(trade), user).filter(
      waybill => isShown(waybill.orgId) && fitsFilter(of(trade), waybill, asked),
    )
    // Turning round in place is harmless, since the filter has made a new array and the book keeps
    // its order. It must come before the page is cut, or each page would only be reversed within
    // itself.
    if (asked.sortStatus === OLDEST_FIRST) found.reverse()
    // Only the page's rows are shaped: thousands would take longer than the app may wait.
    const answer = page<Waybill[], Waybill>(found, body)
    return { ...answer, model: answer.model!.map(asRow) }
  },
)

/** No company here is a regional one. */
list.on<typeof getCompanyUserType>('S /carrier-management/get-company-user-type', () =>
  ok({ companyUserType: '20' }),
)

list.on<typeof queryDriverShowStatus>(
  '/pvx-membership-driver/driver/app/shipper-show-status',
  ({ of, text }) => ok(of(trade).drivers.some(({ id }) => id === text('userId'))),
)

/** `/control/waybills?count=5000` fills the demo company's list with copies of its own transports. */
list.control('waybills', ({ of, query }) => {
  const book = of(trade)
  // All of the company's waybills count towards the number asked for, but only those of kind "tms"
  // serve as models.
  const own = book.waybills.filter(({ companyId }) => companyId === DEMO.companyId)
  const models = own.filter(({ kind }) => kind === 'tms')
  // The count starts at what is there: with 40 waybills, count=5000 adds 4960, and a count of 40
  // or less adds none. Without a count the comparison is with NaN and the loop never runs. The
  // models are taken in turn and cloned deeply, so a change to a copy can't reach its model; the
  // waybill's id is new, but the ids inside it, such as those of its steps, are the model's.
  for (let count = own.length; count < Number(query.count); count++)
    book.waybills.push({ ...structuredClone(models[count % models.length]), id: `YD${nextId(book)}` })
})

export default list
