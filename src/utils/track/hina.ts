import { settings } from '@/configs/settings'
import { onAppHide } from '@/kit/app'
import { request } from '@/kit/network'
import { readRecord, storage } from '@/kit/storage'
import type { FlatProperties } from './properties'

const STATE_KEY = 'hina-analytics'
const BATCH_SIZE = 20
const BATCH_DELAY = 2000

let started = false
let userId = ''
let waiting: object[] = []
let clock: ReturnType<typeof setTimeout> | undefined

/** The name under which HINA knows this device; empty before the first start. */
export const getTrackDistinctId = () => readRecord<{ deviceId: string }>(STATE_KEY)?.deviceId ?? ''

/** Sends events in small batches. What gets lost on the way stays lost: no one waits for it. */
export const hina = {
  start() {
    started = true
    if (!getTrackDistinctId()) nameDevice()
    onAppHide(send)
  },
  setUser: (id: string) => void (userId = id),
  track(event: string, properties: FlatProperties) {
    if (!started) return
    waiting.push({ event, properties, userId, time: Date.now() })
    if (waiting.length >= BATCH_SIZE) send()
    else clock ??= setTimeout(send, BATCH_DELAY)
  },
}

function nameDevice() {
  const deviceId = Date.now().toString(36) + Math.random().toString(36).slice(2)
  storage.set(STATE_KEY, { deviceId })
}

function send() {
  clearTimeout(clock)
  clock = undefined
  if (!waiting.length) return

  const { hinaUrl, hinaToken } = settings.analytics
  const url = `${hinaUrl}?project=match&token=${encodeURIComponent(hinaToken)}`
  request({ url, method: 'POST', data: { deviceId: getTrackDistinctId(), events: waiting } }).catch(() => {})
  waiting = []
}
