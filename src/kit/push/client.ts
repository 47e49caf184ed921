import { onAppShow } from '../app'

/** Between two tries to connect, in ms: each waits twice as long as the one before. */
const SHORTEST_PAUSE = 2000
const LONGEST_PAUSE = 60_000

/** Names a phone to the push service. It is a secret: who knows it gets the phone's messages. */
export const newPushClientId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')

/** Hears what the push service sends to this phone, from now on. */
export function listenToPush(service: string, clientId: string, hear: (text: string) => void) {
  let stream: EventSource
  let pause = SHORTEST_PAUSE
  let nextTry: ReturnType<typeof setTimeout>

  // Browsers connect anew by themselves, but some give up for good, and none slows down.
  function tryLater() {
    stream.close()
    nextTry = setTimeout(connect, pause)
    pause = Math.min(2 * pause, LONGEST_PAUSE)
  }

  function connect() {
    clearTimeout(nextTry)
    stream?.close()
    stream = new EventSource(`${service}?clientId=${clientId}`)
    stream.addEventListener('open', () => (pause = SHORTEST_PAUSE))
    stream.addEventListener('message', ({ data }) => hear(String(data)))
    stream.addEventListener('error', tryLater)
  }

  connect()
  // The old connection may be dead without knowing it.
  window.addEventListener('online', connect)
  onAppShow(() => stream.readyState === EventSource.CLOSED && connect())
}
