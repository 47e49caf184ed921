// The reviewer is told which of the recognised values the user has changed by hand.
import type { EnterpriseCertificationForm, Licence, Permit } from '../form/model'
import type { IdCard } from '../identity/id-card'
import { normalizeLicenseDigits, normalizeRecognizedText, type Validity } from '../licence-fields'

/** What was read of each paper that has been photographed. */
export type RecognitionSnapshot = {
  [Paper in 'licence' | 'legalPerson' | 'trustee' | 'permit']?: Partial<EnterpriseCertificationForm[Paper]>
}

/** The platform's name for a field, and the form in which it compares; undefined for a side that wasn't read. */
type Comparisons<Fields> = Record<string, (fields: Partial<Fields>) => string | undefined>

const text = (value: string | undefined) => value && normalizeRecognizedText(value)
const term = ({ isLongTerm, validEndDate }: Partial<Validity>) => (isLongTerm ? '长期' : validEndDate)

const tagBy =
  <Fields>(comparisons: Comparisons<Fields>) =>
  (entered: Fields, read: Partial<Fields> | undefined) => {
    if (!read) return null
    const changed = Object.entries(comparisons).filter(
      ([, of]) => of(read) !== undefined && of(read) !== of(entered),
    )
    return JSON.stringify(changed.map(([name]) => name))
  }

export const businessLicenseOcrTag = tagBy<Licence>({
  registerCapital: licence => licence.registeredCapital,
  socialCreditCode: licence => text(licence.socialCreditCode),
  companyName: licence => text(licence.companyName),
  licenseEndDate: term,
})

export const idCardOcrTag = tagBy<IdCard>({
  name: card => text(card.name),
  idNumber: card => text(card.idCardNo),
  fullAddress: card => text(card.detailAddr),
  idCardDeadline: term,
})

export const roadTransportOcrTag = tagBy<Permit>({
  licenseName: permit => text(permit.licenseName),
  licenseNo: permit => normalizeLicenseDigits(permit.licenseNo),
  licenseEndDate: term,
})
