import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref, shallowReactive, type Ref } from 'vue'
import { phoneLoading } from '@/kit/feedback'
import { topPage } from '@/kit/pages'
import { shownToast, toast } from '@/kit/toast'
import { ServiceFailure } from '@/service'
import type { SendOptions } from './step'
import { useCommand, type CommandOptions } from './useCommand'

const account = ref('')
vi.mock('@/store/account-key', () => ({ accountKey: () => account.value }))
const tellLateChange = vi.hoisted(() => vi.fn())
vi.mock('../late-change', () => ({ tellLateChange }))
vi.mock('@/kit/pages', async () => ({ topPage: (await import('vue')).shallowRef() }))

const newPage = () => shallowReactive({ stage: 'ready', life: 0, onTop: true, shown: true })
let page = newPage()
const request = vi.fn<() => Promise<string>>()
const lost = () => new ServiceFailure('unknown', '网络连接异常')
const told = () => shownToast.value?.text

beforeEach(() => {
  setActivePinia(createPinia())
  ;(topPage as Ref<unknown>).value = page = newPage()
  account.value = 'one'
  request.mockReset().mockResolvedValue('ok')
  toast.close()
})

const saving = (options: CommandOptions = {}, how?: SendOptions<string>, before?: Promise<unknown>) =>
  useCommand({
    ...options,
    async run(step) {
      await step.wait(before, { busy: '校验中' })
      await step.send(request, how as SendOptions<string>)
      await step.done('已保存')
    },
  })

test('a refusal is told, is no success, and the page catches up', async () => {
  const catchUp = vi.fn()
  request.mockRejectedValueOnce(new ServiceFailure('refused', '状态已变'))
  await saving({ catchUp }).run()
  expect([told(), catchUp.mock.calls.length]).toEqual(['状态已变', 1])
})

test('a failed command is told, though a part of its page fails before and after it', async () => {
  request.mockImplementationOnce(async () => {
    toast.withdraw(lost().text)
    const failure = lost()
    failure.tell()
    throw failure
  })
  await saving({}, { about: 'place', entered: 'A', find: async () => undefined }).run()
  lost().tell()
  toast.withdraw(lost().text)
  expect(told()).toBe(lost().text)
})

const isOpen = ref(true)

test.each([
  ['its page has closed', () => (page.stage = 'closed')],
  ['the account has changed', () => (account.value = 'other')],
  ['its sheet was closed and opened again', () => ((isOpen.value = false), (isOpen.value = true))],
])('a command ends at once, unsent, when %s while it waits', async (_, leave) => {
  const running = saving({ isOpen: () => isOpen.value }, undefined, new Promise(() => {})).run()
  leave()
  await running
  expect([request.mock.calls.length, phoneLoading.value, told()]).toEqual([0, undefined, undefined])
})

test('a success is told to a user who has left, but not to the next account', async () => {
  request.mockImplementationOnce(async () => (account.value = 'other'))
  await saving().run()
  expect(told()).toBeUndefined()

  request.mockImplementationOnce(async () => (page.stage = 'closed'))
  await saving().run()
  expect(told()).toBe('已保存')
})

test.each([
  ['was carried out', 'A1', '已保存'],
  ['may have been', undefined, '未收到处理结果，请稍后核对是否已生效'],
])('who leaves while a lost request is looked for hears that it %s', async (_, found, text) => {
  const find = async () => ((page.stage = 'closed'), found)
  request.mockRejectedValueOnce(lost())
  await saving({}, { isRepeatable: true, find }).run()
  expect(told()).toBe(text)
})

test('who leaves between a request and the rest finds what it has changed', async () => {
  const { run } = useCommand({
    async run(step) {
      await step.send(request, { isRepeatable: true })
      await step.wait(undefined)
    },
  })
  request.mockImplementationOnce(async () => (Object.assign(page, { stage: 'closed', shown: false }), 'ok'))
  await run()
  expect(tellLateChange).toHaveBeenCalledOnce()
})

test('after a lost answer nothing is sent until the page has caught up, and the user has tapped again', async () => {
  const catchUp = vi.fn().mockResolvedValue([true, false])
  const { run } = saving({ catchUp })
  request.mockRejectedValueOnce(lost())
  await run()
  await run()
  expect(told()).toBe('未收到处理结果，请稍后核对是否已生效')

  catchUp.mockResolvedValue(true)
  await run()
  expect([told(), request.mock.calls.length]).toEqual(['未收到处理结果，已刷新，请核对最新状态', 1])
  await run()
  expect(told()).toBe('已保存')
})

test.each([
  ['at once', ['A1'], ['已保存'], 1],
  ['before the next try', [null, 'A1'], ['未收到处理结果，请稍后核对是否已生效', '已保存'], 1],
  ['only when it has arrived late', [undefined, 'A1'], ['网络连接异常', '已保存'], 1],
  ['never', [undefined, undefined], ['网络连接异常', '已保存'], 2],
])('a lost request that is found %s', async (_, findings, texts, requests) => {
  const find = vi.fn()
  const { run } = saving({}, { find, about: 'place', entered: '' })
  request.mockRejectedValueOnce(lost())
  for (const [index, found] of findings.entries()) {
    find.mockImplementation(async () => (found === null ? Promise.reject(lost()) : found))
    await run()
    expect(told()).toBe(texts[index])
  }
  expect(request).toHaveBeenCalledTimes(requests)
})

