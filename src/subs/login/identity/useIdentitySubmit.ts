import { submitRealName, type RealNameSubmission } from '@/api/account/real-names'
import { once } from '@/async/once'
import { PERSONAL_SMALL_SHIPPER, RealNameStatus } from '@/configs/business-enums'
import { RECRUIT_PAGE } from '@/configs/routes'
import { useRepeatSubmitGuard } from '@/features/platform/useRepeatSubmitGuard'
import { useLeave } from '@/hooks/useLeave'
import { hideLoading, showLoading } from '@/kit/feedback'
import { getPages, redirectTo, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { useUserStore } from '@/store/user'
import { updatePersonalCompany } from './personal-company'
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
const SUCCESS_PAGE = '/subs/login/identity/success'
const NOT_IN_REGISTER =
  '您上传的证件内识别的姓名和身份证信息未通过公安部备案校验，请核实准确性，如错误可手动修改后再次认证'

export function useIdentitySubmit(form: IdentityForm, { fromRewardRecruit, isRecruit }: IdentityEntry) {
  const page = usePage()
  const user = useUserStore()
  const leave = useLeave()
  const repeatGuard = useRepeatSubmitGuard({
    fields: ['realName', 'idNumber', 'idCardDeadline', 'longTermEffective'].map(key => ({ key })),
  })

  const submit = once(async () => {
    trackIdentityEvent('cargo_btn_realname_submit')
    const { record } = form.state
    if (!form.validate('realName', 'idNumber', 'idCardDeadline')) return
    if (record.realNameStatus === AUTH_SUCCESS && !(await repeatGuard.checkBeforeSubmit({ ...record })))
      return

    showLoading('提交中...', { mask: true })
    const verdict = await send(form.submission()).finally(hideLoading)
    if (!verdict) return
    if (verdict.success) return finish(verdict.autoAudit)
    form.markRefused()
    const msg = verdict.twoFactorsCheckResult || NOT_IN_REGISTER
    useGlobalMessageStore().notify({ title: '', msg, confirmButtonText: '手动修改' })
  })

  /** Undefined when it didn't get through; the user has been told why. */
  async function send(submission: RealNameSubmission) {
    const company = user.companyModel
    if (
      !fromRewardRecruit &&
      String(company?.companyType) === PERSONAL_SMALL_SHIPPER &&
      AUDITED.includes(submission.realNameStatus)
    ) {
      try {
        submission.userBaseId = await updatePersonalCompany(company?.companyId, form.state.record)
      } catch (error) {
        return void toast.error((error as Error).message)
      }
    }
    const answer = await submitRealName(submission, { useRecruitPersonalToken: fromRewardRecruit }).catch(
      () => undefined,
    )
    return answer && (answer.model ?? {})
  }

  async function finish(isApproved = false) {
    if (fromRewardRecruit) useRecruitPersonalTokenStore().clearAll()
    await user.saveUserInfo(true)

    const news = isApproved ? '审核已通过' : '提交成功'
    const next = nextPage(isApproved)
    if (!next) return leave(news)
    if (page.onTop) await redirectTo(next)
    toast.success(news)
  }

  /** None for the way back. */
  function nextPage(isApproved: boolean) {
    if (isRecruit) return `/${getPages().at(-2)?.route}` === RECRUIT_PAGE ? undefined : RECRUIT_PAGE
    if (isApproved) return fromRewardRecruit ? RECRUIT_PAGE : undefined
    return fromRewardRecruit ? `${SUCCESS_PAGE}?fromRewardRecruit=1` : SUCCESS_PAGE
  }

  return {
    submit: submit.run,
    /** The form shows what the platform has. */
    rememberStored: () => repeatGuard.setOriginData({ ...form.state.record }),
  }
}
