import { getCustomerName } from '@/api/account/companies'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { currentCompanyId } from '@/features/pricing/company'
import { asText } from '@/utils/text'
import { isFindDriver } from '../form/kinds'

/** Goods that are handed on to drivers keep the customer of their order. */
export const takesCustomerFromCarrierOrder = (form: PublishFormData) =>
  Boolean(form.isFromCarrierOrder) && isFindDriver(form) && !form.carrierOrderFindCarrier

/** The first of the company's customers; undefined when they can't be had. */
export async function getDefaultCustomerByCurrentCompany() {
  const companyId = currentCompanyId()
  if (!companyId) return undefined
  try {
    const { model } = await getCustomerName({
      countTotal: true,
      currentPage: 1,
      pageLength: 100,
      filterModel: {
        customerName: '',
        state: '11',
        customerType: 1,
        excludedMainBody: true,
        companyId,
        byMyself: '1',
      },
    })
    return { customerId: asText(model?.[0]?.customerId), customerName: asText(model?.[0]?.customerName) }
  } catch (error) {
    console.error('[getDefaultCustomerByCurrentCompany]', error)
    return undefined
  }
}
