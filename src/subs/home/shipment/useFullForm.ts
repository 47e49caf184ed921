/*
 * Sets up the full shipment form for one entry. It makes the first form, provides the page context
 * around it, has the defaults filled in and returns the buttons along with whether submitting is
 * possible. The context has to come first, as the defaults, the page tracking and the buttons all
 * work on its form. The e-signing guard comes before the buttons because they take its assertion
 * as one of their checks.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { EntrustType } from '@/configs/trade-codes'
import { useESignShipmentGuard } from '@/features/certification/esign-guard/useESignShipmentGuard'
import type { PublishEntry } from '@/features/goods/repost/usePublishEntry'
import { providePublishPageContext } from '@/features/shipment/context/context'
import { CARRIERS_NOT_ENTRUSTED } from '@/features/shipment/dispatch/reach'
import { toClassicForm } from '@/features/shipment/form/classic-form'
import type { EntryType } from '@/features/shipment/form/entry'
import { useQuantityGate } from '@/features/shipment/goods/useQuantityGate'
import { isEntrusted } from '@/features/shipment/model/kinds'
import { PUBLISH_PAGE_LABEL, trackPublishPageView } from '@/features/shipment/tracking/events'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { deepCopy, omit } from '@/utils/records'
import { useFullFormButtons } from './useFullFormButtons'
import { useFullFormDefaults } from './useFullFormDefaults'

/** A copy keeps its alias, volume and pictures here, and is neither guaranteed nor entrusted. */
function firstForm({ form, repostBasicFieldValues: basics, repostGoodsDetails }: PublishEntry) {
  // Without basics the entry is no copy, and its form is used as it is, even if there is none.
  if (!form || !basics) return form
  const copy = { ...omit(deepCopy(form), 'insuranceEntity'), alias: basics.alias }
  Object.assign(copy.goodsItemInfo, repostGoodsDetails)
  // Must be asked before entrustType is overwritten below, or the notice could be lost.
  if (isEntrusted(copy)) toast.show(CARRIERS_NOT_ENTRUSTED)
  copy.settlementInfo.entrustType = EntrustType.OWN
  return copy
}

/** The form itself tells, since it may have been to the home and back. */
function entranceOf(form: PublishFormData): EntryType {
  // The goodsId outweighs the other marks: a form that has one counts as 'submit' even if it also
  // came from a repost.
  if (form.goodsId) return 'submit'
  if (form.isFromGoodsRepost) return 'repost'
  return form.isFromCarrierOrder ? 'findDriver' : 'normal'
}

export function useFullForm(entry: PublishEntry) {
  const context = providePublishPageContext({
    form: firstForm(entry),
    entryType: entry.entryType,
    scene: 'classic',
    adapt: toClassicForm,
  })
  const { form, pages, openPage } = context
  useFullFormDefaults(context)
  onShow(() => trackPublishPageView(entranceOf(form), form, PUBLISH_PAGE_LABEL))

  const redirectForQuantityCheck = useQuantityGate(() => openPage(pages.goods, {}))
  // Only a repost goes through the quantity gate on entering; the callback above opens the goods
  // page for it.
  if (entry.entryType === 'repost') void redirectForQuantityCheck(form.goodsItemInfo)

  const eSign = useESignShipmentGuard({ pageLabel: PUBLISH_PAGE_LABEL })
  void eSign.checkOnPageEnter()
  return { ...useFullFormButtons(context, eSign.assertBeforeSubmit), canSubmit: eSign.canOperate }
}
