/*
 * Joins the request client and the tracking to the stores, and catches failures that no caller has
 * handled. The client gets functions instead of values, so it reads the token, environment and
 * channel of the moment it asks. It uses stores at once, so Pinia must be installed before.
 */
import type { App } from 'vue'
import { connectClient, ServiceFailure, tellFailure } from '@/service'
import { useAppChannelStore } from '@/features/platform/app-channel-store'
import { accountKey } from '@/store/account-key'
import { useEnvStore } from '@/store/env'
import { useGlobalMessageStore } from '@/store/global-message'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { sessionRefused } from '@/store/session'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { Stopped } from '@/utils/stopped'
import { describeTrackedUser } from '@/utils/track'

/** Hands the session and the screen down to the parts that stand below them. */
export function connectServices() {
  const token = useTokenStore()
  const user = useUserStore()

  connectClient({
    environment: () => useEnvStore().currentEnv,
    token: () => token.token,
    account: accountKey,
    personalToken: () => useRecruitPersonalTokenStore().overrideToken ?? '',
    sessionRefused,
    showAlert: options => useGlobalMessageStore().notify(options),
    channel: () => useAppChannelStore().getChannel(),
  })

  // The company id comes from the token's data until the company model has one.
  describeTrackedUser(() => ({
    userBaseId: user.userModel?.userBaseId,
    operatorId: user.tokenInfoModel?.operatorId,
    companyId: user.companyModel?.companyId ?? user.tokenInfoModel?.companyId,
  }))
}

/** A failed request that nobody has handled is told here; an error of the app stays one. */
export function tellUnhandledFailures(app: App) {
  // Tells a failure of a request and answers true; for anything else it answers false and leaves
  // the reporting to the caller.
  function isTold(failure: unknown) {
    const isOfRequest = failure instanceof ServiceFailure || failure instanceof Stopped
    if (isOfRequest) tellFailure(failure)
    return isOfRequest
  }
  app.config.errorHandler = failure => isTold(failure) || console.error('[app]', failure)
  // preventDefault keeps the browser from logging a rejection already told; other rejections still
  // reach the console.
  addEventListener('unhandledrejection', event => isTold(event.reason) && event.preventDefault())
}
