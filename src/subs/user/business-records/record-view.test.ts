/*
 * Checks the lines of a business record as the words a user would read, by passing recordLines
 * through wordsOf. Each case gives changes to a common record, the papers that go with it and the
 * four expected lines.
 */
import { expect, test } from 'vitest'
import type { CompanyApply } from '@/api/account/companies'
import type { EnterpriseQualification } from '@/api/certification/certification'
import { wordsOf } from '@/features/profile/papers/testing'
import { recordLines } from './record-view'

/**
 * The editable base that each case overrides, so a case names only what differs.
 */
const RECORD = { companyId: '1', companyType: '1', editPermissionFlag: 1, businessLicenseStatus: '3' }
/**
 * currentAdmin brings out both the link to the former administrator and the transfer link. The
 * remark is what appears as the opinion on the refused letter.
 */
const REFUSED_LETTER = {
  currentAdmin: { id: '7' },
  orchCompanyAuthorizeApplyDTO: { auditStatus: '20', remark: '缺少公章' },
}

// prettier-ignore
const CASES: [string, Partial<CompanyApply>, EnterpriseQualification, string[]][] = [
  ['a company whose new letter was refused', { companyAuthorizeStatus: '2', companyRoadTransportStatus: '10', companyAcctOpenStatus: '00' }, REFUSED_LETTER,
    ['营业执照 审核通过 查看原管理员 去更新', '授权委托书 审核不通过 去变更 审核意见：缺少公章', '道路运输经营许可证 审核中', '开户许可证 未认证 去认证']],
  ['a person', { companyType: '72' }, {},
    ['创建人实名 审核通过 去更新', '授权委托书 无需认证', '道路运输经营许可证 无需认证', '开户许可证 无需认证']],
  ["somebody else's small enterprise", { companyType: '71', editPermissionFlag: 0, carryCooperatoryTypeList: ['90'] }, {},
    ['营业执照 审核通过', '授权委托书 未认证', '道路运输经营许可证 无需认证', '开户许可证 无需认证']],
  ['a fleet manager', { carryCooperatoryTypeList: ['60'], businessLicenseStatus: '1' }, {},
    ['营业执照 审核中', '授权委托书 无需认证', '道路运输经营许可证 无需认证', '开户许可证 无需认证']],
]

test.for(CASES)('the record of %s', ([, record, papers, lines]) =>
  expect(recordLines({ ...RECORD, ...record }, papers).map(wordsOf)).toEqual(lines),
)
