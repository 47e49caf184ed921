import { licenceFormPage } from '@/features/account/pages'
import { clearFormCache, loadFormCache } from '@/features/certification/form/cache'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { useVerificationStatusStore } from '@/store/verification-status'

/** Asks whether to go on with a certification that was left unfinished, if there is one. */
export async function offerUnfinishedCertification() {
  const { formData, type = 'add' } = loadFormCache() ?? {}
  if (!formData?.companyType) return
  try {
    await useGlobalMessageStore().confirm({
      title: '提示',
      msg: '上次有未完成的认证，是否继续上次操作？',
      confirmButtonText: '继续编辑',
      cancelButtonText: '重新认证',
    })
  } catch (reason) {
    // Who just leaves the page is asked again the next time.
    if ((reason as UserCancelled).result?.action === 'cancel') forgetCertification()
    return
  }
  const { companyType, companyId } = formData
  await licenceFormPage.open({ value: companyType, type, fromCache: 1, companyId })
}

function forgetCertification() {
  clearFormCache()
  useVerificationStatusStore().certificationSteps = []
}
