/** What a picture code is fetched for. */
export const PictureCodeTypeEnum = {
  ACCOUNT_PASSWORD: 'account_password',
  PHONE_LOGIN: 'phone_login',
  CREATE_PERSON_ACCOUNT: 'create_person_account',
} as const
export type PictureCodeTypeEnum = (typeof PictureCodeTypeEnum)[keyof typeof PictureCodeTypeEnum]
