import { OpeningGivenUp } from '@/kit/pages/opening'
import { toast } from '@/kit/toast'
import { Stopped } from '@/utils/stopped'
import { asText } from '@/utils/text'
import type { ApiResponse } from './types'

/** What a request that didn't succeed rejects with. Its `message` is the server's own, '' where that said nothing. */
export class ServiceFailure extends Error {
  override name = 'ServiceFailure'
  readonly code: string
  /** The older services say why with these two. */
  readonly errCode?: string
  readonly errMsg?: string
  readonly model: unknown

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
}

/** The service said no; with `code`, for that reason. */
export const isRefusal = (failure: unknown, code?: string): failure is ServiceFailure =>
  failure instanceof ServiceFailure && failure.outcome === 'refused' && (!code || failure.code === code)

export const isUnanswered = (failure: unknown) =>
  failure instanceof ServiceFailure && failure.outcome === 'unknown'

interface Telling {
  /** Stands in for a service that said nothing. */
  otherwise?: string
  before?: string
}

/** For who has handled a failure and has no place for it on the page. What nobody handles is told by this, too. */
export function tellFailure(failure: unknown, { otherwise, before = '' }: Telling = {}) {
  if (failure instanceof Stopped || failure instanceof OpeningGivenUp) return
  if (isUnanswered(failure)) return toast.show((failure as ServiceFailure).text)
  if (!(failure instanceof ServiceFailure)) console.error(failure)
  const { message, errMsg, text } =
    failure instanceof ServiceFailure ? failure : ({} as Partial<ServiceFailure>)
  toast.error(before + ((message || errMsg ? text : (otherwise ?? text)) ?? '操作失败，请重试'))
}
