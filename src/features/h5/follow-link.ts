import { toast } from '@/kit/toast'
import { isWebAddress } from '@/utils/routes/web-address'
import { isAppPath, openPath } from './open-path'

/** For taps on links in outside text. If the browser followed them itself, it would leave the app. */
export function followLink(event: Event) {
  const address = (event.target as Element).closest('a')?.getAttribute('href')
  // The phone knows best what to do with calls and mails.
  if (!address || /^(tel|mailto):/i.test(address)) return
  event.preventDefault()
  if (isWebAddress(address) || isAppPath(address)) void openPath(address)
  else toast.show('页面不存在')
}
