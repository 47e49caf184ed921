/*
 * Serves a company's phone list: searching it, giving the default contact, and creating, changing
 * and deleting contacts. The handlers get the company's rows from `ownRows`, and `save` and
 * `removeRow` change that array in place, so it has to be the stored one and not a copy. Creating
 * and updating share `save`, which makes its checks before it writes.
 */
import type {
  Contact,
  createTelDict,
  deleteTelDict,
  pageQueryTelDict,
  queryDefaultTelDict,
  updateTelDict,
} from '../../../src/api/places/contacts'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { ownRows, removeRow } from '../../people/own-rows'

/**
 * Zero is a real tag, so compare tags and don't test them for truth.
 */
const LOADING = 0
const REPORTS = 1

/** The company has no default for reports yet: its next report contact is offered as that. */
const SEED: [name: string, tel: string, ...tags: number[]][] = [
  ['周立群', '13962418805', LOADING],
  ['顾海峰', '13815276031', LOADING],
  ['林晓禾', '13800000002', LOADING, REPORTS],
  ['缪志远', '13771582940', LOADING],
  ['钱慧', '15061873326', LOADING],
  ['陆一鸣', '18651507492', LOADING],
  ['秦朗', '13851946270', LOADING],
  ['昆山调度室', '18912650377', REPORTS],
]

/** By company, the newest first. */
const contacts = area({
  // `lastId` starts above the seeded ids, which run from 7610001 to 7610008; the first new contact
  // gets 7610101.
  seed: () => ({
    lastId: 7_610_100,
    byCompany: new Map<string, Contact[]>([
      [
        '61001',
        SEED.map(([name, tel, ...tags], index) => ({
          id: String(7_610_001 + index),
          name,
          tel,
          tags,
          defaultFlag: 0,
        })),
      ],
    ]),
  }),
})

const GONE = '联系人不存在或已删除'

/** A number is listed once, and a company has one default. */
function save(rows: Contact[], { id, name, tel, tags, defaultFlag }: Contact) {
  if (!name || !tel || !tags?.length) return fail('请填写姓名、手机号和标签')
  // The contact's own row is left out, so it can be saved with its number unchanged.
  if (rows.some(row => row.tel === tel && row.id !== id)) return fail('该手机号已存在')
  // Comes after the checks, so a refused contact doesn't cost the company its default. Saving the
  // default contact with a flag of 0 leaves the company without one.
  if (defaultFlag) for (const row of rows) row.defaultFlag = 0
  // Picks the fields by name, so nothing else from the request body gets into the list.
  const contact = { id, name, tel, tags, defaultFlag }
  const stored = rows.find(row => row.id === id)
  if (stored) Object.assign(stored, contact)
  else rows.unshift(contact)
  return ok()
}

contacts.on<typeof pageQueryTelDict>('S /tel-dict/page-query', ({ state, user, body }) => {
  const { tag, name = '', tel = '' } = body.filterModel
  // The tag `0` sent as a string is truthy and does filter; `Number` is needed because the rows
  // hold numbers.
  const found = ownRows(state.byCompany, user).filter(
    row => (!tag || row.tags.includes(Number(tag))) && row.name.includes(name) && row.tel.includes(tel),
  )
  return page(found, body)
})

contacts.on<typeof queryDefaultTelDict>('S /tel-dict/query-default', ({ state, user }) =>
  ok(ownRows(state.byCompany, user).find(row => row.defaultFlag)),
)

// The new id is spread last, so an id in the body can't overwrite a contact that exists.
contacts.on<typeof createTelDict>('S /tel-dict/create', 'contacts.add', ({ state, user, body }) =>
  save(ownRows(state.byCompany, user), { ...body, id: String(++state.lastId) }),
)

contacts.on<typeof updateTelDict>('S /tel-dict/update', 'contacts.edit', ({ state, user, body }) => {
  const rows = ownRows(state.byCompany, user)
  // Checked here because `save` would add a contact with an unknown id as a new one.
  return rows.some(row => row.id === body.id) ? save(rows, body) : fail(GONE)
})

contacts.on<typeof deleteTelDict>('S /tel-dict/delete', 'contacts.remove', ({ state, user, body }) =>
  removeRow(ownRows(state.byCompany, user), row => row.id === body.id) ? ok() : fail(GONE),
)

export default contacts
