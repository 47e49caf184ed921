/*
 * Holds the state of a page on which drivers are chosen and assigned, for whichever target it is
 * given. The search result, the history and the selection are merged into `rows`, and the vehicles
 * chosen here are laid over them. The history also decides which rows are locked and whether a
 * submit may go ahead. Selection and rows depend on each other, so they read one another lazily.
 * After the first search result the drivers chosen beforehand are refreshed once.
 */
import { computed, shallowReactive, watch } from 'vue'
import type { Vehicle } from '@/api/cargo/vehicles'
import {
  driverDisplayKey,
  driverIdentityKey,
  mergeDriverPickerList,
  mergeDriverUpdates,
  mergeKeepingPlate,
  refreshSelectedDrivers,
  type PickerDriver,
} from '@/features/goods/drivers/picker-drivers'
import { onlyOnce, type Tries } from '@/hooks/command/only-once'
import { useCommand } from '@/hooks/command/useCommand'
import { useLoaded } from '@/hooks/useLoaded'
import { useSelection } from '@/hooks/useSelection'
import { toast } from '@/kit/toast'
import { firstComplaint } from '@/utils/rules'
import { lacksId, REASSIGN_RULES, SUBMIT_RULES } from './rules'
import type { Target } from './targets'

export function useBindDriver(target: Target, onSaved: () => Promise<unknown>) {
  const { mode } = target

  // The keyword of the latest search, so that a refresh without an argument repeats that search.
  let wanted = ''
  // The keyword is kept with its drivers, so a result can be told from that of another search.
  const found = useLoaded(async (keyword = wanted) => ({ keyword, drivers: await target.search(keyword) }))
  // When the target lacks what the history needs, this throws after the toast. The load then
  // counts as failed and can't pass for a history without drivers.
  const history = useLoaded(async () => {
    if (!target.missing) return target.loadHistory()
    toast.show(target.missing.forHistory)
    throw new Error(target.missing.forHistory)
  })

  async function search(keyword: string, source: string) {
    wanted = keyword
    await found.refresh()
    const shown = found.data.value
    // The toast is only for a search by button whose own result is on show and empty. A result
    // that belongs to another keyword doesn't bring it up.
    if (source === 'button' && keyword && shown?.keyword === keyword && !shown.drivers.length)
      toast.show('该司机或车辆未在平台完成认证，无法指派')
  }

  /** A driver may have several rows, and is designated in all of them. */
  const historicalDrivers = computed(() =>
    (history.data.value ?? []).flatMap(driver => {
      // Matches by the driver, not the row: driver 2 with rows R3 and R4 becomes two entries, each
      // with its own `rowKey`. Rows that lack an id are left out, and a driver who isn't in the
      // list stays as the history has him.
      const own = found.data.value?.drivers.filter(
        row => !lacksId(row) && driverIdentityKey(row) === driverIdentityKey(driver),
      )
      return own?.length ? own.map(({ rowKey }) => ({ ...driver, rowKey })) : driver
    }),
  )

  /** The vehicles that were chosen here, by their drivers' rows. */
  const vehicles = shallowReactive(new Map<string, PickerDriver>())
  function withVehicle(driver: PickerDriver) {
    const key = driverDisplayKey(driver)
    const vehicle = vehicles.get(key)
    if (!vehicle) return driver
    // A row that was ticked with another vehicle has nothing left of the usual one.
    const listed = found.data.value?.drivers.find(row => driverDisplayKey(row) === key)
    // The chosen vehicle is spread last, so its own fields win over both the row and the listed
    // driver.
    return { ...mergeKeepingPlate(vehicle, { ...driver, ...listed }), ...vehicle }
  }
  const chooseVehicle = (driver: PickerDriver, { plateNo, plateColor, onWayFlag }: Vehicle) =>
    vehicles.set(driverDisplayKey(driver), { plateNo, plateColor, onWayFlag })

  // The choices are given as a function because `rows` is declared further down and itself reads
  // the selection.
  const selection = useSelection(driverDisplayKey, (): PickerDriver[] =>
    rows.value.filter(row => !isLocked(row) && !lacksId(row)),
  )
  selection.rows.value = target.chosen
  // A row that is ticked is never locked, even if its driver is in the history, so it can still be
  // unticked.
  const isLocked = (row: PickerDriver) =>
    !selection.has(row) &&
    historicalDrivers.value.some(one => driverDisplayKey(one) === driverDisplayKey(row))

  const rows = computed(() =>
    mergeDriverPickerList({
      mode,
      queryDrivers: found.data.value?.drivers ?? [],
      selectedDrivers: selection.rows.value,
      historicalDrivers: historicalDrivers.value,
      initialSelectedDriverIds: target.chosen.map(driverIdentityKey),
      searchKeyword: found.data.value?.keyword ?? '',
    }).map(withVehicle),
  )

  // A form may have had its drivers for long: their papers count as they are now.
  watch(
    found.data,
    async first => {
      // Runs after the first result only; later searches don't ask for the chosen drivers again.
      const sources = {
        selectedDrivers: target.chosen,
        listDrivers: first!.drivers,
        queryByKeyword: target.search,
      }
      const fresh = await refreshSelectedDrivers(sources)
      // Merges into the selection as it is after the wait, so rows ticked or unticked during the
      // request keep their state.
      selection.rows.value = mergeDriverUpdates(selection.rows.value, fresh)
    },
    { once: true },
  )

  function toggle(driver: PickerDriver) {
    if (lacksId(driver)) toast.show('司机数据异常，无法选择')
    else selection.toggle(driver)
  }

  // Differs from `toggle` in its check: `REASSIGN_RULES` decide here, and the first complaint is
  // shown instead of ticking the row.
  function reassign(driver: PickerDriver) {
    const complaint = firstComplaint(REASSIGN_RULES, driver)
    if (complaint) toast.show(complaint)
    else selection.toggle(driver)
  }

  // Lives outside the command, so what is noted of one run is still there for the next.
  const tries: Tries = {}
  const submit = useCommand({
    needs: target.needs,
    async run(step) {
      // Vehicles are laid over the selected drivers here as well, since the selection holds them
      // without the vehicle chosen on this page.
      const drivers = selection.rows.value.map(withVehicle)
      // What the target is missing comes before the rules. The history is passed as it is,
      // undefined included, so the rules can tell "not loaded" from "nobody assigned".
      const complaint =
        target.missing?.forSaving ??
        firstComplaint(SUBMIT_RULES, { mode, drivers, history: history.data.value })
      if (complaint) return toast.show(complaint)
      // `onSaved` comes after the send has succeeded; when saving throws, it isn't called.
      await step.send(() => onlyOnce(step, () => target.save(drivers), { tries, entered: drivers }))
      await onSaved()
    },
  })

  return { found, history, rows, search, selection, isLocked, toggle, reassign, chooseVehicle, submit }
}
