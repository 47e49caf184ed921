import { post } from '@/service'

/** A person who ships goods in their own name. */
export interface PersonalCargoOwner {
  userBaseId: string
  empId?: string
}

export const getPersonalCargoOwnerByUserBaseId = post<{ userBaseId: string }, PersonalCargoOwner | null>(
  'shipper',
  '/psn-cgoer/get-by-user-base-id',
)

export const getPersonalCargoOwnerByIdCardNo = post<{ idCardNo: string }, PersonalCargoOwner | null>(
  'shipper',
  '/psn-cgoer/get-by-id-card-no',
)

/** Days are "YYYY-MM-DD". */
interface PersonalShipperRegistration {
  /** Their `userBaseId`. */
  userId: string
  /** The company that they act for just now. */
  relCoId?: string
  companyType: '72'
  authMode: number
  mobile: string
  userName: string
  idCardNo: string
  /** The key of the stored picture. */
  idCardPortraitUrl: string
  /** The key of the stored picture. */
  idCardEmblemUrl: string
  gender?: number
  birthday?: string
  nation: string
  addrDetail: string
  issueAgency: string
  startDate?: string
  untilDate: string
}

export const registerPersonalCargoOwner = post<PersonalShipperRegistration, unknown>(
  'shipper',
  '/psn-cgoer/register',
)

/** True when the user has seen that the edition for small shippers ends. */
export const checkGuidePopupShown = post<undefined, boolean>('shipper', '/psn-cgoer/check-guide-popup-shown')
