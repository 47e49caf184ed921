import type {
  listValidPositions,
  queryResourcePositionShown,
  recordResourcePositionShown,
} from '../../../src/api/marketing/resources'
import { ok } from '../../answer'
import { area } from '../../area'
import { listResources } from '../../resources'

/** What the platform shows at places in the app. */
const resources = area({
  /** "user/resource" of what somebody has seen. */
  seed: () => ({ shownResources: new Set<string>() }),
})

resources.onOpen<typeof listValidPositions>(
  '/rdk-marketing-resource/resource/position/list/valid/unauth/v2',
  ({ body, outsideUrl }) =>
    ok({ data: listResources(outsideUrl).filter(({ locationId }) => body.locationId.includes(locationId)) }),
)

resources.on<typeof queryResourcePositionShown>('S /resource/position/shown/query', ({ state, user, text }) =>
  ok({ hasShown: state.shownResources.has(`${user.loginId}/${text('resourceId')}`) ? 1 : 0 }),
)

resources.on<typeof recordResourcePositionShown>(
  'S /resource/position/shown/record',
  ({ state, user, text }) => {
    state.shownResources.add(`${user.loginId}/${text('resourceId')}`)
    return ok(true)
  },
)

export default resources
