/*
 * Checks what photos of papers do to their forms and which manual changes are then reported. The
 * tests run the real paper definitions through acceptRecognition, which changes the form in place
 * and returns the values that the tags compare with. The last group photographs a wrong paper
 * first and then another, to see what of the first remains.
 */
import { expect, test } from 'vitest'
import type { RecognisedBusinessLicense, Recognition } from '@/api/pictures/recognition'
import { filledOf } from '@/utils/records'
import { blankIdCard, ID_CARD_BACK, ID_CARD_FRONT, idCardOcrTag } from './id-card'
import { blankLicence, LICENCE_PHOTO, licenceOcrTag, type Licence } from './licence'
import { blankPermit, PERMIT_PHOTO } from './permit'
import { acceptRecognition, normalizeLicenseDigits, type PaperPhoto } from './photo'

function photograph(read: RecognisedBusinessLicense) {
  // The capital is filled beforehand, so a case can show that an unreadable one leaves it alone.
  const licence = { ...blankLicence(), registeredCapital: '7' }
  // The credit code makes the read succeed. `read` comes last, so a case may replace either
  // default.
  const businessLicenseOcrDTO = { creditcode: '91ＡＢ', name: '云栈（苏州）', ...read }
  const recognition = { businessLicenseOcrDTO }
  return { licence, read: acceptRecognition(LICENCE_PHOTO, recognition, licence, blankLicence()) }
}

// 1234567 yuan is 123.4567 units of 10,000, rounded to 123.46. A named end date beats the
// long-term flag, and the text "false" doesn't count as long-term.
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

// Narrow letters and brackets equal the full-width ones that were read, so the first case reports
// nothing. In the second, "100.00" differs from "100" as text.
test.each<[Partial<Licence>, string[]]>([
  [{ socialCreditCode: '91AB', companyName: '云栈(苏州)' }, []],
  [{ registeredCapital: '100.00' }, ['registerCapital']],
  [{ companyName: '云栈', isLongTerm: false, validEndDate: '2030-01-01' }, ['companyName', 'licenseEndDate']],
])('after %j was typed over a licence, the reviewer is told of %j', (typed, changed) => {
  // 1000000 yuan is put into the form as "100".
  const { licence, read } = photograph({ regcap: '1000000', longTermValid: true })
  expect(licenceOcrTag({ ...licence, ...typed }, read)).toBe(JSON.stringify(changed))
})

test('a side that couldn’t be read counts as typed by hand; one that wasn’t photographed doesn’t count', () => {
  const card = { ...blankIdCard(), name: '赵云川', idCardNo: '320583', validEndDate: '2030-01-01' }
  // Without any photo there is nothing to compare, hence null and not an empty list.
  expect(idCardOcrTag(card, undefined)).toBeNull()
  // The empty recognition makes the read fail, so the blanks are returned. Name and number differ
  // from them; the address is empty on both sides, and the typed end date isn't among the front's
  // blanks.
  const front = acceptRecognition(ID_CARD_FRONT, {}, card, blankIdCard())
  expect(idCardOcrTag(card, front)).toBe('["name","idNumber"]')

  const back = acceptRecognition(
    ID_CARD_BACK,
    { idCardOcrDTO: { authority: '公安局', timeLimit: '长期' } },
    card,
    blankIdCard(),
  )
  // The emblem side replaces the typed end date but doesn't touch the name from the other side.
  expect(card).toMatchObject({ name: '赵云川', isLongTerm: true, validEndDate: '' })
  expect(idCardOcrTag(card, back)).toBe('[]')
})

test('a permit number keeps its digits, full-width ones too', () => {
  // The circled ④ isn't among the full-width characters that are converted, so it is dropped like
  // the letter and the words.
  expect(normalizeLicenseDigits('许可证 １2３a④4号')).toBe('1234')
})

/**
 * Holds a value for each unseen field of the four papers, so a leftover in one of them would show.
 */
const WRONG: Recognition = {
  businessLicenseOcrDTO: {
    creditcode: '91A',
    name: '云栈',
    frname: '赵云川',
    date: '2016-05-18',
    timeStart: '2016-05-18',
    timeEnd: '2036-05-18',
    address: '昆山',
    scope: '建材',
    type: '有限责任公司',
  },
  roadBusinessLicenseOcrDTO: {
    businessName: '云栈',
    permitNumber: '320',
    issuingAuthority: '交通局',
    issueDate: '2016-05-18',
    validityDeadline: '2036-05-18',
    businessScope: '普货',
    address: '昆山',
    economicNature: '有限责任公司',
  },
  idCardOcrDTO: {
    name: '赵云川',
    idCard: '320583',
    address: '昆山',
    birthday: '1988-06-12',
    nation: '汉',
    sex: '男',
    authority: '公安局',
    issueDate: '2016-05-18',
    timeLimit: '2036-05-18',
  },
}

/** What a form holds of a paper that is photographed after a wrong one. */
const retake =
  <Fields extends object>(paper: PaperPhoto<Fields>, before: Fields) =>
  (recognition: Recognition) => {
    // Works on a copy: `before` must stay as it was, because both calls reset the unseen fields
    // from it.
    const fields = { ...before }
    acceptRecognition(paper, WRONG, fields, before)
    acceptRecognition(paper, recognition, fields, before)
    // Empty texts are dropped but false stays, which is why isLongTerm: false appears in the
    // expected results.
    return filledOf(fields)
  }

const licence = retake(LICENCE_PHOTO, blankLicence())
/**
 * Has a legal person and an address before any photo; these must come back once the wrong paper's
 * are discarded.
 */
const storedLicence = retake(LICENCE_PHOTO, { ...blankLicence(), legalPerson: '许禾川', address: '常熟' })
const term = { validEndDate: '2036-05-18', isLongTerm: false }

// With {} the second read fails: visible fields keep the wrong paper's values, unseen ones return
// to `before`. In the second case the read succeeds without a name or a term, so those are
// cleared, and the wrong legal person goes too.
test.each<[string, (recognition: Recognition) => object, Recognition, object]>([
  ['licence', licence, {}, { socialCreditCode: '91A', companyName: '云栈', ...term }],
  [
    'licence without its legal person',
    licence,
    { businessLicenseOcrDTO: { creditcode: '91B', address: '无锡' } },
    { socialCreditCode: '91B', address: '无锡', isLongTerm: false },
  ],
  [
    'licence of a known company',
    storedLicence,
    {},
    { socialCreditCode: '91A', companyName: '云栈', legalPerson: '许禾川', address: '常熟', ...term },
  ],
  ['permit', retake(PERMIT_PHOTO, blankPermit()), {}, { licenseName: '云栈', licenseNo: '320', ...term }],
  [
    'portrait side',
    retake(ID_CARD_FRONT, blankIdCard()),
    {},
    { name: '赵云川', idCardNo: '320583', detailAddr: '昆山', isLongTerm: false },
  ],
  ['emblem side', retake(ID_CARD_BACK, blankIdCard()), {}, term],
])(
  'of a wrong paper, only what its rows show outlasts the next photo: %s',
  (_, photographNext, read, left) => {
    // Compares the whole remainder, so an unexpected leftover fails the case as well as a missing
    // value.
    expect(photographNext(read)).toEqual(left)
  },
)
