import type { RequestOptions } from '@/kit/network'

/** What every service of the platform answers. */
export interface ApiResponse<Model = unknown> {
  succeed: boolean
  /** The success flag of older services. */
  succ?: boolean
  code?: string
  errCode?: string
  message?: string
  errMsg?: string
  model: Model
  /** Of all pages of a paged query. */
  total?: number
}

export interface ServiceOptions extends Pick<RequestOptions, 'file' | 'onProgress'> {
  /** The path under the family's prefix, or a whole address. */
  url: string
  method?: string
  data?: unknown
  header?: Record<string, string>
  /** Fields for the address's query. */
  query?: Record<string, unknown>
  baseUrl?: string
  gateway?: string
  urlPrefix?: string
  /** In ms. */
  timeout?: number
  /** Even an ended session or a forbidden word is left to the caller, and nobody is logged out. */
  isSilent?: boolean
  /** What the user reads when the service refuses without saying why. */
  refusalText?: string
  /** For a service that may leave `succeed` out: tells that an answer without it is a success all the same. */
  isSuccess?: (answer: Partial<ApiResponse>) => boolean
  /** For an answer in which null says something else than a field that is left out. */
  keepsNulls?: boolean
  /** Sends the campaign's personal token in place of the login token, when there is one. */
  useRecruitPersonalToken?: boolean
  /** Leaves the "Authorization" header as the call gives it. */
  skipHeaderInterceptor?: boolean
  /** Goes as the caller gives it: without token, signature and the phone's identifiers. */
  anonymous?: boolean
  /** Asks in the name of this session, before it has become the app's. */
  asToken?: string
}
