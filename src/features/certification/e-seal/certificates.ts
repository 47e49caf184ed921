/*
 * Loads the e-seal certificates of a person, a company or a list of companies, brings the
 * differently named fields of the answers into one shape, and words that shape for the user.
 * Status codes pass through unchanged and are compared with `isSameCode`, so 30 and '30' count
 * alike. Whether a company has an e-seal at all is decided apart from this, from its type and
 * editions, without a request.
 */
import {
  ESEAL_CHANNEL,
  PERSONAL_CERT_CHANNEL,
  batchQueryCompanyEsignStatus,
  queryCompanyEsignStatus,
  queryPersonalEsignCert,
  type CertStatus,
} from '@/api/certification/e-seal'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { EsignStatus } from '../esign-status'

/** The last application, and the certificate in force: an older one stays so while a renewal fails. */
export interface EsealCertificate {
  /**
   * `status` and `failReason` belong to the last application, `finalStatus` and `validUntil` to
   * the certificate in force: 40 beside 30 is a failed renewal over a seal that still works.
   */
  status?: CertStatus
  failReason?: string
  finalStatus?: CertStatus
  validUntil?: string
}

export async function loadPersonalCert(memberId: string): Promise<EsealCertificate> {
  // Without a model, or without one of its two parts, the fields are undefined, which reads as not
  // certified.
  const { latestResult: last, finalResult: final } =
    (await queryPersonalEsignCert({ memberId, channel: PERSONAL_CERT_CHANNEL })).model ?? {}
  return {
    status: last?.signStatus,
    failReason: last?.failReason,
    finalStatus: final?.signStatus,
    validUntil: final?.expireDate,
  }
}

export async function loadEnterpriseCert(companyId: string): Promise<EsealCertificate> {
  const { lastApplyRecord: last, certInfo: final } =
    (await queryCompanyEsignStatus({ companyId, certChannel: ESEAL_CHANNEL })).model ?? {}
  return {
    status: last?.certStatus,
    failReason: last?.failReason,
    finalStatus: final?.certStatus,
    validUntil: final?.certValidTime,
  }
}

/** By company; one that has never applied may be missing. */
export async function loadEnterpriseCerts(companyIdList: string[]) {
  // An empty list sends no request and gives an empty map.
  const rows = companyIdList.length
    ? ((await batchQueryCompanyEsignStatus({ companyIdList, certChannel: ESEAL_CHANNEL })).model ?? [])
    : []
  // Keys are text, so look companies up by a text id. If a company came twice, its last row would
  // win.
  return new Map<string, EsealCertificate>(
    rows.map(({ companyId, certStatus, failReason, resultCertStatus, resultCertValidTime }) => [
      asText(companyId),
      { status: certStatus, failReason, finalStatus: resultCertStatus, validUntil: resultCertValidTime },
    ]),
  )
}

/**
 * A status without an entry gets the optional note through `??`. A passed one needs its entry
 * here, or it would be told that certifying is optional.
 */
const HINTS: Record<string, string | undefined> = {
  [EsignStatus.PENDING]: '资质认证中，请耐心等待',
  [EsignStatus.PASSED]: '',
  [EsignStatus.FAILED]: '资质认证失败，请重新认证',
  [EsignStatus.EXPIRED]: '资质已过有效期',
}

/** What the user reads of a certificate. */
export function describeCertificate({ status, failReason, finalStatus, validUntil }: EsealCertificate) {
  const word = EsignStatus.wordOf(status)
  // A reason that comes with any status but a failed one is ignored.
  const reason = isSameCode(status, EsignStatus.FAILED) && asText(failReason)
  // Looks at `finalStatus` alone, so the date also shows while a renewal is pending or has failed:
  // '2027-03-09' becomes 2027年3月9日.
  const lastDay = isSameCode(finalStatus, EsignStatus.PASSED) && formatDate(validUntil, 'YYYY年M月D日')
  return {
    tag: word
      ? { text: word, tone: EsignStatus.toneOf(status) }
      : ({ text: '未认证', tone: 'brand' } as const),
    action: isSameCode(status, EsignStatus.PENDING) ? '' : word ? '去更新' : '去认证',
    refusal: reason ? `失败原因：${reason}` : '',
    hints: [
      HINTS[asText(status)] ?? '选填，发货前认证即可',
      lastDay ? `电子签正常使用中，有效期：${lastDay}` : '',
    ].filter(Boolean),
  }
}

const { MINIMAL, TMS, PROFESSIONAL, PROFESSIONAL_ALIAS, SMALL_SHIPPER, SMALL_SHIPPER_ENTERPRISE } =
  CarryCooperatorType
const EDITIONS_THAT_SIGN = [PROFESSIONAL, PROFESSIONAL_ALIAS, SMALL_SHIPPER, SMALL_SHIPPER_ENTERPRISE]

/** Whether a company's edition has contracts to sign. */
export function hasEnterpriseEseal(company: {
  companyType?: string
  carryCooperatorType?: string
  carryCooperatoryTypeList?: string[]
}) {
  // Editions may come in the single field, in the list or in both, so the two are read as one
  // list.
  const editions = [company.carryCooperatorType, ...(company.carryCooperatoryTypeList ?? [])].map(asText)
  const hasAny = (some: string[]) => some.some(edition => editions.includes(edition))
  // One signing edition is enough, whatever the type: 60 with 70 gives true. Without one, only a
  // shipper qualifies, and 60 alone rules even that out.
  return (
    hasAny(EDITIONS_THAT_SIGN) ||
    (isSameCode(company.companyType, CompanyType.SHIPPER) && !hasAny([MINIMAL, TMS]))
  )
}
