import { useQualificationCheck } from '@/features/account/company-status/useQualificationCheck'
import { useEsignReminder } from '@/features/certification/esign-reminder'
import { whenIdle } from '@/kit/idle'
import { loadSignature } from '@/service/interceptor'
import { advertising } from '@/store/later'
import { preloadBehindTabs } from './preload'

/** What the first paint doesn't need. A page shows already, so each of these begins with that one. */
export function doLaunchWork() {
  useQualificationCheck()
  useEsignReminder()
  advertising.prepareStartup()
  // That the network is gone is told in a dialog, whose code must be here by then.
  whenIdle(() => import('@/components/floating/GlobalMessageBox.vue').catch(() => {}))
  // A visitor's first request shouldn't wait for it.
  whenIdle(() => loadSignature().catch(() => {}))
  preloadBehindTabs()
}
