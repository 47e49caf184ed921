import type { askQualification, queryValidActivity } from '../../../src/api/marketing/invitations'
import { ok } from '../../answer'
import { area } from '../../area'

const invitations = area()

/** Only certified people may invite others. */
invitations.on<typeof askQualification>('/pvx-marketing-shipper/invite/qualification', ({ user }) =>
  ok({
    activityQualification: user.person?.realNameStatus === '30',
    unBindingPhoneEmployeeUser: !user.person,
  }),
)

invitations.on<typeof queryValidActivity>('/pvx-marketing-shipper/un-activity/valid-activity', () =>
  ok({ id: '7001' }),
)

export default invitations
