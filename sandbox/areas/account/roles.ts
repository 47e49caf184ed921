/*
 * Answers two questions about roles: one by company, from a set that starts empty and is filled
 * through the control call, and one by user, derived afresh from the account on each request.
 */
import type { checkIsAdminRole, checkTmsAdminRole } from '../../../src/api/account/roles'
import { ok } from '../../answer'
import { area } from '../../area'
import { isAdministrator } from '../../people/people'

/** The companies whose employees administer the transport management. */
const roles = area({ seed: () => new Set<string | undefined>() })

roles.on<typeof checkTmsAdminRole>('S /role/check-tms-admin-role', ({ state, user }) =>
  ok(state.has(user.company?.companyId)),
)

roles.on<typeof checkIsAdminRole>('S /role/check-is-admin-role', ({ user }) =>
  ok({ hasAdminRole: isAdministrator(user) }),
)

/** `/control/tms-admin?companyId=61001` */
roles.control('tms-admin', ({ state, query }) => void state.add(query.companyId))

export default roles
