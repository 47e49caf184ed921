import { toast } from '@/kit/toast'
import type { ApiResponse } from '@/service'

/** Some refusals pass the request client untold. Here they are told, and fail like the others. */
export async function succeeded<Model>(request: Promise<ApiResponse<Model>>, failedText: string) {
  const answer = await request
  if (answer.succeed) return answer
  toast.error(answer.message || failedText)
  throw answer
}
