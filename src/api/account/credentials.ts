import { post } from '@/service'

interface NewPassword {
  /** `AccountType`: the login by phone number, or the employee's. */
  accountType: number
  password: string
  rePassword: string
}

export const setEncryptedPassword = post<NewPassword, unknown>('shipper', '/mt-user/set-user-password')

export async function setUserPassword({ accountType, password, rePassword }: NewPassword) {
  const { aesEncrypt } = await import('@/utils/crypto/encryption')
  await setEncryptedPassword({
    accountType,
    password: aesEncrypt(password),
    rePassword: aesEncrypt(rePassword),
  })
}

/** Refuses a number that somebody else holds. */
export const checkNewTelephoneExists = post<{ newTelephone: string }, unknown>(
  'shipper',
  '/mt-user/check-new-telephone-exists',
)

export const changeUserTelephone = post<{ newTelephone: string; newMsgCode: string }, unknown>(
  'shipper',
  '/mt-user/change-user-telephone',
)

/** Refuses with "CU-500" while the last change of the number is too recent. */
export const checkTelephoneIsChanged = post<undefined, unknown>(
  'shipper',
  '/mt-user/check-telephone-is-changed',
)
