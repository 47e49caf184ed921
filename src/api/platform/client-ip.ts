import { post } from '@/service'

/** The address that the platform sees this phone's requests come from. */
export const queryClientIp = post<undefined, { clientIp?: string } | null>(
  'shipper',
  '/track-point/client-ip',
  { urlPrefix: '/rdk-orch-trackpoint' },
)

export const getClientIp = async () => (await queryClientIp()).model?.clientIp ?? ''
