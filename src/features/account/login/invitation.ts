/*
 * Reports invitations to two places: the platform learns who invited a logged-in user, and the CRM
 * gateway learns of a tap on a shared link. Both trim the code first and do nothing when it is
 * unusable.
 */
import { bindInvitation } from '@/api/account/account'
import { reportShareClick } from '@/api/account/share-clicks'
import { orNothing } from '@/async/or-nothing'
import { AccountType } from '@/configs/business-enums'
import { getEnvCrmGatewayBaseUrl } from '@/configs/environments'
import { getSystemInfo } from '@/kit/system'
import { getAppDeviceId } from '@/service/device-identifiers'
import { useEnvStore } from '@/store/env'
import { useUserStore } from '@/store/user'
import { formatDate } from '@/utils/dates'

/** Tells the platform who invited the user, and gives its answer. A failure is only logged. */
export async function bindRecruitInviteAfterLogin(inviteCode = '') {
  const code = inviteCode.trim()
  const { userModel: user, companyModel: company, memberModel: member } = useUserStore()
  if (!code || !user?.userBaseId || !user.accountType) return undefined

  // A company is named by its own id and name. A person sends an empty `inviteeId`, and their name
  // falls back from the real name to the user name.
  const isCompany = user.accountType === AccountType.COMPANY
  const binding = bindInvitation({
    inviteCode: code,
    userbaseId: user.userBaseId,
    accountType: user.accountType,
    inviteeId: (isCompany && company?.companyId) || '',
    inviteeName: (isCompany && company?.companyName) || member?.realName || user.userName || '',
    inviteeMobile: user.phoneNum ?? '',
  })
  return (await orNothing(binding, '[recruit] 邀请绑定失败:'))?.model
}

/**
 * Matches 'scrm_card_ab12c', but neither capitals nor a sixth character.
 */
const SCRM_INVITE_CODE_PATTERN = /^scrm_(card|code)_[a-z0-9]{5}$/

/** Counts a tap on a shared invitation. */
export async function reportInviteShareClick(inviteCode = '') {
  const code = inviteCode.trim()
  if (!SCRM_INVITE_CODE_PATTERN.test(code)) return
  const click = {
    invite_code: code,
    channel: null,
    click_time: formatDate(Date.now()),
    device_model: getSystemInfo().model,
    device_id: getAppDeviceId(),
  }
  // A failed report is dropped without a log, so callers never see it reject.
  await reportShareClick(click, getEnvCrmGatewayBaseUrl(useEnvStore().currentEnv)).catch(() => {})
}
