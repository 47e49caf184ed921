import { fetchTmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { pageQueryShipperWaybills } from '@/api/waybills/waybills'
import { TmsFlag } from '@/features/waybills/model/codes'
import type { TmsWaybillForm } from '@/features/waybills/tms/form/form'

/**
 * Whether the form has been stored as a waybill: one of the driver's newest, opened at the same second. Rejects for a
 * time that was picked: it has only minutes, so another waybill may have it.
 */
export async function isCreated({ capacity, openingTime, goods: [goods] }: TmsWaybillForm) {
  const filterModel = { driverMobile: capacity.driver?.phone, tmsFlag: TmsFlag.TMS, sortStatus: 1 }
  const { model } = await pageQueryShipperWaybills({ currentPage: 1, pageLength: 3, filterModel })
  const details = await Promise.all(
    (model ?? []).map(({ waybillId }) => fetchTmsWaybillDetail({ waybillId })),
  )
  const isThere = details.some(
    ({ model: stored }) =>
      stored?.tmsWaybillBase?.openingTime === openingTime && stored.tmsWaybillGoods?.goodsName === goods.name,
  )
  if (isThere && openingTime.endsWith(':00')) throw new Error('It may be another')
  return isThere
}