test('a doubt that is settled lets the same thing be stored again on purpose', async () => {
  const { run } = saving({}, { find: async () => 'A1', about: 'place', entered: '' })
  request.mockRejectedValueOnce(lost())
  await run()
  await run()
  expect(request).toHaveBeenCalledTimes(2)
})

test('a tap that ends at a complaint leaves the doubt standing', async () => {
  const find = vi.fn().mockRejectedValueOnce(lost()).mockResolvedValue('A1')
  const { run } = useCommand({
    run: (step, isValid: boolean) => isValid && step.send(request, { find, about: 'place', entered: '' }),
  })
  request.mockRejectedValueOnce(lost())
  for (const isValid of [true, false, true]) await run(isValid)
  expect(request).toHaveBeenCalledTimes(1)
})

test('the next account hears nothing of an answer that was lost', async () => {
  request.mockRejectedValueOnce(lost())
  await saving({ catchUp: () => (account.value = 'other') }).run()
  expect(told()).toBeUndefined()
})

test.each([
  [{ errMsg: '运单已结算' }, '运单已结算'],
  [{}, '修改失败'],
])("the command's own words stand in only for a service that has none (%j)", async (answer, text) => {
  request.mockRejectedValueOnce(new ServiceFailure('refused', '运单已结算', answer))
  await saving({ failureText: '修改失败' }).run()
  expect(told()).toBe(text)
})

test('what can be repeated is sent again by the next tap, with nothing loaded in between', async () => {
  const { run } = saving({ catchUp: () => false }, { isRepeatable: true })
  request.mockRejectedValueOnce(lost())
  await run()
  expect(told()).toBe('未收到处理结果，请再次提交，不会重复生效')
  await run()
  expect(told()).toBe('已保存')
})

test('a look-up that gets no answer, either, is not waited for to the end', async () => {
  vi.useFakeTimers()
  request.mockRejectedValueOnce(lost())
  const running = saving({}, { isRepeatable: true, busy: '提交中', find: () => new Promise(() => {}) }).run()
  await vi.advanceTimersByTimeAsync(16_000)
  await running
  vi.useRealTimers()
  expect([told(), phoneLoading.value]).toEqual(['未收到处理结果，请再次提交，不会重复生效', undefined])
})

const OTHERS_TEXT = '上一次提交已生效，之后的修改未提交'

test.each([
  ['changed on the same page', { entered: 'B', isSamePage: true }, [OTHERS_TEXT, 1]],
  ['unchanged on the page opened again', { entered: 'A' }, ['已保存', 1]],
  ['another one on the page opened again', { entered: 'B' }, ['已保存', 2]],
  ['changed, but from the same draft', { entered: 'B', draft: '7' }, [OTHERS_TEXT, 1]],
  ['unchanged, but of another account', { entered: 'A', account: 'other' }, ['已保存', 2]],
  ['unchanged, after another account has sent the same', { entered: 'A', between: 'other' }, ['已保存', 2]],
])('of a request that nobody answered, what is sent next is %s', async (_, next, result) => {
  account.value = crypto.randomUUID()
  const find = vi.fn().mockRejectedValueOnce(lost()).mockResolvedValue('A1')
  const open = () =>
    useCommand({
      async run(step, entered: string) {
        await step.send(request, {
          find,
          about: 'place',
          entered,
          ...('draft' in next && { draft: next.draft }),
        })
        await step.done('已保存')
      },
    })
  const first = open()
  request.mockRejectedValueOnce(lost())
  await first.run('A')
  const mine = account.value
  if ('account' in next) account.value = next.account
  if ('between' in next) {
    account.value = next.between
    await open().run('A')
    account.value = mine
  }
  await ('isSamePage' in next ? first : open()).run(next.entered)
  expect([told(), request.mock.calls.length]).toEqual(result)
})

test('what the user corrects while a request is on its way did not go out with it', async () => {
  const form = { name: 'A' }
  const find = vi.fn().mockRejectedValueOnce(lost()).mockResolvedValue('A1')
  const { run } = saving({}, { find, about: 'place', entered: form })
  request.mockImplementationOnce(async () => {
    form.name = 'B'
    throw lost()
  })
  await run()
  await run()
  expect(told()).toBe(OTHERS_TEXT)
})

test('that a correction did not go out is told even to a user whom the command leaves at a question', async () => {
  const find = vi.fn().mockRejectedValueOnce(lost()).mockResolvedValue('A1')
  const { run } = useCommand({
    async run(step, entered: string) {
      await step.send(request, { find, about: 'place', entered })
      await step.ask(false)
    },
  })
  request.mockRejectedValueOnce(lost())
  await run('A')
  await run('B')
  expect(told()).toBe(OTHERS_TEXT)
})

test.each([
  ['succeeds', async () => 'A1', 1],
  ['is refused', () => Promise.reject(new ServiceFailure('refused', '状态已变')), 2],
])(
  'who leaves while a request runs may send the same again, which waits until it %s',
  async (_, end, sent) => {
    const open = () => saving({}, { find: async () => 'A0', about: 'place', entered: 'left' })
    let answer = () => {}
    request.mockImplementationOnce(() => new Promise<void>(resolve => (answer = resolve)).then(end))
    const first = open().run()
    await vi.waitFor(() => expect(request).toHaveBeenCalled())
    const second = open().run()
    answer()
    await Promise.all([first, second])
    expect([told(), request.mock.calls.length]).toEqual(['已保存', sent])
  },
)
