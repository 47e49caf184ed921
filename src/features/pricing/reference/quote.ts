/*
 * Gets a price suggestion for a shipment and examples of recent deals around it. A query has to be
 * complete and the policy has to allow suggestions before an estimate is requested; parseQuote
 * then sorts the raw figures into ranges. Failures on that path become a status instead of a
 * rejection, whereas a failed search for deals rejects to the caller.
 */
import dayjs from 'dayjs'
import {
  calcEstimateFreight,
  pageQueryBigdataWaybill,
  type FreightEstimate,
  type PricedShipment,
} from '@/api/pricing/pricing'
import { rowsOf } from '@/service/paging'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import { loadPricePolicy } from './policy'
import { isPriceLimitQueryComplete } from './price-limit'
import { distinctOf, type ReferencePriceRequest } from './request'

export interface PriceRange {
  min: number
  max: number
}

/** What the platform thinks a vehicle costs, in yuan without the price difference. */
export interface ReferencePriceQuote {
  /** What the shipper is shown; both ends are the same for a single price. */
  suggested?: PriceRange
  /**
   * Also serves as the suggestion when the price was calculated per kilometre.
   */
  display?: PriceRange
  /** Deals outside it are no examples. */
  reasonable?: PriceRange
  /**
   * One of the two names in SOURCES, or '' for a code that isn't among them.
   */
  calculationSource: string
}

/**
 * The quote is present only with 'success'.
 */
export interface QuoteAnswer {
  status: 'success' | 'empty' | 'error' | 'switch-off'
  quote?: ReferencePriceQuote
}

const PER_VEHICLE = '基础价-车'
const PER_KM = '基础价-单公里'
const SOURCES: Partial<Record<string, string>> = { '10': PER_VEHICLE, '20': PER_KM }
const DEALS = { count: 2, classicCount: 3, classicMinKm: 5, daysBack: 89 }

/**
 * Both ends must be finite and above zero, so a missing or zero end discards the whole range. The
 * order doesn't matter: 1500 and 910 give 910 to 1500.
 */
function rangeOf(one: unknown, other: unknown): PriceRange | undefined {
  const ends = [Number(one), Number(other)]
  const isUsable = ends.every(end => Number.isFinite(end) && end > 0)
  return isUsable ? { min: Math.min(...ends), max: Math.max(...ends) } : undefined
}

function parseQuote(estimate: FreightEstimate): ReferencePriceQuote | undefined {
  const { minFreight, maxFreight } = estimate
  const calculationSource = SOURCES[asText(estimate.basicPriceCalcSrc)] ?? ''
  const display = rangeOf(estimate.minDisplayFreight, estimate.maxDisplayFreight)
  const reasonable = rangeOf(estimate.minRsnblDealPrice, estimate.maxRsnblDealPrice)
  // A price per vehicle may come with one usable figure: minFreight 1000.2 without a maximum gives
  // a range with 1000.2 at both ends. An unknown source suggests nothing, even if display figures
  // are there.
  const suggested = {
    [PER_VEHICLE]: rangeOf(minFreight, maxFreight) ?? rangeOf(minFreight, minFreight),
    [PER_KM]: display,
  }[calculationSource]
  // Any one range makes a quote, so 'success' doesn't promise a suggestion.
  return suggested || display || reasonable
    ? { suggested, display, reasonable, calculationSource }
    : undefined
}

/** Undefined when there is too little to ask with. `onAnswer` hears of each request for an estimate. */
export async function queryReferencePrice(
  query: PricedShipment | undefined,
  onAnswer: (answer: QuoteAnswer) => void,
): Promise<QuoteAnswer | undefined> {
  if (!query || !isPriceLimitQueryComplete(query)) return undefined
  // The handler returns nothing, so a failed load leaves the policy undefined. That is how 'error'
  // is told from 'switch-off' below.
  const policy = await loadPricePolicy().catch(error =>
    console.error('[参考价 3.0] 查询推荐策略失败:', error),
  )
  if (!policy?.recommendEnabled) return { status: policy ? 'switch-off' : 'error' }

  let answer: QuoteAnswer
  try {
    const quote = parseQuote((await calcEstimateFreight(query)).model ?? {})
    answer = { status: quote ? 'success' : 'empty', quote }
  } catch (error) {
    console.error('[参考价 3.0] 查询报价失败:', error)
    answer = { status: 'error' }
  }
  // Called outside the try, so an exception thrown by the callback isn't taken for a failed
  // estimate.
  onAnswer(answer)
  return answer
}

/** Recent deals between the same cities, at a price within the range. The classic forms have none for a short way. */
export async function queryDealCases(request: ReferencePriceRequest, range: PriceRange) {
  const { source, destination, vehicleRequirements: vehicles, isClassic } = request
  if (isClassic && request.transportMileageKm < DEALS.classicMinKm) return []
  const count = isClassic ? DEALS.classicCount : DEALS.count
  // Counting today, 89 days back makes a window of 90 calendar days. Only the classic forms narrow
  // the search by vehicle, and an empty list of lengths or types becomes undefined instead of ''.
  const filterModel = {
    beginProvinceCode: source.provinceCode,
    beginCityCode: source.cityCode,
    endProvinceCode: destination.provinceCode,
    endCityCode: destination.cityCode,
    minTransportationExpenses: range.min,
    maxTransportationExpenses: range.max,
    startTime: dayjs().subtract(DEALS.daysBack, 'day').format('YYYY-MM-DD'),
    endTime: dayjs().format('YYYY-MM-DD'),
    ...(isClassic && {
      vehicleLengths: distinctOf(vehicles, 'vehicleLength').join(',') || undefined,
      carTypeCodes: distinctOf(vehicles, 'vehicleTypeCode').join(',') || undefined,
    }),
  }
  const query = { filterModel, countTotal: false, currentPage: 1, pageLength: count }
  const deals = rowsOf((await pageQueryBigdataWaybill(query)).model)
  // Deals without a usable price are removed after the page has been fetched, so fewer than count
  // may come back.
  return deals.filter(deal => numberOf(deal.transportationExpenses)).slice(0, count)
}
