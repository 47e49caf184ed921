import { fetchTmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { pageQueryShipperWaybills } from '@/api/waybills/waybills'
import { TmsFlag } from '@/features/waybills/model/codes'
import type { TmsWaybillForm } from '@/features/waybills/tms/form/form'

const NEWEST = 3

async function newestIdsOf(driverMobile?: string) {
  const filterModel = { driverMobile, tmsFlag: TmsFlag.TMS }
  const { model } = await pageQueryShipperWaybills({ currentPage: 1, pageLength: NEWEST, filterModel })
  return (model ?? []).map(({ waybillId }) => waybillId)
}

/**
 * Notes the driver's newest waybills before one is stored. The search that it gives tells whether this one has come
 * since, should no answer tell.
 */
export async function prepareSearch({ capacity, openingTime, goods }: TmsWaybillForm) {
  const phone = capacity.driver?.phone
  const goodsName = goods[0].name
  const earlier = await newestIdsOf(phone)
  return async () => {
    const later = (await newestIdsOf(phone)).filter(id => !earlier.includes(id))
    const details = await Promise.all(later.map(waybillId => fetchTmsWaybillDetail({ waybillId })))
    return details.some(
      ({ model: stored }) =>
        stored?.tmsWaybillBase?.openingTime === openingTime &&
        stored.tmsWaybillGoods?.goodsName === goodsName,
    )
  }
}
