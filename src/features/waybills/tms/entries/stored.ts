// What an edit and a resend both take from a stored waybill.
import { queryTransportPlanGoodsList } from '@/api/cargo/goods-names'
import type { TmsDeparture, TmsDestination, TmsStoredGoods } from '@/api/waybills/tms/blocks'
import { fetchTmsWaybillDetail, type TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { queryWaybillLoadNodeList, type WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { queryWaybillGoodsDetailList } from '@/api/waybills/waybills'
import { getOrgDisplayName } from '@/features/account/organisations/permitted'
import { SIDES, type Address } from '@/features/places/address/address'
import { metresToKmText } from '@/features/places/address/mileage'
import { readAddress } from '@/features/places/address/spellings'
import { rowsOf } from '@/service/paging'
import { useUserStore } from '@/store/user'
import { formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import type { AllOf } from '@/utils/records'
import { asText, cutText, isSameCode } from '@/utils/text'
import { getClctInvoiceFlag, readWaybillNumberField } from '../../model/readers'
import { inSequence, loadNodesAt } from '../../route/route-nodes'
import type { TmsLine } from '../form/form'
import { newGoodsRow, type Measures, type TmsGoodsRow } from '../form/goods'
import { newStop, type TmsStop } from '../form/stops'
import { named } from '../parties/people'
import { usablePricingUnit } from './pricing-unit'

/**
 * The load mode for which the stops are asked from their own list rather than taken from the
 * detail.
 */
const SEVERAL_STOPS = 20
const HIDDEN_FROM_DRIVER = 20

/** What a stop has beyond its address. */
const planOf = (earliest?: string, latest?: string, leg?: number) =>
  ({
    earliest: formatDate(earliest),
    latest: formatDate(latest),
    legDistance: numberOf(leg),
  }) satisfies AllOf<TmsStop, 'key' | 'side' | keyof Address>

/**
 * Also used for the first end of a plain route, whose block holds departure and destination fields
 * together.
 */
const departureOf = (entry: TmsDeparture) =>
  newStop('load', {
    ...readAddress('departure', entry),
    ...planOf(entry.estDepartureStartTime, entry.estDepartureEndTime, entry.arriveNextLocDistc),
  })

const destinationOf = (entry: TmsDestination) =>
  newStop('unload', {
    ...readAddress('destination', entry),
    ...planOf(entry.estArriveStartTime, entry.estArriveEndTime, entry.arriveNextLocDistc),
  })

/**
 * Groups the nodes by side in the order of `SIDES`, whatever order they arrived in.
 */
const stopsOfNodes = (nodes: WaybillLoadNode[]) =>
  SIDES.flatMap(side =>
    loadNodesAt(nodes, side).map(node =>
      newStop(side, {
        ...readAddress('waybillStop', node),
        ...planOf(node.earliestTime, node.latestTime, node.arriveNextLocDistc),
      }),
    ),
  )

/** The detail's own list stands in for one that doesn't come. Without either, stops or goods would be lost. */
async function listOr<Row>(request: Promise<Row[]>, own: Row[]) {
  // With two rows of its own, a failed or an empty request gives those two. With none, a failure
  // is passed on, while an empty answer gives an empty list.
  const rows = await request.catch((failure: unknown) => {
    if (own.length) return own
    throw failure
  })
  return rows.length ? rows : own
}

async function loadStops(waybillId: string, detail: TmsWaybillDetail) {
  const loads = inSequence(detail.tmsWaybillDepList)
  const unloads = inSequence(detail.tmsWaybillDestList)
  // The detail's lists count only if both sides have entries. With one side alone the result is
  // empty, and the fallback at the end takes over.
  let stops = loads.length && unloads.length ? [...loads.map(departureOf), ...unloads.map(destinationOf)] : []
  if (readWaybillNumberField(detail, 'loadMode') === SEVERAL_STOPS) {
    const nodes = queryWaybillLoadNodeList({ waybillId }).then(({ model }) => stopsOfNodes(rowsOf(model)))
    stops = await listOr(nodes, stops)
  }
  const ends = detail.tmsWaybillDestination ?? {}
  // A route needs two stops at least. With fewer, both ends are read from the one route block, and
  // if that is missing too, the form gets two stops without data.
  return stops.length > 1 ? stops : [departureOf(ends), destinationOf(ends)]
}

/** The first that is told; a zero is none. */
const measureOf = (...values: unknown[]) =>
  asText(values.map(numberOf).find(value => value !== undefined) || '')

/**
 * The first spelling that is told decides, even if it is zero: a `totalWeight` of 0 beside a
 * `goodsTotalWeight` of 20 gives an empty weight, not 20.
 */
const measuresOf = (goods: TmsStoredGoods): Measures => ({
  quantity: measureOf(goods.singleCarQuantity, goods.quantity, goods.sglVehTotalCnt),
  weight: measureOf(goods.totalWeight, goods.goodsTotalWeight, goods.totalWt),
  volume: measureOf(goods.totalVolume, goods.goodsTotalVolume, goods.totalVol),
})

async function loadGoods(waybillId: string, detail: TmsWaybillDetail) {
  let lines = detail.tmsWaybillGoodsList ?? []
  // Only a waybill with more than one kind of goods needs the extra request; otherwise the
  // detail's own lines do.
  if (readWaybillNumberField(detail, 'cgoCnt') > 1)
    lines = await listOr<TmsStoredGoods>(
      queryWaybillGoodsDetailList({ waybillId }).then(({ model }) => model ?? []),
      lines,
    )
  // Without lines the single goods block makes one row, possibly a blank one, so there is at least
  // one row. `useFeeTrial` reads `goods[0]` without a check and depends on that.
  return (lines.length ? inSequence(lines) : [detail.tmsWaybillGoods ?? {}]).map(goods =>
    newGoodsRow({
      nameId: asText(goods.goodsNameId),
      name: asText(goods.goodsName),
      category: asText(goods.goodsType),
      pack: asText(goods.packType),
      auditStatus: asText(goods.goodsNameAuditStatus),
      pricingMethod: asText(goods.pricingMethod),
      ...measuresOf(goods),
    } satisfies AllOf<TmsGoodsRow, 'key'>),
  )
}

export async function loadTmsDetail(waybillId: string) {
  // An answer without a model is treated as a failure, so callers can read the detail without
  // checking for it.
  const { model } = await fetchTmsWaybillDetail({ waybillId })
  if (!model) throw new Error('获取运单详情失败')
  return model
}

/** The part of the form that is the same for both. */
export async function loadStoredPlan(waybillId: string, detail: TmsWaybillDetail) {
  const {
    tmsWaybillBase: base = {},
    tmsWaybillDestination: route = {},
    tmsWaybillGoods: totals = {},
  } = detail
  // The waybill's own organisation comes first, from the detail and then from its base block. The
  // user's current one is used only if neither tells it.
  const own = asText(detail.carrierBelongOrgId) || asText(base.carrierBelongOrgId)
  const orgId = own || asText(useUserStore().currentOrgModel?.orgId)
  // None of these needs another's result, so they run together. If one rejects, the whole plan
  // does.
  const [stops, goods, orgName, pricingMethod] = await Promise.all([
    loadStops(waybillId, detail),
    loadGoods(waybillId, detail),
    getOrgDisplayName(orgId),
    usablePricingUnit(totals.pricingMethod),
  ])
  const line = {
    id: asText(route.lineId ?? detail.lineId ?? base.lineId),
    name: asText(route.lineShortName),
    takeUpTime: route.takeUpTime,
  } satisfies AllOf<TmsLine>
  // A line without an id is dropped whole, even if it has a name. In `storedTotals` the spread
  // comes last, so a `quantity` in the totals replaces the vehicle count: a count of 3 alone gives
  // '3', and beside a quantity of 5 it gives '5'.
  return {
    stops,
    line: line.id ? line : undefined,
    lineMileage: metresToKmText(base.lineMileage),
    transportMileage: numberOf(route.transportMileage),
    alias: asText(base.waybillAlias),
    orgId,
    orgName,
    goods,
    storedTotals: measuresOf({ quantity: totals.requiredVehicleCount, ...totals }),
    pricingMethod,
    remark: asText(detail.tmsWaybillTransport?.remark),
  }
}

/**
 * These are the parties as stored, without a check that they still exist; a resend looks them up
 * again before using them.
 */
export const partiesOf = ({
  tmsWaybillBase: base = {},
  tmsWaybillCapacity: capacity = {},
}: TmsWaybillDetail) => ({
  customer: named(base.customerId, base.customerName),
  handler: named(base.handlerId ?? base.handlerUserId, base.handlerName || base.handler),
  carrier: named(capacity.carrierCustomerId, capacity.carrierName),
})

/**
 * Visibility is switched off only by the one hidden code, so any other value of `visType` leaves
 * the waybill visible.
 */
export const switchesOf = (detail: TmsWaybillDetail) => ({
  isVisibleToDriver: !isSameCode(detail.tmsWaybillCapacity?.visType, HIDDEN_FROM_DRIVER),
  invoicesDriverCosts: getClctInvoiceFlag(detail) === '1',
})

/** The company's goods name that a row goes by, if it has one. */
export async function findGoodsName({ nameId, name }: { nameId: string; name: string }) {
  // Without a name there is no search, even if an id is known, and the caller sees the goods as
  // not found.
  if (!name) return undefined
  // Only the search text is cut to 40; the comparison below uses the full name.
  const filterModel = { goodsName: cutText(name, 40) }
  const { model } = await queryTransportPlanGoodsList({
    filterModel,
    currentPage: 1,
    pageLength: 50,
    countTotal: false,
  })
  // The search may answer with several names, so a row must match by id or by its exact name. The
  // first that does is taken, from the first 50 only.
  return model?.find(goods => isSameCode(goods.goodsNameId, nameId) || asText(goods.goodsName) === name)
}
