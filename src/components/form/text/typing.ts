import { computed, nextTick, ref, watch, type Ref } from 'vue'
import { lengthOf } from '@/utils/text'

export interface TypingRules {
  /** What the form gets of a typed text; undefined for one that can't be read, which then stays to be corrected. */
  read: (typed: string) => string | undefined
  /** Whether the field may hold such a text. What would break the rule isn't taken; what stood there stays. */
  fits?: (typed: string) => boolean
  /** Rewrites the whole text at each key, for fields that can't hold certain characters. */
  formatter?: (typed: string) => string
  /** How many characters the form may get. */
  maxlength?: number | string
  /** The control counts them, too, and with them the blanks around a text. */
  showWordLimit?: boolean
}

/** A field's text after an edit, and where the caret stands in it. */
interface Edit {
  text: string
  caret: number
}

/** As much of what was typed or pasted as fits. Only that is cut, never what stood there before. */
export function fitEdit(before: string, { text, caret }: Edit, fits: (text: string) => boolean): Edit {
  if (fits(text)) return { text, caret }
  const end = text.slice(caret)
  const most = Math.min(caret, before.length - end.length)
  let start = 0
  while (start < most && before[start] === text[start]) start++

  let kept = ''
  for (const character of text.slice(start, caret)) {
    if (!fits(text.slice(0, start) + kept + character + end)) break
    kept += character
  }
  // Deleting always works, even if the rest doesn't fit: the user may be correcting a number.
  if (start === caret) return { text, caret }
  return kept
    ? { text: text.slice(0, start) + kept + end, caret: start + kept.length }
    : { text: before, caret: Math.max(0, most) }
}

/**
 * Lets a field hold what its user types, caret, input method and all, while the form has what that means. It is tidied
 * when they leave the field, or when the form changes it.
 */
export function useTyping(text: Ref<string>, rules: TypingRules, onRefusal?: (typed: string) => void) {
  const typed = ref<string>()
  const isLeft = ref(true)
  const shown = computed(() => typed.value ?? text.value)

  const meaning = (entered: string) => rules.read(entered) ?? ''
  const counted = (entered: string) => (rules.showWordLimit ? entered : (rules.read(entered) ?? entered))
  const isWithin = (entered: string) =>
    (rules.maxlength === undefined || lengthOf(counted(entered)) <= Number(rules.maxlength)) &&
    (rules.fits?.(entered) ?? true)

  const forget = () => void (typed.value = undefined)
  function followForm() {
    if (typed.value !== undefined && text.value !== meaning(typed.value)) forget()
  }
  watch(text, followForm)

  return {
    shown,
    /** The user has left a text behind that can't be read. */
    isUnread: computed(
      () => isLeft.value && typed.value !== undefined && rules.read(typed.value) === undefined,
    ),

    /** For an input event in its capture phase, before the control hears of it. */
    check({ target }: Event) {
      const input = target as HTMLInputElement & { composing?: boolean }
      if (input.composing) return
      const { formatter = (entered: string) => entered } = rules
      const caret = input.selectionEnd ?? input.value.length
      const wanted = { text: formatter(input.value), caret: formatter(input.value.slice(0, caret)).length }
      const taken = fitEdit(shown.value, wanted, isWithin)
      if (taken.text !== wanted.text) onRefusal?.(wanted.text)
      if (taken.text === input.value) return
      input.value = taken.text
      input.setSelectionRange(taken.caret, taken.caret)
    },
    async take(entered: string) {
      typed.value = entered
      text.value = meaning(entered)
      // The form may have refused it, or made something else of it.
      await nextTick()
      followForm()
    },
    focus: () => void (isLeft.value = false),
    leave() {
      isLeft.value = true
      if (typed.value !== undefined && rules.read(typed.value) !== undefined) forget()
    },
    /** Shows what the form has. */
    forget,
  }
}
