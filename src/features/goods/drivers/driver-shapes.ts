// A driver as the search, a shipment form and a goods source each spell them.
import type { DriverAssignment } from '@/api/goods/goods-operations'
import type { AssignedDriver } from '@/api/goods/goods-source-types'
import { asText } from '@/utils/text'
import { dedupeDrivers, driverIdentityKey, type PickerDriver } from './picker-drivers'

/**
 * Renames an assigned supplier's fields to the picker's, for example driverMobile to
 * driverPhoneNumber and vehiclePlateNo to plateNo. toSupplier goes the other way, so a name
 * changed in one has to change in the other.
 */
const toSelectableDriver = (supplier: AssignedDriver): PickerDriver => ({
  driverId: asText(supplier.driverId),
  driverName: supplier.driverName,
  driverPhoneNumber: supplier.driverMobile,
  driverType: supplier.driverType,
  plateNo: supplier.vehiclePlateNo,
  plateColor: supplier.vehiclePlateColor,
  drivingLicenseType: supplier.licenseType,
  idCardValidStatus: supplier.realNameAuth,
  coldChainVehicleFlag: supplier.coldChainVehicleFlag,
  carType: supplier.carType,
  carLength: supplier.carLength,
})

/**
 * A supplier without an id gets no displayKey here, so its key is empty and dedupeDrivers drops
 * it. The history variant below adds a key by index to keep such rows. The default covers
 * undefined, not null.
 */
export const fromAssignSupplierList = (suppliers: AssignedDriver[] = []) =>
  dedupeDrivers(suppliers.map(toSelectableDriver))

/** Of a published goods source: who has no id any more is still shown. */
export const fromAssignedSupplierHistory = (suppliers: AssignedDriver[] = []) =>
  dedupeDrivers(
    suppliers.map((supplier, index) => ({
      ...toSelectableDriver(supplier),
      displayKey: `invalid-history-${index}`,
    })),
  )

/**
 * The key doubles as the test: an empty id is falsy, so drivers that exist only by their
 * displayKey fall out here. Merging comes first, so a driver listed twice is sent once with the
 * filled fields of both.
 */
const sendable = (drivers: PickerDriver[]) => dedupeDrivers(drivers).filter(driverIdentityKey)

/**
 * The part that both requests share. toAssignSupplierList has to spread it before its own
 * driverName, or the '' for a nameless driver would be overwritten by undefined.
 */
const toSupplier = (driver: PickerDriver) => ({
  driverId: driverIdentityKey(driver),
  driverName: driver.driverName,
  driverMobile: driver.driverPhoneNumber,
  driverType: driver.driverType,
  vehiclePlateNo: driver.plateNo,
  vehiclePlateColor: driver.plateColor,
  licenseType: driver.drivingLicenseType,
  realNameAuth: driver.idCardValidStatus,
})

/** For a shipment form. */
export const toAssignSupplierList = (drivers: PickerDriver[]) =>
  sendable(drivers).map(driver => ({
    ...toSupplier(driver),
    driverName: driver.driverName ?? '',
    coldChainVehicleFlag: driver.coldChainVehicleFlag,
    carType: driver.carType,
    carLength: driver.carLength,
  }))

/** For a published goods source. */
export const toGoodsAssignSupplierInfo = (drivers: PickerDriver[]): DriverAssignment[] =>
  sendable(drivers).map(driver => ({
    designatedType: 10,
    ...toSupplier(driver),
    driverCapacityRelationId: driver.driverCapacityRelationId,
  }))
