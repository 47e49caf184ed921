/*
 * Answers the choices for the settlement_period setting; any other setting code gets an empty list
 * instead of a failure.
 */
import type { queryLgcUserCfg4plList } from '../../../src/api/account/company-settings'
import { ok } from '../../answer'
import { area } from '../../area'

const periods = area()

periods.on<typeof queryLgcUserCfg4plList>('S /company-config/get-company-config-and-Dict', ({ text }) =>
  ok({ cfgItemValues: text('cfgItemCode') === 'settlement_period' ? ['1', '3', '5', '10', '15', '30'] : [] }),
)

export default periods
