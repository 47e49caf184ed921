import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useCountdown } from '@/async/useCountdown'

const SECONDS = 60

/** The one countdown between two SMS codes. It goes on while pages come and go. */
export const useTimerStore = defineStore('timer', () => {
  const countdown = useCountdown(SECONDS)
  return {
    defaultCount: SECONDS,
    count: computed(() => countdown.left || SECONDS),
    isShowCountDown: computed(() => countdown.left > 0),
    startTimer: () => void (countdown.left || countdown.start()),
    stopTimer: countdown.stop,
  }
})
