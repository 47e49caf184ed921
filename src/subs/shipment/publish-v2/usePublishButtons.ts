/*
 * Supplies the shared publish command with what differs on this page: the list of checks, what is
 * tracked and where each of the three actions leads. Most checks come from usePublishChecks; the
 * caller passes in the e-sign check, and a local one renews passed times. Context is shared by all
 * of them, so they work on the same form.
 */
import { PUBLISH_V2_PAGE } from '@/configs/routes'
import { findPublished } from '@/features/goods/list/find-published'
import { goodsListPage } from '@/features/goods/pages'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { isFindDriver } from '@/features/shipment/model/kinds'
import { PUBLISH_PAGE_RULES } from '@/features/shipment/submit/rules'
import { trackGoodsDeliverySuccess, trackPublishSubmitEvent } from '@/features/shipment/submit/tracking'
import { usePublishChecks } from '@/features/shipment/submit/usePublishChecks'
import { usePublishSubmit, type PublishCheck } from '@/features/shipment/submit/usePublishSubmit'
import { renewPassedTimes } from '@/features/shipment/times/renew-times'
import { endTemplateStay } from '@/features/shipment/tracking/template-stay'
import { redirectTo, reLaunch } from '@/kit/pages'

const LEAVE_METHODS = { save: 'save', publish: 'submit', publishAndNew: 'submit_and_new' } as const

export function usePublishButtons(context: PublishPageContext, eSign: PublishCheck) {
  const { form, price } = context
  const { shortHaul, rights, entrustFee, rules, quantity, regions, guarantee } = usePublishChecks(
    context,
    PUBLISH_PAGE_RULES,
  )
  // The comma expression drops whatever renewPassedTimes returns and answers true, so a renewal
  // can't count as a refusal. It is listed ahead of `rules`.
  const times = () => (renewPassedTimes(context), true)

  return usePublishSubmit(context, {
    checks: [eSign, shortHaul, rights, entrustFee, times, rules, quantity, regions, guarantee],
    findPublished,
    track(action, goodsId) {
      if (action !== 'save' && goodsId && isFindDriver(form))
        trackGoodsDeliverySuccess(form, goodsId, price.reference.snapshot.value)
      return trackPublishSubmitEvent(form, goodsId)
    },
    leave(action) {
      // Comes before the redirect, because unloading the page also ends the stay, with 'unmount'
      // as its method.
      endTemplateStay(LEAVE_METHODS[action])
      if (action !== 'publishAndNew') return redirectTo(goodsListPage.address({ from: 'form' }))
      return redirectTo(PUBLISH_V2_PAGE).catch(() => reLaunch(PUBLISH_V2_PAGE))
    },
  })
}
