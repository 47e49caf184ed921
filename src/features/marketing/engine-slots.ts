import { ResourceOrigin } from '@/api/marketing/resources'
import { importUntilItComes } from '@/async/lazy-part'
import { until } from '@/async/until'
import { webViewPage } from '@/features/h5/pages'
import { hasAppPainted } from '@/kit/screen/first-paint'
import { isWebAddress } from '@/utils/routes/web-address'
import type { AdResource } from './ad-resources'

/** The platform only keeps its place; the ad engine says what shows there. */
export const isEngineSlot = ({ resourceFrom }: AdResource) => resourceFrom === ResourceOrigin.AD_ENGINE

const importEngine = () => importUntilItComes(() => import('./ad-engine'))

/** What the engine has for a slot. Its client comes when it is first needed, and never before the first paint. */
export async function loadEngineAds(slot: AdResource) {
  await until(() => hasAppPainted.value)
  return (await importEngine()).fillSlot(slot)
}

/** Tells the testers of an ad why it doesn't show. */
export const noteBrokenAd = async () => (await importEngine()).logBrokenAd()

/** An advertiser's page is a stranger's: it is told nothing of the user. */
export async function openEngineAd({ jumpUrl = '' }: AdResource) {
  if (isWebAddress(jumpUrl)) await webViewPage.open({ url: jumpUrl })
}
