/*
 * Checks isCreated against two stored waybills with the same goods, one opened at 08:00:17 and the
 * other at 08:00:00.
 */
import { expect, test, vi } from 'vitest'
import type { WaybillFilter } from '@/api/waybills/waybill-types'
import { newTmsForm } from '@/features/waybills/tms/form/form'
import { newGoodsRow } from '@/features/waybills/tms/form/goods'
import { isCreated } from './find-created'

const STORED = { openingTime: '2026-05-04 08:00:17', goodsName: '螺纹钢' }
const PICKED = '2026-05-04 08:00:00'

vi.mock('@/api/waybills/waybills', () => ({
  // Without an order it may be any three of the driver's.
  pageQueryShipperWaybills: async ({ filterModel }: { filterModel: WaybillFilter }) => ({
    model: filterModel.sortStatus === 1 ? [{ waybillId: 'YD1' }, { waybillId: 'YD2' }] : [],
  }),
}))
vi.mock('@/api/waybills/tms/waybills', () => ({
  async fetchTmsWaybillDetail({ waybillId }: { waybillId: string }) {
    // Only YD1 has seconds that tell it apart; YD2 has a time as it comes from a picker.
    const openingTime = waybillId === 'YD1' ? STORED.openingTime : PICKED
    return { model: { tmsWaybillBase: { openingTime }, tmsWaybillGoods: { goodsName: STORED.goodsName } } }
  },
}))

const find = (openingTime: string, name = STORED.goodsName) =>
  isCreated(newTmsForm({ openingTime, goods: [newGoodsRow({ name })] }))

test('a waybill is found by its second, and not by a minute that others can have picked, too', async () => {
  expect(await find(STORED.openingTime)).toBe(true)
  // The second alone isn't enough: the goods must have the same name, too.
  expect(await find(STORED.openingTime, '盘螺')).toBe(false)
  // A time with whole minutes rejects only if some waybill matches; here none does, so the answer
  // is a plain false.
  expect(await find('2026-05-04 08:01:00')).toBe(false)
  await expect(find(PICKED)).rejects.toThrow()
})
