import { post } from '@/service'

// Callers show the failures of these operations in dialogs of their own.

/** Whether the user has the administrator's menu: nobody else can certify the company. */
export const checkAdminFuncPermission = post<undefined, boolean>(
  'shipper',
  '/company-member/check-admin-func-permission',
)

/** The switches of the whole configuration have other codes than the flags of a channel. */
export const EsignSwitch = { ON: '10', OFF: '20' } as const
export const ChannelFlag = { ON: '1', OFF: '0' } as const

interface EsignChannelConfig {
  platformCertChannel?: string
  /** "151": the e-seal of shippers. */
  certChannel?: string
  /** `ChannelFlag`. */
  forceCertEffFlag?: string
  /** `ChannelFlag`. */
  remindSwitch?: string
  remindDeadlineTime?: string
}

/** What the platform asks of companies before they ship, for each e-sign service. */
export interface EsignCertConfig {
  platformDefaultChannel?: string
  /** `EsignSwitch` */
  strongAuthSwitch?: string
  /** `EsignSwitch`: a company's e-seal can be had by a face check. */
  esignFaceEntrySwitch?: string
  channelConfigs?: EsignChannelConfig[]
}

export const queryEsignCertConfig = post<undefined, EsignCertConfig | null>(
  'shipper',
  '/esign-cert-config/query',
)

export interface CompanyCertStatus {
  /** An `EsignStatus`, or "10" for a company that has never applied. */
  certStatus?: string
  companyType?: string
  creatorName?: string
  creatorMobile?: string
}

export const queryCompanyCertStatus = post<{ certChannel: string }, CompanyCertStatus | null>(
  'shipper',
  '/esign-cert/co/company-cert-status',
)
