/*
 * Checks how answers about a credit code change the form while codes are typed one after another.
 * The lookup is replaced by promises that the tests settle by hand, and fake timers move the field
 * checks along. A test opens the checks, types a code, answers for it and looks at the form.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import type { KnownEnterprise } from '@/api/certification/certification'
import { CarryCooperatorType } from '@/configs/business-enums'
import { beginCertification } from '@/features/certification/form/certification'
import { useEnterpriseChecks } from './useEnterpriseChecks'

/**
 * Holds the resolver of each lookup under its code, so answers can come late or out of order. It
 * is hoisted because vi.mock is moved above the other statements.
 */
const answers = vi.hoisted(() => new Map<string, (answer: { model: KnownEnterprise | null }) => void>())

// Known data is taken over just while the page is on top, so the mocked page says that it is.
vi.mock('@/kit/pages', async original => ({ ...(await original()), usePage: () => ({ onTop: true }) }))
vi.mock('@/api/certification/certification', () => ({
  identifyEnterprise: (asked: { socialCreditCode: string }) =>
    new Promise(resolve => answers.set(asked.socialCreditCode, resolve)),
  checkShortNameDuplicates: async () => ({ model: {} }),
}))

afterEach(() => vi.useRealTimers())

function open() {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const certification = beginCertification('add')
  useEnterpriseChecks(certification)
  return {
    form: certification.form,
    async type(code: string) {
      certification.form.licence.socialCreditCode = code
      // The lookup must have been sent by the end of this wait, or answer finds no resolver and
      // does nothing.
      await vi.advanceTimersByTimeAsync(600)
    },
    async answer(code: string, more?: KnownEnterprise) {
      const known = { companyId: `of ${code}`, socialCreditCode: code, companyShortName: code, ...more }
      answers.get(code)?.({ model: known })
      await vi.advanceTimersByTimeAsync(0)
    },
  }
}

test('what the platform knows of a credit code counts only while that code is in the field, and empties nothing', async () => {
  const { form, type, answer } = open()
  form.legalPerson.name = '赵云川'

  await type('A')
  await type('B')
  // A is answered while B is in the field, so neither its company id nor its short name may
  // arrive.
  await answer('A')
  expect(form).toMatchObject({ companyId: '', licence: { socialCreditCode: 'B', companyShortName: '' } })

  await answer('B')
  // The answer holds no companyName, so that field isn't locked, and it leaves the typed legal
  // person alone.
  expect(form).toMatchObject({
    companyId: 'of B',
    identifyLockedFields: ['socialCreditCode', 'companyShortName'],
    legalPerson: { name: '赵云川' },
  })

  await type('C')
  expect(form).toMatchObject({ companyId: '', identifyLockedFields: [], licence: { companyShortName: '' } })
  // An empty short name from the platform locks nothing, which leaves the field to the user.
  await answer('C', { companyShortName: '' })
  expect(form.identifyLockedFields).toEqual(['socialCreditCode'])

  // This name was typed and isn't locked, so the change to D keeps it, unlike the short name that
  // came with B.
  form.licence.companyShortName = '雨桐商贸'
  await type('D')
  expect(form.licence.companyShortName).toBe('雨桐商贸')
})

test.each([
  ['许禾川', '1975', '1975'],
  ['苏念安', '', ''],
  ['', '1975', ''],
])(
  'where no row shows it, the card that comes with a code is for a licence that names “%s”: "%s", and "%s" with the next code',
  async (legalPerson, number, later) => {
    const { form, type, answer } = open()
    form.carryCooperatorType = CarryCooperatorType.TMS
    form.licence.legalPerson = legalPerson
    await type('A')
    await answer('A', { legalPerson: '许禾川', legalPersonIdCard: '1975' })
    // A matching or empty name on the licence lets the card in. With the next code it stays just
    // where the licence names its owner.
    expect(form.legalPerson.idCardNo).toBe(number)
    await type('B')
    expect(form.legalPerson).toMatchObject({ name: legalPerson, idCardNo: later })
  },
)
