/*
 * Keeps the business licence's form: blank state, rules, the translation of a stored company, and
 * what a photo may fill in. LICENCE_PHOTO is handed to acceptRecognition, whose result later goes
 * to licenceOcrTag together with the edited form. Registered capital is read in yuan but kept in
 * units of 10,000.
 */
import type { EnterpriseQualification } from '@/api/certification/certification'
import { decimalOf, numberOf } from '@/utils/figures'
import type { FieldRules } from '@/utils/rules'
import { asText, pickTexts } from '@/utils/text'
import { comparableText, NO_VALIDITY, ocrTagBy, pictureOf, termOf, type PaperPhoto } from './photo'
import { dayOf, validityOf, validityRules, validityText } from './validity'

export const blankLicence = () => ({
  ossKey: '',
  fileUrl: '',
  socialCreditCode: '',
  companyName: '',
  companyShortName: '',
  /** In units of 10,000 yuan. */
  registeredCapital: '',
  /** The name on the licence. */
  legalPerson: '',
  foundDate: '',
  licenseStartDate: '',
  validEndDate: '',
  isLongTerm: false,
  address: '',
  manageScope: '',
  businessLicenseCompanyType: '',
  inviterMobile: '',
})

export type Licence = ReturnType<typeof blankLicence>

/**
 * Capital must be readable as a number, not merely filled in. The name has two tests, for empty
 * and for a single character.
 */
export const licenceRules: FieldRules<Licence> = {
  fileUrl: [[paper => !paper.fileUrl, '请上传营业执照']],
  socialCreditCode: [[paper => !paper.socialCreditCode, '请输入统一社会信用代码']],
  companyShortName: [[paper => !paper.companyShortName, '请输入企业简称']],
  companyName: [
    [paper => !paper.companyName, '请输入企业名称'],
    [paper => paper.companyName.length < 2, '企业名称不能少于2个字符'],
  ],
  validity: validityRules('请选择营业期限', '企业营业执照已过期，请检查后重新提交'),
  registeredCapital: [[paper => numberOf(paper.registeredCapital) === undefined, '请输入注册资本']],
}

/**
 * Both parts of the record may be absent. The legal person falls back to the licence's `name` when
 * the field of their own is empty.
 */
export function licenceOfStored(stored: EnterpriseQualification): Licence {
  const { companyDTO: company, companyBusinessLicenseDTO: licence = {} } = stored
  return {
    ...pickTexts(company, 'companyName', 'companyShortName', 'socialCreditCode', 'inviterMobile'),
    ...pictureOf(licence.forntFileUrlOsskey, licence.forntFileUrl),
    ...validityOf(licence.licenseEndDate, licence.licenseValidIsLong),
    registeredCapital: asText(licence.registeredCapital),
    legalPerson: asText(licence.legalPerson || licence.name),
    foundDate: dayOf(licence.foundDate),
    licenseStartDate: dayOf(licence.licenseStartDate),
    address: asText(licence.addressDetail),
    manageScope: asText(licence.manageScope),
    businessLicenseCompanyType: asText(company?.companyType),
  }
}

function capitalInTenThousands(yuan: string | undefined) {
  const amount = decimalOf(yuan)
  // "1234567" yuan becomes "123.46". For an unreadable amount, zero or less, the result spreads to
  // nothing, so the form keeps the capital it had.
  return amount?.gt(0) && { registeredCapital: amount.div(10_000).round(2).toFixed() }
}

export const LICENCE_PHOTO: PaperPhoto<Licence> = {
  name: '营业执照',
  blank: { registeredCapital: '', socialCreditCode: '', companyName: '', ...NO_VALIDITY },
  unseen: [
    'legalPerson',
    'foundDate',
    'licenseStartDate',
    'address',
    'manageScope',
    'businessLicenseCompanyType',
  ],
  // Most missing values are set to an empty string, which clears what the form held. A missing
  // legal person is left out instead, so the one from `before` stands. An end date wins over the
  // long-term flag through termOf.
  read: ({ businessLicenseOcrDTO: read }) =>
    read?.creditcode
      ? {
          socialCreditCode: read.creditcode,
          companyName: read.name ?? '',
          foundDate: dayOf(read.date),
          licenseStartDate: dayOf(read.timeStart),
          address: read.address ?? '',
          manageScope: read.scope ?? '',
          businessLicenseCompanyType: read.type ?? '',
          ...(read.frname && { legalPerson: read.frname }),
          ...termOf(read.timeEnd, read.longTermValid),
          ...capitalInTenThousands(read.regcap),
        }
      : undefined,
}

export const licenceOcrTag = ocrTagBy<Licence>({
  // Compared as plain text: "100.00" typed over a read "100" counts as a change.
  registerCapital: licence => licence.registeredCapital,
  socialCreditCode: licence => comparableText(licence.socialCreditCode),
  companyName: licence => comparableText(licence.companyName),
  licenseEndDate: validityText,
})
