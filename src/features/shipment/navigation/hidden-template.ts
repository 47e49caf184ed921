/*
 * Checks whether a template may be used before the publish page opens, and asks the user when it
 * is hidden. The list fetched for the check also serves to pick another template and to save the
 * changed visibility. An empty result means there is nothing to add to the query.
 */
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { pause } from '@/async/pause'
import { BULK } from '@/configs/publish-templates'
import type { Step } from '@/hooks/command/step'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { Stopped } from '@/utils/stopped'
import { normalizePageTmplType, TEMPLATES, type PageTemplateType } from '../model/templates'
import type { PublishQuery } from '../pages'
import {
  fetchTemplateConfig,
  HIDDEN,
  offeredTemplates,
  saveTemplateConfig,
  SHIPMENT_PREFERENCE_UPDATED,
  SHOWN,
} from '../templates/template-config'

/** Long enough to read the toast, which stands alone, before the next page covers it. */
const TOAST_TIME = 500

interface TemplateCheck {
  /** With a scene, the user can't ignore that the template is hidden. */
  scene?: 'shipmentHome' | 'submit'
  blockOnQueryFailure?: boolean
}

/**
 * Falls back on BULK even when nothing is offered, so the caller gets a template in every case.
 */
export function pickPreferredVisibleTmplType(list: TemplateConfigEntry[]) {
  const offered = offeredTemplates(list)
  return offered.includes(BULK) ? BULK : (offered[0] ?? BULK)
}

/**
 * If the company has hidden the template, the user can show it again or take another; else the command stops.
 * Gives what to add to the publish page's query.
 */
export async function ensureTmplVisibleOrPrompt(
  step: Step,
  code: unknown,
  { scene, blockOnQueryFailure = false }: TemplateCheck = {},
): Promise<Pick<PublishQuery, 'ignoreTmpl' | 'tmplType'>> {
  const tmplType = normalizePageTmplType(code)
  const list = await step.wait(
    fetchTemplateConfig().catch((error: unknown) => {
      console.warn('[hidden template]', error)
      return []
    }),
  )

  const entry = list.find(entry => entry.tmplType === tmplType)
  if (!entry && blockOnQueryFailure) {
    toast.show('模板配置查询失败，请重试')
    throw new Stopped()
  }
  if (entry?.tmplVisibleStatus !== HIDDEN) return {}

  const action = await step.ask(askToEnable(tmplType, scene))
  // Ignoring leaves the saved configuration alone and goes on with another template. Whatever else
  // `ask` returns leads to enabling, so a refusal has to end within `ask`.
  if (action === 'extra') return { ignoreTmpl: 1, tmplType: pickPreferredVisibleTmplType(list) }
  await enableHiddenTmpl(step, list, tmplType)
  return {}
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
      () => undefined,
    )

/**
 * Saves the complete list with one entry changed in a copy. The flag and the success toast come
 * after the save, so a save that throws leaves neither behind.
 */
async function enableHiddenTmpl(step: Step, list: TemplateConfigEntry[], tmplType: PageTemplateType) {
  const tmplList = list.map(entry =>
    entry.tmplType === tmplType ? { ...entry, tmplVisibleStatus: SHOWN } : entry,
  )
  await step.send(() => saveTemplateConfig(tmplList, { refusalText: '开启失败，请重试' }))
  storage.set(SHIPMENT_PREFERENCE_UPDATED, '1')
  toast.success(`${TEMPLATES[tmplType].label}模版已开启`)
  await step.wait(pause(TOAST_TIME), { busy: '' })
}
