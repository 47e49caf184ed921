import { fetchTmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { pageQueryShipperWaybills } from '@/api/waybills/waybills'
import { TmsFlag } from '@/features/waybills/model/codes'
import type { TmsWaybillForm } from '@/features/waybills/tms/form/form'

const NEWEST = 3

/** Whether a waybill whose answer was lost is stored: it is among its driver's newest, known by when it was opened. */
export async function findCreated({ capacity, openingTime, goods }: TmsWaybillForm) {
  const filterModel = { driverMobile: capacity.driver?.phone, tmsFlag: TmsFlag.TMS }
  const { model = [] } = await pageQueryShipperWaybills({ currentPage: 1, pageLength: NEWEST, filterModel })
  const details = await Promise.all(model.map(({ waybillId }) => fetchTmsWaybillDetail({ waybillId })))
  return details.some(
    ({ model: stored }) =>
      stored?.tmsWaybillBase?.openingTime === openingTime &&
      stored.tmsWaybillGoods?.goodsName === goods[0].name,
  )
}
