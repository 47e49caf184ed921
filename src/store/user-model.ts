import type { UserInfoModel } from '@/api/account/account'
import { AccountType, CompanyRealnameStatus, RealNameStatus } from '@/configs/business-enums'
import { asText } from '@/utils/text'

/** The user as the app may keep them, their ids as texts. Undefined when the model describes nobody. */
export function checkedUser(model: UserInfoModel | null | undefined): UserInfoModel | undefined {
  const user = model?.mtUserDTO
  const userBaseId = asText(user?.userBaseId)
  const loginId = asText(user?.loginId)
  if (!user || !(userBaseId || loginId)) return undefined
  const userName = user.userName && asText(user.userName)
  return { ...model, mtUserDTO: { ...user, userBaseId, loginId, userName } }
}

/** Whose account it is. One that belongs to no person yet stands for itself. */
export const personOf = (model: UserInfoModel | null) =>
  model?.mtUserDTO?.userBaseId || model?.mtUserDTO?.loginId

export const tokenInfoOf = (model: UserInfoModel | null) => model?.tokenInfoDTO ?? model?.orchTokenInfoDTO

/** What the app calls its user: the company or the real name once certified, the login before. */
export function displayName(model: UserInfoModel | null): string {
  const { mtUserDTO: user, companyDTO: company, memberDTO: member } = model ?? {}
  if (!user) return ''
  const isCertified =
    user.realNameStatus === RealNameStatus.AUTH_SUCCESS || user.realNameStatus === RealNameStatus.AUTH_EXPIRED

  if (user.accountType === AccountType.COMPANY) {
    if (user.isMtUser === true && user.mtLevelType === '1') return company?.companyName ?? ''
    if (!isCertified) return user.userName ?? ''
    if (company?.companyName)
      return company.realnameStatus === CompanyRealnameStatus.AUTH_SUCCESS
        ? company.companyName
        : (member?.realName ?? '')
  }
  if (user.accountType === AccountType.PERSON) return (isCertified ? member?.realName : user.phoneNum) ?? ''
  return user.userName || user.phoneNum || ''
}
