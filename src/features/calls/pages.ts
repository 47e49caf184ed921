import { pageLink } from '@/hooks/page-link'

interface PhoneAuthQuery {
  bizId: string
  bizType: string
  /** The driver's number; `telA` is the caller's. */
  telB: string
  telA?: string
  goodsId?: string
  bindType?: string
}

export const phoneAuthPage = pageLink<PhoneAuthQuery>('/subs/waybill/phone-auth/index')
