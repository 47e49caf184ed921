/*
 * Turns an unmet certification demand into what the user reads, and decides whether this user may
 * start certifying and whether a reminder is still due today. Both the wording and the right asked
 * for depend on whether the company type is one that its creator renews. The daily limit rests on
 * storage keys made of user, company and day, so asking for the reminder also uses it up.
 */
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { loadRights, may, PERMISSION_DENIED } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { DAY, formatDate } from '@/utils/dates'
import { asText } from '@/utils/text'
import { isRenewedByCreator } from '../esign-reminder/texts'
import { CertificationRights } from '../rights'
import type { Gate } from './gate'

const LAW =
  '根据《电子签名法》《电子认证服务管理办法》《电子认证业务规则规范》等规定，为保障电子签名法律效力、维护您的合法权益，'

export const NOTICE_EVENTS = {
  restrict: {
    shown: 'cargo_pv_esign_auth_restriction_popup',
    accepted: 'cargo_pv_esign_auth_restriction_popup_go_auth_click',
  },
  remind: {
    shown: 'cargo_pv_esign_auth_reminder_popup',
    accepted: 'cargo_pv_esign_auth_reminder_popup_go_auth_click',
  },
}

const isPersonal = ({ company }: Gate) => isRenewedByCreator(company.companyType)

/** A personal company is certified by its creator, whom the notice names. */
export function describeGate(gate: Gate) {
  // Other companies get an empty object, so both fields come out empty and the neutral wording
  // follows.
  const { creatorName, creatorMobile } = isPersonal(gate) ? gate.company : {}
  const name = asText(creatorName)
  const mobile = asText(creatorMobile)
  // Empty unless name and mobile are both known. A reminder names the account only then, while a
  // restriction makes do with either one.
  const both = name && mobile && `${name}（${mobile}）`

  if (gate.decision === 'remind') {
    const task = both ? `您需使用${both}账号登录完成电子签认证` : '您需先完成电子签认证'
    return `${LAW}${task}，请您在${gate.reminderDeadline}之前完成认证，未认证将被限制发货。`
  }
  const contact = both || name || mobile
  const task = contact ? `您需使用${contact}账号登录并完成电子签认证` : '您需先完成电子签认证'
  return `${LAW}${task}，认证后方可发货。请前往认证。`
}

/** If not, the user has been told why. */
export async function mayCertify(gate: Gate) {
  // A failed load of the rights also ends in false, with its own toast, so the dialog gets an
  // answer instead of a rejection.
  try {
    const wanted = CertificationRights[isPersonal(gate) ? 'personalESign' : 'enterpriseESign']
    if (may(wanted, await loadRights())) return true
    toast.show(PERMISSION_DENIED)
  } catch (error) {
    console.error('[e-sign-shipment-guard] 认证入口权限校验失败', error)
    toast.show('权限校验失败，请稍后重试')
  }
  return false
}

const REMINDED = 'ESIGN_SHIPMENT_REMINDER:'

/** True once a day for each user and company. */
export function takeTodaysReminder() {
  const { userModel, companyModel } = useUserStore()
  const user = userModel?.userBaseId || userModel?.loginId
  // Without a full identity there is no key to store under, so the reminder shows each time.
  if (!user || !companyModel?.companyId) return true
  const today = formatDate(Date.now(), DAY)
  const key = `${REMINDED}${user}:${companyModel.companyId}:${today}`
  if (storage.get(key) === '1') return false
  // Marks of other days go, whichever account they belong to; today's marks of other accounts end
  // in the same date and stay.
  for (const old of storage.keys()) if (old.startsWith(REMINDED) && !old.endsWith(today)) storage.remove(old)
  storage.set(key, '1')
  return true
}
