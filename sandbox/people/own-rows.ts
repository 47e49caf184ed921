import type { Account } from './people'

/** Whose the user's things are: the company's. Somebody without a company has their own. */
export const ownerOf = ({ company, loginId }: Account) => company?.companyId ?? loginId

/** The owner's list, to read and to change. */
export function ownRows<Row>(byCompany: Map<string, Row[]>, user: Account) {
  const owner = ownerOf(user)
  if (!byCompany.has(owner)) byCompany.set(owner, [])
  return byCompany.get(owner)!
}

/** False when there is no such row. */
export function removeRow<Row>(rows: Row[], isMeant: (row: Row) => boolean) {
  const index = rows.findIndex(isMeant)
  if (index >= 0) rows.splice(index, 1)
  return index >= 0
}
