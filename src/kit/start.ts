import { launchApp, takeLaunchAddress } from './app'
import { connectKeyboard } from './keyboard'
import type { PageDef } from './pages/page'
import { connectBrowser, followApp, reLaunch, registerPages } from './pages/stack'

export interface KitOptions {
  pages: PageDef[]
  /** The tab that opens first. */
  home: string
}

/** Begins the app's life: launch, show, then the first page. Call it when the root component is mounted. */
export async function startApp({ pages, home }: KitOptions) {
  // Some controls listen to fingers only; with a mouse they hear it as one.
  if (!('ontouchstart' in window)) void import('@vant/touch-emulator')
  connectKeyboard()
  registerPages(pages, home)
  const launch = takeLaunchAddress()
  connectBrowser(() => open(takeLaunchAddress().path))
  await launchApp(launch, followApp)

  async function open(path: string) {
    try {
      await reLaunch(path || home)
    } catch (error) {
      console.error('[start]', error)
      await reLaunch(home)
    }
  }
  await open(launch.path)
}
