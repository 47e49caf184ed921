import { post } from '@/service'

/** The e-seals of shippers are applied for on one channel; a person's certificate is looked up on another. */
export const ESEAL_CHANNEL = '151'
export const PERSONAL_CERT_CHANNEL = '150'

interface ForShipper {
  channel: typeof ESEAL_CHANNEL
}

interface ForFlow extends ForShipper {
  verifyFlowId: string
}

const agreementUrl = (path: string) =>
  post<ForShipper & { redirectUrl: string }, { agreementUrl?: string; agreementSerialNo?: string } | null>(
    'shipper',
    path,
  )

/** The agreement to read before an e-seal is applied for. Its serial number goes with the application. */
export const getPersonalAgreementUrl = agreementUrl('/contract-signing-person/get-agreement-url')
export const getEnterpriseAgreementUrl = agreementUrl('/contract-signing-enterprise/get-agreement-url')

/** How a signer proves who they are: 20 by a text message, 10 by their face, on a page that returns to `redirectUrl`. */
export interface VerifyMethod extends ForShipper {
  agreementSerialNo: string
  verifyType: 10 | 20
  faceAuthMode: 100 | ''
  redirectUrl: string
}

/** `authUrl` and `faceToken` are for a face check. */
export interface VerifyFlow {
  verifyFlowId?: string
  authUrl?: string
  faceToken?: string
}

export interface Signatory {
  userName: string
  userCertNo: string
  userTelephone: string
}

export const createPersonalVerify = post<
  VerifyMethod & Signatory & { userBankCardNo: '' },
  VerifyFlow | null
>('shipper', '/contract-signing-person/psn-verify-create')

/** The transactor is who proves themselves: the legal person, or a trustee. */
export interface OrgVerifyCommand extends VerifyMethod {
  companyName: string
  companyCertNo: string
  legalPersonName: string
  legalPersonCertNo: string
  transactorName: string
  transactorCertNo: string
  transactorTelephone: string
  /** The picture of the business licence. */
  frontFileUrl: string
  frontFileName: string
  resultPage: 0
}

export const createEnterpriseVerify = post<OrgVerifyCommand, VerifyFlow | null>(
  'shipper',
  '/contract-signing-enterprise/org-verify-create',
)

const resendCode = (path: string) => post<ForFlow, unknown>('shipper', path)
export const resendPersonalVerifyCode = resendCode('/contract-signing-person/verify-resend')
export const resendEnterpriseVerifyCode = resendCode('/contract-signing-enterprise/verify-resend')

const checkCode = (path: string) =>
  post<ForFlow & { checkCode: string }, unknown>('shipper', path, {
    refusalText: '核身未通过，请检查验证码后重试',
  })
export const checkPersonalVerifyCode = checkCode('/contract-signing-person/verify-check-code')
export const checkEnterpriseVerifyCode = checkCode('/contract-signing-enterprise/verify-check-code')

export interface VerifyStatus {
  verifyFlowId?: string
  /** 1 passed, 0 failed, anything else undecided. */
  overallStatus?: number
  failedReason?: string
}

export interface OrgVerifyStatus extends VerifyStatus {
  /** The same, of the transactor alone. */
  identityVerifyStatus?: number
  /** 1: a trustee's letter of authorisation is wanted. */
  needUploadFile?: number
  /** Of that letter: 2 in review, 4 refused. */
  fileUploadStatus?: number
}

export const queryPersonalVerifyStatus = post<ForFlow & { userCertNo: string }, VerifyStatus | null>(
  'shipper',
  '/contract-signing-person/psn-verify-status',
)
export const queryEnterpriseVerifyStatus = post<ForFlow, OrgVerifyStatus | null>(
  'shipper',
  '/contract-signing-enterprise/org-verify-status',
)

export interface AuthorizationFile {
  fileType: '10'
  ossKey: string
  fileName: string
  fileUrl: string
}

export const uploadOrgAuthFile = post<
  ForFlow &
    Pick<OrgVerifyCommand, 'companyCertNo' | 'frontFileUrl' | 'frontFileName'> & {
      userId: string
      fileList: AuthorizationFile[]
      orgVerifyCreateCommand: OrgVerifyCommand
    },
  unknown
>('shipper', '/contract-signing-enterprise/upload-org-auth-file', {
  refusalText: '授权委托书提交失败，请重试',
})

export const queryCompanyLegalInfo = post<
  { companyId: string },
  Partial<
    Record<
      'companyName' | 'socialCreditCode' | 'legalPersonName' | 'legalPersonIdCardNo' | 'licenseFileUrl',
      string
    >
  > | null
>('shipper', '/enterprise-qualification/company-license-legal-info')

/** 20 under way, 30 certified, 40 failed, 50 expired. */
export type CertStatus = string | number

/** The status by itself, or in one of a record's fields. */
export type CertResult =
  CertStatus | Partial<Record<'certStatus' | 'signStatus' | 'resultCertStatus', CertStatus>>

export const queryPersonalEsignCert = post<
  { memberId: string; channel: typeof PERSONAL_CERT_CHANNEL },
  {
    /** The last application. `certMethod`: 1 by face, 2 by text message. */
    latestResult?: { signStatus?: CertStatus; certMethod?: number; failReason?: string }
    /** The certificate that is in force. */
    finalResult?: { signStatus?: CertStatus; expireDate?: string }
    certResult?: CertResult
  } | null
>('shipper', '/esign-cert/psn/query-esign-cert-result-with-latest')

export interface EsealApplication {
  certStatus?: CertStatus
  verifyFlowId?: string
  failReason?: string
  /** 1 the legal person, 2 a trustee. */
  trusteeType?: number
  trusteeName?: string
  trusteeIdCardNo?: string
  trusteeMobile?: string
  /** 1 by face, 2 by text message. */
  authMethod?: number
  authFileOssKey?: string
  authFileUrl?: string
  authFileName?: string
  /** 20: a letter that can't be handed in again. */
  authFileType?: number | string
}

export const queryCompanyEsignStatus = post<
  { companyId: string; certChannel: typeof ESEAL_CHANNEL },
  {
    lastApplyRecord?: EsealApplication
    /** The certificate that is in force. */
    certInfo?: { certStatus?: CertStatus; certValidTime?: string }
    certResult?: CertResult
  } | null
>('shipper', '/esign-cert/co/status')

/** The fields that begin with "result" are those of the certificate in force. */
export const batchQueryCompanyEsignStatus = post<
  { companyIdList: string[]; certChannel: typeof ESEAL_CHANNEL },
  {
    companyId?: string
    certStatus?: CertStatus
    failReason?: string
    resultCertStatus?: CertStatus
    resultCertValidTime?: string
  }[]
>('shipper', '/esign-cert/co/batch-company-status')
