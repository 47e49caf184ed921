// What the platform knows before an enterprise applies for its e-seal.
import {
  ESEAL_CHANNEL,
  queryCompanyEsignStatus,
  queryCompanyLegalInfo,
  type AuthorizationFile,
  type EsealApplication,
} from '@/api/certification/e-seal'
import { EsignSwitch, queryEsignCertConfig } from '@/api/certification/esign-gate'
import type { EnterprisePrefill } from '@/features/certification/e-seal/agreement'
import { EsignStatus } from '@/features/certification/esign-status'
import { resolveFileUrl } from '@/features/pictures/file-url'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { isWebAddress } from '@/utils/routes/web-address'
import { asText, isSameCode } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { authTypeOf } from '@/features/certification/e-seal/verification/signer-form'

export type CompanyInfo = Omit<EnterprisePrefill, 'licenseOssKey'>

/**
 * Pairs of field and label. `as const` keeps the field names as literal types, so they can index a
 * `CompanyInfo`.
 */
export const COMPANY_FIELDS = [
  ['companyName', '公司名称'],
  ['socialCreditCode', '统一社会信用代码'],
  ['legalName', '法人姓名'],
  ['legalIdNumber', '身份证号'],
] as const

const TRUSTEE = 2
const SPENT_LETTER = 20

/**
 * True only if all four listed fields are non-empty, and then the type is narrowed. The licence
 * picture isn't listed, so a company without one still counts as complete. An undefined company
 * gives false.
 */
export const isComplete = (company?: CompanyInfo): company is CompanyInfo =>
  COMPANY_FIELDS.every(([field]) => company?.[field])

/** As it is written, not decoded. */
export const lastSegmentOf = (address: string) => address.split(/[?#]/)[0].split('/').at(-1)!

/**
 * Takes the storage key out of the prefill and leaves a picture address in its place.
 */
export async function companyOfPrefill({
  licenseOssKey,
  frontFileUrl,
  ...names
}: EnterprisePrefill): Promise<CompanyInfo> {
  // An address that is usable already is kept and costs no request. Otherwise the key is resolved,
  // and a failure gives an empty address instead of losing the names.
  const picture = isWebAddress(frontFileUrl)
    ? frontFileUrl
    : await resolveFileUrl(licenseOssKey).catch(() => '')
  return { ...names, frontFileUrl: picture }
}

export async function loadCompany(companyId: string): Promise<CompanyInfo> {
  // An empty ID short-circuits without a request and ends in the same error as an empty answer.
  const known = companyId && (await queryCompanyLegalInfo({ companyId })).model
  if (!known) throw new Error('The platform told nothing about the company')
  const own = useUserStore().companyModel
  // The user's own company record can stand in for a missing name, but only if it has the same ID,
  // so one company never gets another's name. The other fields have no such substitute.
  return {
    companyName: asText(known.companyName) || (own?.companyId === companyId ? asText(own.companyName) : ''),
    socialCreditCode: asText(known.socialCreditCode),
    legalName: asText(known.legalPersonName),
    legalIdNumber: asText(known.legalPersonIdCardNo),
    frontFileUrl: asText(known.licenseFileUrl),
  }
}

/**
 * A failed query counts as switched off, so this promise doesn't reject and can be awaited
 * together with others without failing them.
 */
export const isFaceEntryEnabled = () =>
  queryEsignCertConfig().then(
    ({ model }) => isSameCode(model?.esignFaceEntrySwitch, EsignSwitch.ON),
    () => false,
  )

async function letterOf({
  authFileOssKey: ossKey,
  authFileUrl,
  authFileName,
  authFileType,
}: EsealApplication) {
  // A letter without a key can't be handed in again, and a spent one isn't offered.
  if (!ossKey || isSameCode(authFileType, SPENT_LETTER)) return undefined
  // If the address can't be resolved, the comma expression shows a toast and gives an empty
  // string. The letter survives without a preview, because its key is what identifies it.
  const fileUrl =
    authFileUrl || (await resolveFileUrl(ossKey).catch(() => (toast.show('历史授权委托书预览加载失败'), '')))
  return {
    fileType: '10',
    ossKey,
    fileName: authFileName || lastSegmentOf(ossKey),
    fileUrl,
  } satisfies AuthorizationFile
}

/**
 * Text that doesn't fit the pattern is dropped whole, so a malformed or masked value leaves the
 * field empty for the user to fill. Undefined becomes an empty string too.
 */
const ifMatches = (pattern: RegExp, text = '') => (pattern.test(text) ? text : '')

/** The form as it was sent last time, if it ever was. */
export async function loadLastApplication(companyId: string) {
  const last = (await queryCompanyEsignStatus({ companyId, certChannel: ESEAL_CHANNEL })).model
    ?.lastApplyRecord
  // A record whose status has no known word is treated like no record at all.
  if (!last || !EsignStatus.wordOf(last.certStatus)) return undefined
  // `trustee` is false when the last applicant was of another type. The letter is resolved only
  // for a trustee, as `&&` skips the object otherwise.
  return {
    phone: ifMatches(VALIDATION_PATTERNS.phone, last.trusteeMobile),
    authType: authTypeOf(last.authMethod),
    trustee: isSameCode(last.trusteeType, TRUSTEE) && {
      name: asText(last.trusteeName),
      idNumber: ifMatches(VALIDATION_PATTERNS.idNumber, last.trusteeIdCardNo),
      letter: await letterOf(last),
    },
  }
}
