import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { getEnterpriseData } from './company-settings'

vi.mock('@/kit/network')

const { request } = fakePlatform()

test('nothing is asked about a company without an id', async () => {
  expect((await getEnterpriseData({ companyId: ' ' })).model).toBeUndefined()
  expect(request).not.toHaveBeenCalled()
})
