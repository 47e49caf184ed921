// The company's drivers and vehicles, as a waybill names them.
import {
  queryCompanyCars,
  queryCompanyCarsWithDefaults,
  queryCompanyDrivers,
  type CompanyCar,
  type CompanyDriver,
} from '@/api/waybills/tms/parties'
import type { AllOf } from '@/utils/records'
import { asText } from '@/utils/text'
import type { TmsDriver, TmsVehicle } from '../form/form'

const AVAILABLE = '11'
const LOOK_UP = { currentPage: 1, pageLength: 50, countTotal: true }

export const TRAILERS = { trailerType: '3' } as const

export const driverOf = (row: CompanyDriver) =>
  ({
    relationId: asText(
      row.driverCapacityRelationId || row.capacityRelationId || row.driver_capacity_relation_id,
    ),
    code: asText(row.driverCode || row.driver_code),
    userId: asText(row.driverUserId),
    name: asText(row.driverName),
    phone: asText(row.driverPhoneNumber),
    idCardNo: asText(row.driverIdCardNo),
  }) satisfies AllOf<TmsDriver>

/** A key that no other driver has, made of the surest thing that is known. */
export const driverKeyOf = ({ relationId, code, userId, phone, name }: TmsDriver) =>
  (relationId && `rel:${relationId}`) ||
  (code && `code:${code}`) ||
  (userId && `uid:${userId}`) ||
  `m:${phone}|${name}`

/** Undefined for a record that names none. */
export function vehicleOf(row?: CompanyCar | null): TmsVehicle | undefined {
  const plateNo = asText(row?.plateNo)
  const code = asText(row?.carCode)
  if (!plateNo && !code) return undefined
  return {
    plateNo,
    code,
    plateColor: asText(row?.plateColor),
    type: asText(row?.vehicleType) || asText(row?.carType),
  } satisfies AllOf<TmsVehicle>
}

/** Also true of a record without a state. */
export const isAvailable = (row: CompanyDriver & CompanyCar) =>
  ['', AVAILABLE].includes(asText(row.state ?? row.driverState ?? row.carState ?? row.vehicleState))

/**
 * The platform finds parts of numbers, too: only the whole counts. A driver may be with the company several times: of
 * those the given relation counts, else the newest.
 */
export async function findDriver(phone: string, relationId?: string) {
  const { model } = await queryCompanyDrivers({ ...LOOK_UP, filterModel: { driverPhoneNumber: phone } })
  const rows = (model ?? []).filter(row => driverOf(row).phone === phone)
  return rows.find(row => relationId && driverOf(row).relationId === relationId) ?? rows.at(-1)
}

const withPlate = (rows: CompanyCar[] | undefined, plateNo: string) =>
  rows?.find(row => asText(row.plateNo).toUpperCase() === plateNo.toUpperCase())

export async function findVehicle(plateNo: string, kind?: typeof TRAILERS) {
  const { model } = await queryCompanyCars({ ...LOOK_UP, filterModel: { plateNo, ...kind } })
  return withPlate(model, plateNo)
}

/** Among those that this driver usually takes, too. */
export async function findVehicleFor(plateNo: string, driverCapacityRelationId?: string) {
  const filterModel = { plateNo, driverCapacityRelationId }
  return withPlate((await queryCompanyCarsWithDefaults({ ...LOOK_UP, filterModel })).model, plateNo)
}
