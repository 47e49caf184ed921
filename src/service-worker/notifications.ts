/*
 * Passes the data of a clicked notification to the app. An open top-level window gets it by
 * message and is focused. With none open, the data waits in `unheard` until the new window sends
 * LISTENING.
 */
import { CLICKED, LISTENING } from '../kit/push/clicks'
import { worker } from './worker'

/** For the window that a click has opened: it asks once it can listen. */
let unheard: unknown

worker.addEventListener('notificationclick', event => {
  event.notification.close()
  event.waitUntil(handOver(event.notification.data))
})

async function handOver(data: unknown) {
  const windows = await worker.clients.matchAll({ type: 'window', includeUncontrolled: true })
  const app = windows.find(({ frameType }) => frameType === 'top-level')
  if (app) {
    app.postMessage({ type: CLICKED, data })
    await app.focus()
  } else {
    // Set before the window opens, since that window may ask before openWindow resolves.
    unheard = data
    await worker.clients.openWindow(worker.registration.scope)
  }
}

worker.addEventListener('message', ({ data, source }) => {
  if (data?.type !== LISTENING || !unheard) return
  source?.postMessage({ type: CLICKED, data: unheard })
  unheard = undefined
})
