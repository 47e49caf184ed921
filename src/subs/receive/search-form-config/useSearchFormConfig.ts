/*
 * Holds a search form's filter cards for a settings page: the stored settings are merged with the
 * form's fields into cards, the page edits these, and save turns them back into settings and
 * leaves the page. Restoring the defaults goes through the same save.
 */
import { ref } from 'vue'
import { useSearchFormConfigStore } from '@/features/receiving/search/config-store'
import { findSearchForm, mergeSearchFieldSettings } from '@/features/receiving/search/fields'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'

/** The settings are in effect on the phone all the same, and the store uploads them later. */
const logFailure = (error: unknown) => console.error('[搜索项配置] 远程保存失败，本地已保存:', error)

export function useSearchFormConfig(formKey: string) {
  const store = useSearchFormConfigStore()
  const leave = useLeave()
  const fields = findSearchForm(formKey)?.fields ?? []

  /** Undefined while they load. */
  const cards = ref<ReturnType<typeof mergeSearchFieldSettings>>()
  void store.loadConfig(formKey).then(settings => (cards.value = mergeSearchFieldSettings(fields, settings)))

  const { run: save, isRunning: isSaving } = useCommand({
    async run(step) {
      if (!cards.value?.some(({ visible }) => visible)) return toast.show('至少显示一个筛选项')
      // The order comes from the position in the list, counted from 1, so the third card is stored
      // with order 3.
      const settings = cards.value.map(({ key, visible }, index) => ({ key, visible, order: index + 1 }))
      // logFailure returns undefined, so a failed upload makes this falsy instead of throwing, and
      // the page is still left.
      const isUploaded = await step.send(() =>
        store.saveConfig(formKey, settings).then(() => true, logFailure),
      )
      await leave()
      if (isUploaded) toast.success('配置保存成功')
      else toast.show('远程保存失败，本地已保存')
    },
  })

  async function restoreDefaults() {
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '确认恢复系统默认配置？' }))) return
    cards.value = mergeSearchFieldSettings(fields, [])
    await save()
  }

  return { cards, save, isSaving, restoreDefaults }
}
