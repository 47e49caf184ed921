/*
 * Checks how raw status codes turn into what the user reads and where they are sent, for missing
 * papers, the wallet and a lapsed licence. The cases are tables of small overrides on a common
 * base, so a row shows only the codes that matter to it. Several rows fix the order in which
 * papers are reported, which callers see as the one problem returned.
 */
import { expect, test } from 'vitest'
import type { LatestStatus } from '@/api/account/account-status'
import { CertificationStep } from '../papers'
import { describeWallet, findMissingPaper } from '.'
import { describeLapse } from './lapse'

/**
 * The letter is expired ('6') but still counts as approved, so this base lacks nothing and a row's
 * own codes alone decide its result.
 */
const certified: LatestStatus = {
  businessLicenseStatus: '3',
  authorizeStatus: '6',
  roadTransportStatus: '3',
  acctOpenApply: '3',
}

// Papers that need action come before papers in audit: with the licence at '1' and the letter at
// '2', the letter is reported. When the rest are all in audit, the permit is named first.
test.each<[string, LatestStatus, string | undefined, string?]>([
  ['nothing is missing', {}, undefined],
  [
    'no licence',
    { businessLicenseStatus: '0' },
    '企业营业执照信息未提交,请提交',
    '/subs/user/profile/index?type=add',
  ],
  [
    'a licence that was only saved',
    { businessLicenseStatus: '00', authorizeStatus: '0' },
    '企业营业执照信息未提交,请提交',
    '/subs/user/profile/index?type=add',
  ],
  [
    'a refused letter, although the licence is still in audit',
    { businessLicenseStatus: '1', authorizeStatus: '2' },
    '企业授权委托书信息审核不通过',
    '/subs/user/delegation-form/index?type=update',
  ],
  [
    'a permit that was only saved',
    { roadTransportStatus: '00' },
    '企业道路运输经营许可未提交,请提交',
    '/subs/user/road-form/index?type=update',
  ],
  [
    'an account opening that never began',
    { acctOpenApply: undefined },
    '开户信息未认证,您暂不能操作',
    '/subs/user/enterprise-info-form/index?type=update',
  ],
  [
    'several papers in audit',
    { authorizeStatus: '1', roadTransportStatus: '1', acctOpenApply: '1' },
    '企业道路运输经营许可信息审核中',
  ],
  ['an account opening in audit', { acctOpenApply: '1' }, '开户信息审核中,您暂不能操作'],
  [
    'a status that nobody knows',
    { authorizeStatus: '9' },
    '请先完成企业信息认证',
    '/subs/user/profile/index',
  ],
])('what keeps a company from being certified: %s', (_, status, msg, path) => {
  // Without a company type no paper is exempt, so all four are examined here.
  const missing = findMissingPaper({ ...certified, ...status }, { accountOpening: true, roadPermit: true })
  // Both sides collapse to undefined when nothing is missing. A row with a message but no path
  // expects an undefined path, since a paper in audit leaves the user only to wait.
  expect(missing && [missing.msg, missing.path]).toEqual(msg && [msg, path])
})

// For type 72 neither letter, permit nor account opening holds the company up; for 71 the letter
// does. In the third row the letter is in audit too, yet the licence is named because the letter
// was filtered out first.
test.each<[string, LatestStatus, string | undefined]>([
  ['72', { authorizeStatus: '0', roadTransportStatus: '0', acctOpenApply: '0' }, undefined],
  ['72', { authorizeStatus: '1' }, undefined],
  ['72', { businessLicenseStatus: '1', authorizeStatus: '1' }, '企业营业执照信息审核中'],
  ['71', { roadTransportStatus: '0', acctOpenApply: '0' }, undefined],
  ['71', { authorizeStatus: '0', acctOpenApply: '0' }, '企业授权委托书未提交,请提交'],
  ['1', { acctOpenApply: '0' }, '开户信息未认证,您暂不能操作'],
])('a company of type %s with %j lacks: %s', (companyType, status, msg) => {
  const latest = { ...certified, companyType, carryCooperatoryTypeList: ['90'], ...status }
  expect(findMissingPaper(latest, { accountOpening: true, roadPermit: true })?.msg).toBe(msg)
})

// Codes '0' and '1' would each be reported, but with both needs off only the licence ('3') and the
// letter ('6') are examined, and both pass.
test('permit and account opening count only where they are needed', () => {
  const status = { ...certified, roadTransportStatus: '0', acctOpenApply: '1' }
  expect(findMissingPaper(status, { accountOpening: false, roadPermit: false })).toBeUndefined()
})

test.each([
  ['can only manage its own business', [], '您当前企业类型为TMS企业'],
  ['is on its way to the professional edition', ['70'], '专业版资料审核已通过'],
])('a TMS company that %s is told so, and led nowhere', (_, carryCooperatoryTypeList, text) => {
  // The licence must be unapproved here: with every paper approved the function returns before it
  // looks at the TMS cases. The approved letter is what the upgrading case also requires.
  const status = {
    companyType: '5',
    authorizeStatus: '3',
    businessLicenseStatus: '0',
    carryCooperatoryTypeList,
  }
  const missing = findMissingPaper(status, { accountOpening: true, roadPermit: false })
  // A defined `path` would fail this comparison, which is how the row shows that the user is led
  // nowhere.
  expect(missing).toEqual({ title: '提示', msg: expect.stringContaining(text) })
})

// Status '15' covers two situations that only `signUrl` tells apart: an address leads to signing,
// '0' to waiting for the bank.
test.each<[string, LatestStatus, object | undefined]>([
  ['open', { latestOpenStatus: '51' }, undefined],
  ['never opened', { latestOpenStatus: '80' }, { msg: '请先完成企业开户', next: 'open' }],
  [
    'waiting for a signature',
    { latestOpenStatus: '15', signUrl: 'https://sign/x?a=1' },
    { title: '提醒', confirmButtonText: '确定签署', next: { sign: 'https://sign/x?a=1' } },
  ],
  [
    'waiting for the bank',
    { latestOpenStatus: '15', signUrl: '0' },
    { title: '钱包开通状态', msg: '银行开户中，请您等待开户结果', next: 'wait' },
  ],
  ['refused', { latestOpenStatus: '52', errorMsg: '户名不符' }, { msg: '钱包开户失败:户名不符' }],
  ['in no state at all', {}, { msg: '', next: 'open' }],
])('a wallet that is %s', (_, status, problem) => {
  const found = describeWallet(status)
  if (problem) expect(found).toMatchObject(problem)
  else expect(found).toBeUndefined()
})

test.each<[LatestStatus, string | undefined]>([
  [{ businessLicenseStatus: '6' }, '已过期'],
  [{ businessLicenseStatus: '1', expireSubmitFlag: 1 }, '审核中'],
  [{ businessLicenseStatus: '2', expireSubmitFlag: '1' }, '审核不通过'],
  [{ businessLicenseStatus: '2', expireSubmitFlag: '0' }, undefined],
  [{ businessLicenseStatus: '3', expireSubmitFlag: '1' }, undefined],
  [{ businessLicenseStatus: '6', qualificationExpireControlSwitch: '10' }, undefined],
])('an expired licence blocks until its successor is approved: %j', (status, state) => {
  // The row is spread last, so its '10' can turn off the enforcement that '20' sets for the
  // others.
  expect(
    describeLapse({ qualificationExpireControlSwitch: '20', ...status }, CertificationStep.LICENCE),
  ).toBe(state)
})
