import { getPermission } from '../abilities/permissions'
import { CLICKED, LISTENING } from './clicks'

interface PhoneNotification {
  title: string
  text: string
  /** Of several with the same tag only the last shows. */
  tag: string
  /** What a click hands back. */
  data: string
}

/** An iPhone's browser can't, as long as the app isn't installed; and none can for a page that isn't served safely. */
export const canNotify = () => 'Notification' in window && 'serviceWorker' in navigator

/** Never there where the browser runs no service worker for the app. */
const registration = async () => navigator.serviceWorker?.ready

/** Shows it where the user has allowed notifications, and asks nobody. */
export async function showNotification({ title, text, tag, data }: PhoneNotification) {
  if ((await getPermission('notifications')) !== 'granted') return
  // Phones refuse those that a page makes by itself.
  const icon = `${import.meta.env.BASE_URL}icons/app-192.png`
  await (await registration())?.showNotification(title, { body: text, tag, data, icon })
}

/** Takes back all that show. */
export async function clearNotifications() {
  for (const notification of (await (await registration())?.getNotifications()) ?? []) notification.close()
}

/** Hears of each notification that is clicked, and of the one that has opened the app. */
export async function onNotificationClick(follow: (data: string) => unknown) {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (data?.type === CLICKED) follow(data.data)
  })
  const { active } = (await registration()) ?? {}
  active?.postMessage({ type: LISTENING })
}
