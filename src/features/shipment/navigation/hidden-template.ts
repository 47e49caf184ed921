import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { topPage } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import {
  fetchTemplateConfig,
  HIDDEN,
  offeredTemplates,
  saveTemplateConfig,
  SHIPMENT_PREFERENCE_UPDATED,
  SHOWN,
} from '../templates/template-config'
import { BULK, normalizePageTmplType, TEMPLATES, type PageTemplateType } from '../templates/templates'

/** Long enough to read the toast before the next page covers it. */
const TOAST_TIME = 500

interface TemplateCheck {
  /** In these two the template can't be ignored. */
  scene?: 'shipmentHome' | 'submit'
  blockOnQueryFailure?: boolean
}

export interface TmplNavigationResult {
  canNavigate: boolean
  /** For the publish page's address, when the user goes on with another template than the hidden one. */
  query?: { ignoreTmpl: 1; tmplType: PageTemplateType }
}

export function pickPreferredVisibleTmplType(list: TemplateConfigEntry[]) {
  const offered = offeredTemplates(list)
  return offered.includes(BULK) ? BULK : (offered[0] ?? BULK)
}

/** A template that the company has hidden is offered to be shown again. Who has left the page meanwhile goes nowhere. */
export async function ensureTmplVisibleOrPrompt(
  code: unknown,
  { scene, blockOnQueryFailure = false }: TemplateCheck = {},
): Promise<TmplNavigationResult> {
  const page = topPage.value
  const tmplType = normalizePageTmplType(code)
  const list = await fetchTemplateConfig().catch((error: unknown) => {
    console.warn('[hidden template]', error)
    return []
  })
  if (page !== topPage.value) return { canNavigate: false }

  const entry = list.find(entry => entry.tmplType === tmplType)
  if (!entry && blockOnQueryFailure) {
    toast.show('模板配置查询失败，请重试')
    return { canNavigate: false }
  }
  if (entry?.tmplVisibleStatus !== HIDDEN) return { canNavigate: true }

  const action = await askToEnable(tmplType, scene)
  if (action === 'extra')
    return { canNavigate: true, query: { ignoreTmpl: 1, tmplType: pickPreferredVisibleTmplType(list) } }
  const isEnabled = action === 'confirm' && (await enableHiddenTmpl(list, tmplType))
  return { canNavigate: isEnabled && page === topPage.value }
}

const askToEnable = (tmplType: PageTemplateType, scene: TemplateCheck['scene']) =>
  useGlobalMessageStore()
    .confirm({
      title: '开启模板',
      msg:
        scene === 'shipmentHome'
          ? '当前功能已在偏好设置中隐藏，是否重新开启'
          : `当前货源由${TEMPLATES[tmplType].label}模板创建，对应模板已关闭，是否重新开启该模板并创建货源？`,
      cancelButtonText: '暂不开启',
      confirmButtonText: '开启',
      extraButtonText: scene ? undefined : '忽略模版发货',
    })
    .then(
      ({ action }) => action,
      () => 'cancel',
    )

async function enableHiddenTmpl(list: TemplateConfigEntry[], tmplType: PageTemplateType) {
  const tmplList = list.map(entry =>
    entry.tmplType === tmplType ? { ...entry, tmplVisibleStatus: SHOWN } : entry,
  )
  // The request client tells of a failure.
  const answer = await saveTemplateConfig(tmplList).catch(() => undefined)
  if (answer && !answer.succeed) toast.show(answer.message || '开启失败，请重试')
  if (!answer?.succeed) return false

  storage.set(SHIPMENT_PREFERENCE_UPDATED, '1')
  toast.success(`${TEMPLATES[tmplType].label}模版已开启`)
  await new Promise(resolve => setTimeout(resolve, TOAST_TIME))
  return true
}
