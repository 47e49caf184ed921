import { ref } from 'vue'
import { once } from '@/async/once'
import { useSearchFormConfigStore } from '@/features/receiving/search/config-store'
import { findSearchForm, mergeSearchFieldSettings } from '@/features/receiving/search/fields'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'

export function useSearchFormConfig(formKey: string) {
  const store = useSearchFormConfigStore()
  const leave = useLeave()
  const fields = findSearchForm(formKey)?.fields ?? []

  /** Undefined while they load. */
  const cards = ref<ReturnType<typeof mergeSearchFieldSettings>>()
  void store.loadConfig(formKey).then(settings => (cards.value = mergeSearchFieldSettings(fields, settings)))

  const { run: save, isRunning: isSaving } = once(async () => {
    if (!cards.value?.some(({ visible }) => visible)) return toast.show('至少显示一个筛选项')
    const settings = cards.value.map(({ key, visible }, index) => ({ key, visible, order: index + 1 }))
    try {
      await store.saveConfig(formKey, settings)
    } catch (error) {
      console.error('[搜索项配置] 远程保存失败，本地已保存:', error)
      await leave()
      return toast.show('远程保存失败，本地已保存')
    }
    await leave('配置保存成功')
  })

  async function restoreDefaults() {
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '确认恢复系统默认配置？' }))) return
    cards.value = mergeSearchFieldSettings(fields, [])
    await save()
  }

  return { cards, save, isSaving, restoreDefaults }
}
