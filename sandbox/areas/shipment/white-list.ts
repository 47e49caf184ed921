import type { getWlistStatus } from '../../../src/api/account/company-settings'
import { ok } from '../../answer'
import { area } from '../../area'
import { papersOf } from '../certification/papers'

/** The companies that publish with the new form: this one, and each that is founded. All others have the classic home. */
const whiteList = area({ seed: () => new Map([['61001', true]]) })

whiteList.on<typeof getWlistStatus>('S /consignor-optimize-special-wlist/check-in-wlist', call => {
  const { company } = call.user
  const isNew = Boolean(company && papersOf(call, company).applicant)
  return ok({ inWlist: call.state.get(call.text('companyId')) ?? isNew })
})

/** `/control/white-list?companyId=61001&on=0` */
whiteList.control('white-list', ({ state, query: { companyId = '61001', on } }) =>
  state.set(companyId, on !== '0'),
)

export default whiteList
