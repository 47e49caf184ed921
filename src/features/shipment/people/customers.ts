import { getCustomerName, type Customer } from '@/api/account/companies'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { ownCompanyId } from '@/store/own-company'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'
import { isClassic, isFindCarrier } from '../model/kinds'

export type FormCustomer = Pick<PublishFormData, 'customerId' | 'customerName'>

/** The first hundred. */
async function queryCustomers(companyId: string, customerName = '') {
  if (!companyId) return []
  const { model } = await getCustomerName({
    countTotal: true,
    currentPage: 1,
    pageLength: 100,
    filterModel: {
      customerName,
      state: '11',
      customerType: 1,
      excludedMainBody: true,
      companyId,
      byMyself: '1',
    },
  })
  return model ?? []
}

export const loadCompanyCustomers = sharedLoad('customers', () => queryCustomers(ownCompanyId()), {
  owner: accountKey,
  freshFor: Infinity,
})

/** The company as its own customer. It never rejects. */
export async function findSelfCustomer(companyId: string, companyName: string) {
  if (!companyName) return undefined
  const customers = await queryCustomers(companyId, companyName).catch((error: unknown) =>
    console.error('查询默认客户（自己）失败:', error),
  )
  return customers?.find(customer => isSameCode(customer.customerCompanyId, companyId))
}

/** Of a form, an order or a row of the customer list; what the platform sends may hold it in the settlement only. */
export function extractFormCustomer(
  source: Partial<FormCustomer> & { settlementInfo?: object & Partial<FormCustomer> },
): FormCustomer {
  return {
    customerId: asText(source.customerId || source.settlementInfo?.customerId),
    customerName: asText(source.customerName || source.settlementInfo?.customerName),
  }
}

/** The first of the company's customers; nothing when there is none, or they can't be had. */
export async function defaultCustomer(): Promise<Partial<FormCustomer>> {
  const customers = await loadCompanyCustomers().catch((error: unknown) => console.warn('[customers]', error))
  return customers?.[0] ? extractFormCustomer(customers[0]) : {}
}

/** The classic forms begin with the company itself, the others with the first of its customers. */
export async function defaultCustomerOf(form: PublishFormData): Promise<Partial<FormCustomer>> {
  if (!isClassic(form)) return defaultCustomer()
  const { companyId, companyName } = useUserStore().companyModel ?? {}
  const itself = await findSelfCustomer(asText(companyId), asText(companyName))
  return itself ? extractFormCustomer(itself) : {}
}

export const isFormCustomer = (customer: Customer, { customerId, customerName }: FormCustomer) =>
  customerId ? isSameCode(customer.customerId, customerId) : customer.customerName === customerName.trim()

/** A form may name a customer whom the list lacks. The list itself stays as it is: other forms share it. */
export function withFormCustomer(customers: Customer[], form: FormCustomer): Customer[] {
  const customerName = form.customerName.trim()
  if (!customerName || customers.some(customer => isFormCustomer(customer, form))) return customers
  return [{ customerId: form.customerId, customerName }, ...customers]
}

export const takesCustomerFromCarrierOrder = (form: PublishFormData) =>
  Boolean(form.isFromCarrierOrder) && !isFindCarrier(form) && !form.carrierOrderFindCarrier
