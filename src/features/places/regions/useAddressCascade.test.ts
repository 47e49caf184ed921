/*
 * Taps through the cascade over a small list of regions and compares the columns it shows with the
 * result it builds. Results are also fed back into a second cascade, which has to show and give
 * the same again. The later tests cover incomplete or unknown values handed in from outside.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { ref } from 'vue'
import { useRegionStore } from './store'
import type { RegionSelection } from './region-selection'
import { useAddressCascade } from './useAddressCascade'

const region = (code: string, name: string, level: number, parentCode = '86') => ({
  code,
  name,
  level,
  parentCode,
})

beforeEach(() => {
  setActivePinia(createPinia())
  // A filled list makes `loaded` true, so the `ensureLoaded` that each cascade starts returns
  // before it asks the storage or the network.
  useRegionStore().cities = [
    region('320000', '江苏省', 3),
    region('320200', '无锡市', 4, '320000'),
    region('320214', '新吴区', 5, '320200'),
    region('320500', '苏州市', 4, '320000'),
    region('710000', '台湾省', 3),
  ]
})

type Cascade = ReturnType<typeof useAddressCascade>

/** Taps these names, each in its column. */
function choose({ columns, onSelect }: Cascade, names: string[]) {
  // `columns` is read anew for each tap, because the column of the next name exists only once the
  // name before it is chosen.
  names.forEach((name, level) =>
    onSelect(
      level,
      columns.value[level]!.find(option => option.name === name)!,
    ),
  )
}
/**
 * One text per column, with an asterisk before the active option: "全国 *江苏省 台湾省".
 */
const shown = ({ columns, isActive }: Cascade) =>
  columns.value.map((options, level) =>
    options.map(option => (isActive(level, option) ? `*${option.name}` : option.name)).join(' '),
  )

const provinces = '全国 *江苏省 台湾省'
const cities = '全江苏省 *无锡市 苏州市'

// Each row holds the taps, the columns, then codes, text and `isAllRegion` of the result. A region
// with parts is taken whole at first, so 江苏省 alone gives "全江苏省"; 台湾省 has no parts in this list, so
// it opens no second column and counts as a plain choice.
test.each([
  [[], ['全国 江苏省 台湾省'], [], '', false],
  [['全国'], ['*全国 江苏省 台湾省'], [], '全国', true],
  [['江苏省'], [provinces, '*全江苏省 无锡市 苏州市'], ['320000'], '全江苏省', true],
  [['台湾省'], ['全国 江苏省 *台湾省'], ['710000'], '台湾省', false],
  [['江苏省', '无锡市'], [provinces, cities, '*全无锡市 新吴区'], ['320000', '320200'], '全无锡市', true],
  [
    ['江苏省', '无锡市', '新吴区'],
    [provinces, cities, '全无锡市 *新吴区'],
    ['320000', '320200', '320214'],
    '新吴区',
    false,
  ],
])('choosing %j', (names, columns, codes, text, isAllRegion) => {
  const cascade = useAddressCascade()
  choose(cascade, names)
  expect(shown(cascade)).toEqual(columns)
  const result = cascade.buildResult()
  expect(result).toMatchObject({ codes, text, isAllRegion })

  // The same picker, opened again with what it gave.
  const reopened = useAddressCascade({ modelValue: result })
  expect(shown(reopened)).toEqual(columns)
  expect(reopened.buildResult()).toEqual(result)
})

test('another province drops what was chosen below the old one', () => {
  const cascade = useAddressCascade()
  choose(cascade, ['江苏省', '无锡市', '新吴区'])
  // A tap at level 0 keeps nothing of the former choices, so 320200 and 320214 must not linger in
  // the codes.
  choose(cascade, ['台湾省'])
  expect(cascade.buildResult().codes).toEqual(['710000'])
  cascade.onReset()
  expect(cascade.buildResult()).toEqual({ codes: [], names: [], path: [], text: '', isAllRegion: false })
})

test('a value that names only a city is completed, but only by a choice', () => {
  // The path starts at the city, without its province and with an empty name; both have to come
  // from the tree.
  const path = [{ node: '320200', name: '', level: 4 }]
  const given = { codes: ['320200'], names: ['无锡'], path, text: '无锡', isAllRegion: false }
  const modelValue = ref<RegionSelection>(given)
  const cascade = useAddressCascade({ modelValue })
  expect(shown(cascade)).toEqual([provinces, cities, '全无锡市 新吴区'])
  // Showing a value must not write to the caller's ref, even where the columns already know more
  // than the value does.
  expect(modelValue.value).toEqual(given)
  // Index 1 is 新吴区, since index 0 of a column is the option for the whole.
  cascade.onSelect(2, cascade.columns.value[2]![1]!)
  expect(modelValue.value.names).toEqual(['江苏省', '无锡市', '新吴区'])
})

test('a district that the list does not know yet keeps its place', () => {
  const path = [
    { node: '320200', name: '无锡市', level: 4 },
    { node: '320299', name: '新设区', level: 5 },
  ]
  const modelValue = { codes: [], names: [], path, text: '新设区', isAllRegion: false }
  // 320299 is in no column, so its name can only come from the path, while the province above is
  // still found through the known city.
  expect(useAddressCascade({ modelValue }).buildResult().names).toEqual(['江苏省', '无锡市', '新设区'])
})
