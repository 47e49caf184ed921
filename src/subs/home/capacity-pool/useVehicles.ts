/*
 * Brings together the listed vehicles, the ticks and the positions that queries have found,
 * matched by the vehicle's key. `known` merges ticked and listed vehicles and lays the found
 * positions over them; both the selection's offer and the map points derive from it. A query's
 * result enters through `applyLocations` and so reaches the map without a reload.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { getEnterpriseCapacity, type CapacityPosition } from '@/api/tracks/pool'
import { requestOf } from '@/components/filter/table'
import { labelOf, useDictionary } from '@/features/platform/dictionaries'
import { useSelection } from '@/hooks/useSelection'
import { toast } from '@/kit/toast'
import { globalTracker } from '@/utils/track'
import { VEHICLE_FILTER } from './filters'
import { vehiclePoints } from './map-points'
import { readPosition } from './positions'
import { usePoolList } from './usePoolList'
import { isVehicleSelectable, keyOf, readVehicle, SOURCES, withFound } from './vehicles'
import type { Positions, Source, Vehicle } from './vehicles'

const MAX_CAPACITY_SELECTION = 100

/** The company's vehicles, those that are ticked, and where they are. Ticks outlast searches and filters. */
export function useVehicles(orgIds: Promise<string>) {
  const carTypes = useDictionary('own_car_type')
  const asksPlatform = ref(true)
  const found = shallowRef(new Map<string, Positions>())

  const pool = usePoolList({
    questions: VEHICLE_FILTER,
    whileSearching: { relationTypeList: [] },
    rowKey: (vehicle: Vehicle) => vehicle.key,
    async load(paging, plateNo, filter) {
      // The organisation ids arrive as a promise, so a page is not requested before they are
      // there. The plate number and the ids come after the spread and would override filter fields
      // of the same name.
      const filterModel = { ...requestOf(VEHICLE_FILTER, filter), plateNo, orgIds: await orgIds }
      const { model, total } = await getEnterpriseCapacity({ ...paging, filterModel }).finally(() =>
        globalTracker.track('tms_capacity_pool_swipe_vehicle'),
      )
      return { rows: (model ?? []).map(readVehicle), total }
    },
  })

  const canSelect = (vehicle: Vehicle) => isVehicleSelectable(vehicle, asksPlatform.value)
  const located = (vehicle: Vehicle) => withFound(vehicle, found.value.get(vehicle.key))
  // `known` is initialised further down and itself reads the selection, so it can only be reached
  // through a function that runs later.
  const selection = useSelection(
    (vehicle: Vehicle) => vehicle.key,
    (): Vehicle[] => known.value.filter(canSelect),
  )
  /** The ticked and the listed ones, each as the list had it last. */
  const known = computed(() => {
    // A Map keeps the last value for a key but the place of the first. With A ticked and a newer A
    // and B listed, the result is the newer A, then B.
    const all = [...selection.rows.value, ...pool.list.rows.value]
    return [...new Map(all.map(vehicle => [vehicle.key, vehicle])).values()].map(located)
  })
  const selected = selection.stillOffered
  // Turning the platform off makes vehicles with an offline device unselectable, so the ticks are
  // written anew from what is still offered. Ticked vehicles that a search hides are part of
  // `known` and remain candidates.
  watch([asksPlatform, pool.list.rows], () => (selection.rows.value = selected.value))

  /** False when too many were ticked. */
  function keepWithinLimit() {
    // Exactly 100 pass. With 103 ticked, the first 100 stay and the caller learns that some were
    // cut.
    if (selection.rows.value.length <= MAX_CAPACITY_SELECTION) return true
    toast.warning(`最多选择${MAX_CAPACITY_SELECTION}个运力`)
    selection.rows.value = selection.rows.value.slice(0, MAX_CAPACITY_SELECTION)
    return false
  }

  function applyLocations(positions: Record<Source, CapacityPosition[]>) {
    // `found` is a shallow ref, so only a new Map makes the computed values run again.
    const next = new Map(found.value)
    // Each source is merged on its own: a new platform position leaves the device position of an
    // earlier query in place.
    for (const source of SOURCES)
      for (const position of positions[source])
        next.set(keyOf(position), { ...next.get(keyOf(position)), [source]: readPosition(position) })
    found.value = next
  }

  return {
    pool,
    asksPlatform,
    selected,
    canSelect,
    located,
    applyLocations,
    mapPoints: computed(() => known.value.flatMap(vehiclePoints)),
    typeNameOf: ({ record }: Vehicle) => labelOf(carTypes.value, record.carType),
    isSelected: selection.has,
    select: (vehicles: Vehicle[]) => void (selection.rows.value = vehicles),
    toggle(vehicle: Vehicle) {
      selection.toggle(vehicle)
      globalTracker.track('tms_capacity_pool_vehicle_card_tick_click', {
        is_selected: selection.has(vehicle),
      })
      keepWithinLimit()
    },
    isAll: computed({
      get: () => selection.isAll.value,
      set(isTicked) {
        selection.isAll.value = isTicked
        // Ticking all is tracked only where the ticks stayed within the limit.
        if (keepWithinLimit())
          globalTracker.track('tms_capacity_pool_selectall_click', { is_selected: isTicked })
      },
    }),
  }
}

export type Vehicles = ReturnType<typeof useVehicles>
