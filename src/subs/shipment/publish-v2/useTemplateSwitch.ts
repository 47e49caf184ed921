/*
 * Offers the template tabs and carries out a change of template, whether tapped or forced because
 * the current one is no longer offered. Both ways go through switchTo, so both ask before
 * filled-in content is lost. A refreshed configuration recomputes the offer, which may in turn set
 * off a forced change.
 */
import { computed, watch } from 'vue'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import type { PublishTemplateType } from '@/api/shipment/shipment-types'
import { BULK } from '@/configs/publish-templates'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { isBlankEntry } from '@/features/shipment/form/entry'
import { offeredTemplates, SHIPMENT_PREFERENCE_UPDATED } from '@/features/shipment/templates/template-config'
import type { Loaded } from '@/hooks/useLoaded'
import { onShow } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { useGlobalMessageStore } from '@/store/global-message'

/** The tabs of the page. No change of template, asked for or not, empties a form without the user's consent. */
export function useTemplateSwitch(
  { form, isEdited, origin, changeTemplate }: PublishPageContext,
  config: Loaded<TemplateConfigEntry[]>,
  isBulkOnly: boolean,
) {
  const message = useGlobalMessageStore()

  const offered = computed<PublishTemplateType[]>(() =>
    offeredTemplates(config.data.value ?? []).filter(type => !isBulkOnly || type === BULK),
  )
  const isOffered = computed(() => offered.value.includes(form.tmplType))

  async function switchTo(tmplType: PublishTemplateType) {
    if (tmplType === form.tmplType) return
    // Asks if the user has edited something or if the form began with content, as a repost might.
    // An untouched blank form switches silently.
    if (
      (isEdited.value || !isBlankEntry(origin.value)) &&
      !(await message.isConfirmed({ title: '切换模板', msg: '切换将清空已填内容，是否继续？' }))
    )
      return
    await changeTemplate(tmplType)
  }

  // While the configuration is missing the offer is empty, `first` is undefined and nothing
  // switches.
  watch(offered, ([first]) => first && !isOffered.value && switchTo(first))

  onShow(() => {
    if (storage.get(SHIPMENT_PREFERENCE_UPDATED) !== '1') return
    // Removed before refreshing, so the next show doesn't refresh again for the same change.
    storage.remove(SHIPMENT_PREFERENCE_UPDATED)
    void config.refresh()
  })

  /** Whoever stays with a template that has been hidden still sees where they are. */
  const tabs = computed(() => (isOffered.value ? offered.value : [form.tmplType, ...offered.value]))
  return { tabs, switchTo }
}
