/*
 * Waits for a 500 ms pause in the typing around an element, has the platform match the text and
 * shows a toast with the words it names. Each mounted element gets its own debounced check, and
 * unmounting releases exactly that check and its listener.
 */
import type { App, Directive } from 'vue'
import { sensitiveWordMatch } from '@/api/platform/sensitive-words'
import { debounced } from '@/async/debounced'
import { toast } from '@/kit/toast'

const PAUSE = 500

async function warnOf(text: string) {
  if (!text.trim()) return
  try {
    const { model } = await sensitiveWordMatch({ originStrList: [text], safeWordsCheckFlag: 100 })
    const words = model?.[0]?.sensitiveWordsRes
    if (words) toast.show(`${words}为敏感词,请重新输入`)
  } catch (error) {
    // A failed check is only logged, so the user can go on typing.
    console.error('敏感词检查失败:', error)
  }
}

const releases = new WeakMap<HTMLElement, () => void>()

/** Warns of forbidden words in a field, and changes nothing. Input bubbles, so it may stand on anything around one. */
export const sensitiveWordDirective: Directive<HTMLElement> = {
  mounted(element) {
    const check = debounced(warnOf, PAUSE)
    const listen = ({ target }: Event) => check((target as HTMLInputElement).value)
    element.addEventListener('input', listen)
    // The closure holds the same `listen` that was added, as removeEventListener needs.
    releases.set(element, () => {
      check.cancel()
      element.removeEventListener('input', listen)
    })
  },
  unmounted: element => releases.get(element)?.(),
}

export const registerSensitiveWordDirective = (app: App) => app.directive('sw', sensitiveWordDirective)
