import type {
  checkGuidePopupShown,
  getPersonalCargoOwnerByUserBaseId,
} from '../../../src/api/account/personal-shippers'
import { ok } from '../../answer'
import { area } from '../../area'

const shippers = area({
  /** The logins that have been told that the edition for small shippers ends. */
  seed: () => ({ told: new Set<string>() }),
})

/** The user's own small shipping business. */
shippers.on<typeof getPersonalCargoOwnerByUserBaseId>(
  'S /psn-cgoer/get-by-user-base-id',
  ({ user, text }) => {
    const { person } = user
    if (!person?.business || person.userBaseId !== text('userBaseId')) return ok()
    return ok({
      userBaseId: person.userBaseId,
      empId: `5${person.userId}`,
    })
  },
)

/** True from the second time on. */
shippers.on<typeof checkGuidePopupShown>('S /psn-cgoer/check-guide-popup-shown', ({ state, user }) => {
  const hasShown = state.told.has(user.loginId)
  state.told.add(user.loginId)
  return ok(hasShown)
})

export default shippers
