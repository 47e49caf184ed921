/*
 * Keeps the form of the road transport permit, from the stored record or a photo through to the
 * command. The permit number is reduced to digits when it is read and again when it is compared.
 * One rule set looks at the permit alone, another holds its company name against the licence, so
 * that one needs both forms.
 */
import type { EnterpriseQualification } from '@/api/certification/certification'
import type { PermitCommand } from '@/api/certification/commands'
import { omit } from '@/utils/records'
import type { FieldRules } from '@/utils/rules'
import { pickTexts } from '@/utils/text'
import type { Licence } from './licence'
import {
  comparableText,
  NO_VALIDITY,
  normalizeLicenseDigits,
  normalizeRecognizedText,
  ocrTagBy,
  pictureOf,
  termOf,
  type PaperPhoto,
} from './photo'
import { dayOf, toLongTermCode, validityOf, validityRules, validityText } from './validity'

const ROAD_PERMIT_TYPE = '6'

export const blankPermit = () => ({
  ossKey: '',
  fileUrl: '',
  licenseName: '',
  licenseNo: '',
  licenseDepartmentGov: '',
  licenseFirstTime: '',
  validEndDate: '',
  isLongTerm: false,
  manageScope: '',
  addressDetail: '',
  businessNature: '',
})

export type Permit = ReturnType<typeof blankPermit>

/**
 * The complaint about the picture is keyed fileUrl but tests ossKey, the value that permitCommand
 * sends.
 */
export const permitRules: FieldRules<Permit> = {
  fileUrl: [[paper => !paper.ossKey, '请上传道路运输经营许可证']],
  licenseName: [[paper => !paper.licenseName, '请输入企业名称']],
  licenseNo: [[paper => !paper.licenseNo, '请输入道路许可证编号']],
  validity: validityRules('请选择道路有效日期', '道路运输经营许可证已过期，请检查后重新提交'),
}

/**
 * An empty name passes here, since permitRules complains of it already. Both names are normalised
 * first, so 云栈（苏州） and 云栈(苏州) agree whatever the width of the brackets.
 */
export const permitOfLicenceRules: FieldRules<{ permit: Permit; licence: Licence }> = {
  licenseName: [
    [
      ({ permit: { licenseName }, licence: { companyName } }) =>
        licenseName && normalizeRecognizedText(licenseName) !== normalizeRecognizedText(companyName),
      '道路运输许可证的企业名称和营业执照的企业名称不一致',
    ],
  ],
}

export function permitOfStored({
  companyRoadTransportCertificateDTO: permit = {},
}: EnterpriseQualification): Permit {
  return {
    ...pickTexts(permit, 'licenseName', 'licenseNo', 'licenseDepartmentGov'),
    ...pickTexts(permit, 'manageScope', 'addressDetail', 'businessNature'),
    ...pictureOf(permit.forntFileOssKey, permit.forntFileUrl),
    ...validityOf(permit.licenseEndDate, permit.licenseValidIsLong),
    licenseFirstTime: dayOf(permit.licenseFirstTime),
  }
}

export const PERMIT_PHOTO: PaperPhoto<Permit> = {
  name: '道路运输经营许可证',
  blank: { licenseName: '', licenseNo: '', ...NO_VALIDITY },
  unseen: ['licenseDepartmentGov', 'licenseFirstTime', 'manageScope', 'addressDetail', 'businessNature'],
  // A read without a permit number counts as failed. One whose number has no digits still counts
  // as read, but leaves licenseNo empty.
  read: ({ roadBusinessLicenseOcrDTO: read }) =>
    read?.permitNumber
      ? {
          licenseName: read.businessName ?? '',
          licenseNo: normalizeLicenseDigits(read.permitNumber),
          licenseDepartmentGov: read.issuingAuthority ?? '',
          licenseFirstTime: dayOf(read.issueDate),
          manageScope: read.businessScope ?? '',
          addressDetail: read.address ?? '',
          businessNature: read.economicNature ?? '',
          ...termOf(read.validityDeadline, read.longTermValid),
        }
      : undefined,
}

const permitOcrTag = ocrTagBy<Permit>({
  licenseName: permit => comparableText(permit.licenseName),
  // Only digits are compared, so adding letters or spaces around the number is no change.
  licenseNo: permit => normalizeLicenseDigits(permit.licenseNo),
  licenseEndDate: validityText,
})

/**
 * `read` is what acceptRecognition returned for this permit; without a photo it is undefined and
 * ocrTag becomes null. Despite its name, forntFileUrl carries the storage key. The end date and
 * the long-term flag are left out of the spread because they go under other names.
 */
export const permitCommand = (permit: Permit, read: Partial<Permit> | undefined): PermitCommand => ({
  ...omit(permit, 'ossKey', 'fileUrl', 'validEndDate', 'isLongTerm'),
  certificateType: ROAD_PERMIT_TYPE,
  forntFileUrl: permit.ossKey,
  licenseEndDate: permit.validEndDate,
  licenseValidIsLong: toLongTermCode(permit),
  ocrTag: permitOcrTag(permit, read),
})
