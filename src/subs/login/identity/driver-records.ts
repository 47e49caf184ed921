import { queryUnbindDrivers, type RealNameRecord } from '@/api/account/real-names'
import { useUserStore } from '@/store/user'

/** What the platform knows of the user as a driver. */
export async function loadDriverRecords(): Promise<RealNameRecord[]> {
  // Makes sure the user is loaded, since the records are looked up by phone number.
  const user = useUserStore()
  if (!user.userModel) await user.loadUserInfo()
  const { model } = await queryUnbindDrivers({ telephone: user.userModel?.phoneNum ?? '' })
  // The model may be a single record, a list or nothing. Wrapping and flattening makes a list of
  // each, an empty one for nothing.
  return [model ?? []].flat().map(driver => ({
    ...driver,
    realName: driver.realName ?? driver.name ?? '',
    idNumber: driver.idNumber ?? driver.idCardNo ?? '',
  }))
}

export const BINDING_WARNING = '请仔细检查您选择的身份证号是否正确，选择并绑定成功后，将不可修改。'
