import {
  defineAsyncComponent,
  defineComponent,
  h,
  watch,
  type AsyncComponentLoader,
  type Component,
} from 'vue'
import { CodeOutdated } from '@/kit/app-code'
import { tellOutdated } from '@/kit/pages/opening'
import { askUntil } from './ask-until'

/** For code that loads in the background: a failure isn't told, but tried again. */
export const importUntilItComes = <Module>(load: () => Promise<Module>) =>
  askUntil(() => load().catch(() => undefined)) as Promise<Module>

/**
 * A component whose code comes when it is first drawn. Without a network it is asked for until it comes; where a newer
 * build has taken its place, the user is told.
 */
export function lazyPart<Part extends Component>(load: AsyncComponentLoader<Part>, meanwhile?: Component) {
  const loadOrTell = () =>
    load().catch((failure: unknown) => {
      if (failure instanceof CodeOutdated) return outdatedPart(meanwhile) as Component as Part
      throw failure
    })
  return defineAsyncComponent({
    loader: () => importUntilItComes(loadOrTell),
    loadingComponent: meanwhile,
    delay: 0,
  })
}

/** Tells at each opening why nothing opens, and counts as closed again, so that nobody waits for it. */
const outdatedPart = (meanwhile?: Component) =>
  defineComponent({
    props: { modelValue: { type: Boolean, default: true } },
    emits: ['update:modelValue'],
    setup(props, { emit }) {
      function tell(isOpen: boolean) {
        if (!isOpen) return
        tellOutdated()
        emit('update:modelValue', false)
      }
      watch(() => props.modelValue, tell, { immediate: true })
      return () => meanwhile && h(meanwhile)
    },
  })
