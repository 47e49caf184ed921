import { ref, watch, watchEffect, type Ref } from 'vue'
import { onHide } from '@/kit/pages'

export const SPEEDS = [1, 5, 10, 20, 50]
/** In ms: from one point to the next at "x1", and from one frame to the next. */
const STEP = 500
const FRAME = 16

/** Runs along the points of a track. Another track, or another page, stops it. */
export function usePlayback(points: Readonly<Ref<readonly unknown[]>>, onPlay: () => void) {
  const index = ref(0)
  const speed = ref(5)
  const isPlaying = ref(false)
  const last = () => points.value.length - 1

  function pause() {
    isPlaying.value = false
  }

  function toggle() {
    if (isPlaying.value || last() < 1) return pause()
    if (index.value >= last()) index.value = 0
    isPlaying.value = true
    onPlay()
  }

  function seek(to: number) {
    pause()
    index.value = to
  }

  // By the clock, so that a slow phone skips points and keeps the pace.
  watchEffect(onCleanup => {
    if (!isPlaying.value) return
    const step = STEP / speed.value
    let [before, due] = [Date.now(), 0]
    const timer = setInterval(
      () => {
        if (index.value >= last()) return pause()
        due += (Date.now() - before) / step
        before = Date.now()
        const passed = Math.round(due)
        due -= passed
        index.value = Math.min(last(), index.value + passed)
      },
      Math.max(step, FRAME),
    )
    onCleanup(() => clearInterval(timer))
  })

  watch(points, () => seek(Math.max(0, Math.min(index.value, last()))))
  onHide(pause)
  return { index, speed, isPlaying, toggle, seek }
}

export type Playback = ReturnType<typeof usePlayback>
