import { watch } from 'vue'
import { onAppHide, onAppLaunch, onAppShow } from '@/kit/app'
import { bus } from '@/kit/bus'
import { topPage } from '@/kit/pages'

/** What HINA hears without being told: the life of the app, and of each page on top. */
export function installAutomaticEvents(track: (event: string, properties?: { path: string }) => void) {
  onAppLaunch(() => track('appLaunch'))
  onAppShow(() => track('appShow'))
  onAppHide(() => track('appHide'))
  bus.on('pageShare', (path: string) => track('pageShare', { path }))
  watch(
    () => (topPage.value?.shown ? `/${topPage.value.route}` : undefined),
    (shown, left) => {
      if (left) track('pageLeave', { path: left })
      if (shown) track('pageShow', { path: shown })
    },
    { flush: 'sync' },
  )
}
