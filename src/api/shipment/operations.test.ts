import { expect, test, vi } from 'vitest'
import { trackEvent } from '@/utils/track'
import { fakePlatform } from '../fake-platform'
import { createEnterpriseGoodsSource, createGoodsDriver, type GoodsPayload } from './goods-creation'

vi.mock('@/kit/network')
vi.mock('@/utils/track', () => ({ trackEvent: vi.fn(), globalTracker: {} }))

const { answer, sent } = fakePlatform()

test.each<[GoodsPayload, string]>([
  [{}, '3'],
  [{ settlementInfo: { transportType: 2 } }, '2'],
  [{ transportType: '1', settlementInfo: null }, '1'],
])('a goods source %j for drivers and for carriers goes by %s', async (payload, type) => {
  await createGoodsDriver(payload)
  expect(sent('/create-driver-goods-source')!.data).toMatchObject({
    transportType: type,
    settlementInfo: { transportType: type },
  })
  await createEnterpriseGoodsSource(payload)
  const { data } = sent('/create-enterprise-goods-source')! as { data: { transportType?: string } }
  expect(data).toMatchObject({ settlementInfo: { transportType: type } })
  expect(data.transportType).toBe(payload.transportType)
})

test('risk control hears of new goods sources only, and can’t spoil them', async () => {
  const path = '/create-driver-goods-source'
  answer({ [path]: { model: { goodsId: ' ' } } })
  await createGoodsDriver({})
  answer({ [path]: { succeed: false, code: 'BU-LCG-023', model: { goodsId: 'G1' } } })
  await createGoodsDriver({})
  expect(trackEvent).not.toHaveBeenCalled()

  answer({ [path]: { model: { goodsId: 'G1' } }, '/track-point/insert': { succeed: false } })
  expect((await createGoodsDriver({})).model).toEqual({ goodsId: 'G1' })
  await vi.waitFor(() => expect(sent('/rdk-orch-trackpoint/track-point/insert')).toBeDefined())
  expect(trackEvent).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ fsrc_id: 'G1' }))
})
