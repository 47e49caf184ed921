import { reactive, watch } from 'vue'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import { companyIdentityPage } from '@/features/certification/pages'
import {
  isOwnerIdentitySaved,
  loadOwnerIdentity,
  saveOwnerIdentityProfile,
  type OwnerIdentityProfile,
} from '@/features/profile/owner-identity'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { onBackPress, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

export function useOwnerIdentitySelection() {
  const query = companyIdentityPage.useQuery()
  const companyId = asText(query.companyId)
  const isPrompt = query.mode === 'prompt'
  /** After a submission nothing lies below. */
  const returnsToProfile = isPrompt && query.returnTo === 'profile'
  const goBack = useLeave()
  const leave = () => (returnsToProfile ? switchTab(PROFILE_TAB_PATH) : goBack())

  const loaded = useLoaded(async () => (companyId ? loadOwnerIdentity(companyId) : undefined))
  const choice = reactive<OwnerIdentityProfile>({ identityCode: '', goodsCodes: [] })
  watch(loaded.data, data => Object.assign(choice, data?.profile))

  function toggleGoods(code: string) {
    const others = choice.goodsCodes.filter(chosen => chosen !== code)
    choice.goodsCodes = others.length < choice.goodsCodes.length ? others : [...others, code]
  }

  const save = useCommand({
    async run(step) {
      await step.send(() => saveOwnerIdentityProfile(companyId, choice), {
        isRepeatable: true,
        find: () => isOwnerIdentitySaved(companyId, choice),
      })
      if (!returnsToProfile) return goBack('保存成功')
      if (step.isOnPage()) await leave()
      toast.success('保存成功')
    },
  })

  const skip = () => save.isRunning.value || leave()
  onBackPress(() => returnsToProfile && (void skip(), true))

  return { isPrompt, loaded, choice, toggleGoods, save: save.run, isSaving: save.isRunning, skip }
}
