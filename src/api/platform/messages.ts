import { post } from '@/service'

interface InnerMessageQuery {
  currentPage: number
  pageLength: number
  filterModel: { templateType: number; templateCategory: string; status?: number }
}

export interface InnerMessage {
  messageId: string
  content: string
  templateCategory?: string
  /** "1": read aloud. */
  broadcastFlag?: string
  /** Which page it leads to. */
  routeCode?: string
  /** JSON, with the page's query deep inside. */
  jumpPathParam?: string
}

/** Messages to the user within the app. */
export const getPushMessage = post<InnerMessageQuery, InnerMessage[]>('shipper', '/msg/search-inner-msg')

const UNREAD = 2

/** The newest one, and how many there are. */
export const queryUnreadMessages = () =>
  getPushMessage({
    currentPage: 1,
    pageLength: 1,
    filterModel: { templateType: 5, templateCategory: '40,50,60', status: UNREAD },
  })

export const countUnreadMessages = async () => Number((await queryUnreadMessages()).total) || 0

export const markAsReadAPI = post<{ messageIds: string[] }, unknown>('shipper', '/msg/update-inner-read-msg')

/** A text as an audio file. */
export const getText2mp3 = post<{ inputText: string; businessType: 'msgTemplateTTS' }, { fileUrl: string }[]>(
  'shipper',
  '/msg/text-to-speech',
)

/** Leads push messages for this user to this phone. */
export const savePushClientBinding = post<{ clientId: string; plfUserId: string; sysType: string }, unknown>(
  'shipper',
  '/msg/save-or-update',
)

/** A text message written from a template. */
export const sendTemplateMessage = post<
  { templateId: string; phoneList: string[]; templateParameterMap: { code: string; text: string } },
  unknown
>('orch', '/msg/send-message')
