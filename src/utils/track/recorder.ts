import type { FlatProperties } from './properties'

export interface RecordedEvent {
  event: string
  properties: FlatProperties
  time: number
}

const KEPT = 500

/** The last events, the newest at the end. */
export const events: RecordedEvent[] = []

function record(event: string, properties: FlatProperties) {
  events.push({ event, properties, time: Date.now() })
  if (events.length > KEPT) events.shift()
}

/** QuickTracking's plug-in exists in an installed phone app only; here its calls are kept to be looked at. */
export const quickTracking = {
  onEventObject: record,
  onPageStart: (pageName: string) => record('onPageStart', { pageName }),
  onPageEnd: (pageName: string) => record('onPageEnd', { pageName }),
  onProfileSignIn: (userId: string) => record('onProfileSignIn', { userId }),
  onProfileSignOff: () => record('onProfileSignOff', {}),
}
