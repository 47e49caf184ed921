/*
 * Lets the user choose which shipment templates show and edit their preferences. The stored
 * configuration and the answer on network invoices load together into templates, setVisible
 * changes an entry in place, and save combines the entries with the stored configuration and sends
 * the result. Two rules hold: at least one template must show to be saved, and setVisible refuses
 * the bulk template while it is locked.
 */
import { ref } from 'vue'
import { getMainBodyList } from '@/api/pricing/main-bodies'
import { BULK } from '@/configs/publish-templates'
import { preferencePage } from '@/features/shipment/pages'
import {
  buildTemplatePreferences,
  preferencesToSave,
  type TemplatePreference,
} from '@/features/shipment/templates/preferences'
import {
  fetchTemplatePreference,
  HIDDEN,
  saveTemplateConfig,
  SHIPMENT_PREFERENCE_UPDATED,
  SHOWN,
} from '@/features/shipment/templates/template-config'
import { trackPublishEvent } from '@/features/shipment/tracking/events'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { ownCompanyId } from '@/store/own-company'

const ONE_MUST_SHOW = '至少保留一个模板显示'

/** False when it can't be told: the fields of special invoices then stay as they are stored. */
async function canNetworkInvoice() {
  const companyId = ownCompanyId()
  if (!companyId) return false
  // The catch returns undefined, so a failed request counts as false below and doesn't fail the
  // load of the preferences.
  const answer = await getMainBodyList({ companyId, socialCreditCode: '', mainType: '2' }).catch(
    (error: unknown) => console.warn('[preference] getMainBodyList failed', error),
  )
  return Boolean(answer?.model?.length)
}

export function usePreferences() {
  const isBulkLocked = preferencePage.useQuery().lockBulkTmpl === '1'
  const leave = useLeave()
  const templates = ref<TemplatePreference[]>([])

  const stored = useLoaded(async () => {
    const [config, canInvoice] = await Promise.all([fetchTemplatePreference(), canNetworkInvoice()])
    templates.value = buildTemplatePreferences(config, canInvoice)
    return config
  })

  const shownCount = () => templates.value.filter(one => one.tmplVisibleStatus === SHOWN).length
  const isLocked = (template: TemplatePreference) => isBulkLocked && template.tmplType === BULK

  function setVisible(template: TemplatePreference, isVisible: boolean) {
    if (isLocked(template)) return toast.show('承运订单找司机仅支持大宗模板，大宗模板不可隐藏')
    // With two shown, one may still be hidden; with one shown, hiding is refused.
    if (!isVisible && shownCount() <= 1) return toast.show(ONE_MUST_SHOW)
    template.tmplVisibleStatus = isVisible ? SHOWN : HIDDEN
  }

  const save = useCommand({
    async run(step) {
      // There is nothing to save until the stored configuration has loaded, since
      // preferencesToSave needs it.
      if (!stored.data.value) return
      // setVisible can't catch a configuration that already came with every template hidden.
      if (!shownCount()) return toast.show(ONE_MUST_SHOW)
      trackPublishEvent('prefer_setting_popup_confirm_btn_click')
      const tmplList = preferencesToSave(templates.value, stored.data.value)
      await step.send(() => saveTemplateConfig(tmplList, { refusalText: '保存失败，请重试' }))
      storage.set(SHIPMENT_PREFERENCE_UPDATED, '1')
      await leave('偏好设置保存成功')
    },
  })

  return { stored, templates, isLocked, setVisible, save }
}
