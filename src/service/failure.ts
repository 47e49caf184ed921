import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'
import type { ApiResponse } from './types'

const tellOutage = (text: string) => toast.show(text, { yields: true })

/** What a request that didn't succeed rejects with. Its `message` is the server's own, '' where that said nothing. */
export class ServiceFailure extends Error {
  override name = 'ServiceFailure'
  readonly code: string
  /** The older services say why with these two. */
  readonly errCode?: string
  readonly errMsg?: string
  readonly model: unknown
  isTold = false

  constructor(
    /** "unknown": no answer of the service came, so it may have done what was asked. */
    readonly outcome: 'refused' | 'unknown',
    /** For the user; never empty. */
    readonly text: string,
    answer?: Partial<ApiResponse> | null,
  ) {
    super(asText(answer?.message))
    this.code = asText(answer?.code)
    this.errCode = answer?.errCode
    this.errMsg = answer?.errMsg
    this.model = answer?.model
  }

  /** Tells the user, unless they have been told. */
  tell(say: (text: string) => unknown = this.outcome === 'refused' ? toast.error : tellOutage) {
    if (!this.isTold) say(this.text)
    this.isTold = true
  }
}

/** The service said no; with `code`, for that reason. */
export const isRefusal = (failure: unknown, code?: string): failure is ServiceFailure =>
  failure instanceof ServiceFailure && failure.outcome === 'refused' && (!code || failure.code === code)

export const isUnanswered = (failure: unknown) =>
  failure instanceof ServiceFailure && failure.outcome === 'unknown'
