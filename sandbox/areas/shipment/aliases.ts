/*
 * Keeps the names that companies give their shipments, and answers requests to search, add and
 * delete them. The names of all companies share one list, so each handler compares the company's
 * id with the user's before it shows or changes anything. New names go to the front, which keeps
 * the newest first without sorting.
 */
import type {
  createGoodsAlias,
  deleteGoodsAlias,
  queryGoodsAliasAndLineList,
  queryGoodsAliasList,
} from '../../../src/api/cargo/goods-names'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import { book, entriesOf } from '../places/book'
import { rowOf } from '../places/book-rows'

/** The names that companies give their shipments, the newest first. */
const aliases = area({
  // lastId has to be no lower than the highest id in the list, or a new name would get an id
  // already taken.
  seed: () => ({
    lastId: 4_200_002,
    all: [
      { id: '4200002', companyId: '61001', alias: '园区二期螺纹钢' },
      { id: '4200001', companyId: '61001', alias: '月度保供' },
    ],
  }),
})

/**
 * An empty keyword matches all names of the company. A user without a company finds none, as
 * undefined equals no stored id.
 */
const findOwn = ({ all }: ReturnType<typeof aliases.seed>, user: Account, keyword = '') =>
  all
    .filter(({ companyId, alias }) => companyId === user.company?.companyId && alias.includes(keyword))
    .map(({ id, alias }) => ({ id, alias }))

aliases.on<typeof queryGoodsAliasList>('S /goods/goods-alias/query', ({ state, user, body }) =>
  page(findOwn(state, user, body.filterModel?.alias), body),
)

aliases.on<typeof queryGoodsAliasAndLineList>('/gateway/pvx-user/goods-alias/query-alias-and-line', call => {
  const keyword = call.text('keyword')
  return ok({
    aliasList: findOwn(call.state, call.user, keyword),
    lineList: entriesOf(call.of(book), call.user)
      .filter(({ kind, name }) => kind === 'line' && name.includes(keyword))
      .map(line => rowOf(line, call)),
  })
})

aliases.on<typeof createGoodsAlias>('S /goods/goods-alias/create', 'anybody', ({ state, user, text }) => {
  const companyId = user.company?.companyId
  const alias = text('alias')
  if (!companyId || !alias) return fail('请输入别名')
  // The same name may exist in two companies, but not twice in one.
  if (state.all.some(kept => kept.companyId === companyId && kept.alias === alias)) return fail('别名已存在')
  // The counter goes up before it is used, so the first new id is 4200003. Deleting doesn't lower
  // it, so ids aren't reused.
  state.all.unshift({ id: String(++state.lastId), companyId, alias })
  return ok(true)
})

aliases.on<typeof deleteGoodsAlias>('S /goods/goods-alias/delete', 'anybody', ({ state, user, text }) => {
  // Another company's id fails just like an unknown one.
  const found = state.all.find(
    ({ id, companyId }) => id === text('id') && companyId === user.company?.companyId,
  )
  if (!found) return fail('别名不存在')
  state.all = state.all.filter(kept => kept !== found)
  return ok(true)
})

export default aliases
