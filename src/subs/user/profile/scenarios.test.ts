/*
 * Runs companies of several types and editions through canAddBusinessScope and canAdd, and
 * compares the editions still on offer.
 */
import { expect, test } from 'vitest'
import { canAdd, canAddBusinessScope, DEFAULT_SCENARIO_OPTIONS } from './scenarios'

const ALL = DEFAULT_SCENARIO_OPTIONS.flatMap(({ scenarios }) => scenarios)

// Expected editions stand in the order of DEFAULT_SCENARIO_OPTIONS, hence '70,60'. Where
// canAddBusinessScope says no, the result is 'no link', whatever canAdd would offer.
test.for([
  ['1', '70', '70', '60'],
  ['1', '70', '60,70', 'no link'],
  ['8', '30', '30,60,70', 'no link'],
  ['8', '', '30,60', '70'],
  ['71', '91', '91', '70,60'],
  ['5', '60', '60', '70,90'],
  ['5', '60', '60,70', 'no link'],
  ['72', '90', '90', 'no link'],
])(
  'a company of type %s, edition %s of %s, can add: %s',
  ([companyType, carryCooperatorType, list, expected]) => {
    const status = { companyType, carryCooperatorType, carryCooperatoryTypeList: list!.split(',') }
    const offered = ALL.filter(scenario => canAdd(scenario, status)).map(
      scenario => scenario.carryCooperatorType,
    )
    expect(canAddBusinessScope(status) ? offered.join() : 'no link').toBe(expected)
  },
)
