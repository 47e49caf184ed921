/*
 * Answers a reported share click, also from visitors, and the binding of an invitation by a
 * logged-in user with mere success, and stores neither.
 */
import type { bindInvitation } from '../../../src/api/account/account'
import type { reportShareClick } from '../../../src/api/account/share-clicks'
import { ok } from '../../answer'
import { area } from '../../area'

/** How new users came to the app. */
const invitations = area()

invitations.onOpen<typeof reportShareClick>(
  '/hqzn-common-crm/api/crm/recruit-shipper/share-click/report',
  () => ok(),
)

invitations.on<typeof bindInvitation>('/pvx-marketing-shipper/invite/bind', () => ok({}))

export default invitations
