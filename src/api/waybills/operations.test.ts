/*
 * Checks that the gray-route answer decides which of two services receives a freight payment, and
 * that a null answer falls back to the old one.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { payWaybillFreight } from './waybill-operations'

vi.mock('@/kit/network')

const { answer, request, sent } = fakePlatform()

test.each([
  ['the new service', { hitGray: true }, '/rdk-waybill/waybill-fee/pay-freight-fee'],
  ['the old service', { hitGray: false }, '/pvx-shipper/waybill/pay'],
  ['the old service when nothing is known', null, '/pvx-shipper/waybill/pay'],
])('freight is paid at %s', async (_name, model, path) => {
  answer({ '/gray-route/resolve': { model } })
  await payWaybillFreight({ waybillId: 'W1', freightPaymentMethod: 10, uCode: 100, channel: '' })
  expect(sent(path)!.data).toMatchObject({ waybillId: 'W1' })
  // One request resolves the route, one pays; paying at both services would make three.
  expect(request).toHaveBeenCalledTimes(2)
})
