// What the photo of each paper puts into the form.
import type { Recognition } from '@/api/pictures/recognition'
import { toast } from '@/kit/toast'
import { decimalOf } from '@/utils/figures'
import type { Licence, Permit } from '../form/model'
import { genderOf, type IdCard } from '../identity/id-card'
import { dayOf, normalizeLicenseDigits, validityOf } from '../licence-fields'

interface Paper<Fields> {
  name: string
  /** Nothing when the photo lacks what such a paper always shows. */
  read: (recognition: Recognition) => Partial<Fields> | undefined
  /** The fields whose changes the reviewer is told of, as they count when nothing could be read. */
  blank: Partial<Fields>
}

const NO_VALIDITY = { validEndDate: '', isLongTerm: false }

/** A licence or a permit that names its last day has one, whatever else was read. */
const termOf = (end: string | undefined, longTerm: unknown) => validityOf(end, !end && longTerm)

function capitalInTenThousands(yuan: string | undefined) {
  const amount = decimalOf(yuan)
  return amount?.gt(0) && { registeredCapital: amount.div(10_000).round(2).toFixed() }
}

export const BUSINESS_LICENCE: Paper<Licence> = {
  name: '营业执照',
  blank: { registeredCapital: '', socialCreditCode: '', companyName: '', ...NO_VALIDITY },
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

export const ROAD_PERMIT: Paper<Permit> = {
  name: '道路运输经营许可证',
  blank: { licenseName: '', licenseNo: '', ...NO_VALIDITY },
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

export const ID_CARD_FRONT: Paper<IdCard> = {
  name: '身份证人像面',
  blank: { name: '', idCardNo: '', detailAddr: '' },
  read: ({ idCardOcrDTO: read }) =>
    read?.idCard
      ? {
          name: read.name ?? '',
          idCardNo: read.idCard,
          detailAddr: read.address ?? '',
          birthday: dayOf(read.birthday),
          nation: read.nation ?? '',
          gender: genderOf(read.sex || '未知'),
        }
      : undefined,
}

export const ID_CARD_BACK: Paper<IdCard> = {
  name: '身份证国徽面',
  blank: NO_VALIDITY,
  read: ({ idCardOcrDTO: read }) => {
    if (!read?.authority) return undefined
    const validity = validityOf(read.timeLimit, read.longTermValid)
    return {
      issueAgency: read.authority,
      validStartDate: validity.isLongTerm ? '' : dayOf(read.issueDate),
      ...validity,
    }
  },
}

/** Fills the fields from a photo, and gives what was read. Of a recognition that failed, the upload has told. */
export function acceptRecognition<Fields extends object>(
  paper: Paper<Fields>,
  recognition: Recognition | undefined,
  fields: Fields,
): Partial<Fields> {
  const read = recognition && paper.read(recognition)
  if (recognition && !read) toast.error(`OCR识别失败，请上传${paper.name}。`)
  Object.assign(fields, read)
  return { ...paper.blank, ...read }
}
