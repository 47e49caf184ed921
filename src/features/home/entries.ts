// Where the home's buttons lead, with the checks on the way. The start doesn't wait for this file.
import { ServiceTypeEnum } from '@/configs/app-constants'
import {
  GOODS_SOURCES_FUNC_ID,
  PUBLISH_INVOICE_FUNC_ID,
  PUBLISH_NO_INVOICE_FUNC_ID,
} from '@/configs/function-ids'
import { GOODS_LIST_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import { interceptAll, interceptSync } from '@/features/account/guards'
import { PERMISSION_DENIED, requirePermission } from '@/features/account/usePermission'
import { openWebView } from '@/features/h5/open-web-view'
import { switchPlatform } from '@/features/h5/platform-site'
import { useConsultStore } from '@/features/platform/consult-store'
import { recordConsultation } from '@/features/platform/record-consultation'
import { ensureTmplVisibleOrPrompt } from '@/features/shipment/navigation/hidden-template'
import { loadTemplateConfig } from '@/features/shipment/templates/template-config'
import type { PageTemplateType } from '@/features/shipment/templates/templates'
import { navigateTo, topPage } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { getCurrentPageTitle } from '@/utils/routes/page-title'
import { globalTracker } from '@/utils/track'

export { openAssistantChat } from '@/features/assistant/open-chat'

const FIND_DRIVER_PUBLISH_FUNC_IDS = [PUBLISH_NO_INVOICE_FUNC_ID, PUBLISH_INVOICE_FUNC_ID]
const SETTLEMENT_HOME = 40

/** In order, each telling the user itself why it refuses. Who has left the page meanwhile goes nowhere. */
async function passes(...checks: (() => Promise<boolean>)[]) {
  const page = topPage.value
  for (const check of checks) if (!(await check()) || page !== topPage.value) return false
  return true
}

/** Who may publish needs no more; all others are led to the login or to their company's papers. */
const isShipper = async () =>
  (useTokenStore().isLogin && (await requirePermission(FIND_DRIVER_PUBLISH_FUNC_IDS, false))) ||
  interceptAll(undefined, { needCompanyAuth: true, needRealName: false })

async function maySeeGoods() {
  if (useTokenStore().isLogin) return requirePermission(GOODS_SOURCES_FUNC_ID).catch(() => false)
  useGlobalMessageStore().notify(PERMISSION_DENIED)
  return false
}

/** The templates, which are needed next, come meanwhile. */
function hasLicence() {
  void loadTemplateConfig()
  return ensureBusinessLicenseApproved()
}

export async function openTemplate(tmplType: PageTemplateType) {
  const isShown = async () =>
    (await ensureTmplVisibleOrPrompt(tmplType, { scene: 'shipmentHome' })).canNavigate
  if (await passes(isShipper, hasLicence, isShown))
    await navigateTo(buildUrlWithQuery(PUBLISH_V2_PAGE, { tmplType }))
}

export async function openGoodsList() {
  if (await passes(maySeeGoods, isShipper)) await navigateTo(GOODS_LIST_PAGE)
}

export async function openSettlementPlatform() {
  globalTracker.track('cg_switch')
  if (await passes(isShipper)) await switchPlatform({ pathName: SETTLEMENT_HOME })
}

export async function openMessages() {
  if (!interceptSync()) return
  const otherParams = { serviceType: ServiceTypeEnum.PRIVACY_CALL_FEE }
  await openWebView({
    url: getActivityH5Url('MESSAGE_CENTER'),
    isToken: true,
    title: '消息中心',
    otherParams,
  })
}

export async function openCustomerService() {
  recordConsultation(getCurrentPageTitle(), useConsultStore().getAllConsultData())
  await openWebView({ url: getActivityH5Url('CUSTOMER_SERVICE'), isToken: true, title: '客服中心' })
}
