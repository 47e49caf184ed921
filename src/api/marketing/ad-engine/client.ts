/*
 * Sends requests to the ad engine with a time limit for each try, and repeats them after failures
 * that may pass. An operation puts its controller into a shared map, and a loop then sends until
 * one try succeeds or the failure is final. Errors from sending leave that loop as an `AdFailure`.
 */
import { pause } from '@/async/pause'
import { settings } from '@/configs/settings'
import { request } from '@/kit/network'
import { pickErrorMessage } from '@/utils/failure'
import { withoutNulls } from '@/utils/records'
import { AdFailure, TarkoErrorCode, toAdFailure } from './failure'
import { logAd } from './log'

export interface EngineAnswer<Model> {
  /** 200: the engine has answered. */
  code?: number | string
  model?: Model
}

/** In ms, for each try. */
export const ENGINE_TIMEOUT = 5000
const RETRY_COUNT = 3
const RETRY_DELAY = 1000

const baseUrl = () =>
  settings.adEngine.host(settings.environment) + (settings.environment === 'mock' ? '' : '/tarnwel-engine')

/**
 * Besides HTTP 5xx, the bound of 500 lets the client's own codes through, such as 3001, so a
 * timeout and a cancellation are excluded by name. Text codes aren't repeated.
 */
const isWorthAnotherTry = ({ code }: AdFailure) =>
  typeof code === 'number' &&
  code >= 500 &&
  code !== TarkoErrorCode.NETWORK_TIMEOUT &&
  code !== TarkoErrorCode.REQUEST_CANCELLED

async function sendOnce<Model>(path: string, body: object, signal: AbortSignal) {
  // Notices a cancellation that came during the pause, before another request goes out; the
  // listener below wouldn't run for an abort that has already happened.
  signal.throwIfAborted()
  const task = request<EngineAnswer<Model> | undefined>({
    url: baseUrl() + path,
    method: 'POST',
    data: body,
    timeout: ENGINE_TIMEOUT,
    context: { anonymous: true },
  })
  signal.addEventListener('abort', task.abort)
  const { status, data } = await task
  if (status !== 200) throw new AdFailure(status, pickErrorMessage(data, `HTTP ${status} 错误`))
  if (!data) throw new AdFailure(status)
  return withoutNulls(data)
}

async function sendWithRetries<Model>(path: string, body: object, signal: AbortSignal) {
  for (let retry = 1; ; retry++) {
    try {
      return await sendOnce<Model>(path, body, signal)
    } catch (error) {
      // The signal is asked first, so whatever error an aborted task raises counts as a
      // cancellation and isn't repeated.
      const failure = signal.aborted
        ? new AdFailure(TarkoErrorCode.REQUEST_CANCELLED, '请求被取消')
        : toAdFailure(error)
      // `retry` starts at 1, so the fourth failure is thrown: at most four requests with three
      // pauses between them.
      if (retry > RETRY_COUNT || !isWorthAnotherTry(failure)) throw failure
      await pause(RETRY_DELAY)
      logAd('warn', 'Request', `请求重连中（第${retry}次），状态码: ${failure.code}`)
    }
  }
}

const running = new Map<string, AbortController>()

/**
 * One operation of the ad engine. It goes without token and signature, takes the place of an identical one that still
 * runs, and rejects with an `AdFailure`, of which the user is told nothing.
 */
export const enginePost =
  <Body extends object, Model>(path: string) =>
  async (body: Body) => {
    // The order of properties counts: the same fields in another order give another key and run
    // side by side.
    const key = `${path}_${JSON.stringify(body)}`
    const mine = new AbortController()
    running.get(key)?.abort()
    running.set(key, mine)
    try {
      return await sendWithRetries<Model>(path, body, mine.signal)
    } finally {
      // A later identical request may have put its own controller here; deleting that would keep
      // the next one from aborting it.
      if (running.get(key) === mine) running.delete(key)
    }
  }
