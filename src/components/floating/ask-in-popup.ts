import { h, ref, type Component } from 'vue'
import { until } from '@/async/until'
import { topPage } from '@/kit/pages'
import { rootOverlay, rootPopup } from './root-popup'

async function show<Answer>(place: typeof rootPopup, popup: Component, props: object, mayVisit?: string) {
  const page = topPage.value
  const isOpen = ref(true)
  let answer: Answer | undefined
  const close = (given?: Answer) => {
    if (isOpen.value) answer = given
    isOpen.value = false
  }
  const draw = () =>
    h(popup, {
      ...props,
      modelValue: isOpen.value && page?.onTop,
      'onUpdate:modelValue': () => close(),
      onConfirm: close,
    })
  const isLeft = () => !page?.onTop && (page?.stage === 'closed' || `/${topPage.value?.route}` !== mayVisit)

  place.value = draw
  await until(() => !isOpen.value || place.value !== draw || isLeft())
  close()
  return answer
}

/**
 * Shows a popup for code that owns no page, one at a time. The popup takes `v-model` and emits "confirm" with its
 * answer; there is none when it is closed or the page that asked is left. It waits out a visit to the page `mayVisit`.
 */
export const askInPopup = <Answer>(popup: Component, props: object = {}, mayVisit?: string) =>
  show<Answer>(rootPopup, popup, props, mayVisit)

/** The same for what only shows something: a popup that is open stays so below it. */
export const showOverPopups = (overlay: Component, props: object) => show<void>(rootOverlay, overlay, props)
