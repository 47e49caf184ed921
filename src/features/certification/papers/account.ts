/*
 * Keeps the form for opening a company's account: its blank state, its rules, and the way from the
 * stored record and back into a command. The platform has a single pair of key and address for the
 * payment confirmation, while the form keeps an uploaded one apart from one signed online.
 * paySignType decides which of the two is filled, checked and sent.
 */
import type { EnterpriseQualification } from '@/api/certification/certification'
import type { AccountOpeningCommand } from '@/api/certification/commands'
import { ONLINE_PAY_TEMPLATE } from '@/api/certification/esign'
import { PlatformCode } from '@/configs/business-enums'
import { codes, type CodeOf } from '@/configs/codes'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import type { FieldRules } from '@/utils/rules'
import { asText, isSameCode } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { pictureOf } from './photo'

export const PaySignType = codes({ ONLINE: ['20', '电子签'], UPLOADED: ['10', '上传协议'] })

export const blankAccount = () => ({
  licence: { ossKey: '', fileUrl: '' },
  paySignType: PaySignType.ONLINE as CodeOf<typeof PaySignType>,
  /** The confirmation of online payment, as uploaded, and the address of the one that is signed online. */
  confirmation: { ossKey: '', fileUrl: '' },
  onlinePaySignUrl: '',
  email: '',
})

export type Account = ReturnType<typeof blankAccount>

/**
 * Each test is true when its complaint applies. Only the confirmation that belongs to the chosen
 * way of signing is demanded; "signature" is no field of the form, just the key for the online
 * complaint.
 */
export const accountRules: FieldRules<Account> = {
  licence: [[opening => !opening.licence.ossKey, '请上传开户许可证']],
  confirmation: [
    [
      opening => opening.paySignType === PaySignType.UPLOADED && !opening.confirmation.ossKey,
      '请上传线上支付确认书',
    ],
  ],
  email: [
    [opening => !opening.email, '请输入邮箱'],
    [opening => !VALIDATION_PATTERNS.isEmail.test(opening.email), '邮箱格式不正确'],
  ],
  signature: [
    [
      opening => opening.paySignType === PaySignType.ONLINE && !opening.onlinePaySignUrl,
      '请签署在线支付确认书',
    ],
  ],
}

export function accountOfStored({
  orchCompanyAcctOpenApplyDTO: account = {},
}: EnterpriseQualification): Account {
  // Whatever doesn't match the uploaded code becomes ONLINE, so the form holds one of the two
  // known codes.
  const isUploaded = isSameCode(account.paySignType, PaySignType.UPLOADED)
  // The stored pair goes to one side only. The other stays empty, so that switching the way of
  // signing asks for a new confirmation.
  const confirmation = pictureOf(account.onlinePayConfirmOsskey, account.onlinePayConfirmUrl)
  return {
    licence: pictureOf(account.accountOpenLicenseOsskey, account.accountOpenLicenseUrl),
    paySignType: isUploaded ? PaySignType.UPLOADED : PaySignType.ONLINE,
    confirmation: isUploaded ? confirmation : { ossKey: '', fileUrl: '' },
    onlinePaySignUrl: isUploaded ? '' : confirmation.fileUrl,
    email: asText(account.email),
  }
}

/**
 * Of a confirmation signed online the form knows just the address, so its key is derived from
 * that. The template goes along only in this case.
 */
export const accountCommand = (account: Account): AccountOpeningCommand => ({
  accountOpenLicenseOsskey: account.licence.ossKey,
  paySignType: account.paySignType,
  email: account.email,
  platformCode: PlatformCode.ORCH,
  ...(account.paySignType === PaySignType.ONLINE
    ? { onlinePayConfirmOsskey: getUrlObjectKey(account.onlinePaySignUrl), templateId: ONLINE_PAY_TEMPLATE }
    : { onlinePayConfirmOsskey: account.confirmation.ossKey }),
})
