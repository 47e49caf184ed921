import type { UserInfoModel } from '@/api/account/account'
import { asText } from '@/utils/text'

/** The user as the app may keep him, his ids as texts. Undefined when the model describes nobody. */
export function checkedUser(model: UserInfoModel | null | undefined): UserInfoModel | undefined {
  const user = model?.mtUserDTO
  const userBaseId = asText(user?.userBaseId)
  if (!user || !userBaseId) return undefined
  const userName = user.userName && asText(user.userName)
  return { ...model, mtUserDTO: { ...user, userBaseId, loginId: asText(user.loginId), userName } }
}
