import { refuse } from '../answer'
import type { Account } from '../people/people'
import { FUNCTIONS, type FunctionName } from './functions'

/**
 * Who may have an operation done: whoever holds this function, or one of these where several screens lead to it.
 * "anybody" is for what the platform has no function for.
 */
export type Needs = FunctionName | readonly FunctionName[] | 'anybody'

const isFunction = (name: string): name is FunctionName => name in FUNCTIONS

export function parentOf(name: FunctionName) {
  const [stem] = name.split('.')
  return stem !== name && isFunction(stem) ? stem : undefined
}

const PERSONAL_SHIPPER = '72'

/** An employee lacks what their administrator says, a personal shipper the professional edition. */
export const isWithheld = ({ employee, company }: Account, id: string) =>
  employee?.withheld.includes(id) ??
  (company?.companyType === PERSONAL_SHIPPER && id === FUNCTIONS['publish.professionalEdition'])

export function holds(user: Account, name: FunctionName): boolean {
  const parent = parentOf(name)
  return !isWithheld(user, FUNCTIONS[name]) && (!parent || holds(user, parent))
}

export function demand(user: Account, needs: Needs) {
  if (needs !== 'anybody' && ![needs].flat().some(name => holds(user, name)))
    refuse('暂无操作权限，请联系所在企业管理员配置')
}
