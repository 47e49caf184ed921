/*
 * Acknowledges reports of app installs if they carry their identifier, and stores nothing of them.
 */
import type {
  postAppStoreAttribution,
  postShipperAdActivation,
} from '../../../src/api/marketing/install-reports'
import { ok, refuse } from '../../answer'
import { area } from '../../area'

/** The promotion service, which hears of each install. */
const installs = area({ tables: { parameters: { 260509272: '10' } } })

// A missing and an empty device_id are refused alike.
installs.onOpen<typeof postShipperAdActivation>('/rdk-base-promotion/ad-activation/shipper', ({ text }) =>
  text('device_id') ? ok() : refuse('缺少设备标识'),
)

// The token only has to be there; it isn't looked up.
installs.onOpen<typeof postAppStoreAttribution>(
  '/rdk-base-promotion/ad-callback/appstore/attribution',
  ({ text }) => (text('token') ? ok() : refuse('缺少归因 token')),
)

export default installs
