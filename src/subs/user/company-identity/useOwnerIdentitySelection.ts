/*
 * Lets a user choose a company's owner identity and goods codes and saves them. What is loaded for
 * the company in the query is copied into a reactive choice, which toggleGoods changes and save
 * sends. The mode and returnTo of the query decide whether leaving goes back or switches to the
 * profile tab, and the back press follows the same decision.
 */
import { reactive, watch } from 'vue'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import { companyIdentityPage } from '@/features/certification/pages'
import { isAdministrator } from '@/features/profile/administrator'
import {
  loadOwnerIdentity,
  saveOwnerIdentityProfile,
  type OwnerIdentityProfile,
} from '@/features/profile/owner-identity'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { onBackPress, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { PERMISSION_DENIED } from '@/store/rights'
import { asText } from '@/utils/text'

export function useOwnerIdentitySelection() {
  const query = companyIdentityPage.useQuery()
  const companyId = asText(query.companyId)
  const isPrompt = query.mode === 'prompt'
  /** After a submission there is no page to go back to. */
  const returnsToProfile = isPrompt && query.returnTo === 'profile'
  const goBack = useLeave()
  const leave = () => (returnsToProfile ? switchTab(PROFILE_TAB_PATH) : goBack())

  const loaded = useLoaded(async () => (companyId ? loadOwnerIdentity(companyId) : undefined))
  const choice = reactive<OwnerIdentityProfile>({ identityCode: '', goodsCodes: [] })
  // Without loaded data, Object.assign gets undefined and leaves the blank choice as it is.
  watch(loaded.data, data => Object.assign(choice, data?.profile))

  function toggleGoods(code: string) {
    // A shorter list means the code was chosen. From ['A', 'B'], toggling 'A' leaves ['B'], and
    // toggling 'C' gives ['A', 'B', 'C'].
    const others = choice.goodsCodes.filter(chosen => chosen !== code)
    choice.goodsCodes = others.length < choice.goodsCodes.length ? others : [...others, code]
  }

  const save = useCommand({
    async run(step) {
      // This shallow copy is enough, because toggleGoods puts a new array in place and doesn't
      // change the one held here.
      const sent = { ...choice }
      await step.send(async () => {
        // Whoever has just founded a company may lack the role in the one that they act for.
        if (!isPrompt && !(await step.wait(isAdministrator()))) stopWith(PERMISSION_DENIED)
        await saveOwnerIdentityProfile(companyId, sent)
      })
      if (!returnsToProfile) return goBack('保存成功')
      if (!step.isOnPage()) return step.done('保存成功')
      // The profile tab is switched to first, and the message is shown after that.
      await leave()
      toast.success('保存成功')
    },
  })

  onBackPress(() => returnsToProfile && (void leave(), true))

  return { isPrompt, loaded, choice, toggleGoods, save: save.run, isSaving: save.isRunning, leave }
}
