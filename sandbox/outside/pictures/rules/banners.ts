import { banner, hero, poster } from '../backdrops'
import { icon } from '../icons'
import { colour, type Drawing } from '../look'
import { crates } from '../scenes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

/** Each slide is drawn flat, tall for the head of the home, and upright for the start. */
const slide = (name: string, stops: string[], title: string, line: string, art: Drawing): Rule[] => [
  [`banners/${name}`, banner(702, 176, stops, { title, line }, art)],
  [`banners/tall-${name}`, hero(stops, { title, line }, art)],
  [`banners/start-${name}`, poster(750, 1624, stops, { title, line }, art, 340)],
]

/** The slides of the banners. */
export const banners: Rule[] = [
  ...slide('guide', ['#165DFF', '#6AA1FF'], '三步发货，好车秒应', '新手发货指南', truck('container')),
  ...slide('guarantee', ['#0A8F6A', '#4CCB9A'], '货物保障，全程安心', '货损货差，按约赔付', crates),
  ...slide('fuel', ['#5B2BC4', '#A27BF0'], '车队加油，每升立减', '沿途油站通用', truck('box')),
  ...slide('ladder', ['#E8352E', '#FF8A3D'], '发货越多，奖励越高', '完成任务，逐级领奖', crates),
  ...slide('new-user', ['#F2600C', '#FFA940'], '新人任务', '跟着做，领现金红包', truck('box')),
  ...slide('premium', ['#0E42D2', '#6AA1FF'], '精品专线招募', '固定线路，稳定货源', truck('container')),
  ...slide(
    'benefits',
    ['#F2600C', '#FFA940'],
    '货主专享权益',
    '找车券、定位包，每月可领',
    icon('gift', colour.white),
  ),
]
