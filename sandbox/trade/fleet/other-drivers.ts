/*
 * Makes up a large set of drivers with vehicles, the same at each call because everything is
 * computed from a running index. Each kind of vehicle gets its own block of consecutive indexes,
 * from which names, phones, plates and ids are derived.
 */
import type { Driver } from './records'
import { ALL_VEHICLES } from './vehicle-types'

const PER_VEHICLE = 12
/**
 * The ids run upwards from here, above those of the hand-written drivers. The driver at index 3 of
 * row 2 gets 2 * 12 + 3 = 27, so 7700028.
 */
const FIRST_ID = 7_700_001
const YELLOW = '1'
const BLUE = '2'
/** Only small lorries have blue plates. */
const LONGEST_BLUE = 6

const SURNAMES = [
  ...'周赵孙郑冯沈韩朱秦许何吕曹严魏姜谢邹潘范彭鲁方任袁柳唐薛贺汤罗郝常傅顾孟尹姚邵汪宋董梁杜季江郭徐夏蔡田胡万卢丁邓洪石崔龚程陆',
]
// prettier-ignore
const GIVEN_NAMES = ['志军', '宏伟', '爱民', '长顺', '小兵', '国平', '永康', '学文', '玉宝', '世杰', '春生', '新华', '保国', '明辉', '树林', '建东', '广发', '庆丰', '立强', '成龙', '福来', '兴旺', '海洋', '卫国', '金山', '晓东', '传兵', '红旗', '亚军']
const REGIONS = ['苏B', '皖A', '苏L', '鲁H', '豫N', '浙F', '苏F', '皖C', '苏J', '赣E', '鲁Q', '苏N', '皖L']
const NETWORKS = ['139', '138', '137', '136', '135', '150', '151', '152', '158', '159', '182', '187', '188']
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ'

const pick = <Item>(items: ArrayLike<Item>, index: number) => items[index % items.length]!
/** So many digits that look random and are the same each time. */
const digits = (index: number, count: number) =>
  String((((index + 7) * 48_271 * 7919) % 2_147_483_647) % 10 ** count).padStart(count, '3')

function driverWith({ type, length }: Pick<Driver['vehicle'], 'type' | 'length'>, index: number): Driver {
  // Steps of 17 keep neighbours from looking alike: index 0 takes region 0 and index 1 takes 17 %
  // 13 = 4, so 苏B is followed by 豫N. As 17 shares no factor with 13 or 24, each region and letter
  // gets its turn.
  const mixed = index * 17
  return {
    id: String(FIRST_ID + index),
    name: pick(SURNAMES, mixed) + pick(GIVEN_NAMES, mixed + index),
    phone: pick(NETWORKS, mixed) + digits(index, 8),
    hasValidPapers: true,
    vehicle: {
      plate: `${pick(REGIONS, mixed)}${digits(index, 1)}${pick(LETTERS, mixed)}${digits(index + 1, 3)}`,
      plateColor: length < LONGEST_BLUE ? BLUE : YELLOW,
      type,
      length,
    },
  }
}

/** The platform's other drivers: some for every vehicle that can be asked for. */
export const otherDrivers = () =>
  ALL_VEHICLES.flatMap((vehicle, row) =>
    Array.from({ length: PER_VEHICLE }, (_, index) => driverWith(vehicle, row * PER_VEHICLE + index)),
  )
