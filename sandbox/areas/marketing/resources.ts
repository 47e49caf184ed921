import type {
  listValidPositions,
  queryResourcePositionShown,
  recordResourcePositionShown,
} from '../../../src/api/marketing/resources'
import { ok } from '../../answer'
import { area } from '../../area'
import { listDialogs, listResources } from './placements'

/** Only the newcomer doesn't know the guides of both tabs. The first is about the new home, which few companies have. */
const GUIDES_SEEN = ['82001', '82002', '82003', '82004', '82006', '82007', '82008', '82011'].flatMap(id => [
  `${id}/505`,
  `${id}/506`,
])

/** What the platform shows at places in the app. */
const resources = area({
  /** "user/resource" of what somebody has seen. */
  seed: () => ({ shownResources: new Set(GUIDES_SEEN), hasDialogs: false, hasStartAds: false }),
})

resources.onOpen<typeof listValidPositions>(
  '/rdk-marketing-resource/resource/position/list/valid/unauth/v2',
  ({ state, body, outsideUrl }) => {
    const all = [
      ...listResources(outsideUrl, state.hasStartAds),
      ...(state.hasDialogs ? listDialogs(outsideUrl) : []),
    ]
    return ok({ data: all.filter(({ locationId }) => body.locationId.includes(locationId)) })
  },
)

resources.on<typeof queryResourcePositionShown>('S /resource/position/shown/query', ({ state, user, text }) =>
  ok({ hasShown: state.shownResources.has(`${user.loginId}/${text('resourceId')}`) ? 1 : 0 }),
)

resources.on<typeof recordResourcePositionShown>(
  'S /resource/position/shown/record',
  'anybody',
  ({ state, user, text }) => {
    state.shownResources.add(`${user.loginId}/${text('resourceId')}`)
    return ok(true)
  },
)

/** `/control/forget-guides` makes everybody new again, on a phone that they haven't used yet. */
resources.control('forget-guides', ({ state }) => state.shownResources.clear())

/** `/control/home-dialogs` gives the classic home an urgent notice and two marketing pictures, one for each start. */
resources.control('home-dialogs', ({ state }) => (state.hasDialogs = true))

/** `/control/start-ads` books the start advertisement: two pictures and an ad of the engine, one at each start. */
resources.control('start-ads', ({ state }) => void (state.hasStartAds = true))

export default resources
