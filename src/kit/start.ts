import { launchApp, takeLaunchAddress } from './app'
import { whenIdle } from './idle'
import type { PageAddress } from './pages/address'
import { connectKeyboard } from './pages/keys'
import { OpeningGivenUp } from './pages/opening'
import type { PageDef } from './pages/page'
import { connectBrowser, findDef, followApp, isPageAddress, registerPages, reLaunch } from './pages/stack'
import { startServiceWorker } from './release/service-worker'
import { afterFirstPaint, expectFirstPaint } from './screen/first-paint'
import { hideMissingPictures } from './screen/missing-pictures'

export interface KitOptions {
  pages: PageDef[]
  /** The tab that opens first. */
  home: PageAddress
}

/** Begins the app's life: launch, show, then the first page. Call it when the root component is mounted. */
export async function startApp({ pages, home }: KitOptions) {
  connectKeyboard()
  hideMissingPictures()
  registerPages(pages, home)
  const launch = takeLaunchAddress()
  connectBrowser(() => open(takeLaunchAddress().path))
  // The user's own choice is no fault, whether or not the caller waits for the page.
  window.addEventListener('unhandledrejection', event => {
    if (event.reason instanceof OpeningGivenUp) event.preventDefault()
  })
  const launched = launchApp(launch, followApp)
  // The page's code comes while the launch work is done; a failure is told when the page opens.
  findDef(launch.path)
    ?.load()
    .catch(() => {})
  await launched

  async function open(path: string) {
    try {
      await reLaunch(isPageAddress(path) ? path : home)
    } catch (error) {
      if (error instanceof OpeningGivenUp) return
      console.error('[start]', error)
      await reLaunch(home)
    }
  }
  await open(launch.path)
  document.getElementById('frame')?.remove()
  afterFirstPaint(() => whenIdle(startServiceWorker))
  expectFirstPaint()
  if (!('ontouchstart' in window))
    whenIdle(() =>
      import('./screen/mouse').then(
        ({ connectMouse }) => connectMouse(),
        () => {},
      ),
    )
}
