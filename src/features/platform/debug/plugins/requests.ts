import { interceptRequests, request, type RequestOptions } from '@/kit/network'
import { newCaptures } from '../captures'

export interface CapturedRequest {
  /** As it was sent. */
  RequestData: RequestOptions
  /** Empty while there is no answer. */
  ResponseData: { statusCode?: number; response?: unknown }
  /** Sends it again as its caller gave it, so that it gets a signature of its own. */
  resend: () => Promise<unknown>
}

const requests = newCaptures<CapturedRequest>()

const isRecord = (data: unknown) => Boolean(data) && Object.getPrototypeOf(data) === Object.prototype

function listen() {
  interceptRequests({
    before(options) {
      // Whoever listened to the first answer mustn't hear another.
      const given = { ...options, onChunk: undefined, onProgress: undefined }
      // The caller may change its record later.
      if (isRecord(given.data)) given.data = JSON.parse(JSON.stringify(given.data))
      requests.add({ RequestData: options, ResponseData: {}, resend: () => request(given) })
    },
    answered(options, { status, data }) {
      const asked = requests.all().find(({ RequestData }) => RequestData === options)
      if (asked) asked.ResponseData = { statusCode: status, response: data }
    },
  })
}

export const requestsPlugin = {
  NAME: 'Network',
  componentsName: 'InterceptorRequest',
  listen,
  getData: requests.all,
  DATA: { init: requests.clear },
}
