import { nextTick, watch, type Ref } from 'vue'
import { watchSize } from '@/kit/screen/size'

type ElementRef = Readonly<Ref<HTMLElement | null>>

/** In px. */
const AT_THE_END = 8

/** Keeps the end of what grows in view, unless the user has scrolled up to read. */
export function useFollowingEnd(scroller: ElementRef, content: ElementRef) {
  let isFollowing = true
  let lastTop = 0

  function scrollTo(top: number) {
    if (!scroller.value) return
    scroller.value.scrollTop = top
    lastTop = scroller.value.scrollTop
  }

  function follow() {
    if (!scroller.value) return
    // The user may have scrolled since the last event.
    noteScroll()
    if (isFollowing) scrollTo(scroller.value.scrollHeight)
  }

  function noteScroll() {
    const { scrollTop, scrollHeight, clientHeight } = scroller.value!
    if (scrollHeight - clientHeight - scrollTop <= AT_THE_END) isFollowing = true
    else if (scrollTop < lastTop) isFollowing = false
    lastTop = scrollTop
  }

  // The view shrinks, too: when the keyboard comes, or the composer grows.
  for (const watched of [scroller, content])
    watch(watched, (element, _, onGone) => element && onGone(watchSize(element, follow)), { flush: 'post' })

  return {
    noteScroll,
    async toEnd() {
      await nextTick()
      isFollowing = true
      scrollTo(scroller.value?.scrollHeight ?? 0)
    },
    /** For a change above what shows. */
    async keepingPlace(change: () => void) {
      const view = scroller.value!
      const fromEnd = view.scrollHeight - view.scrollTop
      change()
      await nextTick()
      scrollTo(view.scrollHeight - fromEnd)
    },
  }
}
