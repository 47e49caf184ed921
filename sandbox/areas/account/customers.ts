import type { getCustomerName } from '../../../src/api/account/companies'
import { fail, page } from '../../answer'
import { area } from '../../area'

const OUTSIDERS = ['南通远帆钢结构有限公司', '常州恒益新材料有限公司', '杭州栖岭建设集团有限公司']

/** Whom a company ships for: itself first. */
const customers = area()

customers.on<typeof getCustomerName>('/gateway/crm/CrmCustomer/crmCustomerPaging', ({ user, body }) => {
  const { companyId, customerName } = body.filterModel
  if (companyId !== user.company?.companyId) return fail('无权查询该企业的客户')
  const rows = [user.company.companyName, ...OUTSIDERS].map((name, index) => ({
    customerId: `${companyId}0${index + 1}`,
    customerName: name,
    customerCompanyId: index ? undefined : companyId,
  }))
  return page(
    rows.filter(row => row.customerName.includes(customerName)),
    body,
  )
})

export default customers
