import { pageLink } from '@/hooks/page-link'

export const assistantChatPage = pageLink<{
  /** The business area that the questions are about, such as "waybill_management". */
  sceneCode?: string
  funcId?: string
  /** Counts only while nobody is logged in. */
  token?: string
}>('/subs/xiaoheng/pages/chat/index')
