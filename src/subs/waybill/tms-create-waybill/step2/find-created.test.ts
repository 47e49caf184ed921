import { expect, test, vi } from 'vitest'
import { newTmsForm } from '@/features/waybills/tms/form/form'
import { newGoodsRow } from '@/features/waybills/tms/form/goods'
import { prepareSearch } from './find-created'

const OPENED = '2026-05-04 08:00:00'
const stored: { waybillId: string; openingTime: string; goodsName: string }[] = []

vi.mock('@/api/waybills/waybills', () => ({
  pageQueryShipperWaybills: async () => ({ model: stored.map(({ waybillId }) => ({ waybillId })) }),
}))
vi.mock('@/api/waybills/tms/waybills', () => ({
  async fetchTmsWaybillDetail({ waybillId }: { waybillId: string }) {
    const { openingTime, goodsName } = stored.find(one => one.waybillId === waybillId)!
    return { model: { tmsWaybillBase: { openingTime }, tmsWaybillGoods: { goodsName } } }
  },
}))

test('a waybill is found that has come since, and not one like it from before', async () => {
  stored.push({ waybillId: 'YD1', openingTime: OPENED, goodsName: '螺纹钢' })
  const find = await prepareSearch(
    newTmsForm({ openingTime: OPENED, goods: [newGoodsRow({ name: '螺纹钢' })] }),
  )
  expect(await find()).toBe(false)
  stored.unshift({ waybillId: 'YD2', openingTime: OPENED, goodsName: '盘螺' })
  expect(await find()).toBe(false)
  stored.unshift({ waybillId: 'YD3', openingTime: OPENED, goodsName: '螺纹钢' })
  expect(await find()).toBe(true)
})
