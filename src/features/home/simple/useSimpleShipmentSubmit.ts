/*
 * Wires the simple form into the shared submission: the checks before sending, the form that is
 * sent and where the user goes afterwards. The checks share the page's form with the quota, which
 * may ask about a freeze. After a publish, a company without a number for drivers may be shown a
 * guide, and its answer decides between the contacts page and the usual way on.
 */
import { queryDefaultTelDict } from '@/api/places/contacts'
import { within } from '@/async/within'
import { question } from '@/components/floating/question'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import { findPublished } from '@/features/goods/list/find-published'
import { goodsListPage } from '@/features/goods/pages'
import { contactsPage } from '@/features/places/pages'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { ShipmentRights } from '@/features/shipment/rights'
import { usePublishChecks } from '@/features/shipment/submit/usePublishChecks'
import {
  usePublishSubmit,
  whenPublishing,
  type PublishCheck,
} from '@/features/shipment/submit/usePublishSubmit'
import { renewPassedTimes } from '@/features/shipment/times/renew-times'
import type { Step } from '@/hooks/command/step'
import { switchTab } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { keep } from '@/store/persistence'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import type { Quota } from './quota/useQuota'
import { SIMPLE_FORM_RULES } from './rules'
import { toQuickForm } from './useQuickPublishForm'

const GUIDE_SHOWN = 'simple-shipment-report-contact-guide-shown'
/** In ms. The form stays shut until this is known. */
const PATIENCE = 3000

/** Whether to show the guide: once on a phone, to a company that has no number for drivers to call. */
async function isGuideDue() {
  const coId = useUserStore().companyModel?.companyId
  // Without a company, or once the guide has been shown, no request is made.
  if (!coId || storage.get(GUIDE_SHOWN)) return false
  try {
    return !(await within(PATIENCE, queryDefaultTelDict({ coId }))).model?.tel
  } catch (error) {
    console.error('[simple-shipment-submit] 查询默认报号联系人失败:', error)
    // A failure means no guide this time. The mark isn't set, so a later publish tries again.
    return false
  }
}

export function useSimpleShipmentSubmit(context: PublishPageContext, eSign: PublishCheck, quota: Quota) {
  const { form } = context
  const { rules } = usePublishChecks(context, SIMPLE_FORM_RULES)
  // Turns a granted right into the `true` of a passed check; a refusal rejects and goes through
  // untouched.
  const edition: PublishCheck = step => step.demand(ShipmentRights.simpleEdition).then(() => true)
  const deposit = whenPublishing(step => quota.beforeOfficialPublish(step, form))
  // The comma makes the check answer `true` whatever the renewal returns.
  const times = () => (renewPassedTimes(context), true)
  /** About the phone that drivers will call. */
  const reportGuide = question<string, true>()

  async function wantsReportContact(step: Step) {
    // The user may have left during the request. Then the guide isn't marked as shown and can
    // still come another time.
    if (!(await isGuideDue()) || !step.isOnPage()) return false
    // Marked before the answer, so a guide that is waved away counts as shown too.
    keep(GUIDE_SHOWN, true)
    const { sendPhoneNumber, receivePhoneNumber } = form.shippingInfo
    const phones = [useUserStore().userModel?.phoneNum, sendPhoneNumber, receivePhoneNumber]
    // Suggests the first number that isn't empty: the user's own, then the sender's, then the
    // receiver's. With none, the guide opens with an empty text.
    return reportGuide.ask(phones.map(asText).find(Boolean) ?? '')
  }

  // The order counts: passed times are renewed before the rules can complain of them, and the
  // deposit comes last, so nobody is asked about a freeze for a form that the rules refuse.
  const submission = usePublishSubmit(context, {
    checks: [eSign, edition, times, rules, deposit],
    findPublished,
    toSend: toQuickForm,
    lingers: 1000,
    async leave(action, step) {
      // This must finish before the form starts anew, since the guide takes its phone numbers from
      // the form. A mere save never shows it.
      const isGuided = action !== 'save' && (await wantsReportContact(step))
      void context.startAnew()
      // The form has been renewed by now in any case; a user who has gone elsewhere just isn't
      // moved from there.
      if (!step.isOnPage()) return
      // The tab is switched first, so the contacts page lies on top of the profile and going back
      // ends there. After `publishAndNew` without the guide the user stays, and the quota is
      // loaded again because the publish may have used up a free one.
      if (isGuided) await switchTab(PROFILE_TAB_PATH).then(() => contactsPage.open({ tag: 1 }))
      else if (action === 'publishAndNew') quota.refresh()
      else await goodsListPage.open({ from: 'form' })
    },
  })
  return { ...submission, reportGuide }
}
