// The names under which goods are shipped.

export interface NamedGoods {
  id: string
  orgId: string
  name: string
  /** The code of a goods category, which the platform gives at its review. */
  category?: string
  /** A code of the dictionary "pvx_pack_type". */
  pack: string
  status: 'inReview' | 'refused' | 'inUse' | 'outOfUse'
}

const BULK = '1'
const BAGS = '2'
const BOXES = '3'
const PALLETS = '4'
const BARE = '6'
const EAST = '9301'
const KUNSHAN = '9302'
const HARBOUR = '9303'

const SEED: [name: string, pack: string, orgId: string, category?: string, status?: NamedGoods['status']][] =
  [
    ['散装水泥', BULK, EAST, '1101'],
    ['螺纹钢', BARE, EAST, '1201'],
    ['建材一批', BAGS, EAST, undefined, 'refused'],
    ['加气混凝土砌块', PALLETS, EAST, undefined, 'inReview'],
    ['机制砂', BULK, KUNSHAN, '1102'],
    ['碎石', BULK, HARBOUR, '1102'],
    ['袋装水泥', BAGS, KUNSHAN, '1101'],
    ['热轧卷板', BARE, EAST, '1202'],
    ['镀锌钢管', BARE, HARBOUR, '1203'],
    ['动力煤', BULK, HARBOUR, '1301'],
    ['矿渣微粉', BULK, EAST, '1303'],
    ['瓷砖', PALLETS, EAST, '1103'],
    ['五金配件', BOXES, EAST, '1401'],
    ['速冻水饺', BOXES, EAST, '1405'],
    ['黏土实心砖', PALLETS, EAST, '1103', 'outOfUse'],
  ]

/** The demo company's. */
export const seedGoods = () =>
  SEED.map(([name, pack, orgId, category, status = 'inUse'], index): NamedGoods => ({
    id: String(7_640_001 + index),
    orgId,
    name,
    category,
    pack,
    status,
  }))

/** The metal trader's. */
export const seedMetals = () =>
  seedGoods()
    .filter(({ category }) => category?.startsWith('12'))
    .map(goods => ({ ...goods, id: goods.id.replace('764', '765'), orgId: '961011' }))

/** The platform's own names, which any company may ship under. */
export const OPEN_TO_ALL = [
  { id: '7630001', name: '日用百货', category: '1401', pack: BOXES },
  { id: '7630002', name: '机械配件', category: '1402', pack: PALLETS },
  { id: '7630003', name: 'PVC管材', category: '1203', pack: BARE },
  { id: '7630004', name: '玉米', category: '1404', pack: BAGS },
].map((goods): NamedGoods => ({ ...goods, orgId: '', status: 'inUse' }))
