// The papers as the platform keeps them, turned into the form.
import type { EnterpriseQualification } from '@/api/certification/certification'
import { filledOf, pick } from '@/utils/records'
import { asText } from '@/utils/text'
import { accountOfStored } from '../papers/account'
import { CertBizType, idCardOfStored, storedPerson } from '../papers/id-card'
import { letterOfStored } from '../papers/letter'
import { licenceOfStored } from '../papers/licence'
import { permitOfStored } from '../papers/permit'
import { blankForm, type EnterpriseCertificationForm } from './model'

/**
 * Fields that the platform doesn't keep, such as identifyLockedFields and creatorIsLegalPerson,
 * stay as in a blank form.
 */
export function formOfStored(stored: EnterpriseQualification): EnterpriseCertificationForm {
  // Either part may be missing, hence the `?.` below.
  const { companyDTO: company, companyBusinessLicenseDTO: licence } = stored
  // Read ahead of the form because its name has a fallback: an empty name on the card gives way to
  // the one in the licence record.
  const legalPerson = idCardOfStored(storedPerson(stored, CertBizType.LEGAL_PERSON))
  // Spreading replaces nested objects whole, so the administrator starts from its own blank again;
  // otherwise a field that filledOf drops would be undefined instead of an empty text.
  return {
    ...blankForm(),
    companyId: asText(company?.companyId),
    companyType: asText(company?.companyType),
    carryCooperatorType: asText(licence?.carryCooperatorType),
    licence: licenceOfStored(stored),
    administrator: {
      ...blankForm().administrator,
      ...filledOf(pick(licence, 'adminUsername', 'adminPassword', 'adminConfirmPassword')),
    },
    legalPerson: { ...legalPerson, name: legalPerson.name || asText(licence?.name) },
    letter: letterOfStored(stored),
    trustee: idCardOfStored(storedPerson(stored, CertBizType.TRUSTEE)),
    permit: permitOfStored(stored),
    account: accountOfStored(stored),
  }
}
