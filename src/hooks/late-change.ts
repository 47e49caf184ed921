import { onScopeDispose } from 'vue'
import { createBus } from '@/kit/bus'
import { usePage } from '@/kit/pages'

const news = createBus()

/** Only on the page that shows; a covered one loads again at the return anyway. */
function onNews(name: string, listener: () => unknown) {
  const page = usePage()
  const hear = () => page.shown && listener()
  news.on(name, hear)
  onScopeDispose(() => news.off(name, hear))
}

/** Something was saved after the user had gone back: what the page below loaded at their return is older. */
export const tellLateChange = () => news.emit('change')
export const onLateChange = (listener: () => unknown) => onNews('change', listener)

/** The platform's lists show a change a while after it: what they said at once may be older. Nothing else has changed. */
export const tellLateListing = () => news.emit('listing')
export const onLateListing = (listener: () => unknown) => onNews('listing', listener)
