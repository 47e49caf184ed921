/*
 * Loads the employees of the user's company and reduces each row to an id and a name.
 */
import { listAvailableEmployeesByCompanyId } from '@/api/account/companies'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'

export interface Employee {
  id: string
  name: string
}

/** Of the user's company. */
export async function loadEmployees(): Promise<Employee[]> {
  const companyId = ownCompanyId()
  const { model } = await listAvailableEmployeesByCompanyId({ companyId })
  // A missing list gives an empty array; rows with an empty id are dropped.
  return (model ?? [])
    .map(row => ({ id: asText(row.userBaseId), name: asText(row.employeeUserName) }))
    .filter(({ id }) => id)
}
