import { toast } from '@/kit/toast'
import { isWebAddress } from '@/utils/routes/web-address'
import { isAppPath, openPath } from './open-path'

/** For a tap within outside text. A page that the browser opened itself would take the app's place. */
export function followLink(event: Event) {
  const address = (event.target as Element).closest('a')?.getAttribute('href')
  // The phone knows best what to do with calls and mails.
  if (!address || /^(tel|mailto):/i.test(address)) return
  event.preventDefault()
  if (isWebAddress(address) || isAppPath(address)) void openPath(address)
  else toast.show('页面不存在')
}
