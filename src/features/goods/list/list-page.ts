import { toast } from '@/kit/toast'
import type { ApiResponse } from '@/service'
import { rowsOf } from '@/service/paging'

/** Some refusals pass the request client untold; they are a failure here, not an empty list. */
export function asListPage<Row>(
  { succeed, message, model, total }: ApiResponse<Row[]>,
  failedText = '获取列表失败',
) {
  if (succeed) return { list: rowsOf(model), total }
  toast.error(message || failedText)
  throw new Error(message)
}
