import { requestPhonePermission } from '@/features/platform/phone-permissions'
import { getLocation } from '@/kit/abilities/device'
import { roundCoordinate } from '@/utils/coordinates'
import { toMapDatum } from './datum'

/** True when the app may ask where the phone is. */
export const requestLocationPermission = () =>
  requestPhonePermission('location', {
    reason: { title: '位置权限说明', msg: '需要获取您的位置信息，以便为您推荐附近的司机和提供定位服务。' },
  })

/** Where the phone is on the map. Rejects with a message that holds "permission" or "timeout" when that was why. */
export const locatePhone = async (timeout = 15_000) =>
  roundCoordinate(toMapDatum(await getLocation({ timeout })))
