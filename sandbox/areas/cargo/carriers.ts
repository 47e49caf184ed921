/*
 * Finds carriers by name or credit code, page by page, and tags those that already carry an order
 * of the caller's company.
 */
import type { carrierCompanyList } from '../../../src/api/account/companies'
import { page } from '../../answer'
import { area } from '../../area'
import { trade } from '../../trade/book'
import { CARRIERS } from '../../trade/parties'

/** The carriers that a shipper can invite to quote. */
const carriers = area()

carriers.on<typeof carrierCompanyList>('S /company/page-carrier-company', ({ body, of, user }) => {
  // Upper case lets a credit code typed in small letters match. Without a filter the keyword is
  // empty and matches every carrier.
  const keyword = body.filterModel?.keyword.toUpperCase() ?? ''
  const ownOrders = of(trade).orders.filter(({ shipperId }) => shipperId === user.company?.companyId)
  const found = CARRIERS.filter(
    ({ name, creditCode }) => name.includes(keyword) || creditCode.includes(keyword),
  )
  return page(
    found.map(({ id, name, creditCode, capital }) => ({
      companyId: id,
      companyName: name,
      socialCreditCode: creditCode,
      registeredCapital: capital,
      usualTag: ownOrders.some(({ carrierId }) => carrierId === id) ? '1' : '0',
    })),
    body,
  )
})

export default carriers
