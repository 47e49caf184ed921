// Where the home's buttons lead, with the checks on the way. The start doesn't wait for this file.
import { ServiceTypeEnum } from '@/configs/app-constants'
import { GOODS_LIST_PAGE } from '@/configs/routes'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import { guardCertification, guardLogin } from '@/features/account/guards'
import { assistantChatPage } from '@/features/assistant/pages'
import { shipmentGate } from '@/features/certification/esign-guard/gate'
import { shipmentReminder } from '@/features/certification/esign-reminder/reminder'
import { openWebView } from '@/features/h5/open-web-view'
import { switchPlatform } from '@/features/h5/platform-site'
import { useConsultStore } from '@/features/platform/consult-store'
import { recordConsultation } from '@/features/platform/record-consultation'
import type { PageTemplateType } from '@/features/shipment/model/templates'
import { ensureTmplVisibleOrPrompt } from '@/features/shipment/navigation/hidden-template'
import { publishPage } from '@/features/shipment/pages'
import { ShipmentRights } from '@/features/shipment/rights'
import { loadFormBasics } from '@/features/shipment/start/basics'
import { loadTemplateConfig } from '@/features/shipment/templates/template-config'
import type { Step } from '@/hooks/command/step'
import { navigateTo } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { loadRights, may, PERMISSION_DENIED } from '@/store/rights'
import { useTokenStore } from '@/store/token'
import { getCurrentPageTitle } from '@/utils/routes/page-title'
import { globalTracker } from '@/utils/track'

/**
 * No login check stands before the chat, unlike the ways below that lead to a shipper's own pages.
 */
export const openAssistantChat = () => assistantChatPage.open({})

const SETTLEMENT_HOME = 40

/**
 * Without a login no rights are requested. A failed load counts as an empty list, so the user is
 * led on by the guard below and doesn't meet an error.
 */
const mayPublish = async () =>
  useTokenStore().isLogin && may(ShipmentRights.findDriver, await loadRights().catch(() => []))

/** Users who may publish pass; all others are led to the login or to their company's papers. */
export async function ensureShipper(step: Step) {
  // This returns nothing to its callers: they go on as soon as it resolves, and only a rejection
  // keeps them from opening their page.
  if (await step.wait(mayPublish())) return
  await step.ask(
    guardCertification(undefined, { needCompanyAuth: true, needRealName: false, needRoadPermit: false }),
  )
}

export async function openTemplate(step: Step, tmplType: PageTemplateType) {
  // It comes before the loads and checks below, so none of them starts for a user who may not
  // publish.
  await ensureShipper(step)
  // What the form needs next comes meanwhile.
  void loadTemplateConfig()
  shipmentGate.begin()
  shipmentReminder.begin()
  // The check is started here but awaited only after `loadFormBasics` has begun, so the two run
  // side by side. Keep other awaits out from between: a refusal would have nobody listening until
  // `step.ask` takes it.
  const licence = ensureBusinessLicenseApproved()
  void loadFormBasics()
  await step.ask(licence)
  // The page opens only once this has resolved, so a hidden template is dealt with here, on the
  // home, and not in the form.
  await ensureTmplVisibleOrPrompt(step, tmplType, { scene: 'shipmentHome' })
  await publishPage.open({ tmplType })
}

export async function openGoodsList(step: Step) {
  // A visitor gets a message here and stays on the home. `ensureShipper` alone would lead them to
  // the login.
  if (!useTokenStore().isLogin) return useGlobalMessageStore().notify(PERMISSION_DENIED)
  await step.demand(ShipmentRights.goodsSources)
  await ensureShipper(step)
  await navigateTo(GOODS_LIST_PAGE)
}

export async function openSettlementPlatform(step: Step) {
  // Tracked before the check, so a tap counts even when the user gets no further.
  globalTracker.track('cg_switch')
  await ensureShipper(step)
  await switchPlatform({ pathName: SETTLEMENT_HOME })
}

export async function openMessages() {
  // The answer is tested without an await, so the guard has to give it at once: a promise would
  // always pass.
  if (!guardLogin()) return
  const otherParams = { serviceType: ServiceTypeEnum.PRIVACY_CALL_FEE }
  await openWebView({
    url: getActivityH5Url('MESSAGE_CENTER'),
    isToken: true,
    title: '消息中心',
    otherParams,
  })
}

export async function openCustomerService() {
  // The page's title is read before the web view opens, while the home is still the current page.
  recordConsultation(getCurrentPageTitle(), useConsultStore().getAllConsultData())
  await openWebView({ url: getActivityH5Url('CUSTOMER_SERVICE'), isToken: true, title: '客服中心' })
}
