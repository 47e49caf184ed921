import { submitRealName, type RealNameSubmission } from '@/api/account/real-names'
import { SmeCompanyType, RealNameStatus } from '@/configs/business-enums'
import { RECRUIT_PAGE } from '@/configs/routes'
import { identitySuccessPage } from '@/features/account/pages'
import {
  NOT_IN_REGISTER,
  updatePersonalCompany,
} from '@/features/certification/small-shipper/personal-company'
import { useRepeatSubmitGuard } from '@/features/platform/useRepeatSubmitGuard'
import { useLeave } from '@/hooks/useLeave'
import { getPages, redirectTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { trackIdentityEvent } from './tracking'
import type { IdentityForm } from './useIdentityForm'

export interface IdentityEntry {
  /** Acts for the person behind the company's account. */
  fromRewardRecruit: boolean
  /** Ends on the campaign's page. */
  isRecruit: boolean
}

const { AUTH_SUCCESS, AUTH_FAILED, AUTH_EXPIRED } = RealNameStatus
const AUDITED: unknown[] = [AUTH_SUCCESS, AUTH_FAILED, AUTH_EXPIRED]

export function useIdentitySubmit(form: IdentityForm, { fromRewardRecruit, isRecruit }: IdentityEntry) {
  const user = useUserStore()
  const leave = useLeave()
  const repeatGuard = useRepeatSubmitGuard({
    fields: ['realName', 'idNumber', 'idCardDeadline', 'longTermEffective'].map(key => ({ key })),
  })

  const submit = useCommand({
    async run(step) {
      trackIdentityEvent('cargo_btn_realname_submit')
      const { record } = form.state
      if (!form.validate('realName', 'idNumber', 'idCardDeadline')) return
      if (record.realNameStatus === AUTH_SUCCESS) await step.ask(repeatGuard.checkBeforeSubmit({ ...record }))

      const submission = form.submission()
      const { companyId } = user.companyModel ?? {}
      const { model: verdict } = await step.send(
        async () => {
          if (changesCompany(submission))
            submission.userBaseId = await updatePersonalCompany(step, companyId, record)
          return submitRealName(submission, { useRecruitPersonalToken: fromRewardRecruit })
        },
        { busy: '提交中...' },
      )
      if (verdict?.success) return finish(step, verdict.autoAudit)
      form.markRefused()
      const msg = verdict?.twoFactorsCheckResult || NOT_IN_REGISTER
      useGlobalMessageStore().notify({ title: '', msg, confirmButtonText: '手动修改' })
    },
  })

  const changesCompany = ({ realNameStatus }: RealNameSubmission) =>
    !fromRewardRecruit &&
    isSameCode(user.companyModel?.companyType, SmeCompanyType.PERSONAL) &&
    AUDITED.includes(realNameStatus)

  async function finish(step: Step, isApproved = false) {
    if (fromRewardRecruit) useRecruitPersonalTokenStore().clearAll()
    await user.loadUserInfo(true)

    const news = isApproved ? '审核已通过' : '提交成功'
    const next = nextPage(isApproved)
    if (!next) return leave(news)
    if (step.isOnPage()) await redirectTo(next)
    toast.success(news)
  }

  /** None for the way back. */
  function nextPage(isApproved: boolean) {
    if (isRecruit) return `/${getPages().at(-2)?.route}` === RECRUIT_PAGE ? undefined : RECRUIT_PAGE
    if (isApproved) return fromRewardRecruit ? RECRUIT_PAGE : undefined
    return identitySuccessPage.address({ fromRewardRecruit: fromRewardRecruit ? 1 : undefined })
  }

  return {
    submit: () => submit.run(),
    /** The form shows what the platform has. */
    rememberStored: () => repeatGuard.setOriginData({ ...form.state.record }),
  }
}
