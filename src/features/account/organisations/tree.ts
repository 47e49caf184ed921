import type { OrganisationNode } from '@/api/account/organisations'
import { asText, isSameCode } from '@/utils/text'

const OUT_OF_USE = 10

export interface OrgTreeNode extends OrganisationNode {
  children: OrgTreeNode[]
}

/** '' for no organisation, which some services write as 0. */
export function normalizeOrgKey(value: unknown) {
  const key = asText(value)
  return Number(key) === 0 ? '' : key
}

export const shownOrgName = ({ orgShortName, orgName }: Partial<OrganisationNode>) =>
  orgShortName?.trim() || orgName?.trim() || ''

/** The organisation that a record belongs to, under whichever name its service tells it. */
export const ownerNameOf = (
  record?: Partial<Record<'orgName' | 'orgShortName' | 'manageOrgName', string | null>>,
) => record?.orgName || record?.orgShortName || record?.manageOrgName || ''

export const isDisabledOrg = ({ deptStatus }: OrganisationNode) => isSameCode(deptStatus, OUT_OF_USE)

/**
 * Puts a list of organisations, in whatever order, under their parents. Services name a parent by its `bizId` or by
 * its `id`. Whose parent isn't in the list is a root.
 */
export function buildOrgTree(rows: OrganisationNode[]): OrgTreeNode[] {
  const nodes: OrgTreeNode[] = rows.map(row => ({ ...row, bizId: normalizeOrgKey(row.bizId), children: [] }))
  const byBizId = new Map(nodes.map(node => [node.bizId, node]))
  const byId = new Map(nodes.map(node => [normalizeOrgKey(node.id), node]))
  byBizId.delete('')
  byId.delete('')

  return nodes.filter(node => {
    const parentId = normalizeOrgKey(node.parentOrgId)
    const named = [
      byBizId.get(normalizeOrgKey(node.parentOrgBizId)),
      byBizId.get(parentId),
      byId.get(parentId),
    ]
    // Nobody stands below itself, whatever the list says.
    const parent = named.find(org => org && !flattenOrgTree([node]).some(({ org: below }) => below === org))
    parent?.children.push(node)
    return !parent
  })
}

/** Each organisation is followed by what lies below it. */
export const flattenOrgTree = (tree: OrgTreeNode[], level = 0): { org: OrgTreeNode; level: number }[] =>
  tree.flatMap(org => [{ org, level }, ...flattenOrgTree(org.children, level + 1)])

export const findOrg = (tree: OrgTreeNode[], bizId: string | undefined) =>
  flattenOrgTree(tree).find(({ org }) => bizId && org.bizId === String(bizId))?.org

/** The organisations whose name holds the keyword, and the way to them. */
export function filterOrgTree(tree: OrgTreeNode[], keyword: string): OrgTreeNode[] {
  const word = keyword.trim()
  if (!word) return tree
  return tree.flatMap(org => {
    const children = filterOrgTree(org.children, word)
    return children.length || shownOrgName(org).includes(word) ? [{ ...org, children }] : []
  })
}
