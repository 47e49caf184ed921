import { identifyEnterprise, needIdentityPopup } from '@/api/certification/certification'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import type { Step } from '@/hooks/command/step'
import { reLaunch, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { pause } from '@/async/pause'
import { asText } from '@/utils/text'
import { companyIdentityPage } from '../pages'

const OWNER_IDENTITY_PROMPT_TIMEOUT_MS = 10_000

interface Company {
  companyId?: string
  socialCreditCode?: string
}

async function resolveCompanyIdForIdentity({ companyId, socialCreditCode }: Company) {
  if (companyId || !socialCreditCode) return companyId
  const userBaseId = useUserStore().userModel?.userBaseId ?? ''
  const { model } = await identifyEnterprise({ socialCreditCode, userBaseId })
  return asText(model?.companyId)
}

/** The company's id, if it has still to say what kind of shipper it is. */
async function findCompanyToPrompt(company: Company) {
  try {
    const companyId = await resolveCompanyIdForIdentity(company)
    return companyId && (await needIdentityPopup({ companyId })).model?.needPopup === true
      ? companyId
      : undefined
  } catch (error) {
    console.error('准备身份引导失败，继续已完成业务的收尾:', error)
    return undefined
  }
}

/** The end of a submission that was accepted: the user centre, or before it the question about the company's identity. */
export async function finishSubmissionWithIdentityPrompt(step: Step, company: Company, news = '提交成功') {
  const companyId = await step
    .wait(Promise.race([findCompanyToPrompt(company), pause(OWNER_IDENTITY_PROMPT_TIMEOUT_MS)]))
    .finally(() => toast.success(news))
  if (companyId)
    await reLaunch(companyIdentityPage.address({ companyId, mode: 'prompt', returnTo: 'profile' }))
  else await switchTab(PROFILE_TAB_PATH)
}
