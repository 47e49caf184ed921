import { h } from 'vue'
import { ResourceOrigin } from '@/api/marketing/resources'
import { orNothing } from '@/async/or-nothing'
import { startCover } from '@/components/floating/root-parts'
import { HOME_PAGE } from '@/configs/routes'
import { isAsLaunched } from '@/kit/app'
import { openKeptFile } from '@/kit/kept-files'
import { getCurrentRoute } from '@/utils/routes/page-stack'
import { isEngineSlot } from '../engine-slots'
import { prepareEco, prepareStartup, type SplashEntry } from './rotation'

/** In ms: what is ready later isn't shown, since the user has begun to read by then. */
const PATIENCE = 3000
const DEFAULT_SECONDS = 3

async function readyToShow({ item, localPath }: SplashEntry) {
  const seconds = Number(item.showSecond ?? DEFAULT_SECONDS)
  if (!Number.isFinite(seconds) || seconds <= 0) return undefined
  if (isEngineSlot(item)) {
    const ad = await prepareEco(item)
    return ad && { item: { ...ad, canSkip: 1 }, seconds }
  }
  if (item.resourceFrom !== ResourceOrigin.PLATFORM || !item.resourceUrl) return undefined
  return { item, seconds, localUrl: localPath && (await openKeptFile(localPath)) }
}

/** Covers the home for some seconds: never a page that a link has asked for, or one that the user has touched. */
export async function showStartAdvertisement() {
  const deadline = Date.now() + PATIENCE
  const mayCover = () => isAsLaunched() && `/${getCurrentRoute()}` === HOME_PAGE && Date.now() < deadline

  async function show(entry: SplashEntry) {
    const [splash, screen] = await Promise.all([readyToShow(entry), import('./StartAdvertisement.vue')])
    if (!splash || !mayCover()) return
    startCover.value = () => h(screen.default, { ...splash, onClose: () => (startCover.value = undefined) })
  }

  if (mayCover()) await prepareStartup(entry => mayCover() && orNothing(show(entry), '[开屏] 展示失败'))
}
