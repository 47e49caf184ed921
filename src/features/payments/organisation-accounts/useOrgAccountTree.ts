import { shallowRef } from 'vue'
import { listOrgAccounts, type OrganisationAccount } from '@/api/account/organisations'
import { latest } from '@/async/latest'
import type { OrgTreeNode } from '@/features/account/organisations/tree'
import { chooser } from '@/hooks/chooser'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { loadQuotaOrgTree } from './quota-tree'

/** The organisation whose quota the user wants to see. */
export const quotaOrgChooser = chooser<OrgTreeNode>('ON_QUOTA_ORG_SELECTED')

/** The money quota of one organisation, and what those below it have. */
export interface OrgAccountState {
  /** "0" is the company itself. */
  orgId: string
  orgName: string
  balance?: number
  /** Held back for waybills. */
  cacheFreezeAmt?: number
  /** Handed down, less what came back. */
  accumAllocatedAmt?: number
  children: NonNullable<OrganisationAccount['children']>
}

const toState = (account: Partial<OrganisationAccount> = {}, companyName?: string): OrgAccountState => ({
  orgId: account.orgId ?? '0',
  orgName: account.orgName ?? companyName ?? '-',
  balance: numberOf(account.cacheBal),
  cacheFreezeAmt: numberOf(account.cacheFreezeAmt),
  accumAllocatedAmt: numberOf(account.accumAllocatedAmt),
  children: account.children ?? [],
})

export function useOrgAccountTree() {
  const state = shallowRef(toState())

  const account = latest(
    (org?: OrgTreeNode) =>
      listOrgAccounts({
        companyId: org?.belongCompanyId,
        parentOrgId: org?.bizId || '0',
        parentOrgName: org?.orgName || org?.orgShortName || '',
        orgIds: org?.children.map(({ bizId }) => bizId).filter(Boolean) ?? [],
      }),
    ({ model }) => (state.value = toState(model?.[0], useUserStore().companyModel?.companyName)),
  )

  return {
    state,
    /** Loads the account of the topmost organisation that the user may see. */
    init: async () => account.run((await loadQuotaOrgTree())[0]),
    selectNode: account.run,
  }
}
