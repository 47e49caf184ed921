/*
 * Runs hold-to-talk from the press to the words or the toast, with the real composable and speech
 * session over a faked microphone, permission and socket. The fakes share `phone`: a test sets its
 * `bytes`, reads its `frames`, and plays the gateway through the listeners caught when the socket
 * opens. A gateway that is still undefined therefore proves that nothing was sent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import type { SocketListeners } from '@/kit/socket'
import { shownToast, toast } from '@/kit/toast'
import { useHoldToTalk } from './useHoldToTalk'

const phone = vi.hoisted(() => ({
  allow: vi.fn<() => Promise<boolean>>(),
  record: vi.fn(),
  stop: vi.fn(),
  close: vi.fn(),
  bytes: 0,
  frames: [] as (string | number)[],
  gateway: undefined as SocketListeners | undefined,
}))
vi.mock('../permission-explanation', () => ({ confirmPermissionExplanation: async () => true }))
vi.mock('@/features/platform/phone-permissions', () => ({ ensureMicrophonePermission: phone.allow }))
vi.mock('@/kit/abilities/recorder', () => ({ startRecording: phone.record }))
vi.mock('@/kit/socket', () => ({
  openSocket(_: string, listeners: SocketListeners) {
    phone.gateway = listeners
    const send = (frame: string | Uint8Array) =>
      phone.frames.push(typeof frame === 'string' ? frame : frame.length)
    return { send, close: phone.close }
  },
}))

beforeEach(async () => {
  // Loaded beforehand, so that the lazy import inside `press` doesn't use up the time that
  // `waitFor` allows.
  await import('./speech-session')
  vi.resetAllMocks()
  toast.close()
  // Changes the hoisted object in place, because the mocks hold on to it.
  Object.assign(phone, { bytes: 5000, frames: [], gateway: undefined })
  phone.allow.mockResolvedValue(true)
  // `read` looks at `phone.bytes` when it is called, so a test can still change the size after
  // this.
  phone.record.mockResolvedValue({ stop: phone.stop, read: async () => new Uint8Array(phone.bytes) })
})
afterEach(() => vi.useRealTimers())

/**
 * The scope is what `onScopeDispose` needs outside a component. `ended` gives the first words, or
 * else the toast's text, or undefined when the press ended silently.
 */
function pressed() {
  const words: string[] = []
  const talk = effectScope().run(() => useHoldToTalk(text => words.push(text)))!
  const ended = talk.press(500).then(() => words[0] ?? shownToast.value?.text)
  return { talk, ended, recording: () => vi.waitFor(() => expect(phone.record).toHaveBeenCalled()) }
}

const frame = (message: object) => JSON.stringify(message)

test.each([
  [
    'done, with its own text',
    [frame({ type: 'partial', text: '查' }), frame({ event: 'DONE', data: { result: ' 查运单 ' } })],
    '查运单',
  ],
  ['done, after a plain text', ['查货源', frame({ type: 'done' })], '查货源'],
  ['done, with nothing', [frame({ type: 'done', text: ' ' })], '未识别到语音内容，请再试一次'],
  ['an error', [frame({ type: 'partial', text: '查' }), frame({ type: 'error' })], '语音转写失败'],
  ['silence after a part', [frame({ type: 'partial', text: '查运' })], '未识别到语音内容，请再试一次'],
  ['silence', [], '未识别到语音内容，请再试一次'],
])('the gateway answers %s', async (_, answers, outcome) => {
  const { talk, ended, recording } = pressed()
  await recording()
  vi.useFakeTimers()
  // 500 - 460 is 40, which isn't more than the cancel distance, so the speech is still sent.
  talk.move(460)
  talk.release()
  // Lets the pending promises run, from the release to the opened socket. Without it
  // `phone.gateway` would still be undefined.
  await vi.advanceTimersByTimeAsync(0)
  phone.gateway!.onOpen()
  // The 5000 bytes go out as 4096 and the remaining 904.
  expect(phone.frames).toEqual([
    '{"type":"start","format":"pcm","sampleRate":16000}',
    4096,
    904,
    '{"type":"finish"}',
  ])
  answers.forEach(phone.gateway!.onText)
  // The cases without a closing answer end only by this passing of time.
  vi.advanceTimersByTime(10_000)
  expect([await ended, talk.label.value]).toEqual([outcome, '按住说话'])
  expect(phone.close).toHaveBeenCalled()
})

test('a finger that is up before the microphone is allowed has nothing recorded', async () => {
  const { talk, ended } = pressed()
  talk.release()
  await ended
  expect(phone.record).not.toHaveBeenCalled()
})

// 500 - 459 is 41, one past the limit, and is cancelled without a toast. Zero bytes fail before
// `transcribe` is reached.
test.each([
  ['moved up', 459, 5000, undefined],
  ['said nothing', 500, 0, '未采集到有效录音，请按住说话后再松手'],
])('who has %s lets the microphone go and sends nothing', async (_, y, bytes, told) => {
  phone.bytes = bytes
  const { talk, ended, recording } = pressed()
  await recording()
  talk.move(y)
  talk.release()
  expect([await ended, phone.gateway]).toEqual([told, undefined])
  expect(phone.stop).toHaveBeenCalled()
})

test('a microphone that another app holds is named so', async () => {
  phone.record.mockRejectedValue(new DOMException('Could not start audio source', 'NotReadableError'))
  expect(await pressed().ended).toBe('麦克风正在被其他功能占用')
})
