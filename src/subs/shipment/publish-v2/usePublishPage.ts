/*
 * Assembles the publish page: one context is created from the entry's form and then shared by the
 * template tabs, the submit buttons, the goods opening and the tracking. The template
 * configuration loads alongside, and submitting, page-view tracking and the finishing of a repost
 * all wait for it. Theme, header and template stay follow form.tmplType for as long as the page
 * lives.
 */
import { computed, watch } from 'vue'
import { useESignShipmentGuard } from '@/features/certification/esign-guard/useESignShipmentGuard'
import { useGoodsOpening } from '@/features/shipment/carrier-order/useGoodsOpening'
import { providePublishPageContext } from '@/features/shipment/context/context'
import { useQuantityGate } from '@/features/shipment/goods/useQuantityGate'
import { isFindCarrier } from '@/features/shipment/model/kinds'
import { normalizePageTmplType } from '@/features/shipment/model/templates'
import { preferencePage, publishPage } from '@/features/shipment/pages'
import { loadTemplateConfig } from '@/features/shipment/templates/template-config'
import {
  PUBLISH_PAGE_LABEL,
  trackPublishEvent,
  trackPublishPageView,
} from '@/features/shipment/tracking/events'
import { endTemplateStay, startTemplateStay } from '@/features/shipment/tracking/template-stay'
import { useLoaded } from '@/hooks/useLoaded'
import { onShow, onUnload } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { PUBLISH_V2_HEADER_BG1, PUBLISH_V2_HEADER_BG2, PUBLISH_V2_HEADER_BG3 } from '@/static/remote-pictures'
import { useThemeColorStore } from '@/features/shipment/templates/theme-color'
import type { PublishEntry } from '@/features/goods/repost/usePublishEntry'
import { usePublishButtons } from './usePublishButtons'
import { useTemplateSwitch } from './useTemplateSwitch'

const HEADERS = { '10': PUBLISH_V2_HEADER_BG1, '20': PUBLISH_V2_HEADER_BG2, '30': PUBLISH_V2_HEADER_BG3 }

export function usePublishPage({ entryType, form: first, repostBasicFieldValues }: PublishEntry) {
  const query = publishPage.useQuery()
  // Finding a driver is limited to the bulk template unless the query says otherwise: entryType
  // 'findDriver' with ignoreTmpl '1' gives false, without it true.
  const isBulkOnly = entryType === 'findDriver' && query.ignoreTmpl !== '1'

  const config = useLoaded(loadTemplateConfig)
  const context = providePublishPageContext({
    form: first,
    entryType,
    scene: 'professional',
    templateConfig: config.data,
  })
  const { form } = context
  const templates = useTemplateSwitch(context, config, isBulkOnly)

  const openGoodsSoon = useGoodsOpening(context)
  if (form.isFromCarrierOrder) openGoodsSoon()

  const eSign = useESignShipmentGuard({ pageLabel: PUBLISH_PAGE_LABEL })
  void eSign.checkOnPageEnter()
  const submission = usePublishButtons(context, eSign.assertBeforeSubmit)
  // Needs both the loaded configuration and the e-sign guard's consent, so the buttons stay off
  // while either is outstanding.
  const canSubmit = computed(() => Boolean(config.data.value) && eSign.canOperate.value)

  const theme = useThemeColorStore()
  const wearTemplate = () => theme.activatePublishV2Theme(form.tmplType)
  // This watch doesn't run at once, so onShow puts on the first theme. It also puts it back when
  // the user returns from another page.
  watch(() => form.tmplType, wearTemplate)
  onShow(wearTemplate)
  onUnload(theme.deactivatePublishV2Theme)

  // The page counts as seen once it is known which template shows.
  const isShown = () => config.status.value === 'loaded'
  // Fires when loading finishes and again whenever publishMainBodyType changes. Changes made
  // before that find `shown` false and send nothing.
  watch(
    [isShown, () => form.publishMainBodyType],
    ([shown]) => shown && trackPublishPageView(entryType, form),
  )
  watch([isShown, () => form.tmplType], ([shown]) => shown && startTemplateStay(form.tmplType))
  onUnload(() => endTemplateStay('unmount'))

  function finishRepost() {
    for (const key of ['alias', 'customGoodsNo'] as const)
      if (context.visible(key)) context.suggest({ [key]: repostBasicFieldValues?.[key] })
    void redirectForQuantityCheck(form.goodsItemInfo)
  }
  // Declared below the function that uses it, which works because finishRepost runs from a
  // watcher, after setup has passed this line.
  const redirectForQuantityCheck = useQuantityGate(() => context.openPage(context.pages.goods, {}))
  // Waits for the first change of the configuration and then stops, so later refreshes don't
  // suggest the reposted values again over what the user has typed.
  if (repostBasicFieldValues) watch(config.data, finishRepost, { once: true })

  async function openPreferences() {
    if (isFindCarrier(form)) return toast.show('找承运商模式暂不支持设置')
    trackPublishEvent('prefer_setting_btn_click')
    trackPublishEvent('prefer_setting_popup_show')
    // The bulk restriction travels along, so the preference page knows of it too.
    await preferencePage.open(isBulkOnly ? { lockBulkTmpl: 1 } : {})
  }

  const header = computed(() => HEADERS[normalizePageTmplType(form.tmplType)])
  return { context, config, header, ...templates, ...submission, canSubmit, openPreferences }
}
