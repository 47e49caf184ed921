/*
 * Joins the buttons of the full form to the shared publishing flow by telling it what to check,
 * what to send, what to track and where to go afterwards. Some checks come from usePublishChecks,
 * which gets this form's rules, the e-signing check comes from the caller, and those for licence,
 * route, agreements and entrust fee are made here. They read the route and the agreements when
 * they run and not when the page is set up, so a failed load can still be made good during a
 * submit.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { until } from '@/async/until'
import { HOME_PAGE } from '@/configs/routes'
import { settings } from '@/configs/settings'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import { findPublished } from '@/features/goods/list/find-published'
import { goodsListPage } from '@/features/goods/pages'
import { openWebView } from '@/features/h5/open-web-view'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { endsWithLoading } from '@/features/shipment/model/kinds'
import type { RouteStatus } from '@/features/shipment/route/useRouteLoader'
import { fillEntrustFee } from '@/features/shipment/submit/checks'
import { trackClassicDeliverySuccess, trackClassicSubmitEvent } from '@/features/shipment/submit/tracking'
import { usePublishChecks } from '@/features/shipment/submit/usePublishChecks'
import {
  usePublishSubmit,
  whenPublishing,
  type PublishCheck,
} from '@/features/shipment/submit/usePublishSubmit'
import { redirectTo, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildH5Address } from '@/service'
import { useTokenStore } from '@/store/token'
import { FULL_FORM_RULES } from './rules'

const ROUTE_FAILURES: Partial<Record<RouteStatus, string>> = {
  error: '运输里程获取失败，请稍后重试',
  rateError: '运费差价率获取失败，请稍后重试',
}

/**
 * A shipment that ends with its loading is sent with the end of the loading time as its validity.
 * This goes into a new object, so the form on the page keeps its own value.
 */
const withValidity = (form: PublishFormData): PublishFormData =>
  endsWithLoading(form)
    ? { ...form, shippingInfo: { ...form.shippingInfo, goodsValidEtime: form.shippingInfo.loadEtime } }
    : form

function backToAssistant() {
  const url = buildH5Address(settings.aiDeliveryPage, { source: 'app', token: useTokenStore().token })
  // Without an address for the assistant's page the user lands on the home tab.
  return url ? openWebView({ url, title: '小衡', useRedirect: true }) : switchTab(HOME_PAGE)
}

export function useFullFormButtons(context: PublishPageContext, eSign: PublishCheck) {
  const { form, price, route, agreement } = context
  const { shortHaul, rights, entrustFee, rules, guarantee, quantity } = usePublishChecks(
    context,
    FULL_FORM_RULES,
  )
  const licence = whenPublishing(() => ensureBusinessLicenseApproved())

  /** The form may have no rows for mileage and rate, and so no buttons that ask again. */
  const loadedRoute: PublishCheck = async step => {
    // A function, because the status has to be read again after the wait below.
    const failure = () => ROUTE_FAILURES[route.status.value]
    // Who has left may have begun anew: a retry would send their shipment twice.
    if (failure() && step.isOnPage()) void route.retry()
    // Both conditions are needed: before the form is initialised, a route that isn't loading may
    // simply not have been asked for yet. A failure also ends the wait, and is then shown and
    // refuses the submit.
    await step.wait(until(() => context.initCompleted.value && route.status.value !== 'loading'))
    const text = failure()
    if (text) toast.show(text)
    return !text
  }
  /** Those that didn't come are asked for again; the rules let nobody pass without them. */
  const agreements: PublishCheck = async step => {
    if (agreement.status.value === 'failed') await step.wait(agreement.retry())
    return true
  }
  const fee: PublishCheck = step => fillEntrustFee(step, form)

  return usePublishSubmit(context, {
    checks: [
      licence,
      eSign,
      loadedRoute,
      shortHaul,
      rights,
      entrustFee,
      agreements,
      rules,
      guarantee,
      quantity,
      fee,
    ],
    findPublished,
    toSend: withValidity,
    track(action, goodsId) {
      const shown = price.reference.snapshot.value
      // A delivery counts as a success only with a goodsId and when more than a save was asked
      // for; the submit event is sent either way.
      if (action !== 'save' && goodsId) trackClassicDeliverySuccess(form, goodsId, shown)
      return trackClassicSubmitEvent(form, goodsId, shown)
    },
    lingers: 1000,
    leave(action) {
      // Every action but 'publishAndNew' ends at the goods list. That one starts over, at the
      // assistant for a form with an orderSn and on the home tab for others.
      if (action !== 'publishAndNew') return redirectTo(goodsListPage.address({ from: 'form' }))
      return form.orderSn ? backToAssistant() : switchTab(HOME_PAGE)
    },
  })
}
