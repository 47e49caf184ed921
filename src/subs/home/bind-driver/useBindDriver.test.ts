/*
 * Runs the composable on a fake platform. Each test sets the answers by path before it calls
 * `open`, which gives the page back once neither of its two loads is running. The test then ticks
 * rows or chooses vehicles, submits, and checks the data that was sent or the toast that was
 * shown.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { shownToast } from '@/kit/toast'
import { targetOf } from './targets'
import { useBindDriver } from './useBindDriver'

vi.mock('@/kit/network')
// Only these two are replaced, by mocks that do nothing; the rest of the store stays real.
vi.mock('@/store/rights', async actual => ({
  ...(await actual<object>()),
  loadRights: vi.fn(),
  demand: vi.fn(),
}))

const { answer, sent } = fakePlatform()
// A new pinia for each test, so no store state carries over from the one before.
beforeEach(() => void setActivePinia(createPinia()))

async function open(query: Parameters<typeof targetOf>[0]) {
  const page = useBindDriver(targetOf(query), async () => {})
  // Waits for the loads to end, not for data, so a page whose history failed can be opened too.
  await vi.waitUntil(() => !page.found.isLoading.value && !page.history.isLoading.value)
  return page
}

test('for a sub-order a driver has a row for each relation, and who is assigned is locked in all of them', async () => {
  // The history names driver 2 without a relation, so R3 and R4 both have to be locked by the
  // driver's id alone.
  const relations = [
    ['1', 'R1'],
    ['1', 'R2'],
    ['2', 'R3'],
    ['2', 'R4'],
  ]
  const model = relations.map(([driverId, driverCapacityRelationId]) => ({
    driverId,
    driverCapacityRelationId,
  }))
  answer({
    '/page-query-assignable-driver': { model },
    '/query-assign-list': { model: [{ driverId: '2', name: '李海涛' }] },
  })
  const { rows, isLocked, selection, submit } = await open({ mode: 'tmsSubOrder', subOrderId: 'S1' })
  expect(rows.value.map(isLocked)).toEqual([true, true, false, false])

  // Locked rows are moved to the front, which makes the order R3, R4, R1, R2. The row at index 3
  // is therefore `model[1]`.
  selection.toggle(rows.value[3])
  await submit.run()
  expect(sent('/assign-driver')?.data).toEqual({ orderId: 'S1', drivers: [model[1]] })
})

// In the first case the history request fails; in the second it answers with a driver who has a
// name but no id. Both must stop the submit, though a row is ticked.
test.each([
  [{ succeed: false }, '历史已指派司机尚未加载完成，请重试'],
  [{ model: { goodsAssignSupplierList: [{ driverName: '无名' }] } }, '历史司机数据异常，暂时无法安全提交'],
])('nobody is designated while it is unclear who is already: %j', async (detail, complaint) => {
  answer({ '/capacity-query': { model: [{ driverId: '1' }] }, '/query-goods-detail': detail })
  const { selection, submit } = await open({ mode: 'published', goodsId: 'G1' })
  selection.isAll.value = true
  await submit.run()
  expect(shownToast.value?.text).toBe(complaint)
  expect(sent('/opt-goods-source')).toBeUndefined()
})

// With only another plate chosen, nothing of the usual vehicle may be sent along. Going back to
// the usual plate brings its type, length and flag back from the list.
test.each([
  [['苏A22222'], { plateNo: '苏A22222' }],
  [
    ['苏A22222', '苏A11111'],
    { plateNo: '苏A11111', carType: '高栏', carLength: '13', coldChainVehicleFlag: '10' },
  ],
])('with the plates %j, one after the other, a driver is sent with %j', async (plates, vehicle) => {
  const usual = { plateNo: '苏A11111', carType: '高栏', carLength: '13', coldChainVehicleFlag: '10' }
  const driver = { driverId: '1', driverCapacityRelationId: 'R1' }
  answer({
    '/page-query-assignable-driver': { model: [{ ...driver, ...usual }] },
    '/query-assign-list': { model: [] },
  })
  const { rows, toggle, chooseVehicle, submit } = await open({ mode: 'tmsSubOrder', subOrderId: 'S1' })
  toggle(rows.value[0])
  for (const plateNo of plates) chooseVehicle(rows.value[0], { id: plateNo, plateNo })
  await submit.run()
  expect(sent('/assign-driver')?.data).toEqual({ orderId: 'S1', drivers: [{ ...driver, ...vehicle }] })
})

test('a driver without a relation is listed, and cannot be chosen', async () => {
  answer({
    '/page-query-assignable-driver': {
      model: [{ driverId: '2' }, { driverId: '1', driverCapacityRelationId: 'R1' }],
    },
    '/query-assign-list': { model: [] },
  })
  const { rows, selection, toggle } = await open({ mode: 'tmsSubOrder', subOrderId: 'S1' })
  // This is the row of driver 2, who has no relation. Ticking it gives a toast, and choosing all
  // passes over it.
  toggle(rows.value[0])
  expect(shownToast.value?.text).toBe('司机数据异常，无法选择')
  selection.isAll.value = true
  expect(selection.rows.value).toMatchObject([{ driverId: '1' }])
})
