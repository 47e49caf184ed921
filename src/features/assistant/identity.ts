import type { ChatIdentity } from '@/api/assistant/chat-types'
import { readAssistantStorage, readAssistantToken } from '@/api/assistant/gateway'
import { getGatewayUser } from '@/api/assistant/user-info'
import { aiDefaultTenantId, AssistantKey } from '@/configs/ai-gateway'
import { storage } from '@/kit/storage'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

const NO_IDENTITY = '用户身份未初始化，请重新进入小衡'
const IDENTITY_FIELDS = ['userId', 'tenantId', 'companyId'] as const

/** The login's token, else the one that the assistant was opened with. A new one clears the identity. */
export function ensureAssistantToken(entryToken = '') {
  const token = asText(useTokenStore().token) || asText(entryToken) || readAssistantToken()
  if (token === readAssistantToken()) return token
  for (const field of IDENTITY_FIELDS) storage.remove(AssistantKey[field])
  storage.set(AssistantKey.token, token)
  return token
}

/** Asks the gateway whom the token belongs to. Without a token it asks nothing. */
export async function fetchAssistantIdentity() {
  const token = ensureAssistantToken()
  if (!token) return
  const user = (await getGatewayUser()) ?? {}
  if (token !== readAssistantToken()) return

  const { companyDTO } = user
  const identity = {
    companyId: asText(
      user.companyId || companyDTO?.companyId || companyDTO?.id || useUserStore().companyModel?.companyId,
    ),
    tenantId: asText(user.tenantId),
    userId: asText(user.operatorId || user.userId),
  }
  for (const field of IDENTITY_FIELDS) storage.set(AssistantKey[field], identity[field] || undefined)
  if (!identity.companyId) throw new Error('用户身份中缺少 companyId')
}

function storedIdentity(): ChatIdentity | undefined {
  const [userId, tenantId, companyId] = IDENTITY_FIELDS.map(field =>
    readAssistantStorage(AssistantKey[field]),
  )
  return userId && companyId ? { userId, tenantId: tenantId || aiDefaultTenantId, companyId } : undefined
}

/** The user in whose name a message or a file is sent. Rejects when that isn't known. */
export async function chatIdentity() {
  ensureAssistantToken()
  if (!storedIdentity()) await fetchAssistantIdentity().catch(() => {})
  const identity = storedIdentity()
  if (!identity) throw new Error(NO_IDENTITY)
  return identity
}
