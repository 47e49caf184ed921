import { post } from '@/service'

/** True for an administrator of the transport management. */
export const checkTmsAdminRole = post<undefined, boolean>('shipper', '/role/check-tms-admin-role')

export const checkIsAdminRole = post<{ filterModel: { sysType: string } }, { hasAdminRole?: boolean }>(
  'shipper',
  '/role/check-is-admin-role',
)
