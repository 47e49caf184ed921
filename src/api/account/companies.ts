import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** A person's login for one company. */
export interface CompanyAccount {
  loginId: string
  /** Names the login where the person's default company is set. */
  operatorId: string
  companyShortName?: string
  employeeAccountName?: string
  /** "20": an employee, any other value the administrator. */
  operatorType?: string
  /** 1: the company that the person enters after a login. */
  defaultCompanyFlag?: number
  /** "10": may become the default. */
  allowDefaultFlag?: string
  /** `PlatformCode` */
  platformCode?: string
}

export const findCompanyOperatorList = post<
  { accountType: number; loginId: string; companyNameOrLoginName?: string },
  CompanyAccount[]
>('shipper', '/plf-company-member-plf-usr/find-company-operator-list-by-plf-user')

export const updateDefaultCompany = post<{ operatorId: string }, unknown>(
  'shipper',
  '/plf-company-member-plf-usr/update-default-company',
)

/** Ties an employee's login to the person with this phone number. */
export const bindEmployee = post<
  {
    operatorId: string
    companyId: string
    plfUserMobile: string
    plfUserId: string
    plfUserLoginId: string
    plfUserName: string
    plfUserAccountName: string
    plfUserIdCardNo: string
    companyMemberId: string
  },
  unknown
>('shipper', '/plf-company-member-plf-usr/employee-bind')

export const listAvailableEmployeesByCompanyId = post<
  { companyId: string; orgIds?: string[] | null },
  { employeeUserName: string; userBaseId: string }[]
>('shipper', '/employee/list-available-by-companyId')

/** Asked after each publishing. Nobody reads the answer. */
export const checkFusionAdminExists = post<undefined, unknown>(
  'shipper',
  '/platform-fusion/check-rdk-admin-exists',
)

export const checkCompanyLogiUser = post<{ companyId: string }, boolean | null>(
  'shipper',
  '/company/check-logi-user',
)

/** `companyUserType` "10": a regional company. */
export const getCompanyUserType = post<undefined, { companyUserType?: string }>(
  'shipper',
  '/carrier-management/get-company-user-type',
)

export const updateCompanyType = post<
  { companyId: string; currentCarryCooperatorType: string; targetCarryCooperatorType: string },
  unknown
>('shipper', '/company/update-company-type')

/** A company that the user has applied to create, with the status of each paper. */
export interface CompanyApply {
  companyId: string
  companyName?: string
  /** `CompanyType` */
  companyType?: string
  carryCooperatorType?: string
  carryCooperatoryTypeList?: string[]
  businessLicenseStatus?: string
  companyAuthorizeStatus?: string
  companyRoadTransportStatus?: string
  companyAcctOpenStatus?: string
  /** Of the authorisation letter: "10" on paper, "20" online. */
  signType?: string
  signStatus?: string
  /** 1: may be changed. */
  editPermissionFlag?: number
}

export const pageQueryCompanyApplies = post<PageQuery<{ applyType: '10' }>, CompanyApply[]>(
  'shipper',
  '/company-create-apply/page-company-apply',
)

export interface CarrierCompany {
  companyId: string
  companyName: string
  socialCreditCode?: string
  registeredCapital?: number
  usualTag?: string
}

export const carrierCompanyList = post<
  PageQuery<{ keyword: string; platformCode: '40'; registeredCapital: 0; isInternetCompany: 20 }>,
  CarrierCompany[]
>('shipper', '/company/page-carrier-company')

export interface Customer {
  customerId: string
  customerName: string
  customerCompanyId?: string
  loginId?: string
}

export const getCustomerName = post<
  PageQuery<{
    customerName: string
    state: '11'
    customerType: 1
    excludedMainBody: true
    companyId: string
    byMyself: '1'
  }>,
  Customer[]
>('logistics', '/gateway/crm/CrmCustomer/crmCustomerPaging')
