// The editions that a new company can begin with, or that a company can add.
import type { LatestStatus } from '@/api/account/account-status'
import { CarryCooperatorType, CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { isTmsCompanyUpgrading } from '@/features/account/editions'

/**
 * canAdd compares both the edition and the company type with those of the company; canCreate looks
 * at the type alone.
 */
export interface Scenario {
  carryCooperatorType: CarryCooperatorType
  companyType: CompanyType
  title: string
  text?: string
  papers: string
}

const { PROFESSIONAL, MINIMAL, SMALL_SHIPPER, SMALL_SHIPPER_ENTERPRISE, TMS } = CarryCooperatorType

// prettier-ignore
export const DEFAULT_SCENARIO_OPTIONS: { heading?: [label: string, text: string]; scenarios: Scenario[] }[] = [
  { scenarios: [
    { carryCooperatorType: PROFESSIONAL, companyType: CompanyType.SHIPPER, title: '专业版', text: '网络货运业务，无船水运业务，支持开具运输专票', papers: '认证资料：营业执照+法人信息+授权委托' },
  ] },
  { heading: ['极简版', '快捷发货，平台找车，不支持开运输专票'], scenarios: [
    { carryCooperatorType: SMALL_SHIPPER, companyType: CompanyType.SMALL_SHIPPER, title: '中小货主-中小企业及个人找车', papers: '认证资料：企业版（营业执照+法人信息+授权委托）｜个人版（身份证）' },
    { carryCooperatorType: MINIMAL, companyType: CompanyType.STATE_OWNED_COMPANY, title: '央国企-只支持发布找承运商货源', papers: '认证资料：营业执照' },
  ] },
  { scenarios: [
    { carryCooperatorType: TMS, companyType: CompanyType.TMS, title: '管车版', text: '管理熟车和自有车业务（TMS）', papers: '认证资料：营业执照' },
  ] },
]

/** A small shipper of the old edition can only move to the new one. */
export const canCreate = ({ companyType }: Scenario, ownCompanyType?: string) =>
  ownCompanyType !== CompanyType.SMALL_SHIPPER || companyType === CompanyType.SMALL_SHIPPER

/**
 * A type '5' company with '60' as its current and only edition is offered '70', which differs in
 * edition and type, and '90', which passes the small-shipper rule. It isn't offered '60', which is
 * in its list.
 */
export function canAdd(
  scenario: Scenario,
  { companyType, carryCooperatorType: current, carryCooperatoryTypeList: list = [] }: LatestStatus,
) {
  const edition = scenario.carryCooperatorType
  // The minimal edition can be chosen for a new company but not added to an existing one.
  if (edition === MINIMAL || list.includes(edition)) return false
  if (edition !== SMALL_SHIPPER) return edition !== current && scenario.companyType !== companyType
  // Either sign is enough, as the current edition may be empty or differ from the type.
  const isStateOwned = companyType === CompanyType.STATE_OWNED_COMPANY || current === MINIMAL
  return (
    !isStateOwned && ![current, ...list].includes(PROFESSIONAL) && !list.includes(SMALL_SHIPPER_ENTERPRISE)
  )
}

/**
 * Decides whether the way to more editions is shown at all; canAdd then judges each scenario on
 * its own. The order of the checks matters, since the later ones rely on cases already ruled out.
 */
export function canAddBusinessScope(status: LatestStatus) {
  const { companyType, carryCooperatorType: current, carryCooperatoryTypeList: list = [] } = status
  if (
    isTmsCompanyUpgrading(status) ||
    companyType === SmeCompanyType.PERSONAL ||
    companyType === CompanyType.SMALL_SHIPPER
  )
    return false

  const has = (edition: string) => list.includes(edition)
  const hasProfessional = has(PROFESSIONAL) || current === PROFESSIONAL
  const isLarge = hasProfessional || has(MINIMAL) || companyType === CompanyType.LOGISTICS_COMPANY
  // A company that isn't large needs one of the editions named here as a starting point.
  if (
    !isLarge &&
    ![TMS, SMALL_SHIPPER, SMALL_SHIPPER_ENTERPRISE].some(has) &&
    current !== SMALL_SHIPPER_ENTERPRISE
  )
    return false

  // These companies keep the link until they hold TMS, the professional edition and their own or
  // the minimal one. With '30' as the current edition, the list 30,60,70 is complete, so the link
  // goes.
  if (current === MINIMAL || current === SMALL_SHIPPER)
    return !(has(TMS) && has(PROFESSIONAL) && (has(current) || has(MINIMAL)))
  // Has to come before the last line: a type '8' company with the list 30,60 counts as large and
  // has TMS, so it would lose the link although '70' can still be added.
  if (companyType === CompanyType.STATE_OWNED_COMPANY && has(MINIMAL) && !hasProfessional) return true
  return !(isLarge && has(TMS))
}
