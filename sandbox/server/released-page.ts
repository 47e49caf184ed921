import releases from '../areas/platform/releases'
import type { World } from './world'

const released = (world: World) => {
  const { newest } = world.of(releases)
  return newest?.isServed ? newest.appVersion : undefined
}

/** The platform has released a newer build than the one that is served: the page has to say so. */
export const isReleased = (world: World, address: string) =>
  /^\/(\?|$)/.test(address) && released(world) !== undefined

/** The app's own page under the released version. Its other name gives it as it was built. */
export async function releasedPage(world: World) {
  const page = await fetch(`${world.url}/index.html`)
  return (await page.text()).replace(/(<meta name="app-version" content=")[^"]*/, `$1${released(world)}`)
}
