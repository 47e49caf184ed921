import type { getUserResourceList } from '../../../src/api/account/permissions'
import { ok } from '../../answer'
import { area } from '../../area'
import { holds, isWithheld, parentOf } from '../../rights/demand'
import { BUTTON_STYLES, FIELDS, FUNCTIONS, type FunctionName } from '../../rights/functions'

const BUTTON = 2
const FIELD = 3

function resourcesOf(name: FunctionName) {
  const id = FUNCTIONS[name]
  const parent = parentOf(name)
  return [
    {
      id,
      parentId: parent ? FUNCTIONS[parent] : '0',
      funcType: BUTTON,
      styleName: BUTTON_STYLES[name] ?? '',
    },
    ...(FIELDS[name] ?? []).map(field => ({ id: field, parentId: id, funcType: FIELD, styleName: '' })),
  ]
}

/** The one function that an administrator has to grant, where they withhold the others. The app knows it by its name. */
const SEVERAL_STOPS = {
  id: '245411870035212',
  parentId: FUNCTIONS.waybills,
  funcType: BUTTON,
  funcName: '支持多装多卸',
}

/** The logins that have been granted it. */
const permissions = area({ seed: () => new Set(['82003']) })

permissions.on<typeof getUserResourceList>('S /mt-user/get-user-resource-list', ({ state, user, text }) => {
  // Whoever belongs to no company yet may still mend the papers that they have handed in.
  if (!user.company) return ok(resourcesOf('company.changePapers').map(one => ({ ...one, funcId: one.id })))
  if (user.company.companyId !== text('companyId')) return ok([])
  return ok(
    [
      ...(Object.keys(FUNCTIONS) as FunctionName[]).filter(name => holds(user, name)).flatMap(resourcesOf),
      ...(state.has(user.loginId) ? [SEVERAL_STOPS] : []),
    ]
      .filter(({ id }) => !isWithheld(user, id))
      .map(resource => ({ ...resource, funcId: resource.id })),
  )
})

/** `/control/withhold?funcId=740817442632848` takes a function from all employees; the app learns it at its next start. */
permissions.control('withhold', ({ people, query: { funcId = '' } }) => {
  for (const { employee } of people.accounts) if (employee) employee.withheld = [...employee.withheld, funcId]
})

/** `/control/several-stops` lets everybody write waybills with many stops. */
permissions.control('several-stops', ({ state, people }) => {
  for (const { loginId } of people.accounts) state.add(loginId)
})

export default permissions
