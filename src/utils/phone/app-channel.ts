import { settings } from '@/configs/settings'
import { readRecord } from '@/kit/storage'

/** The distribution channel that this package was built for. */
export const readNativeChannel = () => settings.channel.trim()

/** The channel as the phone remembers it, for those who can't ask the store. */
export const readAppChannel = () => readRecord<{ channel: string }>('app-channel')?.channel ?? ''

/** Goes to the very end, even behind a fragment: the H5 pages read their query there. */
export function appendAppChannel(address: string) {
  const channel = readAppChannel()
  if (!address || address === 'about:blank' || !channel || /[?&]app_channel=/.test(address)) return address
  return `${address}${address.includes('?') ? '&' : '?'}app_channel=${encodeURIComponent(channel)}`
}
