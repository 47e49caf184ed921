import { reactive, shallowRef, watch } from 'vue'

/** A sheet that a flow waits for: `ask` opens it, and resolves with its answer, or with nothing when it is closed. */
export function question<About, Answer>() {
  let settle: ((answer?: Answer) => void) | undefined

  const sheet = reactive({
    isOpen: false,
    about: shallowRef<About>(),
    /** Grows with each question: as its key, it gives the dialog a fresh start. */
    round: 0,
    answer(answer: Answer) {
      settle?.(answer)
      sheet.isOpen = false
    },
    ask(about: About) {
      Object.assign(sheet, { about, isOpen: true, round: sheet.round + 1 })
      return new Promise<Answer | undefined>(resolve => (settle = resolve))
    },
  })
  watch(
    () => sheet.isOpen,
    isOpen => isOpen || settle?.(),
  )
  return sheet
}
