import { BULK, QUICK } from '@/configs/publish-templates'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { loadRights, may } from '@/store/rights'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import { clearShipmentDraft } from '../draft/shipment-draft'
import { isPageTemplate, normalizePageTmplType, toRepostTmplType } from '../model/templates'
import { oldPublishPage, publishPage } from '../pages'
import { ShipmentRights } from '../rights'
import { ensureTmplVisibleOrPrompt } from './hidden-template'
import { openHomeWith } from './home-errand'
import { switchShipmentVersion } from './switch-version'
import type { ShipmentVersion } from './version'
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

type Again = 'repost' | 'submit'

/** The version whose form takes this goods source, or why the user has none for it. */
async function findVersion(
  type: Again,
  isQuick: boolean,
): Promise<{ version?: ShipmentVersion; obstacle?: string }> {
  const list = await loadRights().catch(() => undefined)
  if (!list) return { obstacle: '发货权限校验失败，请稍后重试' }
  if (isQuick && may(ShipmentRights.simpleEdition, list)) return { version: 'simple' }
  if (isQuick && type === 'submit') return { obstacle: '您当前无极简版发货权限，该货源暂不支持提交' }
  if (may(ShipmentRights.professionalEdition, list)) return { version: 'professional' }
  if (type === 'submit') return { obstacle: '您当前无专业版发货权限，该货源暂不支持提交' }
  return { obstacle: isQuick ? '您当前无可用发货权限' : '您当前无专业版发货权限，该货源暂不支持再发一单' }
}

async function openAgain(step: Step, type: Again, id: unknown, tmplType: unknown) {
  const goodsId = asText(id)
  if (!goodsId) return toast.show('缺少货源 ID')
  const isQuick = asText(tmplType) === QUICK
  const [{ version, obstacle }, hasNewForm] = await step.wait(
    Promise.all([findVersion(type, isQuick), isWhiteListSwitchOn()]),
  )
  if (obstacle) return toast.show(obstacle)
  if (version === 'simple') return openHomeWith(version, { type, goodsId })

  const template =
    hasNewForm &&
    (await ensureTmplVisibleOrPrompt(step, toRepostTmplType(asText(tmplType)), {
      scene: type === 'submit' ? type : undefined,
      blockOnQueryFailure: isQuick,
    }))
  if (type === 'repost') clearShipmentDraft()
  // The full form edits its places and times on the classic home, so that must be the one below.
  if (type === 'repost' || !hasNewForm) switchShipmentVersion('professional')
  await (template ? publishPage.open({ type, goodsId, ...template }) : oldPublishPage.open({ goodsId, type }))
}

/** "再发一单": a new shipment that begins as a copy of this goods source. */
export const navigateToRepostShipment = (step: Step, goodsId: unknown, tmplType?: unknown) =>
  openAgain(step, 'repost', goodsId, tmplType)

/** "提交": the form of a goods source that was only saved. */
export const navigateToSubmitShipment = (step: Step, goodsId: unknown, tmplType?: unknown) =>
  openAgain(step, 'submit', goodsId, tmplType)
