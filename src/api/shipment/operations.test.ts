/*
 * Runs both creators of goods sources against a faked platform and checks what they send. The
 * first test follows the transport type into the requests. The second follows the platform's
 * answer into the risk report, which runs beside the result without holding it up.
 */
import { expect, test, vi } from 'vitest'
import { trackEvent } from '@/utils/track'
import { fakePlatform } from '../fake-platform'
import { createEnterpriseGoodsSource, createGoodsDriver } from './goods-creation'
import type { CarrierGoodsPayload, DriverGoodsPayload } from './shipment-payload'

vi.mock('@/kit/network')
vi.mock('@/utils/track', () => ({ trackEvent: vi.fn(), globalTracker: {} }))

const { answer, sent } = fakePlatform()

const goingBy = (transportType: string) =>
  ({ settlementInfo: { transportType } }) as DriverGoodsPayload & CarrierGoodsPayload

// An empty type falls back to '3', while '2' goes through unchanged.
test.each([
  ['', '3'],
  ['2', '2'],
])(
  'a goods source with the transport type %j, for drivers and for carriers, goes by %s',
  async (held, type) => {
    const settlementInfo = { transportType: type }
    await createGoodsDriver(goingBy(held))
    expect(sent('/create-driver-goods-source')!.data).toMatchObject({ transportType: type, settlementInfo })
    await createEnterpriseGoodsSource(goingBy(held))
    expect(sent('/create-enterprise-goods-source')!.data).toMatchObject({ settlementInfo })
    expect(sent('/create-enterprise-goods-source')!.data).not.toHaveProperty('transportType')
  },
)

test('risk control hears of new goods sources only, and can’t spoil them', async () => {
  const path = '/create-driver-goods-source'
  // A blank id counts as none, so nothing is reported.
  answer({ [path]: { model: { goodsId: ' ' } } })
  await createGoodsDriver(goingBy('3'))
  // A refusal rejects before the report starts, even though its model carries an id.
  answer({ [path]: { succeed: false, code: 'BU-LCG-023', model: { goodsId: 'G1' } } })
  await expect(createGoodsDriver(goingBy('3'))).rejects.toThrow()
  expect(trackEvent).not.toHaveBeenCalled()

  // The failed insert is swallowed, so the caller still gets G1.
  answer({ [path]: { model: { goodsId: 'G1' } }, '/track-point/insert': { succeed: false } })
  expect((await createGoodsDriver(goingBy('3'))).model).toEqual({ goodsId: 'G1' })
  // The creator doesn't await the report, so its request may come later.
  await vi.waitFor(() => expect(sent('/rdk-orch-trackpoint/track-point/insert')).toBeDefined())
  expect(trackEvent).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ fsrc_id: 'G1' }))
})
