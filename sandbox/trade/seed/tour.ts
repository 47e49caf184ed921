import type { WaybillGoods } from '../records'
import { ADDRESS_BOOK } from './shipments'

const PLACES = ['太仓港三号堆场', '张家港水泥码头', '南方不锈钢市场', '上海桃浦建材仓', '杭州崇贤钢材库']

/** Loads at three places and unloads at two; two fifths of the goods are a second kind. */
export const tourWith = (goods: WaybillGoods) => ({
  stops: PLACES.map((name, index) => ({
    ...ADDRESS_BOOK.find(entry => entry.name === name)!.stops[0],
    side: index < 3 ? ('load' as const) : ('unload' as const),
  })),
  goods: [
    { ...goods, weight: (goods.weight * 3) / 5 },
    { ...goods, name: '螺纹钢', weight: (goods.weight * 2) / 5 },
  ],
})
