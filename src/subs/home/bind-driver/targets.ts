// What drivers are designated for: a form that is being filled in, a published goods source, or a sub-order.
import { capacity, pageQueryAssignableDriver } from '@/api/cargo/drivers'
import { GoodsOptType, optGoodsSource } from '@/api/goods/goods-operations'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { assignSubOrderDrivers, querySubOrderAssignList } from '@/api/orders/sub-orders'
import {
  fromAssignedSupplierHistory,
  fromAssignSupplierList,
  toAssignSupplierList,
  toGoodsAssignSupplierInfo,
} from '@/features/goods/drivers/driver-shapes'
import { driverIdentityKey, type PickerDriver } from '@/features/goods/drivers/picker-drivers'
import { BoardRights, SharedRights } from '@/features/goods/rights'
import { TRACK_PAGE_NAMES, trackWithGoodsContext } from '@/features/goods/tracking'
import { getShipmentDraft, saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import type { Right } from '@/store/rights'
import { omit } from '@/utils/records'
import { asText } from '@/utils/text'

/**
 * One shape for all three uses, so whoever works with it needs no knowledge of where drivers are
 * looked up, loaded or saved. `targetOf` picks the fitting one.
 */
export interface Target {
  mode: 'create' | 'published' | 'tmsSubOrder'
  /** To save, where that changes anything on the platform. */
  needs?: Right
  /** Ticked at the start. */
  chosen: PickerDriver[]
  search: (keyword: string) => Promise<PickerDriver[]>
  /** Those who are designated already. */
  loadHistory: () => Promise<PickerDriver[]>
  /**
   * Rejects when the platform can't be reached or refuses, except for a form, which only writes to
   * the local draft.
   */
  save: (drivers: PickerDriver[]) => Promise<unknown>
  /** What the user is told when the page was opened without the target's id. */
  missing?: { forHistory: string; forSaving: string }
}

/**
 * Takes the operation as a parameter because both driver searches accept the same filter. Only the
 * first 50 matches are asked for.
 */
const searchWith = (operation: typeof capacity) => async (driverNameOrPhoneNumber: string) => {
  const { model } = await operation({
    filterModel: { driverNameOrPhoneNumber },
    currentPage: 1,
    pageLength: 50,
  })
  return model ?? []
}

/**
 * Drivers without an identity key are left out here, whereas the search for a sub-order keeps and
 * marks them.
 */
const searchCapacity = async (keyword: string) =>
  (await searchWith(capacity)(keyword)).filter(driverIdentityKey)

const REFUSED = { refusalText: '指定司机失败，请重试' }

const trackChoice = (drivers: PickerDriver[]) =>
  trackWithGoodsContext('cargo_btn_assign_driver_apply', {
    page_name: TRACK_PAGE_NAMES.ASSIGN_DRIVER,
    driver_id: drivers.map(driverIdentityKey).join(),
  })

const form = (): Target => ({
  mode: 'create',
  chosen: fromAssignSupplierList(getShipmentDraft()?.assignSupplierList),
  search: searchCapacity,
  // Nothing is designated on the platform yet; the draft's drivers are already in `chosen`.
  loadHistory: async () => [],
  async save(drivers) {
    trackChoice(drivers)
    saveShipmentDraft('assignSupplierList', toAssignSupplierList(drivers))
  },
})

/**
 * An empty `goodsId` still gives a target, but one with `missing` filled in.
 */
const goodsSource = (goodsId: string): Target => ({
  mode: 'published',
  needs: SharedRights.appointDriver,
  chosen: [],
  missing: goodsId
    ? undefined
    : { forHistory: '缺少货源信息，无法加载历史司机', forSaving: '缺少货源信息，无法指定司机' },
  search: searchCapacity,
  // The whole goods source is queried for this list; without one the history is empty, not
  // missing.
  loadHistory: async () =>
    fromAssignedSupplierHistory((await queryGoodsDetail({ goodsId })).model?.goodsAssignSupplierList ?? []),
  async save(drivers) {
    const goodsAssignSupplierInfo = toGoodsAssignSupplierInfo(drivers)
    // Awaited before tracking, so a choice that failed to save isn't tracked.
    await optGoodsSource({ goodsId, optType: GoodsOptType.APPOINT_DRIVER, goodsAssignSupplierInfo }, REFUSED)
    trackChoice(drivers)
  },
})

const subOrder = (orderId: string): Target => ({
  mode: 'tmsSubOrder',
  needs: BoardRights.appointDriver,
  chosen: [],
  missing: orderId
    ? undefined
    : { forHistory: '缺少子单信息，无法加载已选司机', forSaving: '缺少子单信息，无法指定司机' },
  async search(keyword) {
    // The first driver found without a relation, at index 2 say, gets the key 'invalid-found-2',
    // which keeps several such rows apart. The others take their relation's id as `rowKey`.
    const found = await searchWith(pageQueryAssignableDriver)(keyword)
    // A driver without a relation can't be sent, so they are shown as one without identity.
    return found.map((driver, index) =>
      driver.driverCapacityRelationId
        ? { ...driver, rowKey: driver.driverCapacityRelationId }
        : { ...driver, driverId: '', displayKey: `invalid-found-${index}` },
    )
  },
  async loadHistory() {
    const { model } = await querySubOrderAssignList({ orderId, publishMainBodyType: 10 })
    // The record is spread last, so a `driverName` or `driverMobile` of its own wins over the one
    // made from `name` or `mobile`.
    return fromAssignedSupplierHistory(
      model.map(one => ({ driverName: one.name, driverMobile: one.mobile, ...one })),
    )
  },
  save(chosen) {
    // `rowKey` was added by the search for the list, so it is removed again before sending.
    const drivers = chosen.map(driver => ({
      ...omit(driver, 'rowKey'),
      driverId: driverIdentityKey(driver),
      driverCapacityRelationId: asText(driver.driverCapacityRelationId),
    }))
    return assignSubOrderDrivers({ orderId, drivers }, REFUSED)
  },
})

/**
 * Chooses the target from the page's query. Any mode other than 'published' and 'tmsSubOrder',
 * including none, means the form, and the ids are then ignored.
 */
export function targetOf(query: { mode?: string; goodsId?: string; subOrderId?: string }) {
  if (query.mode === 'published') return goodsSource(asText(query.goodsId))
  return query.mode === 'tmsSubOrder' ? subOrder(asText(query.subOrderId)) : form()
}
