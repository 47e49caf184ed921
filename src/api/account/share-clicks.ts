import { request } from '@/kit/network'
import type { ApiResponse } from '@/service'

interface ShareClick {
  invite_code: string
  channel: null
  click_time: string
  device_model: string
  device_id: string
}

/** Goes to the customer management's own gateway, past the request client: no token, no signature. */
export async function reportShareClick(data: ShareClick, gateway: string) {
  const url = `${gateway}/api/crm/recruit-shipper/share-click/report`
  return (await request<ApiResponse>({ url, method: 'POST', data, context: { anonymous: true } })).data
}
