import { onScopeDispose } from 'vue'
import { createBus } from '@/kit/bus'
import { usePage } from '@/kit/pages'

const changes = createBus()

/** Something was saved after the user had gone back: what the page below loaded at their return is older. */
export const tellLateChange = () => changes.emit('')

/** Only on the page that shows; a covered one loads again at the return anyway. */
export function onLateChange(listener: () => unknown) {
  const page = usePage()
  const hear = () => page.shown && listener()
  changes.on('', hear)
  onScopeDispose(() => changes.off('', hear))
}
