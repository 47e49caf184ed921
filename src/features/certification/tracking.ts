import { codes } from '@/configs/codes'
import { getTrackOpenedScope } from '@/features/account/opened-scope'
import { onShow, onUnload } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'
import type { CertificationMode } from './form/model'
import { CertificationStep, STEPS } from './steps'

export const EnterpriseFlowSource = codes({
  CREATE_ENTERPRISE: ['CREATE_ENTERPRISE', '创建企业'],
  UPDATE_BIZ_SCOPE: ['UPDATE_BIZ_SCOPE', '修改业务范围'],
  CHANGE_INFO: ['CHANGE_INFO', '变更信息'],
})

/** These events go without the properties that `trackEvent` adds. */
export function trackCertificationEvent(event: string, pageName: string, more: EventProperties = {}) {
  const { userBaseId = '', mtLevelType = '' } = useUserStore().userModel ?? {}
  globalTracker.track(event, {
    page_name: pageName,
    shipper_id: userBaseId,
    employee_type: mtLevelType,
    ...more,
  })
}

const PAGES: Partial<Record<CertificationStep, [pageName: string, viewEvent: string]>> = {
  [CertificationStep.LICENCE]: ['营业执照认证页', 'qhnhz_business_license_verify'],
  [CertificationStep.PERMIT]: ['道路运输经营许可证认证页', 'qhnhz_road_transport_license_verify'],
  [CertificationStep.LETTER]: ['授权委托书认证页', 'qhnhz_authorization_verify'],
}

/** Tells of the visit to a step's page, and gives the means to tell of its buttons. */
export function useStepTracking(step: CertificationStep, mode: CertificationMode, source?: string) {
  const { tracked } = STEPS[step]
  const [pageName = '', viewEvent] = PAGES[step] ?? []
  const usualSource =
    mode === 'add' ? EnterpriseFlowSource.CREATE_ENTERPRISE : EnterpriseFlowSource.CHANGE_INFO
  const enteredAt = Date.now()

  const withMode = (event: string, more: EventProperties = {}) =>
    globalTracker.track(event, { operation_type: mode, ...more })

  async function withScopes(event: string, more: EventProperties = {}) {
    trackCertificationEvent(event, pageName, {
      source: EnterpriseFlowSource.wordOf(source ?? usualSource),
      opened_scope: await getTrackOpenedScope(),
      selected_scope: useUserStore().carryCooperatorType,
      ...more,
    })
  }

  withMode(`page_view_${tracked}`)
  onShow(() => viewEvent && withScopes(viewEvent))
  onUnload(() => withMode(`page_leave_${tracked}`, { duration: Date.now() - enteredAt }))

  return {
    click: (button: 'next' | 'skip' | 'confirm') => withMode(`click_${tracked}_${button}`),
    event: (name: string, more?: EventProperties) => void withScopes(name, more),
  }
}
