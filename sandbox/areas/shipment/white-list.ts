import type { getWlistStatus } from '../../../src/api/account/company-settings'
import { ok } from '../../answer'
import { area } from '../../area'

/** The companies that publish with the new form. All others have the classic home. */
const whiteList = area({ seed: () => new Set(['61001']) })

whiteList.on<typeof getWlistStatus>('S /consignor-optimize-special-wlist/check-in-wlist', ({ state, text }) =>
  ok({ inWlist: state.has(text('companyId')) }),
)

/** `/control/white-list?companyId=61001&on=0` */
whiteList.control('white-list', ({ state, query: { companyId = '61001', on } }) =>
  on === '0' ? state.delete(companyId) : state.add(companyId),
)

export default whiteList
