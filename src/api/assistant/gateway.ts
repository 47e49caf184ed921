// The assistant's gateway is no service of the platform: it has its own headers and its own envelope.
import { aiAppId, aiAppSecret, AssistantKey, resolveAiUrl } from '@/configs/ai-gateway'
import { request } from '@/kit/network'
import { storage } from '@/kit/storage'
import { ServiceFailure } from '@/service'
import { reasonOf } from '@/utils/failure'
import { isRecord, withoutNulls } from '@/utils/records'
import { asText } from '@/utils/text'

let funcId = ''

/** The business function that the assistant was last opened from. Every address carries it. */
export const setFuncId = (value?: string) => void (funcId = asText(value))

export const appendFuncId = (address: string) =>
  funcId ? `${address}${address.includes('?') ? '&' : '?'}funcId=${encodeURIComponent(funcId)}` : address

export const readAssistantStorage = (key: string) => asText(storage.get(key))
export const readAssistantToken = () => readAssistantStorage(AssistantKey.token)

export function gatewayHeaders() {
  const token = readAssistantToken()
  return { 'X-App-Id': aiAppId, 'X-App-Secret': aiAppSecret, ...(token && { Authorization: token }) }
}

export const makeClientId = (prefix: string) =>
  `${prefix}_${Date.now().toString(36)}_${Math.random().toString(36).slice(2, 9)}`

export const NO_NETWORK = '网络异常'

/** What to say of an HTTP status; nothing for a success. */
export const statusFailure = (status: number) => (status < 200 || status > 299 ? `请求失败(${status})` : '')

/** Resolves with what the envelope holds. Tells the user nothing: it rejects with an Error whose message they can read. */
async function assistantRequest<Payload>(method: string, path: string, data?: object) {
  const address = resolveAiUrl(path)
  const header = { Accept: 'application/json', ...gatewayHeaders() }
  const { status, data: body } = await request({ url: appendFuncId(address), method, data, header }).catch(
    () =>
      Promise.reject(new ServiceFailure('unknown', NO_NETWORK, { message: `${NO_NETWORK} [${address}]` })),
  )
  if (statusFailure(status)) throw new Error(reasonOf(body, statusFailure(status)))
  return withoutNulls(unwrap(body) ?? undefined) as Payload | undefined
}

function unwrap(body: unknown) {
  if (!isRecord(body) || !['code', 'data', 'result'].some(key => key in body)) return body
  if (!['0', '200'].includes(String(body.code ?? 0))) throw new Error(reasonOf(body, '接口请求失败'))
  return body.data ?? body.result
}

const call =
  (method: string) =>
  <Payload = unknown>(path: string, data?: object) =>
    assistantRequest<Payload>(method, path, data)

export const assistantGet = call('GET')
export const assistantPost = call('POST')
export const assistantPatch = call('PATCH')
export const assistantDelete = call('DELETE')
