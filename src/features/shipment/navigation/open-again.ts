import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { loadRights, may } from '@/store/rights'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import { clearShipmentDraft } from '../draft/shipment-draft'
import { oldPublishPage, publishPage } from '../pages'
import { ShipmentRights } from '../rights'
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
  const list = await loadRights().catch(() => undefined)
  if (!list) return '发货权限校验失败，请稍后重试'
  if (may(ShipmentRights.professionalEdition, list)) return undefined
  if (type === 'submit') return '您当前无专业版发货权限，该货源暂不支持提交'
  return isQuick ? '您当前无可用发货权限' : '您当前无专业版发货权限，该货源暂不支持再发一单'
}

async function openAgain(step: Step, type: 'repost' | 'submit', id: unknown, tmplType: unknown) {
  const goodsId = asText(id)
  const isQuick = asText(tmplType) === QUICK
  const [obstacle, hasNewForm] = await step.wait(
    Promise.all([findObstacle(type, goodsId, isQuick), isWhiteListSwitchOn()]),
  )
  if (obstacle) return toast.show(obstacle)

  const template =
    hasNewForm &&
    (await ensureTmplVisibleOrPrompt(step, toRepostTmplType(asText(tmplType)), {
      scene: type === 'submit' ? type : undefined,
      blockOnQueryFailure: isQuick,
    }))
  if (type === 'repost') clearShipmentDraft()
  await (template ? publishPage.open({ type, goodsId, ...template }) : oldPublishPage.open({ goodsId, type }))
}

/** "再发一单": a new shipment that begins as a copy of this goods source. */
export const navigateToRepostShipment = (step: Step, goodsId: unknown, tmplType?: unknown) =>
  openAgain(step, 'repost', goodsId, tmplType)

/** "提交": the form of a goods source that was only saved. */
export const navigateToSubmitShipment = (step: Step, goodsId: unknown, tmplType?: unknown) =>
  openAgain(step, 'submit', goodsId, tmplType)
