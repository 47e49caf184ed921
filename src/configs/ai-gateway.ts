import { settings } from './settings'

const MODES = ['dev', 'test', 'uat', 'prod']

/** A build always talks to the same gateway, whichever environment the user switches to. */
const gateway = settings.aiGateway(MODES.includes(settings.mode) ? settings.mode : 'dev')

export const aiGatewayBase = gateway.apiBase.replace(/\/$/, '')
export const { appId: aiAppId, appSecret: aiAppSecret, tenantId: aiDefaultTenantId } = gateway
export const aiClientType = 'app'

export const resolveAiUrl = (path: string) =>
  /^https?:\/\//i.test(path) ? path : `${aiGatewayBase}/${path.replace(/^\//, '')}`

/** What the assistant keeps on the phone of whoever is logged in. It all goes when the account changes. */
export const AssistantKey = {
  token: 'xh_token',
  userId: 'xh_user_id',
  tenantId: 'xh_tenant_id',
  companyId: 'xh_company_id',
  sessions: 'xh_ai_sessions',
} as const
