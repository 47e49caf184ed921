// The company's customers, carriers and employees, as a waybill names them.
import { listAvailableEmployees, queryCompanyCustomers } from '@/api/waybills/tms/parties'
import { currentUserAsHandler } from '@/features/shipment/people/handlers'
import { rowsOf } from '@/service/paging'
import { ownCompanyId } from '@/store/own-company'
import { asText, cutText } from '@/utils/text'
import type { Named } from '../form/form'

/** A customer must be in business with the company; a carrier may be in any state. */
const KINDS = { customer: { customerType: '1', state: '11' }, carrier: { customerType: '2' } } as const
type Kind = keyof typeof KINDS

const MAX_SEARCH_LENGTH = 40

/** Undefined where a record names nobody. */
export const named = (id: unknown, name: unknown): Named | undefined =>
  asText(id) || asText(name) ? { id: asText(id), name: asText(name) } : undefined

export async function searchCustomers(
  kind: Kind,
  customerName: string,
  currentPage: number,
  pageLength: number,
) {
  const filterModel = { companyId: ownCompanyId(), customerName, ...KINDS[kind] }
  const { model, total } = await queryCompanyCustomers({
    filterModel,
    currentPage,
    pageLength,
    countTotal: true,
  })
  return { list: (model ?? []).flatMap(row => named(row.customerId, row.customerName) ?? []), total }
}

/** Whom an earlier waybill names, if the company still has them. */
export async function findValidCustomer(kind: Kind, wanted?: Named) {
  if (!wanted) return undefined
  const name = cutText(wanted.name, MAX_SEARCH_LENGTH)
  const { list } = await searchCustomers(kind, name || wanted.id.slice(0, MAX_SEARCH_LENGTH), 1, 80)
  return list.find(({ id }) => id === wanted.id) ?? list.find(found => found.name === name)
}

export async function loadHandlers() {
  const companyId = ownCompanyId()
  if (!companyId) return []
  const { model } = await listAvailableEmployees({ companyId })
  return rowsOf(model)
    .map(row => ({
      id: asText(row.userBaseId ?? row.userId),
      name: asText(row.employeeUserName) || asText(row.userName),
    }))
    .filter(({ id }) => id)
}

export function userAsHandler() {
  const { handlerId, handlerName } = currentUserAsHandler()
  return handlerId ? named(handlerId, handlerName || '当前用户') : undefined
}
