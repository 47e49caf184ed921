/*
 * Turns a short list of slides into rules, each slide in the shapes it is needed in. `slide` gives
 * one rule for each shape asked for, and the list spreads them into one flat array. The shape
 * decides both the path's prefix and the layout.
 */
import { banner, hero, poster } from '../backdrops'
import { icon } from '../icons'
import { colour, type Drawing } from '../look'
import { crates } from '../scenes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

type Shape = 'flat' | 'tall' | 'upright'

/** A slide is drawn flat, tall for the head of the home, or upright for the start. */
const slide = (
  name: string,
  shapes: Shape[],
  stops: string[],
  title: string,
  line: string,
  art: Drawing,
): Rule[] => {
  const words = { title, line }
  // The record must name every `Shape`, so a new one doesn't compile until it has a path and a
  // layout here.
  const rules: Record<Shape, Rule> = {
    flat: [`banners/${name}`, banner(702, 176, stops, words, art)],
    tall: [`banners/tall-${name}`, hero(stops, words, art)],
    upright: [`banners/start-${name}`, poster(750, 1624, stops, words, art, 340)],
  }
  // Only shapes asked for become rules: `fuel` gets `banners/tall-fuel` and `banners/start-fuel`,
  // but no `banners/fuel`.
  return shapes.map(shape => rules[shape])
}

const everywhere: Shape[] = ['flat', 'tall', 'upright']

// prettier-ignore
export const banners: Rule[] = [
  ...slide('guide', everywhere, ['#165DFF', '#6AA1FF'], '三步发货，好车秒应', '新手发货指南', truck('container')),
  ...slide('guarantee', everywhere, ['#0A8F6A', '#4CCB9A'], '货物保障，全程安心', '货损货差，按约赔付', crates),
  ...slide('fuel', ['tall', 'upright'], ['#5B2BC4', '#A27BF0'], '车队加油，每升立减', '沿途油站通用', truck('box')),
  ...slide('benefits', ['flat', 'tall'], ['#F2600C', '#FFA940'], '货主专享权益', '找车券、定位包，每月可领', icon('gift', colour.white)),
  ...slide('ladder', ['flat'], ['#E8352E', '#FF8A3D'], '发货越多，奖励越高', '完成任务，逐级领奖', crates),
  ...slide('new-user', ['flat'], ['#F2600C', '#FFA940'], '新人任务', '跟着做，领现金红包', truck('box')),
  ...slide('premium', ['flat'], ['#0E42D2', '#6AA1FF'], '精品专线招募', '固定线路，稳定货源', truck('container')),
]
