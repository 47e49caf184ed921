/*
 * Tests the choice of customers and handlers with one mutable user behind the mocked stores.
 * Changing that user's company also changes the account key, which is how a switch of account is
 * played.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { forgetLoads } from '@/async/shared-load'
import { may } from '@/store/rights'
import { defaultCustomer, findSelfCustomer, loadCompanyCustomers, withFormCustomer } from './customers'
import { loadPublishHandlerOptions } from './handlers'

/**
 * Hoisted because the `vi.mock` factories below are moved above the imports and refer to it.
 */
const user = vi.hoisted(() => ({
  companyModel: { companyId: '1' },
  userModel: { userBaseId: '1', userName: '赵' },
}))
vi.mock('@/kit/network')
vi.mock('@/store/user', () => ({ useUserStore: () => user }))
vi.mock('@/store/account-key', () => ({ accountKey: () => user.companyModel.companyId }))
vi.mock('@/store/rights', async original => ({
  ...(await original<object>()),
  loadRights: vi.fn(),
  may: vi.fn(),
}))
vi.mock('@/features/account/organisations/permitted', () => ({ getAuthorizedOrgIds: async () => [] }))

const { answer } = fakePlatform()
const OWN = { customerId: 'A', customerName: '云栈' }
const OTHER = { customerId: 'B', customerName: '远帆' }

beforeEach(() => {
  // The customer list stays fresh forever, so without this a test could get the customers of the
  // one before.
  forgetLoads()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

test("neither a form's outside customer nor another company's becomes the default", async () => {
  answer({ crmCustomerPaging: { model: [OWN] } })
  expect(withFormCustomer(await loadCompanyCustomers(), OTHER)).toEqual([OTHER, OWN])
  // Without an id the name decides, so the customer counts as listed and isn't added twice.
  expect(withFormCustomer(await loadCompanyCustomers(), { ...OWN, customerId: '' })).toEqual([OWN])
  expect(await defaultCustomer()).toEqual(OWN)

  // The loads are deliberately not forgotten here: the changed owner alone must keep the first
  // company's customers out.
  user.companyModel.companyId = '2'
  answer({ crmCustomerPaging: { model: [OTHER] } })
  expect(await defaultCustomer()).toEqual(OTHER)
})

test('a company finds itself by its id, not by its name', async () => {
  // The name searched for belongs to the other row; the numeric 1 must still match the text '1'.
  answer({ crmCustomerPaging: { model: [OTHER, { ...OWN, customerCompanyId: 1 }] } })
  expect(await findSelfCustomer('1', '远帆')).toMatchObject(OWN)
})

const colleagues = [
  { userBaseId: 3, employeeUserName: ' 何 ' },
  { userBaseId: 1, employeeUserName: '赵' },
  { userBaseId: 4, employeeUserName: '' },
]
// The nameless colleague drops out and 何 loses its spaces. 赵 is the user, listed once; 林, the
// form's handler, comes first. A failed query and a missing right both leave just these two.
test.each([
  [true, { model: colleagues }, '林何赵'],
  [true, { succeed: false }, '林赵'],
  [false, { model: colleagues }, '林赵'],
])('handlers to choose from (%#)', async (mayChoose, employees, names) => {
  vi.mocked(may).mockReturnValue(mayChoose)
  answer({ '/list-available-by-companyId': employees })
  const options = await loadPublishHandlerOptions({ handlerId: '2', handlerName: '林' })
  expect(options.map(option => option.handlerName).join('')).toBe(names)
})
