/*
 * Runs the margin and main body requests against a fake platform and looks at what was sent: the
 * address, the body and the header. `sent` finds a request by a piece of its address, so each test
 * makes its call first.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { getFreightDifferRate } from './freight-margins'
import { getMainBodyList } from './main-bodies'

vi.mock('@/kit/network')

const { sent } = fakePlatform()

test.each([
  ['', '/gateway/platform/'],
  ['/rdk-shipper', '/gateway/rdk-shipper/platform/'],
])('behind the prefix %j the platform’s margin is asked for at %s', async (prefix, address) => {
  // `directPayment` is left out here, so the `true` expected below comes from the default in
  // `getFreightDifferRate`.
  const route = { companyId: '1', mainBodyId: '2', transportMileage: 3, goodsType: '4' }
  await getFreightDifferRate(prefix, route)
  const { url, data } = sent('/getFreightDifferRate')!
  expect(url).toContain(address)
  expect(data).toMatchObject({ ...route, directPayment: true })
})

test('main bodies are asked for with a form', async () => {
  await getMainBodyList({ companyId: '1', socialCreditCode: '', mainType: '2' })
  const { data, header } = sent('ByCompanyIdOrSocialCreditCode')!
  expect(data).toBe('companyId=1&socialCreditCode=&mainType=2')
  expect(header).toEqual({ 'Content-Type': 'application/x-www-form-urlencoded' })
})
