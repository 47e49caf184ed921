import { post } from '@/service'

const MEMBERSHIP = { urlPrefix: '/pvx-membership-driver', gateway: '' }

/** True when the shipper may see the driver's home page. */
export const queryDriverShowStatus = post<{ userId: string }, boolean>(
  'shipper',
  '/driver/app/shipper-show-status',
  MEMBERSHIP,
)
