import { computed, onMounted, readonly, ref, shallowRef } from 'vue'
import type { Insets } from '@/kit/system'
import { getSafeAreaBottom, getSafeAreaInsets, getSafeAreaTop } from '@/utils/phone/safe-area'

/** A larger inset (px) comes from a notch or a home bar. */
const NOTCH_THRESHOLD = 20

/** In px; everything is 0 until mounted. No page needs more than the bottom yet. */
export function useSafeArea() {
  const insets = shallowRef<Insets | null>(null)
  const top = ref(0)
  onMounted(() => {
    insets.value = getSafeAreaInsets() ?? null
    top.value = getSafeAreaTop()
  })
  return {
    safeAreaInsets: computed(() => insets.value),
    safeAreaTop: readonly(top),
    safeAreaBottom: computed(() => insets.value?.bottom ?? 0),
    safeAreaLeft: computed(() => insets.value?.left ?? 0),
    safeAreaRight: computed(() => insets.value?.right ?? 0),
    isNotchScreen: computed(
      () => Math.max(insets.value?.top ?? 0, insets.value?.bottom ?? 0) > NOTCH_THRESHOLD,
    ),
  }
}

/** 0 until mounted. */
export function useSafeAreaBottom() {
  const bottom = ref(0)
  onMounted(() => (bottom.value = getSafeAreaBottom()))
  return readonly(bottom)
}
