/*
 * Describes the logged-in account to the app: who it is, where it works and how far its
 * certifications have come. The answers are put together on each request from the person, company
 * and employee behind the account, any of which may be absent, and nothing is changed here. The
 * audit remark is the one piece that comes from the state of another area, the real names.
 */
import type { findPlfUser, queryUserInfo } from '../../../src/api/account/account'
import type { LatestStatus, queryLatestStatus } from '../../../src/api/account/account-status'
import { ok } from '../../answer'
import { area } from '../../area'
import { plfUserIdOf, usernameOf, type Account, type Organisation } from '../../people/people'
import realNames from './real-names'

/**
 * Without an organisation the fields are empty strings rather than missing, so the answer keeps
 * its shape for the company as a whole.
 */
const organisationOf = (organisation?: Organisation) => ({
  orgId: organisation?.bizId ?? '',
  orgName: organisation?.orgName ?? '',
  orgShortName: organisation?.orgShortName ?? '',
  curOrgStatus: '10',
})

/**
 * An employee's login name goes before the person's phone, so an employee account without a bound
 * person still has a name. The home organisation comes from the employee, the current one from the
 * last switch, and the two can differ.
 */
function userInfo(user: Account, authRemark?: string) {
  const { person, company, employee } = user
  const belongOrg = organisationOf(employee?.organisation)
  return {
    mtUserDTO: {
      userBaseId: person?.userBaseId,
      loginId: user.loginId,
      userName: employee?.loginName ?? person?.phone,
      username: usernameOf(user),
      phoneNum: person?.phone ?? '',
      accountType: employee ? 20 : 10,
      mtLevelType: employee?.isAdministrator ? '1' : '2',
      isMtUser: Boolean(employee && person),
      isDefaultCompany: Boolean(employee?.isDefaultCompany),
      isBindPersonalAccount: Boolean(employee && person),
      platformCode: '40',
      realNameStatus: person?.realNameStatus ?? '10',
      authRemark,
    },
    memberDTO: { id: person?.userBaseId, realName: person?.name ?? '' },
    companyDTO: company && {
      companyId: company.companyId,
      companyName: company.companyName,
      companyShortName: company.companyShortName,
      companyType: company.companyType,
      realnameStatus: company.realnameStatus,
    },
    belongOrg,
    defaultOrg: belongOrg,
    currentOrg: organisationOf(user.currentOrganisation),
    tokenInfoDTO: {
      userId: person?.userId ?? '0',
      operatorId: employee?.operatorId ?? '',
      loginName: employee?.loginName ?? person?.phone,
      companyId: company?.companyId ?? '',
    },
    orchTokenInfoDTO: { loginName: employee?.loginName ?? person?.phone },
  }
}

/**
 * Stands in for the company's status as long as the account has no company, so that the app finds
 * the same kind of fields either way.
 */
const noCompany: LatestStatus = {
  latestOpenStatus: '0',
  businessLicenseStatus: '0',
  authorizeStatus: '0',
  roadTransportStatus: '0',
  acctOpenApply: '0',
  signUrl: '',
  errorMsg: '',
  qualificationExpireControlSwitch: '20',
  expireSubmitFlag: '0',
  companyType: '',
  carryCooperatoryTypeList: [],
}

const users = area()

// The remark is looked up only for an account with a person; otherwise it stays undefined.
users.on<typeof queryUserInfo>('S /mt-user/get-user-info', ({ of, user }) =>
  ok(userInfo(user, user.person && of(realNames).remarks.get(user.person))),
)

users.on<typeof queryLatestStatus>('S /mt-user/query-latest-status', ({ user }) => {
  const latestRealNameStatus = user.person?.realNameStatus ?? '10'
  if (!user.company) return ok({ ...noCompany, latestRealNameStatus })
  // The two certificate fields are taken out here only to keep them from the answer; the rest of
  // the status is passed on.
  const { certStatus: _status, certValidTime: _validTime, ...status } = user.company.status
  return ok({ ...status, latestRealNameStatus })
})

users.on<typeof findPlfUser>('S /plf-company-member-plf-usr/find-plf-user', ({ user }) =>
  ok({ plfUserId: user.person ? plfUserIdOf(user.person) : null }),
)

export default users
