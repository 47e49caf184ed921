import type { PermissionItem } from '@/api/account/permissions'
import { anyOf, right, type Right } from '@/store/rights'
import { asText } from '@/utils/text'

const DEVICE_TRACK = 'btnDeviceTrackLook'

const codeOf = ({ styleName, code, enfuncName, enFuncName, actionName }: PermissionItem) =>
  [styleName, code, enfuncName, enFuncName, actionName].map(asText).find(Boolean)

const deviceButton: Right = { isIn: list => list.some(item => codeOf(item) === DEVICE_TRACK) }

export const TrackRights = {
  /** To see what the device on board reports. Some companies' lists hold the button's code as its id. */
  device: anyOf(deviceButton, right(DEVICE_TRACK, 'either')),
}
