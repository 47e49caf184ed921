import { orNothing } from '@/async/or-nothing'
import { newTmsForm } from '../form/form'
import { loadHandlers, userAsHandler } from '../parties/people'
import { usablePricingUnit } from './pricing-unit'

/** Its handler is the user, or where they are no employee, the first who is. */
export async function blankForm() {
  const [employees = [], pricingMethod] = await Promise.all([
    orNothing(loadHandlers(), '获取经办人失败:'),
    usablePricingUnit(),
  ])
  const user = userAsHandler()
  const handler = employees.find(({ id }) => id === user?.id) ?? employees.at(0) ?? user
  return newTmsForm({ handler, pricingMethod })
}
