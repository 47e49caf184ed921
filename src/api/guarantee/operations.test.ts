/*
 * Checks what the three guarantee queries send, and when they send nothing. The platform is faked,
 * so the tests look at the recorded request rather than at a real answer.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { checkCompanyCanBuyService, getInsuranceInfo, queryRateDecision, type RateQuery } from './guarantee'

vi.mock('@/kit/network')

const { request, sent } = fakePlatform()

const goods = { companyId: '1', categoryLevelSecond: '2', goodsNameId: '3', goodsName: '煤' }

// None of these is a positive, finite number: blank text counts as 0, "far" becomes NaN, and
// Infinity needs the separate test for finiteness.
test.each([undefined, null, '', ' ', 0, '0', -5, 'far', Infinity])(
  'the guarantee service isn’t asked about a route of length %j',
  async transportMileage => {
    const query = { ...goods, shippingInfo: { transportMileage } }
    expect(await getInsuranceInfo(query)).toEqual({ model: null })
    // The cast passes over the missing fields of a rate query, which ends before they matter.
    expect(await queryRateDecision(query as unknown as RateQuery)).toEqual({ model: [] })
    expect(request).not.toHaveBeenCalled()
  },
)

test('the guarantee service gets the length of the route, not the route', async () => {
  const shippingInfo = { transportMileage: ' 12.5 ', sendAddrDetail: '码头' }
  const check = { ...goods, bizId: '', numberType: '91', sendCar: false, orderId: '' } as const
  await checkCompanyCanBuyService({ ...check, sendAddrProvince: '', receiveAddrProvince: '', shippingInfo })
  const { data } = sent('/checkRegistration')!
  expect(data).toMatchObject({ platformCode: '40', transportMileage: '12.5', goodsName: '煤' })
  expect(data).not.toHaveProperty('shippingInfo')
})

// The single id stands in only for an undefined list, so an empty list stays empty even beside the
// id "8". Ids are trimmed first, and blank or null ones drop out.
test.each([
  [{ productIdList: [' 7 ', '', null] }, ['7']],
  [{ productId: ' 8 ' }, ['8']],
  [{ productId: ' ' }, []],
  [{ productId: '8', productIdList: [] }, []],
])('guarantee products %j are asked for as %j', async (products, productIdList) => {
  await getInsuranceInfo({ ...goods, ...products, shippingInfo: { transportMileage: 1 } })
  const { data } = sent('/getRegistrationConfig')!
  expect(data).toMatchObject({ productIdList })
  expect(data).not.toHaveProperty('productId')
})
