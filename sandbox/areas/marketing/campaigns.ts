/*
 * Takes in what the marketing pages report and remembers which guides a user has seen. Reports are
 * appended to lists as they come, repeated ones included, and no handler here reads them back. The
 * seen guides are a set of "user/resource" keys, shared by the popup check and the two requests
 * for resource positions.
 */
import { ok } from '../../answer'
import { area } from '../../area'

/** Resource positions, invitations and what the platform notes about clicks. */
export default area({
  seed: () => ({
    /** "user/resource" of the guides that somebody has seen. */
    shownResources: new Set<string>(),
    invitations: [] as Record<string, unknown>[],
    shareClicks: [] as Record<string, unknown>[],
    trackPoints: [] as Record<string, unknown>[],
  }),
  open: {
    '/rdk-marketing-resource/resource/position/list/valid/unauth/v2': () => ok({ data: [] }),

    '/hqzn-common-crm/api/crm/recruit-shipper/share-click/report': ({ state, body }) => {
      // The body is stored whole and unchecked.
      state.shareClicks.push(body)
      return ok()
    },

    '/gateway/rdk-orch-trackpoint/track-point/client-ip': () => ok({ clientIp: '203.0.113.7' }),
  },
  signedIn: {
    /** True from the second time on. */
    'S /psn-cgoer/check-guide-popup-shown': ({ state, user }) => {
      // Asks and marks in one go, so the old answer must be read before the key is added;
      // otherwise even the first call would say true. Recording the resource `upgrade` sets the
      // same key.
      const guide = `${user.loginId}/upgrade`
      const hasShown = state.shownResources.has(guide)
      state.shownResources.add(guide)
      return ok(hasShown)
    },

    'S /resource/position/shown/query': ({ state, user, text }) =>
      ok({ hasShown: state.shownResources.has(`${user.loginId}/${text('resourceId')}`) ? 1 : 0 }),

    'S /resource/position/shown/record': ({ state, user, text }) => {
      // The key must be built just as in the query above, with loginId and resourceId. Recording
      // it again changes nothing.
      state.shownResources.add(`${user.loginId}/${text('resourceId')}`)
      return ok(true)
    },

    /** Only certified people may invite others. */
    '/pvx-marketing-shipper/invite/qualification': ({ user }) =>
      ok({
        activityQualification: user.person?.realNameStatus === '30',
        unBindingPhoneEmployeeUser: !user.person,
      }),

    '/pvx-marketing-shipper/invite/bind': ({ state, body }) => {
      state.invitations.push(body)
      return ok({})
    },

    '/gateway/rdk-orch-trackpoint/track-point/insert': ({ state, body }) => {
      state.trackPoints.push(body)
      return ok(true)
    },
  },
})
