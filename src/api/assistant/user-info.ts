/*
 * Fetches the user's ids from the gateway; the company's may be nested in `companyDTO`.
 */
import { assistantGet } from './gateway'

export interface GatewayUser {
  companyId?: string
  companyDTO?: { companyId?: string; id?: string }
  tenantId?: string
  operatorId?: string
  userId?: string
}

export const getGatewayUser = () => assistantGet<GatewayUser>('/api/v1/auth/user-info')
