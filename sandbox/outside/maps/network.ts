// The roads: motorways from town to town, and a way from each place to the nearest of them. Their bends are made up.
import { chance, distance, type Point } from './geometry'
import { places } from './places'
import { towns } from './towns'

export interface Road {
  /** A motorway has a number. */
  number?: string
  points: Point[]
}

/** Each row is a road's number, "-" for one without, and the towns on it. */
const ROADS = `
G1 北京 唐山 秦皇岛 锦州 沈阳 长春 哈尔滨
G2 北京 天津 沧州 德州 济南 泰安 临沂 淮安 宝应 泰州 靖江 江阴 无锡 望亭 苏州 昆山 安亭 上海
G3 泰安 徐州 蚌埠 合肥 铜陵 黄山 衢州 南平 福州
G4 北京 保定 石家庄 邯郸 安阳 郑州 漯河 信阳 武汉 岳阳 长沙 衡阳 韶关 广州 东莞 深圳
G5 石家庄 太原 临汾 西安 汉中 绵阳 成都
G6 北京 张家口 呼和浩特 包头 银川 兰州 西宁 共和 格尔木 那曲 拉萨
G15 沈阳 营口 盖州 瓦房店 大连
G15 烟台 青岛 日照 连云港 盐城 东台 如皋 南通 常熟 沙溪 太仓 嘉定 松江 平湖 慈溪 宁波 宁海 台州 温州 宁德 福州 泉州 厦门 汕头 惠州 深圳
G15 广州 佛山 阳江 湛江 徐闻 海口
G20 青岛 潍坊 济南
G20 德州 石家庄
G25 唐山 天津
G25 连云港 淮安 滁州 南京 溧水 溧阳 宜兴 长兴 湖州 德清 杭州
G30 连云港 徐州 商丘 郑州 洛阳 西安 宝鸡 天水 兰州 武威 张掖 酒泉 哈密 吐鲁番 乌鲁木齐
G36 滁州 蚌埠 阜阳 漯河 洛阳
G40 海门 南通 泰州 扬州 南京
G40 六安 信阳 南阳 西安
G42 无锡 常州 丹阳 镇江 南京 合肥 六安 武汉 荆州 宜昌 万州 成都
G45 黄石 宜春 吉安 赣州 河源 广州
G50 上海 青浦 平望 南浔 湖州 广德 宣城 芜湖 铜陵 安庆 黄石 武汉
G50 宜昌 恩施 重庆
G55 大同 太原
G55 洛阳 南阳 襄阳 荆州 常德 长沙
G56 杭州 黄山 景德镇 九江 岳阳 常德
G60 上海 松江 嘉兴 桐乡 杭州 诸暨 金华 衢州 上饶 南昌 宜春 长沙 怀化 贵阳 曲靖 昆明
G65 包头 延安 西安 万州 重庆
G70 南平 南昌 九江 黄石
G72 衡阳 桂林 柳州 南宁
G75 重庆 遵义 贵阳 柳州
G80 佛山 梧州 南宁 百色 昆明
G85 重庆 宜宾 昆明
G92 杭州 绍兴 余姚 宁波
G93 重庆 成都 宜宾
S38 句容 金坛 武进 江阴 张家港 常熟
S9 常熟 苏州 吴江 平望 嘉兴
S48 宜兴 武进 常州
S19 无锡 荡口 张家港
S20 嘉定 宝山 浦东 奉贤 松江
S5 嘉定 南翔 上海 浦东
S24 南京 马鞍山 芜湖 合肥
- 荡口 常熟 昆山 太仓
- 荡口 苏州
- 沙溪 浮桥 浏河 宝山 南翔
- 浏河 嘉定
- 武进 无锡
- 南京 句容 镇江 扬州 宝应
- 常州 江阴
- 溧阳 金坛 丹阳
- 靖江 如皋
- 安亭 青浦 松江
- 安亭 嘉定
- 吴江 青浦
- 宝山 上海 奉贤
- 嘉兴 平湖
- 南浔 桐乡 德清
- 余姚 慈溪
- 溧阳 广德
- 徐州 宿迁 淮安 盐城
- 金华 温州
- 潍坊 烟台
- 张家口 大同
- 南昌 吉安
- 河源 惠州 东莞
- 南宁 湛江`

/** In metres: a road has a point about this often, but never more than the most. */
const STEP = 1500
const MOST_POINTS = 40

/** Bends that are the same at each start, and end where the road does. */
function wind(from: Point, to: Point): Point[] {
  const east = to[0] - from[0]
  const north = to[1] - from[1]
  const legs = Math.min(MOST_POINTS, Math.max(6, Math.round(distance(from, to) / STEP)))
  const bends = [1, 2, 3, 5].map(waves => ({
    waves,
    depth: (chance(from[0] + waves, to[1]) - 0.5) / waves / 7,
  }))
  const between = Array.from({ length: legs - 1 }, (_, leg): Point => {
    const part = (leg + 1) / legs
    const aside = bends.reduce((sum, { waves, depth }) => sum + depth * Math.sin(part * Math.PI * waves), 0)
    return [from[0] + east * part - north * aside, from[1] + north * part + east * aside]
  })
  return [from, ...between, to]
}

function townAt(name: string) {
  const town = towns.find(one => one.name === name)
  if (!town) throw new Error(`A road leads to ${name}, which is no town`)
  return town.point
}

const betweenTowns = ROADS.trim()
  .split('\n')
  .flatMap(row => {
    const [number, ...stops] = row.split(' ')
    return stops.slice(1).map((stop, index): Road => ({
      number: number === '-' ? undefined : number,
      points: wind(townAt(stops[index]), townAt(stop)),
    }))
  })

export function nearest(points: Point[], [lng, lat]: Point) {
  const squeeze = Math.cos((lat * Math.PI) / 180)
  const gap = (point: Point) => ((point[0] - lng) * squeeze) ** 2 + (point[1] - lat) ** 2
  return points.reduce((best, point) => (gap(point) < gap(best) ? point : best))
}

const exits = betweenTowns.flatMap(road => road.points)
const toPlaces = places
  .filter(({ point }) => !exits.includes(point))
  .map(({ point }): Road => ({ points: wind(point, nearest(exits, point)) }))

/** Where roads meet, they hold the very same point. */
export const roads = [...betweenTowns, ...toPlaces]

/** In degrees: the streets of the closest maps run along its multiples. */
export const STREET_GRID = 0.008
