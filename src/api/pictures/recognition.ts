import { post } from '@/service'

export interface DocumentKind {
  documentType: 'ID_CARD' | 'BUSINESS_LICENSE' | 'ROAD_BUSINESS_LICENSE'
  /** Of an identity card, "FRONT" is the side with the portrait. */
  direction: 'FRONT' | 'BACK'
}

export interface RecognisedIdCard {
  name?: string
  idCard?: string
  birthday?: string
  nation?: string
  address?: string
  /** "男", "女" or "未知" */
  sex?: string
  /** The issuing office; from here on the side with the emblem. */
  authority?: string
  issueDate?: string
  /** The last valid day, or "长期". */
  timeLimit?: string
  longTermValid?: boolean | string
}

export interface RecognisedBusinessLicense {
  creditcode?: string
  name?: string
  /** The legal representative. */
  frname?: string
  /** Of the founding. */
  date?: string
  timeStart?: string
  timeEnd?: string
  longTermValid?: boolean | string
  address?: string
  scope?: string
  type?: string
  /** The registered capital. */
  regcap?: string
}

export interface RecognisedRoadLicense {
  businessName?: string
  permitNumber?: string
  issuingAuthority?: string
  issueDate?: string
  validityDeadline?: string
  longTermValid?: boolean | string
  businessScope?: string
  address?: string
  economicNature?: string
}

export interface Recognition {
  idCardOcrDTO?: RecognisedIdCard
  businessLicenseOcrDTO?: RecognisedBusinessLicense
  roadBusinessLicenseOcrDTO?: RecognisedRoadLicense
  /** What is wrong with the photo. */
  tips?: string
}

/** Reads the texts on a paper; `image` is the address of its uploaded photo. */
export const recognizeDocument = post<DocumentKind & { image: string }, Recognition | null>(
  'shipper',
  '/ocr/recognize',
  { urlPrefix: '/pvx-pub', useRecruitPersonalToken: true },
)
