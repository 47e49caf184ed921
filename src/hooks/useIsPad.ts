/*
 * Holds a read-only flag for whether the device counts as a pad, judged again at each window
 * resize until the surrounding scope ends.
 */
import { onScopeDispose, readonly, ref } from 'vue'
import { onWindowResize } from '@/kit/system'
import { isPadDevice } from '@/utils/phone/layout'

export function useIsPad() {
  const isPad = ref(isPadDevice())
  onScopeDispose(onWindowResize(() => (isPad.value = isPadDevice())))
  return { isPad: readonly(isPad) }
}
