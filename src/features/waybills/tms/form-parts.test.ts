import { expect, test, vi } from 'vitest'
import { sharedForm } from '@/hooks/command/shared-form'
import { formPartsOf } from './form-parts'
import { newTmsForm } from './form/form'
import { newGoodsRow } from './form/goods'
import { newStop } from './form/stops'

const formWith = (weight: string, lineMileage: string, unloadingPlace = '无锡') => {
  const stops = [newStop('load'), newStop('unload', { shortName: unloadingPlace })]
  const form = newTmsForm({ stops, goods: [newGoodsRow({ name: '水泥', weight })], lineMileage })
  form.transport.load.weight = weight
  return form
}

test.each([
  ['weights and a mileage that have failed to load stay', formWith('', ''), '88'],
  ['another way doesn’t keep the mileage', formWith('', '', '昆山'), ''],
])('%s', async (_, stored, mileage) => {
  const form = formWith('30', '88')
  await sharedForm(form, formPartsOf)({ confirm: vi.fn() }, async () => stored)
  expect([form.transport.load.weight, form.goods[0].weight, form.lineMileage]).toEqual(['30', '30', mileage])
})

test('goods whose name could not be looked up again have not been changed by others', async () => {
  const goods = { name: '螺纹钢', weight: '30' }
  const form = newTmsForm({ goods: [newGoodsRow({ ...goods, nameId: '7', category: '20', pack: '1' })] })
  const stored = newTmsForm({ ...form, goods: [newGoodsRow(goods)] })
  const takeNews = sharedForm(form, formPartsOf)
  form.goods[0].weight = '31'
  const confirm = vi.fn()
  await takeNews({ confirm }, async () => stored)
  expect([confirm.mock.calls.length, form.goods[0].weight]).toEqual([0, '31'])
})
