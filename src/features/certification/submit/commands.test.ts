/*
 * Checks how the papers of a company become the commands that are sent. `entered` builds them from
 * a blank form and a patch, as for a new company; `loaded` builds them from a stored answer, which
 * stays beside the form because the builders also read from it. The builders are called directly
 * and send nothing. Most cases change one or two fields and compare just the parts of the command
 * that depend on them.
 */
import { expect, test } from 'vitest'
import type { EnterpriseQualification } from '@/api/certification/certification'
import { CertificationStep } from '@/features/account/papers'
import { applyPatch, type Patch } from '@/utils/records'
import { blankForm, formOfStored, type EnterpriseCertificationForm as Form } from '../form/model'
import {
  buildAccountChange,
  buildAuthorizeApplyCommand,
  buildCertificationCommand,
  buildLicenceChange,
} from './commands'

/**
 * The patch is applied to the blank form in place, and the form is made anew on each call, so one
 * case can't leak into the next. There is no `stored`, so the builders fall back on their defaults
 * for a new company.
 */
function entered(fields: Patch<Form>) {
  const form = blankForm()
  applyPatch(form, fields)
  return { form, recognitions: {} }
}

const loaded = (stored: EnterpriseQualification) => ({ form: formOfStored(stored), recognitions: {}, stored })

// An untouched letter has the legal person as trustee: no signature, no file, but the exchange
// (22) is granted. Another trustee signs online by default, and is then left out of the persons.
// Sign type 10 is on paper: the file goes along, and 22 is added just when it is asked for.
test.each<[Patch<Form['letter']>, string, string, string, number]>([
  [{}, '30', '', '46,1,22', 2],
  [{ isLegalPersonTrustee: false }, '20', '', '46,1', 1],
  [{ isLegalPersonTrustee: false, signType: '10' }, '10', 'letter.png', '46,1', 2],
  [{ isLegalPersonTrustee: false, signType: '10', hasExchange: true }, '10', 'letter.png', '46,1,22', 2],
])('a letter with %j goes as sign type %s', (letter, signType, file, platforms, persons) => {
  // Each row starts with an uploaded file, so an empty key in the command means that the builder
  // dropped it.
  const command = buildCertificationCommand(
    entered({ letter: { ossKey: 'letter.png', ...letter } }),
    undefined,
    CertificationStep.ACCOUNT,
  )
  expect(command.orchCompanyAuthorizeApplyCommand).toMatchObject({
    signType,
    legalPersonAuthOssKey: file,
    addAuthorizedPlatformCode: platforms,
  })
  expect(command.orchCompanyQualPsnApplyCommandList).toHaveLength(persons)
})

// The same papers are built twice with a different last step. The permit that is null at the
// letter step appears once the last step is the account, which shows that building doesn't change
// the form.
test('a step that is skipped isn’t sent, and stays in the form for another try', () => {
  const papers = entered({ permit: { licenseNo: '3205' }, account: { email: 'a@b.cn' } })
  expect(buildCertificationCommand(papers, undefined, CertificationStep.LETTER)).toMatchObject({
    orchRoadTransportCreateCommand: null,
    orchCompanyAcctOpenApplyCommand: null,
  })
  expect(
    buildCertificationCommand(papers, undefined, CertificationStep.ACCOUNT).orchRoadTransportCreateCommand
      ?.licenseNo,
  ).toBe('3205')
})

// The first two rows differ only in the user's own type, and just '7' is passed on as the previous
// one. The third has a blank form, which goes as '1' and names no previous type although the
// user's is '7'.
test.each([
  [{ companyType: '7', carryCooperatorType: '90' }, '7', '71', '7'],
  [{ companyType: '7', carryCooperatorType: '90' }, '1', '71', undefined],
  [{}, '7', '1', undefined],
])('%j, by a user of type %s, becomes type %s', (kind, ownType, companyType, preCompanyType) => {
  const command = buildCertificationCommand(entered(kind), ownType, CertificationStep.ACCOUNT)
  expect([command.companyType, command.preCompanyType]).toEqual([companyType, preCompanyType])
})

