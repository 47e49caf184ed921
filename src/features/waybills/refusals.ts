import { isRefusal, ServiceFailure } from '@/service'

/** For a request's `catch`: the older services keep their own words in `errMsg`. */
export const explainRefusal = (otherwise: string) => (failure: unknown) => {
  if (!isRefusal(failure)) throw failure
  const message = failure.errMsg || failure.message || otherwise
  throw new ServiceFailure('refused', message, { ...failure, message })
}
