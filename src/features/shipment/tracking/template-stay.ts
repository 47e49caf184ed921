// How long the user stays on a template. One stay is measured at a time.
import type { PublishTemplateType } from '@/api/shipment/shipment-types'
import { trackPublishEvent } from './events'

type LeaveMethod = 'template_switch' | 'unmount' | 'submit' | 'submit_and_new' | 'save'

const EVENTS: Partial<Record<PublishTemplateType, { view: string; stay: string }>> = {
  '10': { view: 'qhnhz_ship_bulk_template_page_view', stay: 'qhnhz_ship_bulk_template_stay_duration' },
  '20': { view: 'qhnhz_ship_general_template_page_view', stay: 'qhnhz_ship_general_template_stay_duration' },
  '30': { view: 'qhnhz_ship_steel_template_page_view', stay: 'qhnhz_ship_steel_template_stay_duration' },
}

let running: { event: string; since: number } | undefined

/** Says nothing when the stay has ended already. */
export function endTemplateStay(leaveMethod: LeaveMethod) {
  if (!running) return
  const seconds = Math.round((performance.now() - running.since) / 1000)
  trackPublishEvent(running.event, { stay_duration: seconds, leave_method: leaveMethod })
  running = undefined
}

/** Ends the stay on the template before. */
export function startTemplateStay(tmplType: PublishTemplateType) {
  endTemplateStay('template_switch')
  const events = EVENTS[tmplType]
  if (!events) return
  trackPublishEvent(events.view)
  running = { event: events.stay, since: performance.now() }
}
