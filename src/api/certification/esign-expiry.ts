import { post } from '@/service'

export interface EsignExpiry {
  needPopup: boolean
  /** `EsignStatus`: a certificate that runs out soon has still passed. */
  certStatus?: string
  certValidTime?: string
  /** Who created the company. */
  creatorName?: string
  creatorMobile?: string
}

/** Whether a company must be reminded of its e-sign service, after a login (10) or before a shipment (20). */
export const checkEsignExpiry = post<{ popupType: 10 | 20 }, EsignExpiry | null>(
  'shipper',
  '/esign-cert/co/popup-trigger/check',
  { timeout: 4000 },
)
