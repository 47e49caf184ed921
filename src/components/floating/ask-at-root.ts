import { h, ref, type Component } from 'vue'
import { until } from '@/async/until'
import { topPage } from '@/kit/pages'
import { rootView, rootQuestion } from './root-parts'

async function show<Answer>(place: typeof rootQuestion, part: Component, props: object, mayVisit?: string) {
  const page = topPage.value
  const isOpen = ref(true)
  let answer: Answer | undefined
  const close = (given?: Answer) => {
    if (isOpen.value) answer = given
    isOpen.value = false
  }
  const draw = () =>
    h(part, {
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
 * Shows a sheet or dialog for code that owns no page, one at a time. It takes `v-model` and emits "confirm" with its
 * answer; there is none when it is closed or the page that asked is left. It waits out a visit to the page `mayVisit`.
 */
export const askAtRoot = <Answer>(part: Component, props: object = {}, mayVisit?: string) =>
  show<Answer>(rootQuestion, part, props, mayVisit)

/** Shows something that needs no answer, above an open question if there is one. */
export const showAtRoot = (part: Component, props: object) => show<void>(rootView, part, props)
