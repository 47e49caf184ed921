import type { LatestStatus } from '@/api/account/account-status'
import { CertificationStatus } from '@/configs/business-enums'

const CONTROL_ON = '20'

/** Says how an expired business licence stands, when the company may do nothing until it has a new one. */
export function describeLicenceBlock(status: LatestStatus): string | undefined {
  if (status.qualificationExpireControlSwitch !== CONTROL_ON) return undefined
  if (status.businessLicenseStatus === CertificationStatus.EXPIRED) return '已过期'
  if (String(status.expireSubmitFlag) !== '1') return undefined
  if (status.businessLicenseStatus === CertificationStatus.AUDITING) return '审核中'
  if (status.businessLicenseStatus === CertificationStatus.FAILED) return '审核不通过'
  return undefined
}
