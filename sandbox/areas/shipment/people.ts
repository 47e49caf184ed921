/*
 * Answers with the employees and phone numbers that a shipment can name, and changes nothing. Both
 * employee addresses run through one filter on the user's company, and one of them can narrow it
 * by organisation. The phone numbers are joined from the user's goods sources and their tagged
 * contacts.
 */
import type { listAvailableEmployeesByCompanyId } from '../../../src/api/account/companies'
import type { queryRecentRptnoPhone } from '../../../src/api/places/contacts'
import type { listAvailableEmployees } from '../../../src/api/waybills/tms/parties'
import { ok } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import { sourcesOf, trade } from '../../trade/book'
import contacts from '../places/contacts'

const REPORTS = 1

/** Whom a shipment can name: its handler, and whom drivers report to. */
const people = area()

const employeesOf = (call: Pick<Call<unknown>, 'people' | 'user'>, orgIds?: string[] | null) =>
  call.people.accounts.flatMap(({ company, employee, person }) => {
    if (!employee || !person || company !== call.user.company) return []
    // Employees without an organisation pass whatever is asked for. An empty list still filters
    // and leaves just those, while null or no list at all lets everybody through.
    if (orgIds && employee.organisation && !orgIds.includes(employee.organisation.bizId)) return []
    return { userBaseId: person.userBaseId, employeeUserName: person.name }
  })

people.on<typeof listAvailableEmployeesByCompanyId>('S /employee/list-available-by-companyId', call =>
  ok(employeesOf(call, call.body.orgIds)),
)

people.on<typeof listAvailableEmployees>('/gateway/pvx-user/employee/list-available-by-companyId', call =>
  ok(employeesOf(call)),
)

people.on<typeof queryRecentRptnoPhone>(
  '/gateway/pvx-user/goods-source/query-recent-rptno-phone',
  ({ of, user }) => {
    const used = sourcesOf(of(trade), user).map(
      ({ shipment }) => ('rptnoPhone' in shipment && shipment.rptnoPhone) || '',
    )
    const known = ownRows(of(contacts).byCompany, user).filter(({ tags }) => tags.includes(REPORTS))
    // Numbers already used on goods sources come first, and a Set keeps the first of any repeats.
    // So when the list is cut to ten, contacts are the first to go. Empty numbers are dropped
    // before that.
    const phones = new Set([...used, ...known.map(({ tel }) => tel)].filter(Boolean))
    return ok([...phones].slice(0, 10).map(rptnoPhone => ({ rptnoPhone })))
  },
)

export default people
