import { area } from '../../area'
import { pointOf } from '../../outside/maps/geometry'
import type { Account } from '../../people/people'
import type { Entry, Stop } from '../../trade/places'
import { seedEntries } from '../../trade/seed/address-book'

export interface Book {
  /** The newest first. */
  entries: Entry[]
  lastId: number
}

export const isLine = ({ kind }: Entry) => kind === 'line' || kind === 'tour'

export const nextId = (book: Book) => String(++book.lastId)

/** Undefined, too, for an entry of another company. */
export const findEntry = ({ entries }: Book, companyId: string | undefined, id: unknown) =>
  entries.find(entry => entry.id === String(id) && entry.companyId === companyId)

export const entriesOf = ({ entries }: Book, { company }: Account) =>
  entries.filter(entry => entry.companyId === company?.companyId)

export const removeEntry = (book: Book, entry: Entry) =>
  void book.entries.splice(book.entries.indexOf(entry), 1)

/** Why the user may not store this entry, new or changed; undefined when they may. */
export function refusalOf(book: Book, user: Account, entry: Entry) {
  if (!user.company) return '请先加入或认证企业'
  const { organisations } = user.company
  const { id, orgId, name, stops } = entry
  if (orgId && !organisations.some(({ bizId }) => bizId === orgId)) return '所属组织不存在'
  if (!name || name.length > 20) return '简称须为1至20个字符'
  if (stops.some(stop => !stop.province || !stop.detail)) return '省市区和详细地址不能为空'
  if (stops.some(stop => !pointOf(`${stop.longitude},${stop.latitude}`))) return '经纬度不正确'
  const isNameTaken = entriesOf(book, user).some(
    other => isLine(other) && other.name === name && other.id !== id,
  )
  return isLine(entry) && isNameTaken ? '线路简称已存在' : undefined
}

/** A place that somebody has shipped from or to, unless it can't be told from one that is there already. */
export function keepPlace(book: Book, user: Account, orgId: string, place: Omit<Stop, 'id'>) {
  const isThere = entriesOf(book, user).some(
    ({ kind, stops: [stop] }) =>
      kind === 'address' && stop!.area === place.area && stop!.detail === place.detail,
  )
  const id = nextId(book)
  const entry: Entry = {
    id,
    companyId: user.company?.companyId ?? '',
    orgId,
    kind: 'address',
    name: place.shortName,
    stops: [{ ...place, id, side: 'load' }],
  }
  if (!isThere && !refusalOf(book, user, entry)) book.entries.unshift(entry)
}

/** The address books of all companies. The areas beside this file answer from it: `call.of(book)`. */
export const book = area({ seed: (): Book => ({ entries: seedEntries(), lastId: 7_500_000 }) })
