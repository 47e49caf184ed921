import { post } from '@/service'

const QUIET = { hideBusinessErrorToast: true }

const agreementUrl = (path: string) =>
  post<{ channel: '151'; redirectUrl: string }, { agreementUrl?: string; agreementSerialNo?: string } | null>(
    'shipper',
    path,
  )

/** The agreement to read before an e-seal is applied for. Its serial number goes with the application. */
export const getPersonalAgreementUrl = agreementUrl('/contract-signing-person/get-agreement-url')
export const getEnterpriseAgreementUrl = agreementUrl('/contract-signing-enterprise/get-agreement-url')

/** 20 under way, 30 certified: by itself, or in one of a record's fields. */
export type CertResult =
  string | number | Partial<Record<'certStatus' | 'signStatus' | 'resultCertStatus', string | number>>

export const queryPersonalEsignCert = post<
  { memberId: string; channel: '150' },
  { certResult?: CertResult } | null
>('shipper', '/esign-cert/psn/query-esign-cert-result-with-latest', QUIET)

export const queryCompanyEsignStatus = post<
  { companyId: string; certChannel: '151' },
  { certResult?: CertResult } | null
>('shipper', '/esign-cert/co/status', QUIET)
