import { getTrackDistinctId, hina } from './hina'
import { flattenEventProperties, type EventProperties, type FlatProperties } from './properties'
import { events, quickTracking } from './recorder'

const common: FlatProperties = {}

/** Sends events to both analytics services; in the browser's console it is `$krvoTrack`. */
export const globalTracker = {
  events,
  track(event: string, properties?: EventProperties) {
    const all = { ...common, ...flattenEventProperties(properties) }
    quickTracking.onEventObject(event, all)
    hina.track(event, all)
  },
  /** Every later event carries them, unless it brings its own. */
  registerCommonProperties: (properties: EventProperties) =>
    void Object.assign(common, flattenEventProperties(properties)),
  setUser: hina.setUser,
  getDeviceId: getTrackDistinctId,
}
