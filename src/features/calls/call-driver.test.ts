/*
 * Calls a driver against faked platform answers and checks what the user is told and what is sent.
 * `askAtRoot` stands for the sheets and dialogs that return a value, while confirmations go
 * through the spied message store, which notes each text in `told` and declines. No test therefore
 * gets as far as dialling.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { openWebView } from '@/features/h5/open-web-view'
import { shownToast, toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { useServiceStore } from '@/features/platform/service-store'
import { callDriver } from './call-driver'

vi.mock('@/kit/network')
vi.mock('@/components/floating/ask-at-root')
vi.mock('@/features/h5/open-web-view')
vi.mock('@/store/account-key')

const platform = fakePlatform()
const FIND = '/find-privacy-number'
const call = { waybillId: 'YD1', goodsId: 'G1', driverMobile: '13900000001' }
/** The texts of the dialogs, each of which is declined. */
let told: unknown[]

beforeEach(() => {
  // A fresh store for each test, so that a withdrawn recording consent doesn't reach the next one.
  setActivePinia(createPinia())
  told = []
  toast.close()
  // Only the first dialog, which asks for the caller's number, gets an answer. The coupon sheet
  // gets none, so that case goes on to the offer of minutes.
  vi.mocked(askAtRoot).mockReset().mockResolvedValueOnce('13800000001')
  vi.spyOn(useGlobalMessageStore(), 'isConfirmed').mockImplementation(async options => {
    told.push(typeof options === 'string' ? options : options.msg)
    return false
  })
})

// The rows show which field wins: a privacy number over an unpaid bill, and a bill over the 3
// minutes left. Minutes left with no other reason mean a plain failure, and 0 leads to buying
// more.
test.each([
  [{ privacyNumber: '17000000001', billFlag: 1 }, '号码保护，隐藏双方真实号码'],
  [{ billFlag: 1, remainQuantity: 3 }, '您上次隐私号拨打未支付，支付完成后，可使用隐私号拨打'],
  [{ remainQuantity: 3 }, '拨打失败'],
  [null, '拨打失败'],
  [{ remainQuantity: 0 }, '您账户剩余分钟为0，请您购买流量包/为余额充值'],
  [{ couponFlag: 1, message: '请充值' }, '请充值'],
])('the answer %j ends in "%s"', async (model, text) => {
  platform.answer({ [FIND]: { model } })
  await callDriver(call)
  // Dialogs and toast are joined, so a row also fails if the user is told twice.
  expect([...told, shownToast.value?.text].filter(Boolean)).toEqual([text])
})

test('a call is about its waybill, or else its goods source, and a double tap places one', async () => {
  await Promise.all([callDriver(call), callDriver(call)])
  expect(askAtRoot).toHaveBeenCalledOnce()
  expect(platform.sent(FIND)?.data).toMatchObject({ bizType: 'M100', bizId: 'YD1', telA: '13800000001' })
  platform.request.mockClear()
  // The answer from the setup is used up by the first call.
  vi.mocked(askAtRoot).mockResolvedValueOnce('13800000001')
  await callDriver({ goodsId: 'G1', driverMobile: '13900000001' })
  expect(platform.sent(FIND)?.data).toMatchObject({ bizType: 'M200', bizId: 'G1', telB: '13900000001' })
})

test("a company's first call records its consent and introduces the service", async () => {
  platform.answer({ [FIND]: { model: { firstTimeUseFlag: 1 } } })
  await callDriver(call)
  expect(platform.sent('/plf-user-privacy-policy/add')).toBeDefined()
  expect(vi.mocked(openWebView).mock.lastCall?.[0]?.url).toContain('/pages/privacy-number/index')
})

// The consent is checked before the caller's number is asked for, so the only dialog is the one
// about recording.
test('without the consent to recording nothing is sent', async () => {
  useServiceStore().setSafetyNumberRecordAuth(false)
  await callDriver(call)
  expect(told).toEqual(['您已关闭隐私号录音权限，打开后才能使用隐私号服务'])
  expect(platform.request).not.toHaveBeenCalled()
})

test('a number that was bound for one account is not offered to the next', async () => {
  platform.answer({ [FIND]: { model: { privacyNumber: '17000000001' } } })
  const account = ref('first')
  vi.mocked(accountKey).mockImplementation(() => account.value)
  // Kept so that the wrapper below can switch the account and still give the platform's usual
  // answer.
  const answer = platform.request.getMockImplementation()!
  platform.request.mockImplementation(sent => {
    // Switches while the request is under way, so the number arrives for an account that is no
    // longer current.
    if (sent.url.includes(FIND)) account.value = 'next'
    return answer(sent)
  })
  await callDriver(call)
  // Shows that the call did get as far as the request, without which an empty `told` would prove
  // nothing.
  expect(platform.sent(FIND)).toBeDefined()
  expect(told).toEqual([])
})
