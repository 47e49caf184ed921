import { post } from '@/service'
import type { LetterChange } from './commands'

/** Somebody else has the phone number. */
export const PHONE_IN_USE = 'AU-009'
/** Another letter is being reviewed. */
export const LETTER_UNDER_WAY = 'BU_IPO_003'

/** Whether the number may stand in the company's authorisation letter. */
export const verifyCompanyAuthorizeApply = post<
  {
    companyId: string
    authorizedMobile: string
    authorizedPersonIdCardNo: string
    authorizedPersonName: string
    signType?: string
  },
  unknown
>('shipper', '/enterprise-qualification/verify-company-authorize-apply')

export const validateDelegatePhone = post<
  { delegatePhone: string; delegateIdCard: string; operatorUserId: string },
  unknown
>('shipper', '/company-account/validate-delegate-phone')

/** The letter of a company that has no administrator yet. */
export const operatePowerOfAttorney = post<LetterChange, unknown>(
  'shipper',
  '/power-of-attorney/operate-power-of-attorney',
)

export const transferAdmin = post<LetterChange, unknown>('shipper', '/power-of-attorney/transfer-admin')

/** Shows a refused application no longer. */
export const hideFailedAuthApply = post<{ companyId: string }, unknown>(
  'shipper',
  '/power-of-attorney/hidden-audit-failed-auth-apply',
)

/** Where the letter about a change of the trustee can be downloaded. */
export const changeTrustee = post<
  {
    newTrusteeName: string
    newTrusteeIdCard: string
    newTrusteePhone: string
    originalTrusteeName: string
    originalTrusteeIdCard: string
    originalTrusteePhone: string
  },
  string | { url?: string; downloadUrl?: string; fileUrl?: string } | null
>('shipper', '/entrust-doc/change-trustee')

/** The phone numbers that belong to a person. */
export const getAuthorizationPhones = post<
  { idCardNo: string; name: string },
  {
    phoneNumberList?: string[]
    /** "20": the person has numbers. */
    addPhoneNumberFlag?: string
    userBaseId?: string
  }
>('shipper', '/central-authorization-letter/authorization-phone')

/** Makes the trustee a user of the platform. */
export const registerEnterpriseAuthorization = post<
  {
    accountType: number
    loginName?: string
    telephone: string
    userPhone: string
    userName: string
    sysType: string
    createSource: string
    idCardNo: string
    enableFlag: '1'
    createBy: string
  },
  {
    userBaseId?: string
    /** 0 or nothing: the person has never been verified. */
    authMode?: number
  }
>('shipper', '/central-authorization-letter/enterprise-authorize-register')

export const changeLegalTelephone = post<{ userBaseId: string; newTelephone: string }, unknown>(
  'shipper',
  '/mt-user/change-legal-telephone',
)
