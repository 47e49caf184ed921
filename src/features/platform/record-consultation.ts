import dayjs from 'dayjs'
import { saveConversation, type Consultation } from '@/api/platform/consultations'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { useUserStore } from '@/store/user'

/** Tells customer service who is about to ask, and from where. Nobody waits for it. */
export function recordConsultation(pageTitle: string, about: Partial<Consultation> = {}) {
  const { userBaseId: userId = '', userName, phoneNum } = useUserStore().userModel ?? {}
  saveConversation({
    userId,
    identityType: '50',
    userName,
    mobile: phoneNum,
    clickTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    clickEndpoint: APP_CONSTANTS.sysType,
    pageTitle,
    creatorId: userId,
    lastUpdaterId: userId,
    ...about,
  }).catch((error: unknown) => console.error('[consultation]', error))
}
