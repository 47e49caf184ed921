/*
 * Runs whole commands through `useCommand` and checks how often the request went out, what the
 * toast says and which late changes are reported. Account, page and request are shared by the
 * tests and set anew before each, so a test can change them in the middle of a command to play a
 * user who leaves or switches. Time is faked, since patience, lags and look-ups are all measured
 * in it. The later tests put `onlyOnce` inside `send`, for requests that must not be carried out
 * twice.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref, shallowReactive, type Ref } from 'vue'
import { phoneLoading } from '@/kit/feedback'
import { topPage } from '@/kit/pages'
import { shownToast, toast } from '@/kit/toast'
import { ServiceFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { tellLateChange, tellLateListing } from '../late-change'
import { usePagedList } from '../usePagedList'
import { onlyOnce, type Tries } from './only-once'
import { useCommand, type CommandOptions } from './useCommand'

const account = ref('')
// `vi.mock` is hoisted above the imports, so `account` may be read only when `accountKey` is
// called, not while the factory runs.
vi.mock('@/store/account-key', () => ({ accountKey: () => account.value }))
vi.mock('../late-change')
vi.mock('@/kit/pages', async () => ({ topPage: (await import('vue')).shallowRef() }))

/**
 * Reactive, because the presence of a command is a synchronous watcher on these fields: a plain
 * object would change unnoticed.
 */
const newPage = () => shallowReactive({ stage: 'ready', life: 0, onTop: true, shown: true })
let page = newPage()
const request = vi.fn<() => Promise<string>>()
/**
 * The two kinds of failure that commands tell apart: after the first the change may stand, after
 * the second it doesn't.
 */
const lost = () => new ServiceFailure('unknown', '网络连接异常')
const refused = (message = '状态已变') => new ServiceFailure('refused', '状态已变', { message })
const told = () => shownToast.value?.text
const leave = () => Object.assign(page, { stage: 'closed', onTop: false, shown: false })

const REFRESHED = '未收到处理结果，已刷新，请核对最新状态'
const UNKNOWN = '未收到处理结果，请核对是否已生效，也可再次提交'

beforeEach(() => {
  vi.useFakeTimers()
  // The same object goes to `topPage` and to `page`, so that `leave` closes the very page a
  // command has noted at its start.
  setActivePinia(createPinia())
  ;(topPage as Ref<unknown>).value = page = newPage()
  vi.clearAllMocks()
  account.value = 'one'
  // Clearing the mocks forgets their calls but keeps their implementations, so the request needs a
  // reset of its own.
  request.mockReset().mockResolvedValue('ok')
  toast.close()
})
afterEach(() => void vi.useRealTimers())

const saving = (options: CommandOptions = {}, before?: Promise<unknown>) =>
  useCommand({
    ...options,
    // The record isn't used here, but the arguments are what `useCommand` remembers after a lost
    // answer.
    async run(step, _record?: object) {
      await step.wait(before, { busy: '校验中' })
      await step.send(request)
      await step.done('已保存')
    },
  })

test('a refusal is told, is no success, and the page catches up', async () => {
  const catchUp = vi.fn()
  request.mockRejectedValueOnce(refused())
  await saving({ catchUp }).run()
  expect([told(), catchUp.mock.calls.length]).toEqual(['状态已变', 1])
})

test('a refresh that hangs keeps the next command waiting for five seconds, and shows when it comes', async () => {
  let arrive!: (page: { list: object[] }) => void
  // `done` gives up waiting after 5000 ms, but doesn't cancel the load: the rows that arrive
  // afterwards still land in the list.
  const list = usePagedList({ load: () => new Promise<{ list: object[] }>(resolve => (arrive = resolve)) })
  const { run, isRunning } = saving({ catchUp: list.refresh })
  void run()
  await vi.advanceTimersByTimeAsync(4900)
  expect(isRunning.value).toBe(true)
  await vi.advanceTimersByTimeAsync(100)
  expect(isRunning.value).toBe(false)

  arrive({ list: [{ id: 1 }] })
  await vi.advanceTimersByTimeAsync(0)
  expect(list.rows.value).toEqual([{ id: 1 }])
})

test.each<[string, () => Promise<string>, number]>([
  ['was changed', async () => 'ok', 1],
  ['may have been changed', () => Promise.reject(lost()), 1],
  ['was refused', () => Promise.reject(refused()), 0],
])('the list that shows loads once more, a while after what %s', async (_, answer, times) => {
  request.mockImplementation(answer)
  // Nested on purpose: the count of open sends reaches zero once, at the outer one, so the list is
  // told once and not twice. The timer of 1500 ms starts there.
  await useCommand({ run: step => step.send(() => step.send(request)) }).run()
  await vi.advanceTimersByTimeAsync(1400)
  expect(tellLateListing).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(100)
  expect(tellLateListing).toHaveBeenCalledTimes(times)
})

