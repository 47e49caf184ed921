/*
 * Sends a finished recording over a socket and resolves with its transcript. Once the socket is
 * open, `sendAudio` sends a start message, the sound in slices and a finish message, while `hear`
 * keeps the newest text in `latestText`. Results, errors, timeouts, closings and aborts all go
 * through `end`, which stops the clock, closes the socket and settles the promise.
 */
import { resolveAiUrl } from '@/configs/ai-gateway'
import { openSocket } from '@/kit/socket'
import { parseRecord } from '@/utils/json'
import { isRecord } from '@/utils/records'
import { asText, joined } from '@/utils/text'
import { readAssistantToken } from './gateway'
import { ifText } from './reply-parts'

/**
 * Told to the gateway in the start message, so the recording must have been made at this rate.
 */
export const SAMPLE_RATE = 16_000
const SLICE = 4096
const LONGEST_WAIT = 10_000
const TRANSCRIPT_TYPES = ['partial', 'final', 'transcript', 'transcription', 'result']
const NOTHING_HEARD = '未识别到语音内容，请再试一次'
const NO_CONNECTION = '语音连接异常，请检查网络或服务地址'

type Fields = Record<string, unknown>

function socketAddress() {
  // Keeps the security of the address: "https" becomes "wss", "http" becomes "ws".
  const address = resolveAiUrl('/api/v1/speech/transcriptions/realtime').replace(/^http(s?)/i, (_, secure) =>
    secure ? 'wss' : 'ws',
  )
  const token = readAssistantToken()
  return token ? `${address}?access_token=${encodeURIComponent(token)}` : address
}

/**
 * Looks in the message itself, then in `data`, then in `payload`, and takes the first text that
 * isn't empty; undefined if there is none.
 */
const extractTranscript = (message: Fields) =>
  [message, message.data, message.payload]
    .filter(isRecord)
    .flatMap(({ text, result, transcript, finalText }) => [text, result, transcript, finalText])
    .map(text => asText(ifText(text)))
    .find(Boolean)

/** The words in a recording of PCM. Rejects with an Error whose message the user can read, or when it is stopped. */
export function transcribe(audio: Uint8Array<ArrayBuffer>, signal: AbortSignal) {
  return new Promise<string>((resolve, reject) => {
    // A throw in here rejects the promise, so no socket is opened for a signal that has already
    // stopped.
    signal.throwIfAborted()
    let latestText = ''
    const socket = openSocket(socketAddress(), {
      onOpen: sendAudio,
      onText: hear,
      onError: () => end(NO_CONNECTION),
      onClose: ({ code, reason }) => end(`语音识别连接异常关闭（${joined('：', code, reason)}）`),
    })
    // This wait covers the connecting. `sendAudio` starts a second one for the answer, so the two
    // together may take 20 seconds.
    let clock = setTimeout(() => end(NO_CONNECTION), LONGEST_WAIT)
    signal.addEventListener('abort', () => end('语音已取消'))

    function sendAudio() {
      socket.send(JSON.stringify({ type: 'start', format: 'pcm', sampleRate: SAMPLE_RATE }))
      // 10,000 bytes go out as 4096, 4096 and 1808.
      for (let offset = 0; offset < audio.length; offset += SLICE)
        socket.send(audio.subarray(offset, offset + SLICE))
      socket.send(JSON.stringify({ type: 'finish' }))
      clearTimeout(clock)
      // What was heard before a timeout may be half a sentence, so it isn't used.
      clock = setTimeout(() => end(NOTHING_HEARD), LONGEST_WAIT)
    }

    function hear(frame: string) {
      // A frame that is no JSON record counts as a piece of plain transcript.
      const message = parseRecord<Fields>(frame) ?? { type: 'partial', text: frame }
      const type = asText(message.type ?? message.event).toLowerCase()
      const isDone = type === 'done' || type === 'completed'
      // Newer text replaces the older and isn't added to it. A frame without text, such as a bare
      // "done", leaves what was heard before.
      if (isDone || TRANSCRIPT_TYPES.includes(type)) latestText = extractTranscript(message) ?? latestText
      if (isDone) end()
      else if (type === 'error') end(asText(message.message) || '语音转写失败')
    }

    /** Without a failure, the last that was heard counts. */
    function end(failure = latestText ? '' : NOTHING_HEARD) {
      clearTimeout(clock)
      socket.close('speech finished')
      // `end` may run again, for instance when the socket closes after a result; a promise that is
      // settled ignores that.
      if (failure) reject(new Error(failure))
      else resolve(latestText)
    }
  })
}
