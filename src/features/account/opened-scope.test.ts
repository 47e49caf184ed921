import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { clearTrackOpenedScope, getTrackOpenedScope } from './opened-scope'

const queryCompanyLabelByType = vi.hoisted(() => vi.fn())
vi.mock('@/api/account/company-settings', () => ({ queryCompanyLabelByType }))
const editions = (...carryCooperatoryTypeList: string[]) =>
  queryCompanyLabelByType.mockResolvedValue({ succeed: true, model: { carryCooperatoryTypeList } })

function enter(companyId: string) {
  useTokenStore().setTokenModel({ token: 'T' })
  useUserStore().userInfoModel = { companyDTO: { companyId } }
}

test('each company has its own scope, asked for once; a failure is not kept', async () => {
  setActivePinia(createPinia())
  vi.spyOn(console, 'error').mockImplementation(() => {})
  enter('1')
  queryCompanyLabelByType.mockRejectedValue(new Error('offline'))
  expect(await getTrackOpenedScope()).toBe('70')

  editions('60', '90')
  expect(await getTrackOpenedScope()).toBe('60,90')
  editions('30')
  expect(await getTrackOpenedScope()).toBe('60,90')

  enter('2')
  expect(await getTrackOpenedScope()).toBe('30')
  editions()
  clearTrackOpenedScope()
  expect(await getTrackOpenedScope()).toBe('70')
})
