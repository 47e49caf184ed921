import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import type { KnownEnterprise } from '@/api/certification/certification'
import { beginCertification } from '@/features/certification/form/certification'
import { useEnterpriseChecks } from './useEnterpriseChecks'

const answers = vi.hoisted(() => new Map<string, (answer: { model: KnownEnterprise | null }) => void>())

vi.mock('@/kit/pages', async original => ({ ...(await original()), usePage: () => ({ onTop: true }) }))
vi.mock('@/api/certification/certification', () => ({
  identifyEnterprise: (asked: { socialCreditCode: string }) =>
    new Promise(resolve => answers.set(asked.socialCreditCode, resolve)),
  checkShortNameDuplicates: async () => ({ model: {} }),
}))

afterEach(() => vi.useRealTimers())

test('what the platform knows of a credit code counts only while that code is in the field, and empties nothing', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const certification = beginCertification('add')
  const { form } = certification
  useEnterpriseChecks(certification)
  form.legalPerson.name = '赵云川'

  async function type(code: string) {
    form.licence.socialCreditCode = code
    await vi.advanceTimersByTimeAsync(600)
  }
  async function answer(code: string) {
    answers.get(code)?.({
      model: { companyId: `of ${code}`, socialCreditCode: code, companyShortName: code },
    })
    await vi.advanceTimersByTimeAsync(0)
  }

  await type('A')
  await type('B')
  await answer('A')
  expect(form).toMatchObject({ companyId: '', licence: { socialCreditCode: 'B', companyShortName: '' } })

  await answer('B')
  expect(form).toMatchObject({
    companyId: 'of B',
    identifyLockedFields: ['socialCreditCode', 'companyShortName'],
    legalPerson: { name: '赵云川' },
  })

  await type('C')
  expect(form).toMatchObject({ companyId: '', identifyLockedFields: [] })
})
