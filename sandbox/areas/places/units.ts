/*
 * Lists, creates, edits and deletes the units that hand over or take in goods, held in memory. The
 * handlers get their rows from ownRows for the calling user, so an id in a request is looked up
 * only among those rows. Create and update share one check of the name and run it before they
 * change anything.
 */
import type {
  createLocInst,
  deleteLocInst,
  pageQueryLocInst,
  ShippingUnit,
  updateLocInst,
} from '../../../src/api/places/contacts'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { ownRows, removeRow } from '../../people/own-rows'

const SEED = [
  ['太仓港润泽仓储有限公司', '91320585MA1W7K3R2D'],
  ['张家港海岳水泥有限公司', '91320582MA1N4T8C6F'],
  ['江阴澄砂建材经营部', ''],
  ['无锡锦程不锈钢有限公司', '91320206MA20B5XH9Q'],
  ['无锡西岭物流有限公司', '91320206MA1Y9E2L4U'],
  ['南京龙渡港务有限公司', '91320113MA1P6G7D3B'],
  ['上海沪桥建设工程有限公司第三项目部', ''],
  ['上海浦澜国际货运有限公司', '91310115MA1K3H5W8N'],
  ['杭州崇岳钢铁贸易有限公司', '91330110MA2C8J4Y7T'],
  ['宁波甬潮能源有限公司', '91330206MA2A1R6M5X'],
  ['武汉江楚混凝土有限公司', '91420117MA4K2U9P1E'],
  ['长沙湘麓路桥有限公司', '91430105MA4L7F3Q0C'],
] as const

/** Who hands over or takes in a company's goods. By company, the newest first. */
const units = area({
  // The 12 seeded ids run from 7620001 to 7620012, below lastId. The first created unit gets
  // 7620101, because the counter is raised before it is read.
  seed: () => ({
    lastId: 7_620_100,
    byCompany: new Map<string, ShippingUnit[]>([
      ['61001', SEED.map(([name, uscc], index) => ({ id: String(7_620_001 + index), name, uscc }))],
    ]),
  }),
})

const GONE = '收发货单位不存在或已删除'

/**
 * Returns the failed answer, or undefined if the name may be used. An update passes the unit's own
 * id, or saving it under an unchanged name would count as a duplicate.
 */
function refusal(rows: ShippingUnit[], name: string, id?: string) {
  if (!name) return fail('单位名称不能为空')
  return rows.some(row => row.name === name && row.id !== id) ? fail('该收发货单位已存在') : undefined
}

units.on<typeof pageQueryLocInst>('S /recv-send-loc-inst/page-query', ({ state, user, body }) => {
  // A missing name becomes the empty string, which every name includes, so the whole list is
  // paged.
  const { name = '' } = body.filterModel
  return page(
    ownRows(state.byCompany, user).filter(row => row.name.includes(name)),
    body,
  )
})

units.on<typeof createLocInst>('S /recv-send-loc-inst/create', 'units.add', ({ state, user, text }) => {
  const rows = ownRows(state.byCompany, user)
  const refused = refusal(rows, text('name'))
  if (refused) return refused
  rows.unshift({ id: String(++state.lastId), name: text('name'), uscc: text('uscc') })
  return ok()
})

units.on<typeof updateLocInst>('S /recv-send-loc-inst/update', 'units.edit', ({ state, user, text }) => {
  const rows = ownRows(state.byCompany, user)
  const unit = rows.find(row => row.id === text('id'))
  if (!unit) return fail(GONE)
  const refused = refusal(rows, text('name'), unit.id)
  if (refused) return refused
  // Changes the row in place, so the unit keeps its id and its position in the list.
  Object.assign(unit, { name: text('name'), uscc: text('uscc') })
  return ok()
})

units.on<typeof deleteLocInst>('S /recv-send-loc-inst/delete', 'units.remove', ({ state, user, text }) =>
  removeRow(ownRows(state.byCompany, user), row => row.id === text('id')) ? ok() : fail(GONE),
)

export default units
