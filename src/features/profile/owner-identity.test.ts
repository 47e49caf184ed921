/*
 * Checks how dictionary options are filtered and sorted, and how saved content is read, broken
 * content included.
 */
import { expect, test } from 'vitest'
import { filterEnabledSorted, parseOwnerIdentityContent } from './owner-identity'

test('options come by their sort number, without those that are switched off', () => {
  // The empty item counts as enabled with place 0 and so comes first; '10' comes after 2 because
  // places are compared as numbers, not as text.
  const items = [{ sortNum: '10' }, {}, { sortNum: 2, enableFlag: '1' }, { sortNum: 1, enableFlag: 0 }].map(
    (item, index) => ({
      ...item,
      dictValue: `${index}`,
      valueName: '',
    }),
  )
  expect(filterEnabledSorted(items).map(({ code }) => code)).toEqual(['1', '2', '0'])
})

test.for([
  [
    '{"company_identity":"DEALER","cargo_type":" A, ,B "}',
    { identityCode: 'DEALER', goodsCodes: ['A', 'B'] },
  ],
  ['{"company_identity":7,"cargo_type":["A"]}', { identityCode: '', goodsCodes: [] }],
  ['{', { identityCode: '', goodsCodes: [] }],
] as const)('the saved choice %s', ([content, read]) =>
  expect(parseOwnerIdentityContent(content)).toEqual(read),
)
