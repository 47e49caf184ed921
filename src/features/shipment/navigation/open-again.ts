import { PROFESSIONAL_EDITION_FUNC_ID } from '@/configs/function-ids'
import { OLD_SHIPMENT_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import { getPermissionList, grants } from '@/features/account/usePermission'
import { navigateTo, topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import { clearShipmentDraft } from '../draft/shipment-draft'
import { BULK, isPageTemplate, normalizePageTmplType, QUICK, toRepostTmplType } from '../templates/templates'
import { ensureTmplVisibleOrPrompt } from './hidden-template'
import { isWhiteListSwitchOn } from './white-list'

const templateOf = (holder: unknown) => (isRecord(holder) ? asText(holder.tmplType) : '')

/** The template of the first value that names one: a code, or a record of an order or a goods source. */
export function resolveTmplType(...values: unknown[]) {
  for (const value of values) {
    const code = isRecord(value)
      ? [value, value.goodsSource, value.goodsSourceExt].map(templateOf).find(Boolean)
      : asText(value)
    if (code === QUICK || isPageTemplate(code)) return code
    if (code && isRecord(value)) return normalizePageTmplType(code)
  }
  return BULK
}

/** Why the user can't open a form of this goods source, if he can't. */
async function findObstacle(type: 'repost' | 'submit', goodsId: string, isQuick: boolean) {
  if (!goodsId) return '缺少货源 ID'
  const list = await getPermissionList().catch(() => undefined)
  if (!list) return '发货权限校验失败，请稍后重试'
  if (grants(list, PROFESSIONAL_EDITION_FUNC_ID, 'either')) return undefined
  if (type === 'submit') return '您当前无专业版发货权限，该货源暂不支持提交'
  return isQuick ? '您当前无可用发货权限' : '您当前无专业版发货权限，该货源暂不支持再发一单'
}

async function openAgain(type: 'repost' | 'submit', id: unknown, tmplType: unknown) {
  const page = topPage.value
  const goodsId = asText(id)
  const isQuick = asText(tmplType) === QUICK
  const [obstacle, hasNewForm] = await Promise.all([
    findObstacle(type, goodsId, isQuick),
    isWhiteListSwitchOn(),
  ])
  if (obstacle) return toast.show(obstacle)
  if (page !== topPage.value) return

  let address = buildUrlWithQuery(OLD_SHIPMENT_PAGE, { goodsId, type })
  if (hasNewForm) {
    const { canNavigate, query } = await ensureTmplVisibleOrPrompt(toRepostTmplType(asText(tmplType)), {
      scene: type === 'submit' ? type : undefined,
      blockOnQueryFailure: isQuick,
    })
    if (!canNavigate) return
    address = buildUrlWithQuery(PUBLISH_V2_PAGE, { type, goodsId, ...query })
  }
  if (type === 'repost') clearShipmentDraft()
  await navigateTo(address)
}

/** "再发一单": a new shipment that begins as a copy of this goods source. */
export const navigateToRepostShipment = (goodsId: unknown, tmplType?: unknown) =>
  openAgain('repost', goodsId, tmplType)

/** "提交": the form of a goods source that was only saved. */
export const navigateToSubmitShipment = (goodsId: unknown, tmplType?: unknown) =>
  openAgain('submit', goodsId, tmplType)
