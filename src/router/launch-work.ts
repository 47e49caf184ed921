import { pause } from '@/async/pause'
import { useQualificationCheck } from '@/features/account/company-status/useQualificationCheck'
import { useEsignReminder } from '@/features/certification/esign-reminder'
import { reportInstall } from '@/features/marketing/install-report'
import { showStartAdvertisement } from '@/features/marketing/start-advertisement'
import { checkVersion } from '@/features/platform/upgrade'
import { onAppShow } from '@/kit/app'
import { whenIdle } from '@/kit/idle'
import { preloadBehindTabs } from './preload'
import { usePush } from './push'

/** What the first paint doesn't need. A page shows already, and each of these begins with that one. */
export function doLaunchWork() {
  useQualificationCheck()
  useEsignReminder()
  usePush()
  void showStartAdvertisement()
  void reportInstall()
  onAppShow(reportInstall)
  void checkVersionLater()
  onAppShow(checkVersionLater)
  // This dialog tells of a lost network, so its code must be loaded before.
  whenIdle(() => import('@/components/floating/GlobalDialog.vue').catch(() => {}))
  preloadBehindTabs()
}

/** What the user has come for goes first. */
const checkVersionLater = () => pause(3000).then(checkVersion)
