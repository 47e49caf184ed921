import { expect, test, vi } from 'vitest'
import { sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { formPartsOf } from './form-parts'
import { newTmsForm } from './form/form'
import { newGoodsRow } from './form/goods'

test('a weight that has failed to load stays in the waybill', async () => {
  const stored = newTmsForm()
  const form = newTmsForm({ stops: stored.stops, goods: stored.goods })
  form.transport.load.weight = '30'
  await sharedForm(form, formPartsOf).takeNews({ confirm: vi.fn() } as unknown as Step, stored)
  expect(form.transport.load.weight).toBe('30')
})

test('goods whose name could not be looked up again have not been changed by others', async () => {
  const goods = { name: '螺纹钢', weight: '30' }
  const form = newTmsForm({ goods: [newGoodsRow({ ...goods, nameId: '7', category: '20', pack: '1' })] })
  const stored = newTmsForm({ ...form, goods: [newGoodsRow(goods)] })
  const { takeNews } = sharedForm(form, formPartsOf)
  form.goods[0].weight = '31'
  const confirm = vi.fn()
  await takeNews({ confirm } as unknown as Step, stored)
  expect([confirm.mock.calls.length, form.goods[0].weight]).toEqual([0, '31'])
})
