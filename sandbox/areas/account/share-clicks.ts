import type { reportShareClick } from '../../../src/api/account/share-clicks'
import { ok } from '../../answer'
import { area } from '../../area'

/** How new users came to the app. */
const shareClicks = area()

shareClicks.onOpen<typeof reportShareClick>(
  '/hqzn-common-crm/api/crm/recruit-shipper/share-click/report',
  () => ok(),
)

export default shareClicks
