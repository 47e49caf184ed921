import { expect, test, vi } from 'vitest'
import { buildConfirmDetail } from './view'

vi.mock('@/features/pricing/price-types')

test('a field is read from its own part, whatever the others say of it', () => {
  const waybill = { loadWeight: 32, fixDet: 99 }
  const recv = { loadWeight: null, recvStatus: '10', kuiTonsDet: 5 }
  const detailExtra = { kuiTonsDet: 0, receiptNo: 'H1' }
  expect(buildConfirmDetail({ waybill, recv, detailExtra })).toMatchObject({
    loadWeight: 32,
    fixDet: undefined,
    recvStatus: undefined,
    kuiTonsDet: 5,
    receiptNo: 'H1',
  })
})
