/*
 * Lists the customers of the user's own company in two shapes, one for each operation. Nothing is
 * stored: the rows are worked out anew from the company on each call. The filter is read from
 * `filterModel`, the paging from the body around it.
 */
import type { getCustomerName } from '../../../src/api/account/companies'
import type { queryCompanyCustomers } from '../../../src/api/waybills/tms/parties'
import { fail, page } from '../../answer'
import { area } from '../../area'
import type { Company } from '../../people/people'
import { holds } from '../../trade/entries'
import { CARRIERS } from '../../trade/parties'

const OUTSIDERS = ['南通远帆钢结构有限公司', '常州恒益新材料有限公司', '杭州栖岭建设集团有限公司']

/** Whom a company ships for: itself first. */
const customersOf = ({ companyId, companyName }: Company) =>
  [companyName, ...OUTSIDERS].map((name, index) => ({
    customerId: `${companyId}0${index + 1}`,
    customerName: name,
    customerCompanyId: index ? undefined : companyId,
  }))

const customers = area()

customers.on<typeof getCustomerName>('/gateway/crm/CrmCustomer/crmCustomerPaging', ({ user, body }) => {
  const { companyId, customerName } = body.filterModel
  // Compared with the login's company, so a request can't list the customers of another one.
  if (companyId !== user.company?.companyId) return fail('无权查询该企业的客户')
  // For company 61001 the ids run from 6100101 to 6100104. Filtering comes before paging, so the
  // total counts the matches only.
  return page(
    customersOf(user.company).filter(row => row.customerName.includes(customerName)),
    body,
  )
})

/** To the transport management the carriers are customers of type "2". */
customers.on<typeof queryCompanyCustomers>('S /company-customer/page-list', ({ user, body }) => {
  const { companyId, customerName, customerType } = body.filterModel
  if (companyId !== user.company?.companyId) return fail('无权查询该企业的客户')
  // Carriers keep the ids they have in trade, while the other customers are reduced to the two
  // fields that this operation answers.
  const rows =
    customerType === '2'
      ? CARRIERS.map(({ id, name }) => ({ customerId: id, customerName: name }))
      : customersOf(user.company).map(row => ({ customerId: row.customerId, customerName: row.customerName }))
  return page(
    rows.filter(row => holds(customerName, row.customerName)),
    body,
  )
})

export default customers
