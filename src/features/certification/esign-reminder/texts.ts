/*
 * Words the expiry reminder from the platform's answer, the company type and the scene. Companies
 * that their creator renews are told which account to log in with; for the others the scene
 * changes the text only while the service still runs.
 */
import type { EsignExpiry } from '@/api/certification/esign-expiry'
import { CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { asText, isSameCode } from '@/utils/text'
import { EsignStatus } from '../esign-status'

export type Scene = 'login' | 'shipment'

/** Only the account that created a small shipper's company can renew its e-sign service. */
const CREATOR_RENEWS: string[] = [CompanyType.SMALL_SHIPPER, SmeCompanyType.PERSONAL]
export const isRenewedByCreator = (companyType: unknown) => CREATOR_RENEWS.includes(asText(companyType))

/** Undefined when there is nothing to remind of; throws when the platform's answer is incomplete. */
export function describeExpiry(
  answer: EsignExpiry | null,
  companyType: string | undefined,
  scene: Scene,
): string | undefined {
  // Only an explicit false means nothing to say; a missing flag or a null answer goes on to the
  // error below.
  if (answer?.needPopup === false) return undefined
  const { needPopup, certStatus, certValidTime: day } = answer ?? {}
  const isExpired = isSameCode(certStatus, EsignStatus.EXPIRED)
  // The day is required only where the text names it: status 50 passes without one, status 30
  // doesn't.
  if (!needPopup || !(isExpired || (isSameCode(certStatus, EsignStatus.PASSED) && day)))
    throw new Error('到期提醒响应不完整')

  if (isRenewedByCreator(companyType)) {
    // The answer can't be null here, since a missing flag has already thrown.
    const task = `${creatorOf(answer!)}登录后，完成电子签个人服务认证`
    return isExpired
      ? `您好！您的电子签服务商认证已到期，请${task}，已影响正常发货，请及时操作。`
      : `您好！您的电子签服务商认证即将到期，请于${day}前${task}，逾期会影响正常发货，请及时操作。`
  }
  if (isExpired) return '您的电子签服务商认证已过期，完成认证后方可正常发货，请立即办理。'
  return scene === 'shipment'
    ? `您的电子签服务商认证将于${day}失效，如未及时完成认证，将无法正常发货，请立即办理。`
    : `您的电子签服务商认证将于${day}失效，为保障正常发货，请尽快完成认证更新。`
}

const creatorOf = ({ creatorName, creatorMobile }: EsignExpiry) =>
  creatorName && creatorMobile ? `使用${creatorName}（${creatorMobile}）账号` : '使用创建人账号'
