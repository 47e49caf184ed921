/*
 * Checks which identity card remains after a licence photo has changed the legal person's name.
 * Each test builds a certification, sets the card, plays a photo and calls fitCardToLicence, then
 * compares the card. The professional edition stands for a form that shows the card, TMS for one
 * that doesn't.
 */
import { expect, test } from 'vitest'
import type { EnterpriseQualification } from '@/api/certification/certification'
import { CarryCooperatorType } from '@/configs/business-enums'
import type { Certification } from '@/features/certification/form/certification'
import { blankForm } from '@/features/certification/form/model'
import { fitCardToLicence } from './legal-person'

const { PROFESSIONAL, TMS } = CarryCooperatorType
const ZHAO = { name: '赵云川', idCardNo: '1988' }
const GULI = { name: '阿依·古丽', idCardNo: '1990' }
/**
 * A number without a name: the card is kept and takes its name from the licence.
 */
const NAMELESS = { name: '', idCardNo: '1988' }
/**
 * Both the licence and the card name 许禾川, so a licence that names this person again can fetch the
 * card with 1975.
 */
const STORED = {
  companyBusinessLicenseDTO: { legalPerson: '许禾川' },
  orchCompanyQualPsnApplyDTO: [{ certBizType: '10', name: '许禾川', idCardNo: '1975' }],
}

const certificationOf = (edition: string, stored?: EnterpriseQualification): Certification => ({
  mode: stored ? 'update' : 'add',
  form: { ...blankForm(), carryCooperatorType: edition },
  stored,
  recognitions: {},
  stepEntries: [],
  isSubmitted: false,
})

/** What the licence names then; a photo that can't be read leaves a known company's with the stored name. */
function photograph(certification: Certification, legalPerson: string, stored = '') {
  certification.form.licence.legalPerson = legalPerson || stored
  // The recognised name stays empty for an unread photo even when the licence field holds the
  // stored name. That difference is how fitCardToLicence tells the two apart.
  certification.recognitions.licence = { legalPerson }
}

// Only the professional edition shows the card. A photo that can't be read names nobody.
test.each([
  ['its owner', PROFESSIONAL, ZHAO, '赵云川', ZHAO],
  ['its owner, with another dot', TMS, GULI, '阿依•古丽', GULI],
  ['somebody else', PROFESSIONAL, ZHAO, '林晓禾', { name: '林晓禾', idCardNo: '' }],
  ['somebody else', TMS, ZHAO, '林晓禾', { name: '林晓禾', idCardNo: '' }],
  ['whom it named before', PROFESSIONAL, ZHAO, '赵云州', ZHAO],
  ['nobody', PROFESSIONAL, ZHAO, '', ZHAO],
  ['nobody', TMS, ZHAO, '', { name: '', idCardNo: '' }],
  ['the first name for a card', PROFESSIONAL, NAMELESS, '赵云川', ZHAO],
])(
  'with a licence that names %s, edition %s turns the card %j by %j into %j',
  (_, edition, card, named, left) => {
    const certification = certificationOf(edition)
    Object.assign(certification.form.legalPerson, card)
    photograph(certification, named)
    // The earlier name is the same in each row. It matters where the licence names 赵云州 again: the
    // card of 赵云川 stays, since the licence has not changed its person.
    fitCardToLicence(certification, '赵云州')
    expect(certification.form.legalPerson).toMatchObject(left)
  },
)

test.each([PROFESSIONAL, TMS])(
  'a change that names the stored person again has their card back: %s',
  edition => {
    const certification = certificationOf(edition, STORED)
    Object.assign(certification.form.legalPerson, { name: '许禾川', idCardNo: '1975' })
    // The rounds build on each other. The first replaces the stored card with a blank one for 林晓禾,
    // and the second finds 许禾川 among the stored names and restores 1975.
    for (const [named, before, idCardNo] of [
      ['林晓禾', '许禾川', ''],
      ['许禾川', '林晓禾', '1975'],
    ] as const) {
      photograph(certification, named)
      fitCardToLicence(certification, before)
      expect(certification.form.legalPerson).toMatchObject({ name: named, idCardNo })
    }
  },
)

test('a new legal person’s card outlasts a photo of the licence that can’t be read', () => {
  const certification = certificationOf(PROFESSIONAL, STORED)
  const card = { name: '林晓禾', idCardNo: '1992' }
  Object.assign(certification.form.legalPerson, card)
  // The licence now says 许禾川 and the card 林晓禾, yet nothing was recognised, so the card with 1992
  // must stay.
  photograph(certification, '', '许禾川')
  fitCardToLicence(certification, '林晓禾')
  expect(certification.form.legalPerson).toMatchObject(card)
})
