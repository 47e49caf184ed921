import { navigateTo } from '@/kit/pages'

const CHAT_PAGE = '/subs/xiaoheng/pages/chat/index'

/** The assistant reads the two as a pair: where one is given, both are sent. */
export function openAssistantChat({ sceneCode = '', funcId = '' } = {}) {
  const query = `sceneCode=${encodeURIComponent(sceneCode)}&funcId=${encodeURIComponent(funcId)}`
  return navigateTo(sceneCode || funcId ? `${CHAT_PAGE}?${query}` : CHAT_PAGE)
}
