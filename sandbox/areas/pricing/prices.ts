/*
 * Answers whether a company's prices are limited, within which bounds, what freight to expect and
 * what comparable deals have cost. Bounds and estimate start from the same market price, so they
 * move together. Only the switch reads the set of limited companies; the range is worked out for
 * whoever asks.
 */
import type {
  calcEstimateFreight,
  pageQueryBigdataWaybill,
  PricedShipment,
  queryPriceLimitRange,
  queryPriceLimitSwitch,
} from '../../../src/api/pricing/pricing'
import { ok, page } from '../../answer'
import { area } from '../../area'
import { HIGHEST_SHARE, LOWEST_SHARE, marketPrice, PAYLOAD } from '../../trade/deals/market'

const PER_VEHICLE = '30'
/** What one vehicle holds, by pricing unit: tonnes, cubic metres, kilograms. Other units have no limit. */
const LOADS: Partial<Record<string, number>> = {
  '30': 1,
  '20': 1,
  '10': PAYLOAD / 1000,
  '40': 60,
  '60': PAYLOAD,
}

/**
 * Rounds to the nearest ten: 1234 becomes 1230 and 1235 becomes 1240.
 */
const toTens = (yuan: number) => Math.round(yuan / 10) * 10

const priceOf = ({ transportMileage, vehicleTypeLengthList = [] }: PricedShipment) =>
  marketPrice(
    transportMileage,
    vehicleTypeLengthList.map(({ vehicleLength }) => vehicleLength),
  )

/** The companies whose prices are limited. All get suggestions. */
const prices = area({ seed: () => new Set(['61002']) })

prices.on<typeof queryPriceLimitSwitch>('S /delivery-limit/switch', ({ state, text }) =>
  ok({ switchFlag: state.has(text('companyId')), transFeeServiceSwitch: '10' }),
)

prices.on<typeof queryPriceLimitRange>('S /delivery-limit/query', ({ body }) => {
  // A shipment without a pricing unit is priced per vehicle. A unit without a load, such as '50',
  // gets an answer without limits.
  const load = LOADS[body.pricingUnit ?? PER_VEHICLE]
  if (!load) return ok({})
  // Spreads the price of a whole vehicle over its load. At a market price of 6000 and unit '40',
  // with a load of 60, the limits are 50 and 300. toFixed returns text, so Number turns it back.
  const share = (factor: number) => Number(((priceOf(body) * factor) / load).toFixed(2))
  return ok({ lowerLimit: share(0.5), upperLimit: share(3) })
})

prices.on<typeof calcEstimateFreight>('S /delivery-limit/estimate-freight', ({ body }) => {
  // Not divided by a load: these amounts are for the whole vehicle, whatever the pricing unit. A
  // market price of 1234 gives 1230 as minFreight and maxFreight, and a display range from 1140 to
  // 1360.
  const share = (factor: number) => toTens(priceOf(body) * factor)
  return ok({
    basicPriceCalcSrc: body.pricingUnit === PER_VEHICLE ? '10' : '20',
    minFreight: share(1),
    maxFreight: share(1),
    minDisplayFreight: share(0.92),
    maxDisplayFreight: share(1.1),
    minRsnblDealPrice: share(LOWEST_SHARE),
    maxRsnblDealPrice: share(HIGHEST_SHARE),
  })
})

/**
 * The field at is the deal's place between the lowest and highest expense asked for. From 1000 to
 * 2000 the deals cost 1400, 1600 and 1200.
 */
const DEALS = [
  {
    at: 0.4,
    employeeUserSurname: '周',
    carType: '重型仓栅式货车',
    vehicleLength: '9.6',
    receivingNumber: 18,
  },
  { at: 0.6, employeeUserSurname: '陈', carType: '重型半挂货车', vehicleLength: '13', receivingNumber: 31.5 },
  { at: 0.2, employeeUserSurname: '吴', carType: '中型厢式货车', vehicleLength: '6.8', receivingNumber: 9 },
]

prices.on<typeof pageQueryBigdataWaybill>('S /waybill/page-query-bigdata', ({ body }) => {
  const { minTransportationExpenses: min = 0, maxTransportationExpenses: max = 0 } = body.filterModel
  const deals = DEALS.map(({ at, ...deal }) => ({
    ...deal,
    pricingMd: '10',
    transportationExpenses: toTens(min + (max - min) * at),
  }))
  // Without a highest expense, or with zero, there is no range to place deals in, so the page is
  // empty.
  return page(max ? deals : [], body)
})

/** Limits a company's prices: `?company=61001`. */
prices.control('price-limit', ({ state, query }) => void state.add(query.company ?? ''))

export default prices
