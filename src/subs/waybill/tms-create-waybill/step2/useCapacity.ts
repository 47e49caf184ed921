/*
 * Keeps the driver, vehicle and trailer of a waybill in step with each other, writing straight
 * into the given capacity. Choosing a driver or a vehicle first clears what depends on it and then
 * looks up the usual one, which fills only fields that are still empty. The pages that add a
 * driver, vehicle or trailer end in the same choosing functions, once the new entry has been
 * found.
 */
import { queryDefaultTrailer, queryDriverDefaultCar, type CompanyCar } from '@/api/waybills/tms/parties'
import { latest } from '@/async/latest'
import { orNothing } from '@/async/or-nothing'
import { until } from '@/async/until'
import { addDriverPage, addVehiclePage, newCapacityChooser } from '@/features/waybills/pages'
import type { Capacity, TmsDriver } from '@/features/waybills/tms/form/form'
import {
  driverOf,
  findDriver,
  findVehicle,
  findVehicleFor,
  TRAILERS,
  vehicleOf,
} from '@/features/waybills/tms/parties/capacity'
import { useCommand } from '@/hooks/command/useCommand'
import type { PageAddress } from '@/kit/pages'
import { toast } from '@/kit/toast'

type Vehicles = Pick<Capacity, 'vehicle' | 'trailer'>

async function usualVehiclesOf({ relationId }: TmsDriver): Promise<Vehicles> {
  // Without a relation there is nothing to ask by; the empty result fills no field.
  if (!relationId) return {}
  const { model } = await queryDriverDefaultCar({ driverCapacityRelationId: relationId })
  return { vehicle: vehicleOf(model), trailer: vehicleOf(model?.trailer) }
}

async function usualTrailerOf({ carCapacityRelationId }: CompanyCar): Promise<Vehicles> {
  if (!carCapacityRelationId) return {}
  return { trailer: vehicleOf((await queryDefaultTrailer({ carCapacityRelationId })).model) }
}

/** Who drives, and what. A driver brings their usual vehicle along, and a vehicle its trailer. */
export function useCapacity(capacity: Capacity) {
  // What the user has chosen meanwhile stays.
  const usual = latest(
    (lookUp: Promise<Vehicles>) => orNothing(lookUp, '查询默认车辆失败'),
    found => {
      capacity.vehicle ??= found?.vehicle
      // A trailer picked with chooseTrailer during the look-up is kept. After a failed look-up
      // found is empty and the fields stay as they are.
      capacity.trailer ??= found?.trailer
    },
  )

  function chooseDriver(driver: TmsDriver) {
    // The old vehicle and trailer have to go first: the look-up fills only empty fields, so the
    // new driver would otherwise keep those of the one before.
    Object.assign(capacity, { driver, vehicle: undefined, trailer: undefined })
    void usual.run(usualVehiclesOf(driver))
  }

  function chooseVehicle(row: CompanyCar) {
    // Only the trailer is cleared, as the driver doesn't depend on the vehicle.
    Object.assign(capacity, { vehicle: vehicleOf(row), trailer: undefined })
    void usual.run(usualTrailerOf(row))
  }

  const chooseTrailer = (row: CompanyCar) => void (capacity.trailer = vehicleOf(row))

  /** Opens a page that adds one, and chooses what was added there. */
  const adding = <Row>(
    page: PageAddress,
    word: string,
    find: (added: string) => Promise<Row | undefined>,
    choose: (row: Row) => void,
  ) =>
    useCommand({
      async run(step) {
        const added = await step.ask(newCapacityChooser.ask(page))
        // Null stands for a look-up that failed and undefined for one that found nothing, so that
        // the user gets the fitting text. In both cases the capacity stays unchanged.
        const row = await step.wait(find(added).catch(() => null))
        if (row) choose(row)
        else
          toast.show(
            row === null ? '查询运力信息失败，请手动搜索选择' : `未查询到该${word}，请在列表中搜索选择`,
          )
      },
    }).run

  // A function, because the driver may change after this was set up: each look-up needs the
  // relation of the driver chosen at that time.
  const relationId = () => capacity.driver?.relationId || undefined

  return {
    chooseDriver,
    chooseVehicle,
    chooseTrailer,
    addDriver: adding(
      addDriverPage.address({}),
      '司机',
      phone => findDriver(phone, relationId()),
      row => chooseDriver(driverOf(row)),
    ),
    addVehicle: adding(
      addVehiclePage.address({}),
      '车辆',
      plate => findVehicleFor(plate, relationId()),
      chooseVehicle,
    ),
    addTrailer: adding(
      addVehiclePage.address({ trailer: 1 }),
      '挂车',
      plate => findVehicle(plate, TRAILERS),
      chooseTrailer,
    ),
    // To be awaited before the capacity is read for sending, or a vehicle still being looked up
    // would be missing.
    settled: () => until(() => !usual.isRunning.value),
  }
}

export type CapacityChoices = ReturnType<typeof useCapacity>
