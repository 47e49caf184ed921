import { post } from '@/service'

export interface RealNameRecord {
  realName: string
  idNumber: string
  telephone?: string
  addrDetail?: string
  gender?: string | number
  birthday?: string
  dateOfBirth?: string
  nation?: string
  issueAgency?: string
  idCardStartDate?: string
  idCardDeadline?: string
  longTermEffective?: boolean | string
  frontImageUrl?: string
  backImageUrl?: string
  /** The keys of the stored pictures. */
  frontImageOssKey?: string
  backImageOssKey?: string
  frontFileUrlKey?: string
  backFileUrlKey?: string
  /** `RealNameStatus` */
  realNameStatus?: string
  authRemark?: string
}

export const getRealNameInfo = post<{ memberId: number | string }, RealNameRecord | null>(
  'shipper',
  '/real-name/get-real-name-info',
)

/** `phoneNumber` is the end of the number under which somebody else is certified with this card. */
export const checkIdentityConflict = post<
  { idCardNumber: string },
  { conflict?: boolean; phoneNumber?: string } | null
>('shipper', '/real-name/check-identity-infoConflict')

export interface RealNameSubmission extends RealNameRecord {
  userBaseId?: string
  memberId?: string
  modified: boolean
  /** Which fields were changed by hand, and which sides were recognised. */
  modifyField: Record<'idNumber' | 'realName' | 'idCardDeadline' | 'frontImageOcr' | 'backImageOcr', boolean>
}

interface RealNameVerdict {
  /** Name and number belong together. */
  success?: boolean
  /** Approved at once; else a person looks at it. */
  autoAudit?: boolean
  twoFactorsCheckResult?: string
}

export const submitRealName = post<RealNameSubmission, RealNameVerdict | null>(
  'shipper',
  '/real-name/submit-verify',
)

/** Some answers spell name and number as a real-name record does, some as `name` and `idCardNo`. */
export type UnboundDriver = Partial<RealNameRecord> & { name?: string; idCardNo?: string }

/** Drivers' records under this phone number that belong to no account yet. */
export const queryUnbindDrivers = post<{ telephone: string }, UnboundDriver[] | UnboundDriver | null>(
  'shipper',
  '/capacity/unBind-driver-query',
)

export const checkTwoFactors = post<
  { realName: string; idNumber: string },
  {
    /** "1": name and ID number belong together. */
    checkResult?: string
    /** What to tell the user otherwise. */
    twoFactorsCheckResult?: string
  }
>('shipper', '/real-name/two-factors-check')

/** `result` "1": the phone belongs to the person, too; "2": it doesn't. */
export const checkThreeFactors = post<
  { name: string; idcard: string; idNo: string; mobile: string; mobileNo: string },
  { result?: string }
>('shipper', '/central-authorization-letter/three-factors-check')

/** True when company and legal person belong together. */
export const checkEnterpriseFourFactors = post<
  { name: string; orgCode: string; legalRepName: string; legalRepCertNo: string },
  boolean
>('shipper', '/central-authorization-letter/enterprise-four-factors-check')

export const checkIdCardOfCurrentUser = post<
  { idCardNum: string },
  { checkIdCardCurryLoginUserFlag?: boolean }
>('shipper', '/enterprise-qualification/check-id-card-curry-login-user')

export interface IdentityCard {
  userId: string
  /** 2: proven by the phone number, 3: by the face. */
  authMode: number
  userName: string
  idCardNo: string
  /** The key of the stored picture. */
  idCardEmblemUrl: string
  /** The key of the stored picture. */
  idCardPortraitUrl: string
  birthday: string
  gender: string
  nation: string
  issueAgency: string
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  countyCode: string
  countyName: string
  addrDetail: string
  /** "YYYYMMDD" */
  startDate: string
  untilDate: string
  /** "11": for life, "21": not. */
  validIsLong: string
}

/** True when the card was stored. */
export const updateIdentityCard = post<IdentityCard, boolean>(
  'shipper',
  '/central-authorization-letter/update-identity-card',
)

/** Opens the check of a face. */
export const getLiveToken = post<
  { userId: string; phone: string; name: string; idcard: string },
  { token?: string; serialNumber?: string; callbackEnv?: string }
>('shipper', '/central-authorization-letter/live-get-token')
