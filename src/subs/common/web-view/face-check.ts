import { once } from '@/hooks/once'
import { redirectTo } from '@/kit/pages'

/** Shows how the recruit campaign's face check went. */
export const { run: openFaceResult } = once((scene: 'callback' | 'error') =>
  redirectTo(`/subs/user/recruit/face-verify-result?scene=${scene}`),
)
