import { getTrackDistinctId, hina } from './hina'
import { flattenEventProperties, type EventProperties, type FlatProperties } from './properties'
import { events, quickTracking } from './recorder'

const common: FlatProperties = {}

const complete = (properties?: EventProperties) => ({ ...common, ...flattenEventProperties(properties) })

export const trackForHina = (event: string, properties?: EventProperties) =>
  hina.track(event, complete(properties))

/** Sends events to both analytics services; in the browser's console it is `$krvoTrack`. */
export const globalTracker = {
  events,
  track(event: string, properties?: EventProperties) {
    quickTracking.onEventObject(event, complete(properties))
    trackForHina(event, properties)
  },
  /** Every later event carries them, unless it brings its own. */
  registerCommonProperties: (properties: EventProperties) =>
    void Object.assign(common, flattenEventProperties(properties)),
  setUser: hina.setUser,
  getDeviceId: getTrackDistinctId,
}
