import { WebSocketServer, type WebSocket } from 'ws'
import { area } from '../../area'
import type { Upgrade } from '../../server/listen'
import type { World } from '../../server/world'

const PATH = '/ai-gateway/api/v1/speech/transcriptions/realtime'
/** Nothing is really heard: whatever lasts long enough is this question. */
const HEARD = '帮我查最近的货源'
/** A fifth of a second of 16-bit samples at 16 kHz. */
const FEWEST_BYTES = 6400

const hearings = area({ seed: () => [] as Record<string, string>[] })

/** What becomes of the next recording: /control/speech?text=查运单, ?text= for nothing, ?error=服务繁忙, ?stall=1. */
hearings.control('speech', ({ state, query }) => void state.push(query))

export default hearings

function startsPcm(frame: string) {
  return frame === JSON.stringify({ type: 'start', format: 'pcm', sampleRate: 16_000 })
}

function transcribe(socket: WebSocket, world: World) {
  const say = (message: object) => socket.send(JSON.stringify(message))
  let bytes: number | undefined

  function answer(received: number) {
    const { text = received < FEWEST_BYTES ? '' : HEARD, error, stall } = world.of(hearings).shift() ?? {}
    if (error) return say({ type: 'error', message: error })
    say({ type: 'partial', text: text.slice(0, text.length >> 1) })
    if (stall) return
    say({ type: 'final', text })
    say({ type: 'done' })
  }

  socket.on('error', () => socket.terminate())
  socket.on('message', (frame: Buffer, isAudio) => {
    if (bytes === undefined) {
      if (startsPcm(String(frame))) bytes = 0
      else say({ type: 'error', message: '仅支持 16 kHz 的 PCM 音频' })
    } else if (isAudio) bytes += frame.length
    else if (String(frame) === JSON.stringify({ type: 'finish' })) answer(bytes)
  })
}

/** The gateway's socket, for a user who is logged in. */
export function speechSocket(world: World): Upgrade {
  const server = new WebSocketServer({ noServer: true })
  return (request, connection, head) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', world.url)
    if (pathname !== PATH) connection.end('HTTP/1.1 404 Not Found\r\n\r\n')
    else if (!world.people.sessions.has(searchParams.get('access_token') ?? ''))
      connection.end('HTTP/1.1 401 Unauthorized\r\n\r\n')
    else server.handleUpgrade(request, connection, head, socket => transcribe(socket, world))
  }
}
