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

/** Takes the fields of the registration page. */
export const registerPersonalCargoOwner = post<object, unknown>('shipper', '/psn-cgoer/register')

/** True when the user has seen that the edition for small shippers ends. */
export const checkGuidePopupShown = post<undefined, boolean>('shipper', '/psn-cgoer/check-guide-popup-shown')
