/*
 * Builds the demo address book, in which an entry is a single address, a line or a tour with its
 * full stops. A row names its places in one text; `seedEntries` splits it into loading and
 * unloading places and has `stopAt` join the map's data with the contact from `PEOPLE`. A place
 * must therefore stand both on the map and in `PEOPLE`, or building the entries throws. Ids follow
 * from a row's position.
 */
import { places } from '../../outside/maps/places'
import type { Entry, Stop } from '../places'

const MATERIALS = '61001'
const EAST = '9301'
/**
 * The order rows name a carrier's organisation by the same texts 9302 and 9303, so a change here
 * has to be made there, too.
 */
const KUNSHAN = '9302'
const HARBOUR = '9303'
const WUXI = '9304'

/** A place of the map, who is there, their number, and the business hours. */
const PEOPLE: Record<string, [contact: string, phone: string, opensAt?: string, closesAt?: string]> = {
  太仓港: ['周立群', '13962418805', '07:30', '18:00'],
  张家港港: ['顾海峰', '13815276031', '08:00', '17:30'],
  江阴港: ['缪志远', '13771582940'],
  南方不锈钢市场: ['钱慧', '15061873326', '08:30', '17:00'],
  无锡西站物流园区: ['陆一鸣', '18651507492'],
  南京港龙潭港区: ['秦朗', '13851946270', '06:00', '22:00'],
  上海西北综合物流园区: ['沈琳', '13701839564', '09:00', '18:00'],
  外高桥港区: ['倪国栋', '13918052743'],
  崇贤港钢材市场: ['姚文杰', '13588174609', '07:00', '17:00'],
  宁波舟山港北仑港区: ['郑晓波', '13757429183'],
  阳逻港: ['熊建军', '13907162458', '08:00', '20:00'],
  长沙港霞凝港区: ['谭雅', '15873195027'],
  观前街: ['林晓禾', '13800000002', '09:00', '17:30'],
}

/** The owner, the organisation, the kind, the name, the places (a ">" parts loading from unloading), the metres. */
const ROWS: [string, string, Entry['kind'], string, string, number?][] = [
  [MATERIALS, HARBOUR, 'address', '太仓港三号堆场', '太仓港'],
  [MATERIALS, EAST, 'address', '张家港水泥码头', '张家港港'],
  [MATERIALS, WUXI, 'address', '江阴砂石中转站', '江阴港'],
  [MATERIALS, WUXI, 'address', '南方不锈钢市场', '南方不锈钢市场'],
  [MATERIALS, WUXI, 'address', '无锡西站仓', '无锡西站物流园区'],
  [MATERIALS, EAST, 'address', '南京龙潭搅拌站', '南京港龙潭港区'],
  [MATERIALS, KUNSHAN, 'address', '上海桃浦建材仓', '上海西北综合物流园区'],
  [MATERIALS, KUNSHAN, 'address', '外高桥出口仓', '外高桥港区'],
  [MATERIALS, EAST, 'address', '杭州崇贤钢材库', '崇贤港钢材市场'],
  [MATERIALS, EAST, 'address', '宁波北仑堆场', '宁波舟山港北仑港区'],
  [MATERIALS, '9312', 'address', '武汉阳逻港堆场', '阳逻港'],
  [MATERIALS, '9313', 'address', '长沙霞凝仓', '长沙港霞凝港区'],
  [MATERIALS, EAST, 'receiptAddress', '苏州总部财务部', '观前街'],
  [MATERIALS, HARBOUR, 'line', '太仓至杭州钢材线', '太仓港 > 崇贤港钢材市场', 205_400],
  [MATERIALS, EAST, 'line', '张家港至南京水泥线', '张家港港 > 南京港龙潭港区', 156_000],
  [MATERIALS, KUNSHAN, 'line', '上海至武汉专线', '上海西北综合物流园区 > 阳逻港', 812_500],
  [
    MATERIALS,
    WUXI,
    'tour',
    '苏南两装两卸',
    '江阴港 南方不锈钢市场 > 上海西北综合物流园区 外高桥港区',
    208_000,
  ],
  ['620004', '9620004', 'address', '西站货场', '无锡西站物流园区'],
  ['620004', '9620004', 'address', '崇贤港', '崇贤港钢材市场'],
  ['61011', '961011', 'address', '太仓港三号堆场', '太仓港'],
  ['61011', '961011', 'address', '张家港水泥码头', '张家港港'],
  ['61011', '961011', 'address', '杭州崇贤钢材库', '崇贤港钢材市场'],
  ['61011', '961011', 'line', '太仓至杭州钢材线', '太仓港 > 崇贤港钢材市场', 205_400],
]

export const seedEntries = () =>
  ROWS.map(([companyId, orgId, kind, name, way, mileage], row): Entry => {
    // Ten numbers a row leave room for nine stops beside the entry's own id. The tour is row 16,
    // counted from 0: it gets 7400160, its loading stops 7400161 and 7400162, its unloading stops
    // 7400163 and 7400164. A row put in between shifts the ids after it.
    const id = String(7_400_000 + row * 10)
    const [loading = [], unloading = []] = way.split(' > ').map(names => names.split(' '))
    const stops = [...loading, ...unloading].map((place, index) =>
      stopAt(place, index < loading.length ? 'load' : 'unload', String(Number(id) + index + 1)),
    )
    // An entry of one place shares its id with its stop and lends it its name: row 0 shows 太仓港三号堆场
    // instead of the map's 太仓港.
    if (!unloading.length) Object.assign(stops[0]!, { id, shortName: name })
    return { id, companyId, orgId, kind, name, stops, mileage, roadMileage: mileage }
  })

/**
 * The codes of province and city are cut from the area's: 320585 gives 320000 and 320500. Without
 * an opening time the fence is off.
 */
function stopAt(name: string, side: Stop['side'], id: string): Stop {
  const { adcode, province, city, district, township, address, point } = places.find(
    place => place.name === name,
  )!
  const [contact, phone, opensAt, closesAt] = PEOPLE[name]!
  return {
    id,
    side,
    shortName: name,
    province: `${adcode.slice(0, 2)}0000`,
    provinceName: province,
    city: `${adcode.slice(0, 4)}00`,
    cityName: city,
    area: adcode,
    areaName: district,
    detail: township + (address || name),
    longitude: String(point[0]),
    latitude: String(point[1]),
    contact,
    phone,
    opensAt,
    closesAt,
    fence: { isOn: Boolean(opensAt), radius: 1 },
  }
}
