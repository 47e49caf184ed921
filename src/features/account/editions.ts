/*
 * Classifies a company by its edition codes and company type. The checks keep no state, and the
 * two exported TMS checks split TMS companies by whether the professional edition is listed.
 */
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'

const { MINIMAL, TMS, PROFESSIONAL, SMALL_SHIPPER } = CarryCooperatorType

export function isProfessionalEdition(typeList: readonly string[] | null | undefined): boolean {
  // Professional is tested first, so ['60', '70'] gives true although ['60'] alone gives false.
  if (!typeList?.length || typeList.includes(PROFESSIONAL)) return true
  return ![TMS, MINIMAL, SMALL_SHIPPER].some(type => typeList.includes(type))
}

export const isMinimalEdition = (type: string | null | undefined) => type === MINIMAL
export const isMinimalOrTmsEdition = (type: string | null | undefined) => type === MINIMAL || type === TMS

interface CompanyEditions {
  companyType?: string | null
  carryCooperatoryTypeList?: readonly string[] | null
}

const isTms = (company: CompanyEditions) => company.companyType === CompanyType.TMS
/**
 * A missing list counts as not professional here, the opposite of `isProfessionalEdition`.
 */
const hasProfessional = (company: CompanyEditions) =>
  Boolean(company.carryCooperatoryTypeList?.includes(PROFESSIONAL))

export const isTmsOnlyCompany = (company: CompanyEditions) => isTms(company) && !hasProfessional(company)
/** On its way from the TMS to the professional edition. */
export const isTmsCompanyUpgrading = (company: CompanyEditions) => isTms(company) && hasProfessional(company)
