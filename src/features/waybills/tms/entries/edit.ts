/*
 * Builds the form for changing an existing TMS waybill. The stored detail is loaded first, because
 * the plan, the transport and the customer lookup all start from it; those three then run side by
 * side. Lookups of goods names and of the customer may fail without harm to the form, whereas a
 * failure of the detail rejects the whole call.
 */
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { orNothing } from '@/async/or-nothing'
import { formatDate } from '@/utils/dates'
import type { AllOf } from '@/utils/records'
import { feesOfEdit } from '../../fees/stored-fees'
import { newTmsForm, type Capacity, type TmsWaybillForm } from '../form/form'
import { namedAs, type TmsGoodsRow } from '../form/goods'
import { driverOf, vehicleOf } from '../parties/capacity'
import { findValidCustomer } from '../parties/people'
import { findGoodsName, loadStoredPlan, loadTmsDetail, partiesOf, switchesOf } from './stored'
import { loadStoredTransport } from './stored-transport'

function driverAndVehiclesOf({ tmsWaybillCapacity: told = {} }: TmsWaybillDetail) {
  // The inner call reads the code from the stored fields, with `driverId` as the fallback. The
  // outer one then reads the driver anew with that code and the mobile number.
  const driver = driverOf({
    ...told,
    driverCode: driverOf(told).code || told.driverId,
    driverPhoneNumber: told.driverMobile,
  })
  // A driver without a phone number counts as none.
  return {
    driver: driver.phone ? driver : undefined,
    vehicle: vehicleOf(told),
    trailer: vehicleOf({
      plateNo: told.trailerPlateNo,
      plateColor: told.trailerPlateColor,
      carCode: told.trailerCarCode,
    }),
  }
}

/** A row that is known by its name alone gets the codes that the company has for that name. */
async function withGoodsName(row: TmsGoodsRow) {
  // A row that already has a `nameId` is not looked up, and a failed lookup leaves the row as it
  // was.
  const found = !row.nameId && (await orNothing(findGoodsName(row), '根据货物名称匹配主数据失败:'))
  if (!found) return row
  const { nameId, category, pack } = namedAs(found)
  // The company's codes win, but a blank one doesn't wipe out what the row has.
  return { ...row, nameId, category: category || row.category, pack: pack || row.pack }
}

/** A stored waybill as it stands. What the form shows already stands in for what doesn't come again. */
export async function formToEdit(waybillId: string, shown?: TmsWaybillForm) {
  const stored = await loadTmsDetail(waybillId)
  const { customer, handler, carrier } = partiesOf(stored)
  const [plan, transport, validCustomer] = await Promise.all([
    loadStoredPlan(waybillId, stored).then(async loaded => ({
      ...loaded,
      goods: await Promise.all(loaded.goods.map(withGoodsName)),
    })),
    loadStoredTransport(waybillId, stored, shown?.transport),
    orNothing(findValidCustomer('customer', customer), '查询客户失败:'),
  ])
  // If the lookup finds no customer or fails, the stored one stays. The opening time is the stored
  // one, else the one shown, else today.
  return newTmsForm({
    ...plan,
    origin: { scene: 'edit' as const, waybillId, stored },
    customer: validCustomer ?? customer,
    handler,
    openingTime: formatDate(stored.tmsWaybillBase?.openingTime || shown?.openingTime || new Date()),
    fees: feesOfEdit(stored),
    capacity: { ...driverAndVehiclesOf(stored), carrier, ...switchesOf(stored) } satisfies AllOf<Capacity>,
    transport,
  } satisfies AllOf<TmsWaybillForm>)
}
