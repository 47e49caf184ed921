/*
 * Checks the form builders for a resent waybill, an edited one and one made from a carrier order
 * against canned replies of a fake platform. A test sets its replies by endpoint with `answer`,
 * runs one builder, and then looks at the form it resolves to or the message it rejects with. The
 * network module is mocked, and a new Pinia before every test keeps the stores of one from
 * reaching the next.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { formOfCarrierOrder } from './carrier-order'
import { formToEdit } from './edit'
import { formToResend } from './resend'

vi.mock('@/kit/network')

const { answer } = fakePlatform()
beforeEach(() => void setActivePinia(createPinia()))

/**
 * Given as the reply of an endpoint that fails; its message is what the builder is expected to
 * reject with when nothing can stand in for the data.
 */
const REFUSED = { succeed: false, message: '系统繁忙' }

test('a resend leaves out each barred goods name, and whoever is only nearly the same', async () => {
  answer({
    'tms-waybill-detail': {
      model: {
        tmsWaybillGoodsList: [
          { goodsName: '碎石', totalWt: 20 },
          { goodsName: '黏土砖', totalWt: 10 },
        ],
        tmsWaybillCapacity: { driverMobile: '13912730418', plateNo: '苏E8K21', trailerPlateNo: '苏E6215挂' },
      },
    },
    'Goods-list': {
      model: [
        { goodsNameId: '1', goodsName: '碎石' },
        { goodsNameId: '2', goodsName: '黏土砖', goodsNameAuditStatus: '40' },
      ],
    },
    'company-driver/query': { model: [{ driverPhoneNumber: '13912730418', state: '12' }] },
    'company-car/query': { model: [{ plateNo: '苏E8K216' }, { plateNo: '苏E6215挂' }] },
  })
  const { goods, capacity } = await formToResend('YD1')
  // The detail tells no goods ids, so both rows are matched by name. The second one's status 40 is
  // barred, which leaves its weight but an empty name, hence '10'.
  expect(goods.map(({ name, weight }) => name + weight)).toEqual(['碎石20', '10'])
  // The driver is found but his state rules him out. The stored plate is only the beginning of the
  // one in the answer, so it must not match.
  expect([capacity.driver, capacity.vehicle, capacity.trailer?.plateNo]).toEqual([
    undefined,
    undefined,
    '苏E6215挂',
  ])
})

test('an edit whose stops do not come fails, since sending it would lose those between the ends', async () => {
  // Load mode 20 makes the builder ask for the list of stops, and this detail has no departures or
  // destinations of its own to fall back on.
  answer({ 'tms-waybill-detail': { model: { tmsWaybillBase: { loadMode: 20 } } }, 'load-node-list': REFUSED })
  await expect(formToEdit('YD1')).rejects.toThrow('系统繁忙')
})

test('an edit whose weights and photos do not come keeps those that the detail tells', async () => {
  const tmsWaybillTransport = {
    loadWeight: 30.5,
    loadAttachment: 'a.jpg',
    loadAttachmentUrl: 'https://files/a.jpg',
  }
  answer({
    'tms-waybill-detail': { model: { tmsWaybillBase: { loadMode: 10 }, tmsWaybillTransport } },
    'load-node-list': REFUSED,
    'list-by-waybill-id': REFUSED,
  })
  const form = await formToEdit('YD1')
  const { load } = form.transport
  // There are no tickets because the detail names no weighing file, and an entry without a URL is
  // dropped.
  expect(load).toMatchObject({ weight: '30.5', photos: [{ attachmentOssKey: 'a.jpg' }], tickets: [] })

  // An emptied list still counts as shown, so a.jpg from the detail must not come back when the
  // form is loaded again.
  load.photos = []
  expect((await formToEdit('YD1', form)).transport.load.photos).toEqual([])
})

test.each([
  [{ driverCapacityRelationId: 'R7', driverCode: 'D7', driverId: '7' }],
  [{ capacityRelationId: 'R7', driverId: 'D7' }],
  [{ driver_capacity_relation_id: 'R7', driver_code: 'D7', driverId: '7' }],
])('a stored driver keeps relation and code, told as %j', async told => {
  // In the second spelling `driverId` holds the code, while in the other two it is a different
  // number that must not displace D7.
  answer({ 'tms-waybill-detail': { model: { tmsWaybillCapacity: { ...told, driverMobile: '139' } } } })
  expect((await formToEdit('YD1')).capacity.driver).toMatchObject({ relationId: 'R7', code: 'D7' })
})

test.each([7, '4', undefined])('an order of transport type %s gets no waybill', async transportType => {
  answer({
    'carrier-order-detail': { model: { remainQuantity: 5, transportType } },
    'query-goods-detail': { model: {} },
  })
  await expect(formOfCarrierOrder('1')).rejects.toThrow('当前订单运输类型不支持创建TMS运单')
})
