/*
 * Checks how a form that is being edited takes in the waybill as stored meanwhile. In each test
 * `sharedForm` gets the form before the user's edit, and the function it returns then loads the
 * stored version and merges it by the parts from `formPartsOf`. The results are read from the form
 * itself, which is changed in place, and from the number of calls to `confirm`.
 */
import { expect, test, vi } from 'vitest'
import { sharedForm } from '@/hooks/command/shared-form'
import { formPartsOf } from './form-parts'
import { newTmsForm, type TmsWaybillForm } from './form/form'
import { newGoodsRow } from './form/goods'
import { newStop } from './form/stops'

const formWith = (weight: string, lineMileage: string, unloadingPlace = '无锡') => {
  const stops = [newStop('load'), newStop('unload', { shortName: unloadingPlace })]
  const form = newTmsForm({ stops, goods: [newGoodsRow({ name: '水泥', weight })], lineMileage })
  form.transport.load.weight = weight
  return form
}

// A blank weight in the stored version counts as a failed load, so 30 stays in both rows. The
// mileage belongs to the stops: with the same places 88 stays, but with 昆山 the stops are taken as
// a whole and their blank mileage comes along.
test.each([
  ['weights and a mileage that have failed to load stay', formWith('', ''), '88'],
  ['another way doesn’t keep the mileage', formWith('', '', '昆山'), ''],
])('%s', async (_, stored, mileage) => {
  const form = formWith('30', '88')
  await sharedForm(form, formPartsOf)({ confirm: vi.fn() }, async () => stored)
  expect([form.transport.load.weight, form.goods[0].weight, form.lineMileage]).toEqual(['30', '30', mileage])
})

// The goods are compared by name and figures only, so a stored row without `nameId`, `category`
// and `pack` still reads "螺纹钢 30吨" and counts as unchanged.
test('goods whose name could not be looked up again have not been changed by others', async () => {
  const goods = { name: '螺纹钢', weight: '30' }
  const form = newTmsForm({ goods: [newGoodsRow({ ...goods, nameId: '7', category: '20', pack: '1' })] })
  const stored = newTmsForm({ ...form, goods: [newGoodsRow(goods)] })
  const takeNews = sharedForm(form, formPartsOf)
  // The edit comes after `sharedForm`, so that it counts as the user's own. The stored form has
  // its own goods row and stays at 30.
  form.goods[0].weight = '31'
  const confirm = vi.fn()
  await takeNews({ confirm }, async () => stored)
  expect([confirm.mock.calls.length, form.goods[0].weight]).toEqual([0, '31'])
})

let loads = 0
function loadWaybill() {
  const stops = [newStop('load', { detail: '滨江大道1号', contact: '周立群' }), newStop('unload')]
  const form = newTmsForm({ stops, lineMileage: '88' })
  const driver = { relationId: '', code: '', userId: '', name: '王海', phone: '138', idCardNo: '' }
  form.capacity.driver = driver
  // Addresses of photos differ at each load.
  form.transport.load.photos = [{ attachmentOssKey: 'a.jpg', attachmentName: '', url: `a.jpg?${++loads}` }]
  return form
}

// None of these fields shows in the text of its part: the places, the photo count and the driver's
// name read the same before and after. Only `besides` can tell that something has changed.
test.each<[string, (form: TmsWaybillForm) => object, string]>([
  ['mileage', form => form, 'lineMileage'],
  ['detailed address', ({ stops }) => stops[0], 'detail'],
  ['contact', ({ stops }) => stops[0], 'contact'],
  ['planned time, where there was none,', ({ stops }) => stops[1], 'earliest'],
  ['photo in place of another', ({ transport }) => transport.load.photos[0], 'attachmentOssKey'],
  ['driver of the same name', ({ capacity }) => capacity.driver!, 'phone'],
])('a %s stays, whoever has entered it; where both have, the user is asked', async (_, ownerOf, field) => {
  // Both sides start from a separate `loadWaybill`, so their photo addresses differ too; this must
  // not count as a change, or `confirm` would be called more often than expected.
  async function save(mine: object, theirs: object) {
    const form = loadWaybill()
    const takeNews = sharedForm(form, formPartsOf)
    Object.assign(ownerOf(form), mine)
    const stored = loadWaybill()
    Object.assign(ownerOf(stored), theirs)
    const confirm = vi.fn()
    await takeNews({ confirm }, async () => stored)
    return [(ownerOf(form) as Record<string, string>)[field], confirm.mock.calls.length]
  }
  const [mine, theirs] = [{ [field]: '90' }, { [field]: '95' }]
  // Only their edit: 95 is taken. Only mine: 90 stays. Both: `confirm` is called once and, as the
  // mock returns undefined, 90 stays.
  expect(await Promise.all([save({}, theirs), save(mine, {}), save(mine, theirs)])).toEqual([
    ['95', 0],
    ['90', 0],
    ['90', 1],
  ])
})
