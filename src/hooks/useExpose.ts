import { ref, watch, type Ref } from 'vue'
import { usePage } from '@/kit/pages'
import { watchVisibility } from '@/kit/screen/visibility'

interface ExposeOptions<Item> {
  /** What the element shows now. */
  item: () => Item | undefined
  /** So many px at the window's top are covered. */
  topOffset?: () => number
  callback: (item: Item) => void
}

const RATIO = 0.5
const DURATION = 1000

/** Calls back each time an item has really been seen: half of its element, for a second, on the page that shows. */
export function useExpose<Item>(
  element: Readonly<Ref<Element | null>>,
  { item, topOffset = () => 0, callback }: ExposeOptions<Item>,
) {
  const page = usePage()
  const isVisible = ref(false)

  watch(
    [element, topOffset],
    ([element, topOffset], _before, onCleanup) => {
      isVisible.value = false
      if (element)
        onCleanup(watchVisibility(element, { ratio: RATIO, topOffset }, is => (isVisible.value = is)))
    },
    { immediate: true },
  )

  watch(
    () => (isVisible.value && page.shown ? item() : undefined),
    (seen, _before, onCleanup) => {
      if (seen === undefined) return
      const timer = setTimeout(() => callback(seen), DURATION)
      onCleanup(() => clearTimeout(timer))
    },
  )
}
