/*
 * Serves the company's address book: searching, reading, creating, changing and deleting entries,
 * and finding the line between two points. `saveAddress` and `saveLine` turn a form into stops and
 * hand them to `store`, which adds owner and name, asks `refusalOf` and writes last. The entries
 * live in the state of `book`, shared with other areas, and an entry of another company counts as
 * missing. Tours can be listed and read here, but not changed or deleted.
 */
import type {
  AddressCommand,
  createCommonAddress,
  createCommonLine,
  deleteCommonAddress,
  getCommonAddressDetail,
  getLineByAddress,
  LineCommand,
  pageQueryCommonAddress,
  updateCommonAddress,
  updateCommonLine,
} from '../../../src/api/places/addresses'
import { fail, ok, okInData, page } from '../../answer'
import { area, type Call } from '../../area'
import type { Entry, Stop } from '../../trade/places'
import { book, entriesOf, findEntry, isLine, nextId, refusalOf, removeEntry } from './book'
import { ADDRESS_TYPES, LINE_MODES, rowOf, stopOf } from './book-rows'

/** Addresses, and lines from one to another. */
const addresses = area()

const GONE = '地址不存在或已删除'

const ownEntry = ({ of, user }: Pick<Call<unknown>, 'of' | 'user'>, id: string) =>
  findEntry(of(book), user.company?.companyId, id)

/** The address book of the publish form lets everybody keep places and lines, but not the addresses for receipts. */
const neededTo = (deed: 'add' | 'edit' | 'remove', isForReceipts: boolean) =>
  isForReceipts ? (`receiptAddresses.${deed}` as const) : 'anybody'

/**
 * Province, city, area and detail are joined without spaces, so a search such as `苏州市昆山市` can run
 * across their borders.
 */
const wordsOf = ({ name, stops }: Entry) => [
  name,
  ...stops.flatMap(stop => [stop.shortName, stop.provinceName + stop.cityName + stop.areaName + stop.detail]),
]

addresses.on<typeof pageQueryCommonAddress>('S /common-address/page-query', call => {
  const { lineAddressType, lineMode, keyword = '' } = call.body.filterModel
  // Lines and tours have the same address type, so `lineMode` is what tells them apart; without it
  // both are found.
  const found = entriesOf(call.of(book), call.user).filter(
    entry =>
      ADDRESS_TYPES[entry.kind] === lineAddressType &&
      (!lineMode || LINE_MODES[entry.kind] === lineMode) &&
      wordsOf(entry).some(words => words.includes(keyword.trim())),
  )
  return page(
    found.map(entry => rowOf(entry, call)),
    call.body,
  )
})

addresses.on<typeof getCommonAddressDetail>('S /common-address/detail', call => {
  const entry = ownEntry(call, call.body.id)
  return entry ? okInData(rowOf(entry, call)) : fail(GONE)
})

/** An entry stays with the organisation that it was made for. */
function store(
  { of, user, body, text }: Call<unknown, AddressCommand | LineCommand>,
  told: Omit<Entry, 'companyId' | 'orgId' | 'name'>,
  stored?: Entry,
) {
  // Built apart from `stored`, so a refused change leaves the old entry as it was.
  const entry = {
    ...told,
    companyId: user.company?.companyId ?? '',
    orgId: stored?.orgId ?? body.orgId ?? '',
    name: text('lineShortName'),
  }
  const refusal = refusalOf(of(book), user, entry)
  if (refusal) return fail(refusal)
  // Changes the stored object in place, so the entry keeps its position. A new one goes to the
  // front, because the book is kept with the newest first.
  if (stored) Object.assign(stored, entry)
  else of(book).entries.unshift(entry)
  return ok()
}

function saveAddress(call: Call<unknown, AddressCommand>, stored?: Entry) {
  // A new address and its one stop share this id. It is drawn before the entry is checked, so a
  // refusal uses up a number and ids can have gaps.
  const id = stored?.id ?? nextId(call.of(book))
  const kind = call.body.lineAddressType === ADDRESS_TYPES.receiptAddress ? 'receiptAddress' : 'address'
  const stop = stopOf(call.body, stored?.stops[0] ?? { id, side: 'load' })
  // The stored kind goes before the one sent, so a change can't turn a plain address into one for
  // receipts, or back.
  return store(call, { id, kind: stored?.kind ?? kind, stops: [stop] }, stored)
}

