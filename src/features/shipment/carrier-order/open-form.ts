import { PROFESSIONAL_EDITION_FUNC_ID } from '@/configs/function-ids'
import { PUBLISH_V2_PAGE } from '@/configs/routes'
import { getPermissionList, grants } from '@/features/account/usePermission'
import { navigateTo, topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText } from '@/utils/text'
import type { CarrierOrderScene } from '../form/entry'
import { ensureTmplVisibleOrPrompt, pickPreferredVisibleTmplType } from '../navigation/hidden-template'
import { fetchTemplateConfig } from '../templates/template-config'
import { BULK, normalizePageTmplType } from '../templates/templates'
import { storeCarrierOrderParams, type HandedOrder } from './hand-over'

const SCENE_NAMES = { findDriver: '找司机', findCarrier: '找承运商' }

async function ensureProfessionalCarrierOrderPermission(scene: CarrierOrderScene) {
  const list = await getPermissionList().catch(() => undefined)
  if (list && grants(list, PROFESSIONAL_EDITION_FUNC_ID)) return true
  const msg = list
    ? `您当前无专业版发货权限，该货源暂不支持${SCENE_NAMES[scene]}`
    : '发货权限校验失败，请稍后重试'
  toast.show(msg, { duration: 3000 })
  return false
}

/** Drivers are found with the bulk template, carriers with one that the company shows. Nothing: the user stays. */
async function templateQuery(scene: CarrierOrderScene, tmplType: string) {
  if (scene === 'findCarrier') {
    const shown = await fetchTemplateConfig().then(pickPreferredVisibleTmplType, () => tmplType)
    return { tmplType: normalizePageTmplType(shown) }
  }
  const { canNavigate, query } = await ensureTmplVisibleOrPrompt(BULK)
  return canNavigate ? { ...query } : undefined
}

/** "找司机" and "找承运商": opens the publish form with the rest of an order. Who is refused has been told why. */
export async function navigateAfterCarrierOrderWithTmplCheck(
  tmplType: string,
  scene: CarrierOrderScene,
  order: HandedOrder,
) {
  const page = topPage.value
  if (!asText(order.goodsId) || !asText(order.orderId)) return
  if (!(await ensureProfessionalCarrierOrderPermission(scene)) || page !== topPage.value) return
  const query = await templateQuery(scene, tmplType)
  if (!query || page !== topPage.value) return

  storeCarrierOrderParams(scene, order)
  await navigateTo(buildUrlWithQuery(PUBLISH_V2_PAGE, { type: scene, ...query }))
}
