export interface SocketListeners {
  onOpen: () => void
  /** Binary frames aren't told. */
  onText: (text: string) => void
  onError: () => void
  /** The other side has closed it. */
  onClose: (why: { code: number; reason: string }) => void
}

/** After `close` the listeners hear nothing more. */
export function openSocket(url: string, { onOpen, onText, onError, onClose }: SocketListeners) {
  const socket = new WebSocket(url)
  const listening = new AbortController()
  const options = { signal: listening.signal }
  socket.addEventListener('open', onOpen, options)
  socket.addEventListener('message', ({ data }) => typeof data === 'string' && onText(data), options)
  socket.addEventListener('error', onError, options)
  socket.addEventListener('close', onClose, options)
  return {
    send: (frame: string | Uint8Array<ArrayBuffer>) => socket.send(frame),
    close(reason: string) {
      listening.abort()
      socket.close(1000, reason)
    },
  }
}
