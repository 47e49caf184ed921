import { whileAwaited } from './idle'

export interface RequestOptions {
  url: string
  method?: string
  /** GET sends an object's fields as the query, other methods send it as JSON. Text and bytes go as they are. */
  data?: unknown
  header?: Record<string, string>
  /** In ms. What is followed in pieces, on its way out or back, has that long for each. */
  timeout?: number
  /** How to read the answer; "json" gives text that isn't JSON as text. */
  responseType?: 'json' | 'text' | 'bytes'
  /** Hears the answer's bytes as they arrive. */
  onChunk?: (bytes: Uint8Array<ArrayBuffer>) => void
  onProgress?: (done: { loaded: number; total: number }) => void
  /** A file to send as a form, with `data` as its other fields. */
  file?: { name: string; content: Blob; fileName?: string }
  /** What the caller wants the interceptors to know; it isn't sent. */
  context?: object
}

export interface Answer<T = unknown> {
  status: number
  data: T
  header: Record<string, string>
}

export type RequestTask<T = unknown> = Promise<Answer<T>> & { abort: () => void }

/** Sees every request of the app, on its way out and back. */
export interface RequestInterceptor {
  /** May change the options in place. */
  before?: (options: RequestOptions) => void
  answered?: (options: RequestOptions, answer: Answer) => void
}

const DEFAULT_TIMEOUT = 60_000
const interceptors: RequestInterceptor[] = []

export const isOnline = () => navigator.onLine !== false

/** The newest comes first, and sees a request as its caller gave it. */
export const interceptRequests = (interceptor: RequestInterceptor) => void interceptors.unshift(interceptor)

/**
 * Resolves with any answer, whatever its status. Rejects without one, with an Error whose message holds
 * "timeout", "abort" or "network".
 */
export function request<T = unknown>(given: RequestOptions): RequestTask<T> {
  const abortion = new AbortController()
  const task = whileAwaited(run<T>({ ...given, header: { ...given.header } }, abortion)) as RequestTask<T>
  task.abort = () => abortion.abort(new Error('request abort'))
  return task
}

async function run<T>(options: RequestOptions, abortion: AbortController): Promise<Answer<T>> {
  const timeout = options.timeout ?? DEFAULT_TIMEOUT
  const startClock = () => setTimeout(() => abortion.abort(new Error('request timeout')), timeout)
  let clock = startClock()
  const inTime = <Piece>(hear?: (piece: Piece) => void) =>
    hear &&
    ((piece: Piece) => {
      clearTimeout(clock)
      clock = startClock()
      hear(piece)
    })
  options.onChunk = inTime(options.onChunk)
  options.onProgress = inTime(options.onProgress)
  let answer: Answer<T>
  try {
    for (const { before } of interceptors) before?.(options)
    abortion.signal.throwIfAborted()
    answer = await (options.file || (options.onProgress && options.data instanceof Blob)
      ? sendForm<T>(options, abortion.signal)
      : send<T>(options, abortion.signal))
  } catch (cause) {
    if (abortion.signal.aborted) throw abortion.signal.reason
    throw new Error(isOnline() ? 'network error' : 'network offline', { cause })
  } finally {
    clearTimeout(clock)
  }
  for (const { answered } of interceptors) answered?.(options, answer)
  return answer
}

async function send<T>(options: RequestOptions, signal: AbortSignal): Promise<Answer<T>> {
  const method = (options.method ?? 'GET').toUpperCase()
  const header = new Headers(options.header)
  let url = options.url
  let body: BodyInit | undefined
  if (method === 'GET') url = withFields(url, options.data)
  else if (isRaw(options.data)) body = options.data
  else if (options.data !== undefined) {
    body = JSON.stringify(options.data)
    if (!header.has('content-type')) header.set('content-type', 'application/json')
  }

  const response = await fetch(url, { method, headers: header, body, signal })
  const bytes = await readBody(response, options)
  return {
    status: response.status,
    data: readData(bytes, options.responseType) as T,
    header: Object.fromEntries(response.headers),
  }
}

const isRaw = (data: unknown): data is string | Blob | ArrayBuffer | Uint8Array<ArrayBuffer> =>
  typeof data === 'string' || data instanceof Blob || data instanceof ArrayBuffer || ArrayBuffer.isView(data)

function withFields(url: string, data: unknown) {
  if (!data || typeof data !== 'object') return url
  const fields = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(plain(value))}`)
  return fields.length ? url + (url.includes('?') ? '&' : '?') + fields.join('&') : url
}

const plain = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value))

async function readBody(response: Response, { onChunk, onProgress }: RequestOptions) {
  if (!response.body || (!onChunk && !onProgress)) return new Uint8Array(await response.arrayBuffer())

  const total = Number(response.headers.get('content-length')) || 0
  const chunks: Uint8Array<ArrayBuffer>[] = []
  let loaded = 0
  const reader = response.body.getReader()
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    loaded += part.value.length
    onProgress?.({ loaded, total })
    if (onChunk) onChunk(part.value)
    else chunks.push(part.value)
  }
  return new Uint8Array(await new Blob(chunks).arrayBuffer())
}

function readData(bytes: Uint8Array, type: RequestOptions['responseType'] = 'json') {
  if (type === 'bytes') return bytes
  const text = new TextDecoder().decode(bytes)
  if (type === 'text') return text
  try {
    return JSON.parse(text) as unknown
  } catch {
    return text
  }
}

/** Uploads tell their progress, which fetch can't. */
function sendForm<T>(options: RequestOptions, signal: AbortSignal): Promise<Answer<T>> {
  return new Promise((resolve, reject) => {
    const call = new XMLHttpRequest()
    call.open(options.method ?? 'POST', options.url)
    for (const [name, value] of Object.entries(options.header ?? {})) call.setRequestHeader(name, value)
    call.upload.addEventListener('progress', ({ loaded, total }) => options.onProgress?.({ loaded, total }))
    call.addEventListener('error', () => reject(new Error('network error')))
    call.addEventListener('abort', () => reject(new Error('request abort')))
    call.addEventListener('load', () => {
      const text = new TextEncoder().encode(call.responseText)
      const lines = call.getAllResponseHeaders().trim().split(/\r?\n/).filter(Boolean)
      const header = Object.fromEntries(lines.map(line => line.split(/: ?(.*)/s).slice(0, 2)))
      resolve({ status: call.status, data: readData(text, options.responseType) as T, header })
    })
    signal.addEventListener('abort', () => call.abort())
    call.send(options.file ? formOf(options.file, options.data) : (options.data as Blob))
  })
}

function formOf(file: NonNullable<RequestOptions['file']>, fields: unknown) {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields ?? {})) form.append(name, plain(value))
  form.append(file.name, file.content, file.fileName ?? 'file')
  return form
}
