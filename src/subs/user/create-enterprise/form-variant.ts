import { CarryCooperatorType, CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { isMinimalOrTmsEdition } from '@/features/account/editions'
import type { Certification } from '@/features/certification/form/certification'

const { MINIMAL, TMS, PROFESSIONAL, SMALL_SHIPPER } = CarryCooperatorType

export type SmeAuthType = 'enterprise' | 'personal'

/** "admin": the licence alone, with an account for the administrator. "professional": the first of the four steps. */
export type FormVariant = 'personal' | 'professional' | 'admin'

const EDITION_OF_TYPE: Record<string, string | undefined> = {
  [CompanyType.STATE_OWNED_COMPANY]: MINIMAL,
  [CompanyType.TMS]: TMS,
  [SmeCompanyType.ENTERPRISE]: SMALL_SHIPPER,
}

/** The edition that the page works for. A stored one gives way only to those that a company can move up to. */
export function effectiveCarryType({ mode, form }: Pick<Certification, 'mode' | 'form'>, asked = '') {
  const isTaken = mode === 'add' || asked === PROFESSIONAL || asked === SMALL_SHIPPER
  return (isTaken && asked) || form.carryCooperatorType || asked || EDITION_OF_TYPE[form.companyType] || ''
}

export function formVariant(
  { mode, form }: Pick<Certification, 'mode' | 'form'>,
  smeAuthType: SmeAuthType,
): FormVariant {
  const { companyType, carryCooperatorType } = form
  if (companyType === SmeCompanyType.PERSONAL || smeAuthType === 'personal') return 'personal'
  if (companyType === SmeCompanyType.ENTERPRISE) return 'professional'
  const isSmeUpdate =
    mode === 'update' && companyType === CompanyType.SMALL_SHIPPER && carryCooperatorType === SMALL_SHIPPER
  return isSmeUpdate || isMinimalOrTmsEdition(carryCooperatorType) ? 'admin' : 'professional'
}
