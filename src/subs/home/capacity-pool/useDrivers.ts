/*
 * Loads the company's drivers for the pool: a count of its own, and a list that can be filtered
 * and searched. Both wait for the organisation ids before they ask. The list's rows also feed the
 * map points, and its total takes over from the count once it has one.
 */
import { computed } from 'vue'
import { queryCapacityDriverCount, queryCapacityDriverLocation } from '@/api/tracks/pool'
import { requestOf } from '@/components/filter/table'
import { useLoaded } from '@/hooks/useLoaded'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { driverKeyOf, driverSearchOf } from './drivers'
import { DRIVER_FILTER } from './filters'
import { driverPoint } from './map-points'
import { usePoolList } from './usePoolList'

const OWN_DRIVERS = '20'

/** The company's own drivers. They are counted at once, and listed only when their tab is opened. */
export function useDrivers(orgIds: Promise<string>) {
  const companyId = useUserStore().companyModel?.companyId
  // Awaited in each request, so the composable can be set up before the ids are known. A promise
  // that has resolved costs later requests no further wait.
  const whose = async () => ({ companyId, orgIds: await orgIds, driverType: OWN_DRIVERS })

  // Counts with an empty `loginStatus`, apart from the list's filter. When `model` is no number,
  // `total` is taken.
  const count = useLoaded(async () => {
    const { model, total } = await queryCapacityDriverCount({ ...(await whose()), loginStatus: '' })
    return numberOf(model) ?? total
  })

  const pool = usePoolList({
    questions: DRIVER_FILTER,
    whileSearching: { loginStatusList: [] },
    rowKey: driverKeyOf,
    async load(paging, text, filter) {
      // The search is spread after the filter, so it would win if both set the same field. An
      // empty text adds nothing.
      const narrowed = { ...requestOf(DRIVER_FILTER, filter), ...driverSearchOf(text) }
      const filterModel = { ...(await whose()), companyId: companyId ?? '', ...narrowed }
      // An answer without a model gives an empty list, so `rows` can be mapped without a check.
      const { model, total } = await queryCapacityDriverLocation({ ...paging, countTotal: true, filterModel })
      return { rows: model ?? [], total }
    },
  })

  // `total` uses `??`, so a list that found 0 drivers shows 0 and doesn't fall back to the count.
  // Drivers without a coordinate stay in the list but get no map point.
  return {
    pool,
    total: computed(() => pool.list.total.value ?? count.data.value),
    mapPoints: computed(() => pool.list.rows.value.flatMap(driver => driverPoint(driver) ?? [])),
  }
}

export type Drivers = ReturnType<typeof useDrivers>
