/*
 * Reports app installs and activations to advertising services in two ways. Attribution uses the
 * common `post` with its own prefix, while the activation calls `request` directly and therefore
 * builds its address and checks the status itself.
 */
import { getEnvAdActivationBaseUrl } from '@/configs/environments'
import { request } from '@/kit/network'
import { post } from '@/service'
import { clientHost } from '@/service/host'

export const postAppStoreAttribution = post<
  Record<'token' | 'idfa' | 'idfv' | 'deviceId' | 'ip' | 'ua' | 'userId' | 'companyId', string>,
  unknown
>('shipper', '/ad-callback/appstore/attribution', {
  gateway: '',
  urlPrefix: '/rdk-base-promotion',
  isSilent: true,
})

type Clues = Record<'oaid' | 'imei' | 'androidId' | 'idfa' | 'caid' | 'ip' | 'userAgent', string>

export interface ShipperAdActivationPayload extends Clues {
  device_id: string
  /** 10: Android, 11: iOS. */
  clientType: number
}

/** Goes without token and signature, and is answered by a status alone. */
export async function postShipperAdActivation(payload: ShipperAdActivationPayload) {
  const { status } = await request({
    url: `${getEnvAdActivationBaseUrl(clientHost().environment())}/ad-activation/shipper`,
    method: 'POST',
    data: payload,
    context: { anonymous: true },
  })
  // A status outside 200 to 299 has to be turned into a rejection by hand here.
  if (status < 200 || status > 299) throw new Error(`HTTP ${status}`)
  return { model: null }
}
