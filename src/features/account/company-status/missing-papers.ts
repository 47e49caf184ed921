import type { LatestStatus } from '@/api/account/account-status'
import { CertificationStatus } from '@/configs/business-enums'
import { PROFILE_PAGE } from '@/configs/routes'
import { isTmsCompanyUpgrading, isTmsOnlyCompany } from '@/features/account/editions'
import type { PageAddress } from '@/kit/pages'
import { accountOpeningPage, letterFormPage, licenceFormPage, papersPage, permitFormPage } from '../pages'

export interface MissingPaper {
  title: string
  msg: string
  /** The page that mends it; absent when the user can only wait. */
  path?: PageAddress
}

interface Paper {
  field: 'businessLicenseStatus' | 'authorizeStatus' | 'roadTransportStatus' | 'acctOpenApply'
  /** What to tell and where to go, by status. */
  problems: Record<string, [msg: string, path: PageAddress]>
  inAudit: string
}

const { UNCERTIFIED, DRAFT, AUDITING, FAILED, SUCCESS, EXPIRED } = CertificationStatus

const notSubmitted = (msg: string, path: PageAddress): Paper['problems'] => ({
  [UNCERTIFIED]: [msg, path],
  [DRAFT]: [msg, path],
})

const LICENCE: Paper = {
  field: 'businessLicenseStatus',
  problems: {
    ...notSubmitted('企业营业执照信息未提交,请提交', papersPage.address({ type: 'add' })),
    [FAILED]: ['企业营业执照信息审核不通过', licenceFormPage.address({ type: 'update' })],
  },
  inAudit: '企业营业执照信息审核中',
}

const LETTER_FORM = letterFormPage.address({ type: 'update' })
const AUTHORISATION_LETTER: Paper = {
  field: 'authorizeStatus',
  problems: {
    ...notSubmitted('企业授权委托书未提交,请提交', LETTER_FORM),
    [FAILED]: ['企业授权委托书信息审核不通过', LETTER_FORM],
  },
  inAudit: '企业授权委托书信息审核中',
}

export const PERMIT_FORM = permitFormPage.address({ type: 'update' })
const ROAD_PERMIT: Paper = {
  field: 'roadTransportStatus',
  problems: {
    ...notSubmitted('企业道路运输经营许可未提交,请提交', PERMIT_FORM),
    [FAILED]: ['企业道路运输经营许可信息审核不通过', PERMIT_FORM],
  },
  inAudit: '企业道路运输经营许可信息审核中',
}

const ACCOUNT_FORM = accountOpeningPage.address({ type: 'update' })
const ACCOUNT_OPENING: Paper = {
  field: 'acctOpenApply',
  problems: {
    '': ['开户信息未认证,您暂不能操作', ACCOUNT_FORM],
    [UNCERTIFIED]: ['开户信息未认证,您暂不能操作', ACCOUNT_FORM],
    [DRAFT]: ['开户申请未提交，请前往完成开户', ACCOUNT_FORM],
    [FAILED]: ['开户信息认证失败,您暂不能操作', ACCOUNT_FORM],
  },
  inAudit: '开户信息审核中,您暂不能操作',
}

/** An expired paper still counts here. */
const isApproved = (status?: string) => status === SUCCESS || status === EXPIRED

export const isLicenceApproved = (status: LatestStatus) => isApproved(status.businessLicenseStatus)

/** The first thing that keeps a company from being certified. */
export function findMissingPaper(
  status: LatestStatus,
  needs: { accountOpening: boolean; roadPermit: boolean },
): MissingPaper | undefined {
  const statusOf = ({ field }: Paper) => status[field] ?? ''
  const permit = needs.roadPermit ? [ROAD_PERMIT] : []
  const account = needs.accountOpening ? [ACCOUNT_OPENING] : []
  const papers = [LICENCE, AUTHORISATION_LETTER, ...permit, ...account]
  if (papers.every(paper => isApproved(statusOf(paper)))) return undefined

  if (isTmsOnlyCompany(status)) return { title: '提示', msg: TMS_ONLY }
  if (isTmsCompanyUpgrading(status) && status.authorizeStatus === SUCCESS)
    return { title: '提示', msg: TMS_UPGRADING }

  const title = '企业信息认证'
  for (const paper of papers) {
    const [msg, path] = paper.problems[statusOf(paper)] ?? []
    if (msg) return { title, msg, path }
  }
  const audited = [...permit, AUTHORISATION_LETTER, LICENCE, ...account].find(
    paper => statusOf(paper) === AUDITING,
  )
  if (audited) return { title, msg: audited.inAudit }
  return { title, msg: '请先完成企业信息认证', path: PROFILE_PAGE }
}

const TMS_ONLY =
  '您当前企业类型为TMS企业，当前企业仅支持管理自有业务，如需发货找司机，请在舟衡货主PC端进行企业变更操作。'
const TMS_UPGRADING = '专业版资料审核已通过，企业类型变更处理中，请稍后刷新再试。'
