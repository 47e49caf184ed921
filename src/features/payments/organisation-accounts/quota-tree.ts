/*
 * Builds the tree of organisations from one query, then decides whether the company is put on top
 * of it as node "0". An administrator outside any organisation gets that node at once; for
 * everyone else a second query about the permission level decides.
 */
import { queryOrgCondition, queryOrgPermission } from '@/api/account/organisations'
import { rowsOf } from '@/service/paging'
import { buildOrgTree, type OrgTreeNode } from '@/features/account/organisations/tree'
import { useUserStore } from '@/store/user'
import { PaymentRights } from '../rights'

const WHOLE_COMPANY = 10

/** The organisations whose quota the user may see, below the company itself for those who may see all of it. */
export async function loadQuotaOrgTree(): Promise<OrgTreeNode[]> {
  const { userModel, companyModel, belongOrgModel, currentOrgModel, isAdmin } = useUserStore()
  const isAtCompany = isAdmin && !currentOrgModel?.orgId
  const belongsToCompany = userModel?.mtLevelType === '3' && companyModel?.companyId === belongOrgModel?.orgId

  const { model } = await queryOrgCondition({
    funcId: isAtCompany || belongsToCompany ? '' : PaymentRights.orgQuota.id,
  })
  const tree = buildOrgTree(rowsOf(model))
  if (!isAtCompany && !(await seesWholeCompany())) return tree
  return [{ id: '0', bizId: '0', orgShortName: companyModel?.companyName, children: tree }]
}

async function seesWholeCompany() {
  // A failed query counts as no permission: `Number(undefined)` is NaN, which never equals 10, so
  // the user keeps the narrower tree.
  const answer = await queryOrgPermission({ funcId: Number(PaymentRights.orgQuota.id) }).catch(
    () => undefined,
  )
  return Number(answer?.model?.permissionLevel) === WHOLE_COMPANY
}
