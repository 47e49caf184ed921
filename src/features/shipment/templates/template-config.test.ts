/*
 * Checks that a hidden field is saved while the account stays the same, and that nothing is saved
 * once it has changed.
 */
import { expect, test, vi } from 'vitest'
import { queryTmplConfig, saveTmplConfig } from '@/api/shipment/templates'
import { accountKey } from '@/store/account-key'
import { fetchTemplatePreference, removeFieldFromTemplatePreference } from './template-config'

vi.mock('@/api/shipment/templates')
vi.mock('@/store/account-key')

test.each([
  ['the same company', 1],
  ['another company', 0],
])('a field that is hidden is saved only for its company: %s, %i saves', async (company, saves) => {
  const answer = { succeed: true, code: '200', message: '' }
  const model = [{ tmplType: '30', fieldList: [{ fieldEngName: 'alias' }] }]
  vi.mocked(queryTmplConfig).mockResolvedValue({ ...answer, model })
  vi.mocked(saveTmplConfig)
    .mockReset()
    .mockResolvedValue({ ...answer, model: null })

  vi.mocked(accountKey).mockReturnValue('the same company')
  removeFieldFromTemplatePreference('30', 'alias')
  // The removal has noted its owner by now, but its own work starts only in a later microtask, so
  // the change falls in between.
  vi.mocked(accountKey).mockReturnValue(company)
  // Queues behind the removal, so the saves are counted after it has finished.
  await fetchTemplatePreference()
  expect(saveTmplConfig).toHaveBeenCalledTimes(saves)
})
