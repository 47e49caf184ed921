import type {
  platformPar,
  queryPlatformParameterList,
  queryPlatformParameterPage,
} from '../../../src/api/platform/platform-parameters'
import { ok } from '../../answer'
import { area, type Tables } from '../../area'
import releases from './releases'

const valuesOf = (tables: Pick<Tables, 'parameters'>, codes: string[]) =>
  codes
    .filter(code => code in tables.parameters)
    .map(paraCode => ({ paraCode, paraValue: tables.parameters[paraCode] }))

const parameters = area({
  tables: {
    parameters: {
      /** The tax rate of goods for carriers, in per cent. */
      '001': '9',
      /** So many equal or consecutive digits make a phone number suspicious. */
      '251127': '5',
      /** "10": carriers' goods need an agreement. */
      '260113': '10',
      /** "10": unchanged papers can't be handed in again. */
      '260114': '10',
      /** So many hours may a goods source stay valid. */
      '260509295': '4464',
    },
  },
})

parameters.onOpen<typeof queryPlatformParameterList>('P /platform-parameter/list', ({ tables, body, of }) => {
  const startsInMarket = of(releases).startsInMarket ? '10' : '20'
  return ok(valuesOf({ parameters: { ...tables.parameters, 260509261: startsInMarket } }, body.paraCodeList))
})

parameters.onOpen<typeof platformPar>('S /platform-parameter/list', ({ tables, body }) =>
  ok(valuesOf(tables, body.paraCodeList)),
)

parameters.on<typeof queryPlatformParameterPage>(
  '/gateway/platform/PlatformCmPlatformParameter/platformCmPlatformParameterPaging',
  ({ tables, body }) => ok(valuesOf(tables, [body.filterModel.paraCode ?? body.filterModel.paraName ?? ''])),
)

export default parameters
