import { post } from '@/service'

/** Who asks customer service, from which page and about what. */
export interface Consultation {
  userId: string
  identityType: '50'
  userName?: string
  mobile?: string
  clickTime: string
  clickEndpoint: string
  pageTitle: string
  creatorId: string
  lastUpdaterId: string
  consultSource?: string
  consultWaybill?: string
  consultationDispatchTicket?: string
  consultOrder?: string
  serviceType?: string
}

export const saveConversation = post<Consultation, unknown>('shipper', '/conversation/save')
