import { leaveEsealFlow } from '../agreement'
import { redirectToProfileWithSmeNotice } from '../welcome'
import { personalEsealPage } from '../../pages'
import { onBackPress } from '@/kit/pages'
import { toast } from '@/kit/toast'

/** The ways out of an e-seal page. After a submission it can be skipped, and all of them lead to the profile. */
export function useEsealExit() {
  const { from, showPersonalSmeSuccess } = personalEsealPage.useQuery()
  const canSkip = from === 'onboarding'
  const onBack = () => leaveEsealFlow(canSkip)

  onBackPress(back => {
    if (!canSkip || back.from === 'code') return false
    void onBack()
    return true
  })

  /** `news` is the success toast; a new small shipper is greeted on the profile page instead. */
  async function finish(news?: string) {
    try {
      if (canSkip && showPersonalSmeSuccess === '1') return await redirectToProfileWithSmeNotice()
      await onBack()
      if (news) toast.success(news)
    } catch {
      toast.show(news ? `${news}，请返回上一页` : '返回失败，请重试')
    }
  }

  return { canSkip, onBack, finish }
}
