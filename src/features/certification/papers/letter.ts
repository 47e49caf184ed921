import type { EnterpriseQualification } from '@/api/certification/certification'
import { codes, type CodeOf } from '@/configs/codes'
import type { FieldRules } from '@/utils/rules'
import { asText, isSameCode } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { CertBizType, storedPerson } from './id-card'

/** How a letter is signed that names somebody else than the legal person. */
export const SignType = codes({ ONLINE: ['20', '在线签约'], OFFLINE: ['10', '线下签约'] })
/** The stored record uses the two codes of `SignType` the other way round. */
const STORED_AS_OFFLINE = '20'

/** How a legal person who is their own trustee proves it. */
export const VerifyMethod = codes({ PHONE: [2, '法人手机号验证'], FACE: [3, '法人人脸验证'] })

export const AuthIdentity = { LEGAL_PERSON: '10', OTHER: '20' } as const
export const EXCHANGE_PLATFORM = '22'

export const blankLetter = () => ({
  isLegalPersonTrustee: true,
  signType: SignType.ONLINE as CodeOf<typeof SignType>,
  legalPersonVerifyMethod: VerifyMethod.PHONE as CodeOf<typeof VerifyMethod>,
  ossKey: '',
  fileUrl: '',
  /** The trustee may act on the commodity exchange, too. */
  hasExchange: false,
  authorizedMobile: '',
  smsVerificationCode: '',
})

export type Letter = ReturnType<typeof blankLetter>

export const letterRules: FieldRules<Letter> = { fileUrl: [[paper => !paper.fileUrl, '请上传授权书']] }

export const trusteePhoneRules: FieldRules<Letter> = {
  authorizedMobile: [
    [paper => !paper.authorizedMobile, '请输入被授权人手机号'],
    [paper => !VALIDATION_PATTERNS.phone.test(paper.authorizedMobile), '手机号格式不正确'],
  ],
  smsVerificationCode: [[paper => !paper.smsVerificationCode, '请输入短信验证码']],
}

export function letterOfStored(stored: EnterpriseQualification): Letter {
  const letter = stored.orchCompanyAuthorizeApplyDTO ?? {}
  const { authIdentityFlag } = storedPerson(stored, CertBizType.TRUSTEE) ?? {}
  const isLegalPersonTrustee = !isSameCode(authIdentityFlag, AuthIdentity.OTHER)
  const platforms = asText(letter.authorizedPlatformCode).split(',')
  return {
    isLegalPersonTrustee,
    signType: isSameCode(letter.signType, STORED_AS_OFFLINE) ? SignType.OFFLINE : SignType.ONLINE,
    legalPersonVerifyMethod: isSameCode(letter.legalPersonVerifyMethod, VerifyMethod.FACE)
      ? VerifyMethod.FACE
      : VerifyMethod.PHONE,
    // A letter signed on paper must be new for each change.
    ossKey: '',
    fileUrl: '',
    // A legal person may act there without asking, which says nothing about whoever comes after them.
    hasExchange: !isLegalPersonTrustee && platforms.includes(EXCHANGE_PLATFORM),
    authorizedMobile: asText(letter.authorizedMobile),
    smsVerificationCode: '',
  }
}
