import { post } from '@/service'
import type { Rows } from '@/service/paging'

export interface OrganisationNode {
  id: string
  /** The organisation's id everywhere else. */
  bizId: string
  /** The parent's `id`. */
  parentOrgId?: string
  parentOrgBizId?: string
  orgName?: string
  orgShortName?: string
  /** 10: out of use. */
  deptStatus?: number
  belongCompanyId?: string
}

export interface OrganisationQuery {
  bizCode?: number | string
  companyId?: string
  /** The function whose data the user wants to see. */
  funcId?: string
  /** A part of the name. */
  orgShortName?: string
}

/** The organisations whose data the user may see, for just these fields. */
export const queryOrgCondition = post<OrganisationQuery, Rows<OrganisationNode>>(
  'shipper',
  '/org-manage/query-condition',
)

export const querySubCompanies = post<{ belongCompanyId?: string }, OrganisationNode[]>(
  'shipper',
  '/org-manage/sub-company/query',
)

/** Empty texts lead an administrator back to the whole company. The user has to be loaded anew afterwards. */
export const switchOrg = post<{ orgId: string; orgName: string }, unknown>(
  'shipper',
  '/org-manage/switch-org',
)

export interface OrganisationAccount {
  orgId: string
  orgName?: string
  cacheBal?: number
  cacheFreezeAmt?: number
  accumAllocatedAmt?: number
  children?: (OrganisationNode & {
    quotaEnableStatus?: string
    cacheBal?: number
    parentOrgName?: string
  })[]
}

export const listOrgAccounts = post<
  { parentOrgId?: string; orgIds?: string[]; parentOrgName?: string; companyId?: string },
  OrganisationAccount[]
>('logistics', '/gateway/bms/org-account/list')

/** `permissionLevel` 10: the whole company. */
export const queryOrgPermission = post<{ funcId: number }, { permissionLevel?: number }>(
  'logistics',
  '/pvx-user/org-manage/permission/query',
)
