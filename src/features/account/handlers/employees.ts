import { listAvailableEmployeesByCompanyId } from '@/api/account/companies'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

export interface Employee {
  id: string
  name: string
}

/** Of the user's company. */
export async function loadEmployees(): Promise<Employee[]> {
  const companyId = asText(useUserStore().companyModel?.companyId)
  const { model } = await listAvailableEmployeesByCompanyId({ companyId })
  return (model ?? [])
    .map(row => ({ id: asText(row.userBaseId), name: asText(row.employeeUserName) }))
    .filter(({ id }) => id)
}
