export interface SocketListeners {
  onOpen: () => void
  /** Binary frames aren't told. */
  onText: (text: string) => void
  onError: () => void
  /** The other side has closed it. */
  onClose: (why: { code: number; reason: string }) => void
}

type Sender = 'app' | 'server'
let tellFrame: ((sender: Sender, frame: unknown) => void) | undefined

/** Hears all that goes through the app's sockets, in a build with the debug panel. */
export const watchFrames = (listener: typeof tellFrame) => void (tellFrame = listener)

function note(sender: Sender, frame: unknown) {
  if (import.meta.env.VITE_DEBUG_PANEL) tellFrame?.(sender, frame)
}

/** After `close` the listeners hear nothing more. */
export function openSocket(url: string, { onOpen, onText, onError, onClose }: SocketListeners) {
  const socket = new WebSocket(url)
  const listening = new AbortController()
  const options = { signal: listening.signal }
  socket.addEventListener('open', onOpen, options)
  socket.addEventListener('message', ({ data }) => note('server', data), options)
  socket.addEventListener('message', ({ data }) => typeof data === 'string' && onText(data), options)
  socket.addEventListener('error', onError, options)
  socket.addEventListener('close', onClose, options)
  return {
    send(frame: string | Uint8Array<ArrayBuffer>) {
      note('app', frame)
      socket.send(frame)
    },
    close(reason: string) {
      listening.abort()
      socket.close(1000, reason)
    },
  }
}
