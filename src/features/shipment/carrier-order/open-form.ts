/*
 * Opens the professional publish form with the rest of an order, to find a driver or a carrier for
 * it. The user's rights are checked first, and the template is chosen only if the white list is
 * switched on. The order is stored before a page opens, because it travels in that store and not
 * in the page's query. Without a template query, the way leads over the home page.
 */
import { BULK } from '@/configs/publish-templates'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { loadRights, may } from '@/store/rights'
import { asText } from '@/utils/text'
import type { CarrierOrderScene } from '../form/entry'
import { normalizePageTmplType } from '../model/templates'
import { ensureTmplVisibleOrPrompt, pickPreferredVisibleTmplType } from '../navigation/hidden-template'
import { openHomeWith } from '../navigation/home-errand'
import { switchShipmentVersion } from '../navigation/switch-version'
import { isWhiteListSwitchOn } from '../navigation/white-list'
import { publishPage } from '../pages'
import { ShipmentRights } from '../rights'
import { fetchTemplateConfig } from '../templates/template-config'
import { storeCarrierOrderParams, type HandedOrder } from './hand-over'

const SCENE_NAMES = { findDriver: '找司机', findCarrier: '找承运商' }

async function ensureProfessionalCarrierOrderPermission(step: Step, scene: CarrierOrderScene) {
  // A failed load becomes undefined, so the user is asked to try again later and isn't told that
  // the right is missing.
  const list = await step.wait(loadRights().catch(() => undefined))
  if (list && may(ShipmentRights.professionalEdition, list)) return true
  const msg = list
    ? `您当前无专业版发货权限，该货源暂不支持${SCENE_NAMES[scene]}`
    : '发货权限校验失败，请稍后重试'
  toast.show(msg, { duration: 3000 })
  return false
}

/** Drivers are found with the bulk template, carriers with one that the company shows. */
async function templateQuery(step: Step, scene: CarrierOrderScene, tmplType: string) {
  if (scene === 'findDriver') return ensureTmplVisibleOrPrompt(step, BULK)
  // If the config can't be loaded, the template passed in by the caller is used.
  const shown = await step.wait(fetchTemplateConfig().then(pickPreferredVisibleTmplType, () => tmplType))
  return { tmplType: normalizePageTmplType(shown) }
}

/** "找司机" and "找承运商": opens the company's form with the rest of an order. Whoever is refused has been told why. */
export async function navigateAfterCarrierOrderWithTmplCheck(
  step: Step,
  tmplType: string,
  scene: CarrierOrderScene,
  order: HandedOrder,
) {
  // Both ids are needed, so without them nothing is stored or opened.
  if (!asText(order.goodsId) || !asText(order.orderId)) return
  await step.ask(ensureProfessionalCarrierOrderPermission(step, scene))
  const query = (await step.wait(isWhiteListSwitchOn())) && (await templateQuery(step, scene, tmplType))
  storeCarrierOrderParams(scene, order)
  if (!query) return openHomeWith('professional', { type: scene })
  switchShipmentVersion('professional')
  await publishPage.open({ type: scene, ...query })
}
