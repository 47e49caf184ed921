/*
 * Checks what pageQueryB2BOrders sends, with the service and the lookup of permitted organisations
 * both mocked. The helper filterSent asks for page 2 of 10 rows and hands back the filterModel of
 * the first call, which the tests then compare. They cover where the organisation ids come from,
 * which company is named and which fields go out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pageQueryB2BOrders, type CarrierOrderFilter } from './carrier-orders'

const queryB2BOrders = vi.hoisted(() => vi.fn())
const getAuthorizedOrgIds = vi.hoisted(() => vi.fn())
vi.mock('@/api/orders/carrier-orders', () => ({ queryB2BOrders }))
vi.mock('@/features/account/organisations/permitted', () => ({ getAuthorizedOrgIds }))

beforeEach(() => {
  // Clearing makes calls[0] the call of the current test; without it, the first call of an earlier
  // test would be read.
  vi.clearAllMocks()
  getAuthorizedOrgIds.mockResolvedValue(['8'])
})

async function filterSent(filterModel: CarrierOrderFilter) {
  await pageQueryB2BOrders({ currentPage: 2, pageLength: 10, filterModel, funcId: 'f' })
  return queryB2BOrders.mock.calls[0]![0].filterModel
}

test.each<[CarrierOrderFilter, string[]]>([
  [{ orgIds: ' 5 ', orgIdList: ['6'] }, ['5']],
  [{ orgIds: ['', '5'] }, ['5']],
  [{ orgIds: ' ', orgIdList: ['6'] }, ['6']],
])('the organisations in %j are asked for without looking further', async (filter, orgIdList) => {
  expect(await filterSent(filter)).toMatchObject({ orgIdList, pageNo: 2, pageSize: 10 })
  expect(getAuthorizedOrgIds).not.toHaveBeenCalled()
})

test.each<[CarrierOrderFilter, string, number | undefined]>([
  [{ orderType: '1' }, 'S', undefined],
  [{}, 'C', 20],
])('otherwise the user’s own, of the side %j', async (side, companyId, createSource) => {
  // Both companies and a source are given in both cases, so the side alone decides: "1" looks up
  // with S and sends no source, while no side counts as "2" and looks up with C.
  const filter = { ...side, shipperCompanyId: 'S', carrierCompanyId: 'C', createSource: 20 }
  expect(await filterSent(filter)).toMatchObject({ orderType: side.orderType ?? '2', orgIdList: ['8'] })
  expect(getAuthorizedOrgIds).toHaveBeenCalledWith('f', { companyId })
  expect(queryB2BOrders.mock.calls[0]![0].filterModel.createSource).toBe(createSource)
})

test('only what the service knows is sent, the list’s own times first', async () => {
  const listFilter = { startCreatedTime: 'a', quoteDealTimeStart: 'b', quoteDealTimeEnd: 'c', sort: '20' }
  const sent = await filterSent(listFilter)
  expect(sent).toMatchObject({ quoteDealTimeStart: 'a', quoteDealTimeEnd: 'c' })
  expect(sent).not.toHaveProperty('sort')
})
