import type { Directive } from 'vue'
import { toast } from '@/kit/toast'
import { readTypedNumber, type NumberKind } from '@/utils/typed-number'

const NO_NUMBER = '请输入数字'
const NO_FRACTION = '请输入整数'

const kinds = new WeakMap<HTMLElement, NumberKind>()

const snapshot = (input: HTMLInputElement) => ({
  text: input.value,
  start: input.selectionStart ?? input.value.length,
  end: input.selectionEnd ?? input.value.length,
})

function guard(element: HTMLElement) {
  let before = { text: '', start: 0, end: 0 }
  let isComposing = false
  /** Where a key was just left out behind a digit. One more digit there would make 125 of "12,5". */
  let gap: { at: number; complaint: string } | undefined

  function write(input: HTMLInputElement, text: string, caret: number) {
    if (input.value === text) return
    input.value = text
    input.setSelectionRange(caret, caret)
  }

  function check(input: HTMLInputElement) {
    const kind = kinds.get(element)!
    const { text: typed, end: caret } = snapshot(input)
    const text = readTypedNumber(typed, kind)
    const isAtGap = before.start === before.end && before.start === gap?.at
    const closesGap = isAtGap && /\d/.test(text?.[before.start] ?? '')
    const isParting = kind !== 'digits' && text === before.text && /\s/.test(typed)

    if (text === undefined || closesGap || isParting) {
      const complaint = closesGap ? gap!.complaint : NO_NUMBER
      const isBehindDigit = kind !== 'digits' && /\d/.test(before.text[before.start - 1] ?? '')
      gap = isBehindDigit ? { at: before.start, complaint } : undefined
      write(input, before.text, before.end)
      return toast.show(complaint)
    }
    // The field itself drops what a whole number can't have.
    gap =
      kind === 'whole' && text.includes('.') ? { at: text.indexOf('.'), complaint: NO_FRACTION } : undefined
    write(input, text, Math.max(0, caret + text.length - typed.length))
  }

  // While an event is on its way down, the field hasn't heard of it yet.
  const on = (type: string, listener: (input: HTMLInputElement, event: Event) => unknown) =>
    element.addEventListener(
      type,
      event => event.target instanceof HTMLInputElement && listener(event.target, event),
      true,
    )

  on('focusin', input => ((before = snapshot(input)), (gap = undefined)))
  on('beforeinput', input => isComposing || (before = snapshot(input)))
  on('compositionstart', input => ((before = snapshot(input)), (isComposing = true)))
  // Vant reports what was composed as one more input.
  on('compositionend', () => (isComposing = false))
  on('input', (input, event) => {
    if (isComposing) return
    if ((event as InputEvent).inputType?.startsWith('delete')) gap = undefined
    else check(input)
  })
}

/** On a field for a number: what is typed or pasted is read as it was meant, or refused as a whole. */
export const vNumberInput: Directive<HTMLElement, NumberKind> = (element, { value }) => {
  if (!kinds.has(element)) guard(element)
  kinds.set(element, value)
}