function saveLine(call: Call<unknown, LineCommand>, stored?: Entry) {
  const { addressCommands, lineMileage } = call.body
  if (addressCommands.length !== 2) return fail('线路须有一个装货地址和一个卸货地址')
  // The stops that an end may name by id. An end taken from an address keeps that id, so the same
  // id can occur in both; the line's own stops come first, since `find` takes the first match and
  // these hold the line's own fences.
  const known = [
    ...(stored?.stops ?? []),
    ...entriesOf(call.of(book), call.user).flatMap(({ stops }) => stops),
  ]
  const stops = addressCommands.map((end, index) => {
    // An id that isn't known gets a new number and makes a new stop, where a tour would refuse it.
    const was = known.find(({ id }) => id === end.lineId) ?? { id: nextId(call.of(book)) }
    // The position decides the side and overrides that of the known stop: index 0 loads, index 1
    // unloads.
    return stopOf(end, { ...was, side: index ? 'unload' : 'load' })
  })
  return store(
    call,
    { id: stored?.id ?? nextId(call.of(book)), kind: 'line', stops, mileage: lineMileage },
    stored,
  )
}

addresses.on<typeof createCommonAddress>(
  'S /common-address/create',
  ({ body }) => neededTo('add', body.lineAddressType === ADDRESS_TYPES.receiptAddress),
  call => saveAddress(call),
)
addresses.on<typeof createCommonLine>('S /common-address/create-line', 'anybody', call => saveLine(call))

// The right is judged by the stored entry and not by the type that was sent. An id that isn't
// found needs no special right, and the handler then answers `GONE`.
addresses.on<typeof updateCommonAddress>(
  'S /common-address/update',
  call => neededTo('edit', ownEntry(call, call.body.lineId)?.kind === 'receiptAddress'),
  call => {
    const stored = ownEntry(call, call.body.lineId)
    return stored && !isLine(stored) ? saveAddress(call, stored) : fail(GONE)
  },
)

addresses.on<typeof updateCommonLine>('S /common-address/update-line', 'anybody', call => {
  const stored = ownEntry(call, call.body.lineId)
  return stored?.kind === 'line' ? saveLine(call, stored) : fail('线路不存在或已删除')
})

addresses.on<typeof deleteCommonAddress>(
  'S /common-address/delete',
  call => neededTo('remove', ownEntry(call, call.body.id)?.kind === 'receiptAddress'),
  call => {
    const entry = ownEntry(call, call.body.id)
    if (!entry || entry.kind === 'tour') return fail(GONE)
    removeEntry(call.of(book), entry)
    return ok()
  },
)

addresses.on<typeof getLineByAddress>('S /common-address/get-line-by-address', ({ of, user, body }) => {
  // Compared as numbers, so `120.90` and `120.9` are the same place. There is no tolerance: a
  // point a few metres away doesn't match.
  const isAt = (stop: Stop, { longitude, latitude }: typeof body.sendAddress) =>
    Number(stop.longitude) === Number(longitude) && Number(stop.latitude) === Number(latitude)
  const line = entriesOf(of(book), user).find(
    ({ kind, stops }) =>
      kind === 'line' && isAt(stops[0]!, body.sendAddress) && isAt(stops[1]!, body.receiveAddress),
  )
  // Finding no line isn't a failure: `ok` is then given undefined.
  return ok(line && { lineId: line.id, lineShortName: line.name, lineMileage: line.mileage })
})

/** So many addresses in each company's book, for a long list: `?count=2000`. */
addresses.control('addresses', ({ of, query }) => {
  const state = of(book)
  // The models come from the seed and not from the current book, so the result doesn't depend on
  // earlier edits. Plain addresses are replaced, while lines, tours and receipt addresses stay.
  const seeded = book.seed().entries.filter(({ kind }) => kind === 'address')
  state.entries = state.entries.filter(({ kind }) => kind !== 'address')
  for (const owner of new Set(seeded.map(({ companyId }) => companyId))) {
    const models = seeded.filter(({ companyId }) => companyId === owner)
    for (let index = 0; index < Number(query.count ?? 0); index++) {
      // The models take turns: with three of them, index 3 uses the first again, and its name ends
      // in `4号库`.
      const model = models[index % models.length]!
      const id = nextId(state)
      const name = `${model.name}${index + 1}号库`
      state.entries.push({ ...model, id, name, stops: [{ ...model.stops[0]!, id, shortName: name }] })
    }
  }
})

export default addresses