test('a stored licence goes back with the key of its picture, and with the name that its form shows', () => {
  const change = buildLicenceChange(
    loaded({
      companyBusinessLicenseDTO: { forntFileUrl: 'https://host/a/b.png?x=1' },
      orchCompanyQualPsnApplyDTO: [{ id: '9', certBizType: '10', name: '赵云川', validEndDate: '2030.1.5' }],
    }),
  )
  // A password that the platform doesn’t tell isn’t emptied.
  expect(change).not.toHaveProperty('adminPassword')
  expect(change).toMatchObject({
    frontFileUrl: 'a/b.png',
    name: '赵云川',
    legalPerson: '赵云川',
    plfCompanyQualPsnApplyCommand: { id: '9', validEndDate: '20300105', validIsLong: '21' },
  })
})

// The numbers 1975X and 1975x count as the same, so birthday, nation and gender come from the
// stored person. Another number takes nothing over, and neither do two empty numbers, which must
// not count as a match.
test.each([
  ['1975X', '1975x', ['19750614', '回', '1']],
  ['1975X', '1992', ['', '', '']],
  ['', '', ['', '', '']],
])(
  'with a card that can’t be read, who was stored as “%s” and has “%s” now is sent as %j',
  (known, now, sent) => {
    // Stored as the legal person alone, yet the trustee gets the details too: the match goes by
    // number and not by role.
    const person = { certBizType: '10', idCardNo: known, birthday: '1975.6.14', nation: '回', gender: '男' }
    const papers = loaded({ orchCompanyQualPsnApplyDTO: [person] })
    // Emptied after loading, since the form has been filled from the same stored person.
    const unread = { idCardNo: now, birthday: '', nation: '', gender: '' }
    Object.assign(papers.form.legalPerson, unread)
    Object.assign(papers.form.trustee, unread)
    papers.form.letter.isLegalPersonTrustee = false
    const entries = [
      buildLicenceChange(papers).plfCompanyQualPsnApplyCommand,
      buildAuthorizeApplyCommand(papers),
    ]
    for (const { birthday, nation, gender } of entries) expect([birthday, nation, gender]).toEqual(sent)
  },
)

test.each([
  ['10', '20'],
  ['20', '10'],
])('a letter stored with sign type %s is one of type %s', (signType, sent) => {
  // The trustee has to be someone other than the legal person, or both cases would be sent with
  // sign type 30. The codes swap while the form is loaded; the builder passes on what the form
  // holds.
  const orchCompanyQualPsnApplyDTO = [{ certBizType: '20', authIdentityFlag: '20' }]
  const papers = loaded({ orchCompanyAuthorizeApplyDTO: { signType }, orchCompanyQualPsnApplyDTO })
  expect(buildAuthorizeApplyCommand(papers).signType).toBe(sent)
})

test('a trustee who comes after the legal person is given the exchange only when that is asked for', () => {
  // The stored codes include 22, but the command is built from the form, so they don't carry over
  // to a new trustee who signs on paper.
  const papers = loaded({ orchCompanyAuthorizeApplyDTO: { authorizedPlatformCode: '46,1,22' } })
  Object.assign(papers.form.letter, { isLegalPersonTrustee: false, signType: '10' })
  expect(buildAuthorizeApplyCommand(papers).addAuthorizedPlatformCode).toBe('46,1')
})

// A draft (00) keeps its id and so goes on as the same application. With another status the id is
// left undefined.
test.each([
  ['00', '6'],
  ['2', undefined],
])('an account opening with the status %s is sent with the id %s', (auditStatus, id) => {
  const orchCompanyAcctOpenApplyDTO = {
    id: '6',
    auditStatus,
    paySignType: '20',
    onlinePayConfirmUrl: 'https://host/a/b.pdf?x',
  }
  expect(buildAccountChange(loaded({ orchCompanyAcctOpenApplyDTO }))).toMatchObject({
    id,
    onlinePayConfirmOsskey: 'a/b.pdf',
    templateId: '1017',
  })
})
