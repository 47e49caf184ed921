// The requests of one query for positions, in their order: price, order, its settling, positions.
import { Big } from 'big.js'
import {
  calculateLocationPrice,
  createLocationOrder,
  getEnterpriseCapacityLocation,
  getLocationOrderByCondition,
  type CombinedPaymentChoice,
} from '@/api/tracks/pool'
import { askUntil } from '@/async/ask-until'
import { queryUserBenefit, TRACK_BENEFIT } from '@/features/tracks/purchase/benefit'
import { loadUnusedCoupons } from '@/features/payments/coupons/unused-coupons'
import { stopWith } from '@/hooks/command/step'
import { ownCompanyId } from '@/store/own-company'
import { useUserStore } from '@/store/user'
import { decimalOf, numberOf } from '@/utils/figures'
import { pick } from '@/utils/records'
import { isSameCode } from '@/utils/text'
import type { Offer } from './payment'
import { recordToOrder, type Vehicle } from './vehicles'

export interface LocationQuery {
  vehicles: Vehicle[]
  asksPlatform: boolean
}

/**
 * Shared by the price request and the order, so that what is ordered is what was priced.
 */
const CURRENT_POSITIONS = { queryMtd: 40, queryType: 20, queryMode: 20, roleType: 10 }
const SHIPPER = 10
/**
 * An order with either status is settled; any other status keeps the waiting going.
 */
const SETTLED = [20, 30]
/** In ms. */
const PATIENCE = 60_000

/**
 * Names a vehicle in the same way for the price and for the order, with its row key as
 * `queryBizNo`.
 */
const targetOf = ({ key, record }: Vehicle) => ({
  queryBizNo: key,
  plateColor: record.plateColor,
  queryTargetValue: record.plateNo,
})

/**
 * The flag goes out as a number: 1 when platform positions are wanted, 0 when only those of
 * devices are.
 */
const askerOf = ({ asksPlatform }: LocationQuery) => ({
  userId: ownCompanyId(),
  queryPlfLocFlag: Number(asksPlatform),
})

/**
 * The three requests don't need each other and run together. If one of them fails there is no
 * offer, so nobody pays on a partial one.
 */
export async function loadOffer(query: LocationQuery): Promise<Offer> {
  const [{ remainQuantity }, { model: quote }, coupons] = await Promise.all([
    queryUserBenefit({ serviceType: TRACK_BENEFIT.serviceType }),
    calculateLocationPrice({
      ...CURRENT_POSITIONS,
      ...askerOf(query),
      queryFormNo: '',
      userType: `${SHIPPER}`,
      gpsOrderBizDetailDTOS: query.vehicles.map(targetOf),
    }),
    loadUnusedCoupons({ userType: SHIPPER, ...TRACK_BENEFIT }),
  ])
  // A missing count is taken as 0, and the prices below depend on that: while something has to be
  // paid, an unreadable price stops the query; with nothing to pay it counts as zero.
  const needPayCount = numberOf(quote?.needPayCount) ?? 0
  const priceOf = (amount: unknown) =>
    decimalOf(amount) ?? (needPayCount ? stopWith('未获取到查询价格，请重试') : new Big(0))
  // `totalQuantity` falls back to the number of vehicles when the quote gives none, or gives 0.
  return {
    totalQuantity: numberOf(quote?.totalQuantity) || query.vehicles.length,
    needPayCount,
    unitPrice: priceOf(quote?.fundFeeConfig?.unitPrice),
    totalAmount: priceOf(quote?.totalAmount),
    remainQuantity,
    couponCount: coupons.length,
  }
}

/**
 * Orders with the unit price from the offer and the amounts from `choice`, so both have to stem
 * from the same offer. For each vehicle `targetOf` is spread over `recordToOrder` and wins where
 * they share a field.
 */
export function placeOrder({ vehicles }: LocationQuery, offer: Offer, choice: CombinedPaymentChoice) {
  const { companyId, companyName } = useUserStore().companyModel ?? {}
  return createLocationOrder({
    ...CURRENT_POSITIONS,
    ...choice,
    companyId,
    companyName,
    companyOrgId: companyId,
    uCode: '100',
    platformCode: '40',
    userType: SHIPPER,
    couponType: 'DISCOUNT',
    unitPrice: offer.unitPrice.toNumber(),
    discountUnit: 10,
    remark: '批量定位下单',
    gpsOrderBizDetailDTOS: vehicles.map(vehicle => ({
      ...recordToOrder(vehicle),
      ...targetOf(vehicle),
      queryStatus: 10,
      successFlag: true,
    })),
  })
}

/**
 * Asks once. A missing status isn't settled, so an answer without a model just leads to the next
 * poll.
 */
export async function isSettled(queryFormNo: string) {
  const { model } = await getLocationOrderByCondition({ queryFormNo })
  return SETTLED.some(status => isSameCode(status, model?.orderStatus))
}

/** False when it hasn't settled within a minute, or nobody waits for it any more. */
export const waitUntilSettled = (queryFormNo: string, isWanted: () => boolean) =>
  askUntil(() => isSettled(queryFormNo), { patience: PATIENCE, isWanted })

/**
 * Comes last, with the number of the order that was placed. The plates have to be those of the
 * same query.
 */
export async function findPositions(query: LocationQuery, queryFormNo: string) {
  const { model } = await getEnterpriseCapacityLocation({
    ...askerOf(query),
    queryFormNo,
    userType: SHIPPER,
    roleType: CURRENT_POSITIONS.roleType,
    plateList: query.vehicles.map(({ record }) => ({
      plateNo: record.plateNo,
      ...pick(record, 'plateColor', 'deviceCode', 'deviceSvcproverCode', 'deviceStatus'),
    })),
  })
  // Platform positions are dropped when they weren't asked for, even if the answer holds some.
  // Lists that are missing become empty, so callers can count them without a check.
  return {
    platform: (query.asksPlatform && model?.platformPosList) || [],
    device: model?.devicePosList ?? [],
  }
}
