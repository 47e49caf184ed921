import { post } from '@/service'

/** Who asks tells the user of a failure in a dialog of their own. */

/** Whether the user has the administrator's menu: nobody else can certify the company. */
export const checkAdminFuncPermission = post<undefined, boolean>(
  'shipper',
  '/company-member/check-admin-func-permission',
  { tells: 'alarms' },
)

/** The switches of the whole configuration say "on" in one way, the flags of a channel in another. */
export const SWITCH_ON = '10'
export const CHANNEL_FLAG_ON = '1'

interface EsignChannelConfig {
  platformCertChannel?: string
  /** "151": the e-seal of shippers. */
  certChannel?: string
  /** "1" on, "0" off. */
  forceCertEffFlag?: string
  /** "1" on, "0" off. */
  remindSwitch?: string
  remindDeadlineTime?: string
}

/** What the platform asks of companies before they ship, for each e-sign service. */
export interface EsignCertConfig {
  platformDefaultChannel?: string
  /** "10" on, "20" off. */
  strongAuthSwitch?: string
  /** "10": a company's e-seal can be had by a face check. */
  esignFaceEntrySwitch?: string
  channelConfigs?: EsignChannelConfig[]
}

export const queryEsignCertConfig = post<undefined, EsignCertConfig | null>(
  'shipper',
  '/esign-cert-config/query',
  { tells: 'alarms' },
)

export interface CompanyCertStatus {
  /** "10" not certified, "20" under way, "30" certified, "40" failed, "50" expired. */
  certStatus?: string
  companyType?: string
  creatorName?: string
  creatorMobile?: string
}

export const queryCompanyCertStatus = post<{ certChannel: string }, CompanyCertStatus | null>(
  'shipper',
  '/esign-cert/co/company-cert-status',
  { tells: 'alarms' },
)
