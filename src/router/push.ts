import { watch } from 'vue'
import { settings } from '@/configs/settings'
import { openLink } from '@/features/h5/open-link'
import { isRepeat, objectionTo } from '@/features/platform/push/acceptance'
import { useAppPushStore } from '@/features/platform/push/app-push-store'
import { keyOf, noticeOf, recordIn, routeOf } from '@/features/platform/push/message'
import { onAppShow } from '@/kit/app'
import { listenToPush, newPushClientId } from '@/kit/push/client'
import { clearNotifications, onNotificationClick, showNotification } from '@/kit/push/notifications'

/** Shows the push messages for who is logged in as the phone's notifications, and follows their clicks. */
export function usePush() {
  if (!settings.pushService) return
  const push = useAppPushStore()
  push.clientid ||= newPushClientId()

  watch(
    () => push.recipient.userBaseId + push.recipient.loginId,
    (_, before) => {
      void push.bind()
      // A tap on them would lead nowhere.
      if (before) clearNotifications().catch(report)
    },
    { immediate: true },
  )
  onAppShow(push.bind)

  function receive(text: string) {
    const message = recordIn(text)
    const objection =
      objectionTo(message, push.recipient) ?? (isRepeat(message, push.recipient) && 'receive 重复')
    if (objection) console.info(`[Push] ${objection}，忽略`)
    else showNotification({ ...noticeOf(message), tag: keyOf(message), data: text }).catch(report)
  }
  // A message that comes before the phone is bound to its user would be lost.
  void push.bind().then(() => listenToPush(settings.pushService, push.clientid, receive))

  void onNotificationClick(async text => {
    // The click may have started the app.
    if (!push.isBound) await push.bind()
    const message = recordIn(text)
    const { path, title } = routeOf(message)
    const objection = objectionTo(message, push.recipient)
    if (objection) console.info(`[Push] ${objection}，忽略`)
    else if (path) await openLink(path, title).catch(report)
  })
}

const report = (error: unknown) => console.error('[Push]', error)
