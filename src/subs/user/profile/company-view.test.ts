/*
 * Checks the papers on the profile as the words a user would read. The company helper turns a
 * short list of status codes into full CompanyPapers, and each case compares the step lines,
 * followed by the reminder lines, with the expected texts. A second test covers the lookup of the
 * signing SMS.
 */
import { expect, test } from 'vitest'
import type { LatestStatus } from '@/api/account/account-status'
import type { EnterpriseQualification } from '@/api/certification/certification'
import { AUDIT_ETA_HINT } from '@/features/profile/papers/paper-line'
import { wordsOf } from '@/features/profile/papers/testing'
import { hasSigningSms, reminderLines, stepLines, type CompanyPapers } from './company-view'

/**
 * The codes go by position: licence, permit, letter, account. They fill both latestStatus and the
 * aptitude list, where index 0 becomes orderBy 1. With ['3', '3', '2'] there is no fourth entry
 * and acctOpenApply is undefined, which is what brings up the account reminder in the second case.
 * A '3' in first place also makes the company certified and its licence verified.
 */
const company = (
  statuses: string[],
  latestStatus: LatestStatus,
  qualification: EnterpriseQualification = {},
): CompanyPapers => ({
  companyId: '1',
  isCertified: statuses[0] === '3',
  latestStatus: {
    roadTransportStatus: statuses[1],
    authorizeStatus: statuses[2],
    acctOpenApply: statuses[3],
    ...latestStatus,
  },
  qualification,
  verificationStatus: {
    businessLicenseVerifyStatus: statuses[0] === '3' ? '2' : '1',
    aptitudeStatusList: statuses.map((aptitudeStatus, index) => ({ orderBy: index + 1, aptitudeStatus })),
  },
})

const REWARD = '认证成功后，发单或接单成功均有惊喜奖励，快点行动吧！'
/**
 * Gives the tag 签署失败 in the second case and still allows the SMS lookup in the last test.
 */
const FAILED_SIGNING = {
  orchCompanyAuthorizeApplyDTO: { signType: '20', signStatus: '300', auditStatus: '20' },
}

// prettier-ignore
const CASES: [string, CompanyPapers, string[]][] = [
  ['a shipper in review', company(['1', '0', '0', '0'], { companyType: '1' }),
    [`营业执照 审核中 ${AUDIT_ETA_HINT}`, '道路运输经营许可证 去更新', '授权委托书 去更新', '开户许可证', `道路运输经营许可证未认证 去认证 ${REWARD}`]],
  ["a shipper whose new administrator's letter wasn't signed", company(['3', '3', '2'], { companyType: '1' }, { ...FAILED_SIGNING, currentAdmin: { id: '7' } }),
    ['营业执照 审核通过 查看原管理员 去更新', '道路运输经营许可证 审核通过 去更新', '授权委托书 签署失败 去变更', '企业开户信息未认证 去认证']],
  ['a person', company(['3', '0', '0', '0'], { companyType: '72', carryCooperatoryTypeList: ['90'] }),
    ['创建人实名 审核通过 去更新']],
  ['a small enterprise', company(['3', '0', '0', '0'], { companyType: '71', carryCooperatoryTypeList: ['90'] }),
    ['营业执照 审核通过 去更新', '授权委托书 去更新', '授权委托书未认证 去认证']],
  ['a state-owned company', company(['3', '3', '0', '3'], { companyType: '8', carryCooperatorType: '30', carryCooperatoryTypeList: ['30'] }),
    ['营业执照 审核通过 去更新', '授权委托书未认证 无需认证']],
]

test.for(CASES)('the papers of %s', ([, papers, lines]) =>
  expect([...stepLines(papers), ...reminderLines(papers)].map(wordsOf)).toEqual(lines),
)

test('the signing SMS can be looked up until the letter is signed', () => {
  // The status list can be empty because hasSigningSms reads only the letter and the company type.
  expect(hasSigningSms(company([], {}, FAILED_SIGNING))).toBe(true)
  const signed = { orchCompanyAuthorizeApplyDTO: { signType: '20', signStatus: '200', auditStatus: '10' } }
  expect(hasSigningSms(company([], {}, signed))).toBe(false)
})