const isOpen = ref(true)

test.each([
  ['its page has closed', () => leave()],
  ['the account has changed', () => (account.value = 'other')],
  ['its sheet was closed and opened again', () => ((isOpen.value = false), (isOpen.value = true))],
])('what leads to a question or a page ends at once, unsent, when %s', async (_, go) => {
  // The work before the request never settles, so nothing but the user's going can end this
  // command.
  const running = saving({ isOpen: () => isOpen.value }, new Promise(() => {})).run()
  go()
  await running
  expect([request.mock.calls.length, phoneLoading.value, told()]).toEqual([0, undefined, undefined])
})

test('who goes back right after the tap has it sent, with all that it takes, and hears how it ended', async () => {
  let overNextPage: unknown
  const { run } = useCommand({
    async run(step) {
      // `send` starts its request in a microtask, so all that stands in here runs after `leave`
      // below. Within `send` a wait isn't cut short by that.
      await step.send(async () => {
        await step.wait(new Promise(resolve => setTimeout(resolve, 5)))
        // Not awaited yet, so that the next line reads the mask while the request is under way.
        // The page is gone, so no mask may cover the one that shows now.
        const sent = step.send(request, { busy: '提交中...' })
        overNextPage = phoneLoading.value
        return sent
      })
      await step.done('已保存')
    },
  })
  const running = run()
  leave()
  await vi.advanceTimersByTimeAsync(5)
  await running
  expect([request.mock.calls.length, told(), overNextPage]).toEqual([1, '已保存', undefined])
})

test('a look-up without an answer is no submission that may have succeeded', async () => {
  const look = () => Promise.reject(lost())
  // The failure of `wait` is marked as settled, and `send` passes it on as it is. Otherwise a lost
  // look-up would be told as a submission with an unknown result.
  const { run } = useCommand({ run: step => step.send(async () => (await step.wait(look()), request())) })
  await run()
  expect([told(), request.mock.calls.length]).toEqual(['网络连接异常', 0])
})

test('a question that comes up after the user has left is not put, and they hear that nothing was sent', async () => {
  const { run } = useCommand({
    run: step =>
      step.send(async () => {
        leave()
        await step.confirm({ msg: '仍然提交？' })
        return request()
      }),
  })
  await run()
  expect(useGlobalMessageStore().message).toBeUndefined()
  expect([request.mock.calls.length, told()]).toEqual([0, '提交前需要您确认，因已离开，本次未提交'])
})

test('the mask of a request makes way for a question', async () => {
  const question = { msg: '是否再次提交？' }
  const { run } = useCommand({
    // `confirm` takes the mask away before it asks. Nobody answers here, so the command stays open
    // and isn't awaited.
    run: step => step.send(() => step.confirm(question), { busy: '保存中...' }),
  })
  void run()
  await vi.waitFor(() => expect(useGlobalMessageStore().message).toBeDefined())
  expect(phoneLoading.value).toBeUndefined()
})

test('the next account hears nothing, and nothing is sent in its name', async () => {
  // The account changes while the request is answered. The check after the answer ends the
  // command, and its failure is dropped without a word.
  request.mockImplementationOnce(async () => (account.value = 'other'))
  await saving().run()
  expect(told()).toBeUndefined()

  const { run } = useCommand({
    run: step =>
      step.send(async () => {
        // The assignment runs before `wait` does, so the check at the end of `wait` finds another
        // account and the request below isn't reached.
        await step.wait((account.value = 'third'))
        return request()
      }),
  })
  await run()
  expect(request).toHaveBeenCalledTimes(1)
})

test('who leaves between a request and the rest finds what it has changed', async () => {
  const { run } = useCommand({
    async run(step) {
      await step.send(request)
      // The request has succeeded and no `send` is open, so this wait ends the command for a user
      // who has left. `done` would have reported the late change; here the handling of the failure
      // has to.
      await step.wait(undefined)
    },
  })
  request.mockImplementationOnce(async () => (leave(), 'ok'))
  await run()
  expect(tellLateChange).toHaveBeenCalledOnce()
})

