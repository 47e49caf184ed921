/*
 * Runs the guard against a mocked platform parameter and the real toast and message stores. Each
 * case records the platform's data with setOriginData, which also starts loading the strictness,
 * and then submits a form. The strictness belongs to the module, not to a guard, so it outlives a
 * test; the last test relies on that.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shownToast, toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useRepeatSubmitGuard } from './useRepeatSubmitGuard'

/**
 * vi.mock is moved above the imports, so the function its factory uses must be hoisted too.
 */
const queryPlatformParameterList = vi.hoisted(() => vi.fn())
vi.mock('@/api/platform/platform-parameters', () => ({ queryPlatformParameterList }))
const parameter = (paraValue: string) =>
  queryPlatformParameterList.mockResolvedValue({ succeed: true, model: [{ paraValue }] })

/**
 * With forLife the date compares as '', so it differs from the recorded 2030-01-01 although the
 * date itself is the same.
 */
const fields = [
  { key: 'name' },
  { key: 'until', normalize: (value: unknown, data: object) => ('forLife' in data ? '' : value) },
  { key: 'person' },
]

beforeEach(() => {
  setActivePinia(createPinia())
  // The toast is shared, so one left by an earlier row would break the check for undefined.
  toast.close()
  parameter('10')
})

const origin = { name: '赵', until: '2030-01-01', person: { id: 7 } }

test.each([
  ['a copy', { ...origin, person: { id: 7 }, other: 'new' }, false],
  ['another name', { ...origin, name: '钱' }, true],
  ['a number for a text', { ...origin, name: 1 }, true],
  ['a change within a record', { ...origin, person: { id: 8 } }, true],
  ['a change that the comparison knows of', { ...origin, forLife: true }, true],
])('%s may be sent: %3$s', async (_name, data, mayGo) => {
  const guard = useRepeatSubmitGuard({ fields })
  guard.setOriginData(origin)
  expect(await guard.checkBeforeSubmit(data)).toBe(mayGo)
  expect(shownToast.value?.text).toBe(mayGo ? undefined : '本次上传内容与现有数据一致，请勿重复提交')
})

test('a missing value is an empty one', async () => {
  const guard = useRepeatSubmitGuard({ fields: [{ key: 'name' }] })
  guard.setOriginData({ name: null })
  expect(await guard.checkBeforeSubmit({ name: '' })).toBe(false)
})

test('a form goes as long as nothing is known to compare it with', async () => {
  const guard = useRepeatSubmitGuard()
  expect(await guard.checkBeforeSubmit(origin)).toBe(true)
  // Without fields the recorded map stays empty, and an empty map never counts as unchanged.
  guard.setOriginData(origin)
  expect(await guard.checkBeforeSubmit(origin)).toBe(true)
})

test('the platform may leave it to the user, on every form, until it says otherwise', async () => {
  parameter('20')
  const guard = useRepeatSubmitGuard({ fields })
  guard.setOriginData(origin)
  // setOriginData doesn't wait for the parameter: the first tries may still be strict and only
  // show the toast, so the check is repeated until the question appears.
  await vi.waitFor(async () => {
    void guard.checkBeforeSubmit(origin)
    expect(useGlobalMessageStore().message?.confirmButtonText).toBe('确认提交')
  })
  useGlobalMessageStore().close()

  // A failed load keeps the last known setting, so the second guard still asks.
  queryPlatformParameterList.mockRejectedValue(new Error('offline'))
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const other = useRepeatSubmitGuard({ fields })
  other.setOriginData(origin)
  for (const [action, mayGo] of [
    ['confirm', true],
    ['cancel', false],
  ] as const) {
    // Awaiting here would hang, as the answer comes only with handleResult.
    const answer = other.checkBeforeSubmit(origin)
    useGlobalMessageStore().handleResult({ action })
    expect(await answer).toBe(mayGo)
  }
})
