import { expect, test } from 'vitest'
import type { RecognisedBusinessLicense } from '@/api/pictures/recognition'
import { blankIdCard, ID_CARD_BACK, ID_CARD_FRONT, idCardOcrTag } from './id-card'
import { blankLicence, LICENCE_PHOTO, licenceOcrTag, type Licence } from './licence'
import { acceptRecognition, normalizeLicenseDigits } from './photo'

function photograph(read: RecognisedBusinessLicense) {
  const licence = { ...blankLicence(), registeredCapital: '7' }
  const businessLicenseOcrDTO = { creditcode: '91ＡＢ', name: '云栈（苏州）', ...read }
  return { licence, read: acceptRecognition(LICENCE_PHOTO, { businessLicenseOcrDTO }, licence) }
}

test.each<[RecognisedBusinessLicense, Partial<Licence>]>([
  [{ regcap: '1234567' }, { registeredCapital: '123.46' }],
  [{ regcap: '五百万' }, { registeredCapital: '7' }],
  [{ longTermValid: true }, { isLongTerm: true, validEndDate: '' }],
  [
    { longTermValid: true, timeEnd: '2031年5月8日' },
    { isLongTerm: false, validEndDate: '2031-05-08' },
  ],
  [{ longTermValid: 'false' }, { isLongTerm: false, validEndDate: '' }],
])('a licence read as %j fills %j', (read, fields) => {
  expect(photograph(read).licence).toMatchObject(fields)
})

test.each<[Partial<Licence>, string[]]>([
  [{ socialCreditCode: '91AB', companyName: '云栈(苏州)' }, []],
  [{ registeredCapital: '100.00' }, ['registerCapital']],
  [{ companyName: '云栈', isLongTerm: false, validEndDate: '2030-01-01' }, ['companyName', 'licenseEndDate']],
])('after %j was typed over a licence, the reviewer is told of %j', (typed, changed) => {
  const { licence, read } = photograph({ regcap: '1000000', longTermValid: true })
  expect(licenceOcrTag({ ...licence, ...typed }, read)).toBe(JSON.stringify(changed))
})

test('a side that couldn’t be read counts as typed by hand; one that wasn’t photographed doesn’t count', () => {
  const card = { ...blankIdCard(), name: '赵云川', idCardNo: '320583', validEndDate: '2030-01-01' }
  expect(idCardOcrTag(card, undefined)).toBeNull()
  const front = acceptRecognition(ID_CARD_FRONT, {}, card)
  expect(idCardOcrTag(card, front)).toBe('["name","idNumber"]')

  const back = acceptRecognition(
    ID_CARD_BACK,
    { idCardOcrDTO: { authority: '公安局', timeLimit: '长期' } },
    card,
  )
  expect(card).toMatchObject({ name: '赵云川', isLongTerm: true, validEndDate: '' })
  expect(idCardOcrTag(card, back)).toBe('[]')
})

test('a permit number keeps its digits, full-width ones too', () => {
  expect(normalizeLicenseDigits('许可证 １2３a④4号')).toBe('1234')
})
