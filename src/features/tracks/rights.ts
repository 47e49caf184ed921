import { anyOf, buttonRight, right } from '@/store/rights'

const DEVICE_TRACK = 'btnDeviceTrackLook'

export const TrackRights = {
  /** To see what the device on board reports. Some companies' lists hold the button's code as its id. */
  device: anyOf(buttonRight(DEVICE_TRACK), right(DEVICE_TRACK, 'either')),
}
