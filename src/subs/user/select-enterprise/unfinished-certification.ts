import { licenceFormPage } from '@/features/account/pages'
import { clearFormCache, loadFormCache } from '@/features/certification/form/cache'
import { isUnderReview, loadPapers } from '@/features/certification/form/certification'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { useVerificationStatusStore } from '@/store/verification-status'

/** Asks whether to go on with a certification that was left unfinished, if there is one. */
export const useUnfinishedCertification = () =>
  useCommand({
    async run(step) {
      const { formData, type = 'add' } = loadFormCache() ?? {}
      if (!formData?.companyType) return
      const { companyType, companyId } = formData
      // It may have been sent without an answer, or from another phone.
      const papers =
        companyId &&
        (await step.wait(
          loadPapers(companyId).catch(() => {}),
          { busy: '加载中...' },
        ))
      if (papers && isUnderReview(papers)) {
        forgetCertification()
        return toast.show('上次的认证已提交，请等待审核')
      }
      try {
        await useGlobalMessageStore().confirm({
          title: '提示',
          msg: '上次有未完成的认证，是否继续上次操作？',
          confirmButtonText: '继续编辑',
          cancelButtonText: '重新认证',
        })
      } catch (reason) {
        // Whoever just leaves the page is asked again the next time.
        if ((reason as UserCancelled).result?.action === 'cancel') forgetCertification()
        return
      }
      await licenceFormPage.open({ value: companyType, type, fromCache: 1, companyId })
    },
  })

function forgetCertification() {
  clearFormCache()
  useVerificationStatusStore().certificationSteps = []
}
