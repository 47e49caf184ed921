import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'

/** For a request's `catch`: the older services keep their own words in `errMsg`. The request still fails. */
export const explainRefusal = (otherwise: string) => (failure: unknown) => {
  if (isRefusal(failure)) failure.tell(() => toast.error(failure.errMsg || failure.message || otherwise))
  throw failure
}
