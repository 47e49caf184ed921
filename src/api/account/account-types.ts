/** What the login services return; the server's other fields stay in it. */
export interface TokenModel {
  token?: string
  /** The token of the account that was switched to. */
  targetToken?: string
  /** 1: the account's deregistration has been applied for. */
  revokedStatus?: number | string
}

export interface PlatformUser {
  userId?: string
  /** Missing while the account belongs to no person. */
  userBaseId?: string
  loginId: string
  userName?: string
  /** The account's name at the older services. */
  username?: string
  phoneNum?: string
  /** `AccountType` */
  accountType: number
  /** "1": administrator */
  mtLevelType?: string
  isMtUser?: boolean
  isDefaultCompany?: boolean
  isBindPersonalAccount?: boolean
  /** `PlatformCode` */
  platformCode?: string
  /** `RealNameStatus` */
  realNameStatus?: string
  /** Why the real name was refused. */
  authRemark?: string
  idCardNo?: string
}

interface Company {
  companyId: string
  companyName?: string
  companyShortName?: string
  /** `CompanyType` */
  companyType?: string
  /** `CompanyRealnameStatus` */
  realnameStatus?: string
  /** "10": it is a network main body itself. */
  isInternetCompany?: string
  levelType?: string
}

interface Organisation {
  orgId: string
  orgName?: string
  orgShortName?: string
  curOrgStatus?: string
}

export interface TokenInfo {
  userId?: string
  operatorId?: string
  loginName?: string
  companyId?: string
}

export interface UserInfoModel {
  mtUserDTO?: PlatformUser
  companyDTO?: Company
  memberDTO?: { id?: string; realName?: string; avatarUrl?: string; idCardNo?: string }
  belongOrg?: Organisation
  currentOrg?: Organisation
  defaultOrg?: Organisation
  tokenInfoDTO?: TokenInfo
  orchTokenInfoDTO?: TokenInfo
}