test('after a lost answer a form is simply sent again, and a refusal says that the first try may stand', async () => {
  const { run } = saving()
  request.mockRejectedValueOnce(lost()).mockRejectedValueOnce(refused('名称已存在'))
  await run()
  expect(told()).toBe(UNKNOWN)
  // Without `catchUp` there is nothing to load first, so it is sent at once. The refusal leaves
  // the doubt standing, and only the success of the third run removes it.
  await run()
  expect(told()).toBe('上次提交可能已生效：状态已变')
  await run()
  expect(told()).toBe('已保存')
})

test.each([
  ['is told to be looked at', async () => true, REFRESHED, 1],
  ['is sent all the same when that fails again', async () => false, '已保存', 2],
])(
  'a record that could not be loaded after a lost answer loads first, and %s',
  async (_, load, text, sent) => {
    // One false among several results means that the page isn't up to date: `[true, false]` leaves
    // the record unclear, so the second run loads before it sends.
    const catchUp = vi.fn().mockResolvedValueOnce([true, false]).mockImplementation(load)
    const { run } = saving({ catchUp })
    // One object for both runs, as arguments are compared by identity.
    const row = {}
    request.mockRejectedValueOnce(lost())
    await run(row)
    expect(told()).toBe(UNKNOWN)
    await run(row)
    expect([told(), request.mock.calls.length]).toEqual([text, sent])
  },
)

test('no other record is held up by a lost answer, nor the same once it has loaded anew', async () => {
  const { run } = saving({ catchUp: async () => false })
  request.mockRejectedValueOnce(lost())
  await run({ id: 1 })
  // Equal in content but another object, as after a reload, so the doubt about the first doesn't
  // apply to it.
  await run({ id: 1 })
  expect([told(), request.mock.calls.length]).toEqual(['已保存', 2])
})

test.each([
  [{ errMsg: '运单已结算' }, '运单已结算'],
  [{}, '修改失败'],
])("the command's own words stand in only for a service that has none (%j)", async (answer, text) => {
  request.mockRejectedValueOnce(new ServiceFailure('refused', '运单已结算', answer))
  await saving({ failureText: '修改失败' }).run()
  expect(told()).toBe(text)
})

const find = vi.fn()

/** Sends `entered` after a try that got no answer. `answer` is what the user says if they are asked. */
async function sendAgain({ entered = 'A', answer = false, tries = {} as Tries } = {}) {
  const { run } = useCommand({
    async run(step, entered: string) {
      await step.send(() => onlyOnce(step, request, { tries, entered, find }))
      await step.done('已保存')
    },
  })
  request.mockRejectedValueOnce(lost())
  await run('A')
  expect(find).not.toHaveBeenCalled()
  const again = run(entered)
  const message = useGlobalMessageStore()
  // The look-up waits 3000 ms before it calls `find`, so a question that depends on its result
  // can't show earlier. With other entries there is no look-up, and the question comes at once.
  await vi.advanceTimersByTimeAsync(3000)
  const isAsked = Boolean(message.message)
  message.handleResult({ action: answer ? 'confirm' : 'cancel' })
  await again
  return [isAsked, request.mock.calls.length, told()]
}

test.each([
  ['is found', async () => 'A1', {}, [false, 1, '已保存']],
  ['is not there', async () => undefined, {}, [false, 2, '已保存']],
  ['can’t be looked for', async () => Promise.reject(lost()), { answer: true }, [true, 2, '已保存']],
  ['can’t be looked for, and the user waits', async () => Promise.reject(lost()), {}, [true, 1, undefined]],
  ['had other entries', async () => 'A1', { entered: 'B', answer: true }, [true, 2, '已保存']],
])('what would be stored twice: the last try %s', async (_, search, next, result) => {
  // An answer of `A1` stands for the lost one, so one request is enough; undefined means not
  // stored, and a second goes out. A rejection can't tell, so the user is asked.
  find.mockReset().mockImplementation(search)
  expect(await sendAgain(next)).toEqual(result)
})

test('who has agreed to send it as another one isn’t asked again when that is refused', async () => {
  let id = 1
  const lastTry = { id, entered: 'A' as string | undefined }
  const tries: Tries = {
    // An unanswered try counts only under the id it was made with. Renewing turns 1 into 2, so the
    // entry `A` is no longer seen, and the refusal restores undefined instead of it. The second
    // `send` therefore finds no earlier try.
    get unanswered() {
      return lastTry.id === id ? lastTry.entered : undefined
    },
    set unanswered(entered) {
      Object.assign(lastTry, { id, entered })
    },
  }
  const confirm = vi.fn()
  const send = () => onlyOnce({ confirm }, request, { tries, entered: 'B', renew: () => void id++ })
  request.mockRejectedValueOnce(refused())
  await expect(send()).rejects.toThrow()
  await send()
  expect(confirm).toHaveBeenCalledOnce()
})
