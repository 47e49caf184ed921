import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { watchKeyboard, type PhoneKeyboard } from '@/kit/screen/keyboard'
import { watchSize } from '@/kit/screen/size'
import { getSystemInfo } from '@/kit/system'

/** The bar's place on top of the phone's keyboard, above which the field stays in view. */
export function useKeyboardDoneBar(field: HTMLElement) {
  const keyboard = shallowRef<PhoneKeyboard>({ height: 0, bottom: 0 })
  // An iPhone's browser draws such a bar itself.
  if (getSystemInfo().platform !== 'ios') onScopeDispose(watchKeyboard(now => (keyboard.value = now)))
  const keyboardHeight = computed(() => keyboard.value.height)

  const show = () => field.scrollIntoView({ block: 'nearest' })
  watch(keyboardHeight, (height, _, onCleanup) => height && onCleanup(watchSize(field, show)), {
    immediate: true,
    flush: 'post',
  })

  return {
    showKeyboardDone: computed(() => keyboardHeight.value > 0),
    keyboardBottom: computed(() => `${keyboard.value.bottom}px`),
  }
}
