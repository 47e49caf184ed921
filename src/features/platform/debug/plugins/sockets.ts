/*
 * Keeps the latest socket frames for the debug panel, each stamped with the time at which the
 * watcher reported it. Nothing is recorded before `listen` is called.
 */
import { watchFrames } from '@/kit/socket'
import { newCaptures } from '../captures'

export interface SocketMessage {
  timestamp: number
  client: string
  data: unknown
}

const messages = newCaptures<SocketMessage>()

export const socketsPlugin = {
  NAME: 'WebSocket',
  componentsName: 'WebSocketData',
  listen: () => watchFrames((client, data) => messages.add({ timestamp: Date.now(), client, data })),
  getData: messages.all,
  DATA: { init: messages.clear },
}
