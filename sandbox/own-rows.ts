import type { Account } from './people'

/** The list of the user's company, to read and to change. Somebody without a company has one of their own. */
export function ownRows<Row>(byCompany: Map<string, Row[]>, { company, loginId }: Account) {
  const owner = company?.companyId ?? loginId
  if (!byCompany.has(owner)) byCompany.set(owner, [])
  return byCompany.get(owner)!
}

/** False when there is no such row. */
export function removeRow<Row>(rows: Row[], isMeant: (row: Row) => boolean) {
  const index = rows.findIndex(isMeant)
  if (index >= 0) rows.splice(index, 1)
  return index >= 0
}
