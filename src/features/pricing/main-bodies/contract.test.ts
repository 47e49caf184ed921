/*
 * Follows one signing from the refused check to the confirmed body, with the platform's answers
 * faked and the web page kept from opening. The first check stores which body and shipment are
 * pending, and the later calls read that record, so the order of the steps matters.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { platformWebViewPage } from '@/features/h5/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { checkMainBodyContractSigned, confirmPendingContractSign } from './contract'

vi.mock('@/kit/network')
vi.mock('@/store/own-company', () => ({ ownCompanyId: () => '1' }))
vi.spyOn(platformWebViewPage, 'open').mockResolvedValue(undefined as never)

const { answer } = fakePlatform()
/**
 * Only a body with this flag has its status queried; others count as signed at once.
 */
const BODY = { mainId: '7', bodyName: '海岚', subjPlfFlagCode: 'BJHV' }

beforeEach(() => setActivePinia(createPinia()))

test('only the shipment for which the user went to sign gets the main body', async () => {
  answer({ querySignStatus: { model: { cntrSignStatus: '0', contractUrl: 'https://sign.test' } } })
  const message = useGlobalMessageStore()
  const isAsked = () => expect.poll(() => message.message?.confirmButtonText)
  const checked = checkMainBodyContractSigned(BODY, 'ours')
  await isAsked().toBe('去签约')
  message.handleResult({ action: 'confirm' })
  expect(await checked).toBe(false)

  // Another shipment's form gets undefined and no question, and the record stays for its own.
  expect(await confirmPendingContractSign('another')).toBeUndefined()
  expect(message.message).toBeUndefined()

  // The user's word isn't enough: after 已签署 the status is queried again.
  answer({ querySignStatus: { model: { cntrSignStatus: '1' } } })
  const signed = confirmPendingContractSign('ours')
  await isAsked().toBe('已签署')
  message.handleResult({ action: 'confirm' })
  expect(await signed).toEqual(BODY)
})
