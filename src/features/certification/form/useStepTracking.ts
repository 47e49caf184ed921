/*
 * Reports a visit to a step's page in two kinds of events: plain ones that carry the mode, and
 * certification events that carry the page, the source and the company's scopes. Calling the
 * function sends the page view at once and registers the handlers for showing and leaving; the
 * returned functions report what happens in between.
 */
import { getTrackOpenedScope } from '@/features/account/opened-scope'
import { PAPERS, type CertificationStep } from '@/features/account/papers'
import { onShow, onUnload } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'
import { EnterpriseFlowSource, trackCertificationEvent } from '../tracking'
import type { CertificationMode } from './model'

/** Tells of the visit to a step's page, and gives the means to tell of its buttons. */
export function useStepTracking(step: CertificationStep, mode: CertificationMode, source?: string) {
  const { suffix, page = '', visit } = PAPERS[step].tracked
  const usualSource =
    mode === 'add' ? EnterpriseFlowSource.CREATE_ENTERPRISE : EnterpriseFlowSource.CHANGE_INFO
  const enteredAt = Date.now()

  const withMode = (event: string, more: EventProperties = {}) =>
    globalTracker.track(event, { operation_type: mode, ...more })

  // The opened scope is awaited, so the event goes out later than the call, and the selected scope
  // is read only after that wait. `more` is spread last and can replace any of these values.
  async function withScopes(event: string, more: EventProperties = {}) {
    trackCertificationEvent(event, page, {
      source: EnterpriseFlowSource.wordOf(source ?? usualSource),
      opened_scope: await getTrackOpenedScope(),
      selected_scope: useUserStore().carryCooperatorType,
      ...more,
    })
  }

  withMode(`page_view_${suffix}`)
  // Runs at each showing, unlike the page view above, and only for steps that have a `visit`
  // event.
  onShow(() => visit && withScopes(visit))
  // The duration is in milliseconds and includes time in which the page was hidden.
  onUnload(() => withMode(`page_leave_${suffix}`, { duration: Date.now() - enteredAt }))

  return {
    click: (button: 'next' | 'skip' | 'confirm') => withMode(`click_${suffix}_${button}`),
    event: (name: string, more?: EventProperties) => void withScopes(name, more),
  }
}
