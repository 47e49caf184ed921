/*
 * Checks where each time of a track context comes from: the detail, the check-ins or the status
 * steps. Both requests are mocked. The check-ins give the same answer throughout, while each case
 * decides whether the steps arrive.
 */
import { expect, test, vi } from 'vitest'
import { queryWaybillLoadUnload } from '@/api/tracks/check-ins'
import { queryWaybillStatusList } from '@/api/waybills/waybill-nodes'
import { completeTrackContext } from './context'

vi.mock('@/api/tracks/check-ins')
vi.mock('@/api/waybills/waybill-nodes')
vi.spyOn(console, 'error').mockImplementation(() => {})

const answer = <Model>(model: Model) => ({ succeed: true, model })
vi.mocked(queryWaybillLoadUnload).mockResolvedValue(
  answer([{ 20: { time: 'checked in' }, 420: { operatorTime: 'checked out' } }]),
)

/**
 * The two nodes differ on purpose: one has its status under wabillStatus and only a createDate,
 * the other uses waybillStatus and operatorTime. Both forms have to be read.
 */
const steps = [
  { wabillStatus: '540', createDate: 'cancelled' },
  { waybillStatus: '410', operatorTime: 'loaded' },
]

test.each([
  [
    'only the missing time of a signed one comes from the check-ins',
    '500',
    'told',
    steps,
    { loadTime: 'told', unloadTime: 'checked out' },
  ],
  [
    'a cancelled one goes by its steps',
    '540',
    'told',
    steps,
    { loadTime: 'loaded', cancelTime: 'cancelled', cancelNodesReady: true },
  ],
  ['and isn’t ready without them', '540', 'told', undefined, { loadTime: 'told', cancelNodesReady: false }],
  [
    'one that is being cancelled falls back on the check-ins',
    '535',
    '',
    undefined,
    { loadTime: 'checked in' },
  ],
])('%s', async (_, waybillStatus, loadTime, nodes, context) => {
  // Without nodes the request fails. Status 540 then keeps the time it was told, whereas 535,
  // which has none, goes on to the check-ins.
  vi.mocked(queryWaybillStatusList).mockImplementation(async () =>
    nodes ? answer(nodes) : Promise.reject(new Error('down')),
  )
  expect(
    await completeTrackContext('Y1', { waybillStatus, tmsWaybillTransport: { loadTime } }),
  ).toMatchObject(context)
})
