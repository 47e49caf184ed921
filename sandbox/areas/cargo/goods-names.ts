/*
 * Keeps the goods names of each company and takes them through review. A new name starts in
 * review, and only a refused one can be edited, which sends it back there. Adding and editing pass
 * the same checks before they change a row. The three lists share one row shape but differ in
 * which states they admit and in how they code them.
 */
import type {
  addGoodsName,
  editGoodsName,
  queryAvailableGoodsList,
  queryMyGoodsNames,
  queryTransportPlanGoodsList,
  removeGoodsNameRelation,
} from '../../../src/api/cargo/goods-names'
import { fail, ok, page } from '../../answer'
import { area, type Tables } from '../../area'
import { ownRows, removeRow } from '../../people/own-rows'
import { OPEN_TO_ALL, seedGoods, seedMetals, type NamedGoods } from '../../trade/seed/goods'
import { CATEGORIES } from './categories'

/**
 * Typed by every status, so a new one doesn't compile until it has a code.
 */
const STATUS_CODES: Record<NamedGoods['status'], string> = {
  inReview: '0',
  refused: '1',
  inUse: '2',
  outOfUse: '3',
}

/** By company, the newest first. */
const goodsNames = area({
  // One counter serves all companies, so two of them never get the same new id; the first is
  // 7640101.
  seed: () => ({
    lastId: 7_640_100,
    byCompany: new Map([
      ['61001', seedGoods()],
      ['61011', seedMetals()],
    ]),
  }),
})

/** Category → how cold its goods travel, as a value of the dictionary "temp_ctrl_range". */
const COLD_CHAIN: Record<string, number | undefined> = { '1405': 3 }

const GONE = '货物名称不存在或已解除'
/**
 * Undefined for an unknown pack, which the check below uses to turn it down.
 */
const packName = (tables: Tables, pack: string) => tables.dictionaries.pvx_pack_type?.[pack]

/**
 * Returns the failure to send, or undefined if the goods may be stored. A name must be unique
 * within its organisation, not the company. Leaving out the row with the same id lets an edit keep
 * its own name.
 */
function refusal(rows: NamedGoods[], { id, orgId, name, pack }: NamedGoods, tables: Tables) {
  if (!name) return fail('货物名称不能为空')
  if (!packName(tables, pack)) return fail('包装方式不能为空')
  const isTaken = rows.some(row => row.id !== id && row.orgId === orgId && row.name === name)
  return isTaken ? fail('该货物名称已存在') : undefined
}

/**
 * Goods that were just added have no category, so their type name and temperature stay undefined.
 * Category '1405' gives 3.
 */
const asRow = ({ id, name, category, pack }: NamedGoods, tables: Tables) => ({
  id,
  goodsNameId: id,
  goodsName: name,
  goodsType: category,
  goodsTypeName: category && CATEGORIES[category],
  packType: pack,
  packTypeName: packName(tables, pack),
  tempCtrlRangeType: COLD_CHAIN[category ?? ''],
})

// Shows names in every state, unlike the lists to choose from. The organisation's name is missing
// if the user's company doesn't list that organisation.
goodsNames.on<typeof queryMyGoodsNames>('S /goods/goods-name/query-my-goods-name', call => {
  const { state, user, body, text, tables } = call
  const found = ownRows(state.byCompany, user).filter(({ name }) => name.includes(text('goodsName')))
  const rows = found.map(goods => ({
    ...asRow(goods, tables),
    goodsNameRelationId: `R${goods.id}`,
    status: STATUS_CODES[goods.status],
    orgId: goods.orgId,
    orgName: user.company?.organisations.find(({ bizId }) => bizId === goods.orgId)?.orgShortName,
  }))
  return page(rows, body)
})

goodsNames.on<typeof queryAvailableGoodsList>('S /goods/goods-name/query-available-Goods-list', call => {
  const { state, user, body, tables } = call
  const { goodsName = '', exactGoodsName } = body.filterModel ?? {}
  // An exact name takes precedence and is case-sensitive; the partial search ignores case. With
  // neither, the empty text matches everything in use.
  const matches = (name: string) =>
    exactGoodsName ? name === exactGoodsName : name.toLowerCase().includes(goodsName.toLowerCase())
  const usable = [...ownRows(state.byCompany, user), ...OPEN_TO_ALL].filter(
    ({ status }) => status === 'inUse',
  )
  const rows = usable.filter(({ name }) => matches(name)).map(goods => asRow(goods, tables))
  return page(rows, body)
})

/** The transport management takes a name before its review, and counts the states in its own way. */
const AUDIT_CODES = { inReview: '10', refused: '20', inUse: '30', outOfUse: '40' }

goodsNames.on<typeof queryTransportPlanGoodsList>(
  '/gateway/pvx-user/goods/goods-name/query-transport-plan-Goods-list',
  ({ state, user, body, tables }) => {
    // The company's own names come before those open to all. Names in review are let in here, and
    // the audit status tells them apart.
    const rows = [...ownRows(state.byCompany, user), ...OPEN_TO_ALL]
      .filter(
        ({ name, status }) =>
          ['inUse', 'inReview'].includes(status) && name.includes(body.filterModel.goodsName),
      )
      .map(goods => ({ ...asRow(goods, tables), goodsNameAuditStatus: AUDIT_CODES[goods.status] }))
    return page(rows, body)
  },
)

goodsNames.on<typeof addGoodsName>('S /goods/goods-name/add', 'anybody', ({ state, user, text, tables }) => {
  const rows = ownRows(state.byCompany, user)
  // The number is taken before the checks, so a refused request leaves a gap in the ids.
  const id = String(++state.lastId)
  const goods: NamedGoods = {
    id,
    orgId: text('orgId'),
    name: text('goodsName'),
    pack: text('packType'),
    status: 'inReview',
  }
  const refused = refusal(rows, goods, tables)
  if (refused) return refused
  rows.unshift(goods)
  return ok({ goodsNameId: id })
})

goodsNames.on<typeof editGoodsName>(
  'S /goods/goods-name/edit',
  'goodsNames.edit',
  ({ state, user, text, tables }) => {
    const rows = ownRows(state.byCompany, user)
    const goods = rows.find(({ id }) => id === text('goodsNameId'))
    if (!goods) return fail(GONE)
    if (goods.status !== 'refused') return fail('只有已拒绝的货物可以编辑')
    // The checks run on a copy, so a refused edit leaves the stored row as it was.
    const edited: NamedGoods = {
      ...goods,
      name: text('goodsName'),
      pack: text('packType'),
      status: 'inReview',
    }
    const refused = refusal(rows, edited, tables)
    if (refused) return refused
    // Writes into the existing object, which keeps its place in the list.
    Object.assign(goods, edited)
    return ok({ goodsNameId: goods.id })
  },
)

// Any state can be removed, but only from the caller's own rows; names open to all give the
// failure.
goodsNames.on<typeof removeGoodsNameRelation>(
  'S /goods/goods-name/remove-relation',
  'goodsNames.remove',
  ({ state, user, text }) =>
    removeRow(ownRows(state.byCompany, user), ({ id }) => id === text('goodsNameId')) ? ok() : fail(GONE),
)

export default goodsNames
