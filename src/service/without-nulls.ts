import { isRecord } from '@/utils/records'
import type { ApiResponse } from './types'

function drop(value: unknown) {
  if (Array.isArray(value)) return value.forEach(drop)
  if (!isRecord(value)) return
  for (const [field, inner] of Object.entries(value)) {
    if (inner === null) delete value[field]
    else drop(inner)
  }
}

/**
 * The platform sends null for whatever a record lacks. Left out instead, such a field is what its type says, and
 * default values catch it. The `model` itself and the places of a list stay as they came.
 */
export function withoutNulls<Model>(answer: ApiResponse<Model>) {
  drop(answer?.model)
  return answer
}
