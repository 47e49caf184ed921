import { onScopeDispose, type Ref } from 'vue'
import { until } from '@/async/until'
import { createBus } from '@/kit/bus'
import { usePage } from '@/kit/pages'

const news = createBus()

interface Loading {
  isLoading: Readonly<Ref<boolean>>
  refresh: () => unknown
}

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
/** A load that is on its way comes first: only the newest may write. */
export const onLateListing = ({ isLoading, refresh }: Loading) =>
  onNews('listing', () => until(() => !isLoading.value).then(refresh))
