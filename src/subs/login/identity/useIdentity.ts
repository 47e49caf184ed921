import { getRealNameInfo } from '@/api/account/real-names'
import { identityPage } from '@/features/account/pages'
import { ensureRecruitPersonalToken } from '@/features/marketing/recruit-personal-token'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { onShow, onUnload } from '@/kit/pages'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { useUserStore } from '@/store/user'
import { asMemberId } from './identity-record'
import { trackIdentityEvent } from './tracking'
import { useIdentityForm } from './useIdentityForm'
import { useIdentitySubmit } from './useIdentitySubmit'

/** The page's life: whose card it is about, and what the platform has of it. */
export function useIdentity() {
  const query = identityPage.useQuery()
  const fromRewardRecruit = query.fromRewardRecruit === '1'
  const personal = useRecruitPersonalTokenStore()
  const user = useUserStore()
  const leave = useLeave()
  const form = useIdentityForm(fromRewardRecruit)
  const { submit, rememberStored } = useIdentitySubmit(form, {
    fromRewardRecruit,
    isRecruit: query.isRecruit === '1',
  })

  async function loadRecord() {
    const memberId = (fromRewardRecruit && personal.personalMemberId) || user.memberModel?.id
    if (!memberId) return undefined
    const options = { useRecruitPersonalToken: fromRewardRecruit }
    return (await getRealNameInfo({ memberId: asMemberId(memberId) }, options)).model
  }

  const loaded = useLoaded(async () => {
    if (fromRewardRecruit && !(await ensureRecruitPersonalToken())) {
      await leave()
      throw new Error('No token of the personal account')
    }
    if (!user.memberModel) await user.loadUserInfo()
    const model = await loadRecord()
    form.apply(model)
    if (model) rememberStored()
    return { isNew: !model }
  })

  onShow(() => trackIdentityEvent('qhnhz_my_certificates_id_card'))
  onUnload(() => fromRewardRecruit && personal.clearAll())

  return { loaded, form, submit }
}
