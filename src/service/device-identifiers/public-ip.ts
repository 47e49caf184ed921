import { settings } from '@/configs/settings'
import { request } from '@/kit/network'
import { storage } from '@/kit/storage'
import { remember } from './phone'
import { waitFor } from './wait-for'

const PUBLIC_IP_KEY = 'krvo_client_public_ip'

let publicIp = storage.get<string>(PUBLIC_IP_KEY) ?? ''
let isAsked = false

/** Asks once per run; until the answer comes, the last run's address holds. */
export function startPublicIpLookup() {
  if (isAsked) return
  isAsked = true
  request<string>({ url: settings.publicIpService, timeout: 8000, responseType: 'text' })
    .then(({ status, data }) => {
      const address = data.trim()
      // A hotel's network answers with its login page, and no request could carry that in a header.
      if (status !== 200 || !/^[\da-f.:]+$/i.test(address)) return
      publicIp = address
      remember(PUBLIC_IP_KEY, address)
    })
    .catch(() => {})
}

export const getPublicIp = () => publicIp

export function waitForPublicIp(maxWaitMs = 5000) {
  if (!publicIp) startPublicIpLookup()
  return waitFor(getPublicIp, maxWaitMs)
}
