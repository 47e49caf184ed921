import { defineStore } from 'pinia'
import { ref } from 'vue'

const SECONDS = 60

/** The one countdown between two SMS codes. It goes on while pages come and go. */
export const useTimerStore = defineStore('timer', () => {
  const count = ref(SECONDS)
  const isShowCountDown = ref(false)
  let ticking: ReturnType<typeof setInterval> | undefined

  function startTimer() {
    if (isShowCountDown.value) return
    isShowCountDown.value = true
    ticking = setInterval(() => {
      if (--count.value <= 0) stopTimer()
    }, 1000)
  }

  function stopTimer() {
    clearInterval(ticking)
    count.value = SECONDS
    isShowCountDown.value = false
  }

  return { defaultCount: SECONDS, count, isShowCountDown, startTimer, stopTimer }
})
