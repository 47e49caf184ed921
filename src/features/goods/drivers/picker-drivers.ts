// The lists behind the choice of designated drivers.
import type { CapacityDriver } from '@/api/cargo/drivers'
import { asText, isSameCode } from '@/utils/text'

const PLATFORM_DRIVER = 10
const VALID_ID_CARD = 30

export interface PickerDriver extends Partial<CapacityDriver> {
  /** Tells apart those who have no id: they are shown, and never sent. */
  displayKey?: string
  /** Where one driver can have several rows. */
  rowKey?: string
}

export const driverIdentityKey = (driver: PickerDriver) => asText(driver.driverId)
export const driverDisplayKey = (driver: PickerDriver) =>
  driver.rowKey || driverIdentityKey(driver) || driver.displayKey || ''

export const isPlatformDriver = (driver: PickerDriver) => isSameCode(driver.driverType, PLATFORM_DRIVER)
export const isCertified = (driver: PickerDriver) => isSameCode(driver.idCardValidStatus, VALID_ID_CARD)

const filledFields = (driver: PickerDriver): PickerDriver =>
  Object.fromEntries(Object.entries(driver).filter(([, value]) => (value ?? '') !== ''))

const mergeNonEmptyFields = (known: PickerDriver | undefined, fresh: PickerDriver): PickerDriver => ({
  ...known,
  ...filledFields(fresh),
})

/** The vehicle that was chosen for a driver survives a fresher record of them, which may tell of another one. */
export function mergeKeepingPlate(known: PickerDriver = {}, fresh: PickerDriver): PickerDriver {
  const { plateNo, plateColor, carType, carLength, coldChainVehicleFlag } = known
  return {
    ...mergeNonEmptyFields(known, fresh),
    ...(plateNo &&
      plateNo !== fresh.plateNo && { plateNo, plateColor, carType, carLength, coldChainVehicleFlag }),
  }
}

function byKey(drivers: PickerDriver[]) {
  const found = new Map<string, PickerDriver>()
  for (const driver of drivers) {
    const key = driverDisplayKey(driver)
    if (key) found.set(key, mergeNonEmptyFields(found.get(key), driver))
  }
  return found
}

/** Each once, in their first place, with what later entries know of them. */
export const dedupeDrivers = (drivers: PickerDriver[]) => [...byKey(drivers).values()]

export function mergeDriverUpdates(drivers: PickerDriver[], updates: PickerDriver[]) {
  const fresh = byKey(updates)
  return drivers.map(driver => mergeKeepingPlate(driver, fresh.get(driverIdentityKey(driver)) ?? {}))
}

interface PickerSources {
  mode: 'create' | 'published' | 'tmsSubOrder'
  queryDrivers: PickerDriver[]
  selectedDrivers: PickerDriver[]
  /** Those who are assigned already. */
  historicalDrivers: PickerDriver[]
  initialSelectedDriverIds?: string[]
  searchKeyword: string
}

/** The drivers found and, without a search, all known ones. Those chosen at the start come first. */
export function mergeDriverPickerList(sources: PickerSources) {
  const { mode, historicalDrivers, initialSelectedDriverIds = [] } = sources
  const known = byKey([...historicalDrivers, ...sources.selectedDrivers])
  const rows = new Map<string, PickerDriver>()
  for (const driver of sources.queryDrivers) {
    const key = driverDisplayKey(driver)
    if (key) rows.set(key, mergeKeepingPlate(rows.get(key) ?? known.get(key), driver))
  }
  if (!sources.searchKeyword.trim())
    for (const [key, driver] of known) if (!rows.has(key)) rows.set(key, driver)

  const leading =
    mode === 'create' ? initialSelectedDriverIds.map(asText) : historicalDrivers.map(driverDisplayKey)
  const leads = (driver: PickerDriver) => Number(leading.includes(driverDisplayKey(driver)))
  return [...rows.values()].sort((one, other) => leads(other) - leads(one))
}

/** The chosen drivers as they are now. Whoever isn't in the list is searched for; whoever isn't found stays as they were. */
export async function refreshSelectedDrivers(sources: {
  selectedDrivers: PickerDriver[]
  listDrivers: PickerDriver[]
  queryByKeyword: (keyword: string) => Promise<PickerDriver[]>
}) {
  const { selectedDrivers, listDrivers, queryByKeyword } = sources
  const listed = listDrivers.map(driverIdentityKey)
  const found = await Promise.all(
    selectedDrivers.map(async driver => {
      const key = driverIdentityKey(driver)
      const keyword = asText(driver.driverPhoneNumber) || asText(driver.driverName)
      if (!key || !keyword || listed.includes(key)) return {}
      const results = await queryByKeyword(keyword).catch(() => [])
      return results.find(result => driverIdentityKey(result) === key) ?? {}
    }),
  )
  return mergeDriverUpdates(selectedDrivers, [...listDrivers, ...found])
}
