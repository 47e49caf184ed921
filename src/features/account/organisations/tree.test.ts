import { expect, test } from 'vitest'
import type { OrganisationNode } from '@/api/account/organisations'
import { buildOrgTree, filterOrgTree, findOrg, type OrgTreeNode } from './tree'

/** "A(B C(D))" */
const draw = (tree: OrgTreeNode[]): string =>
  tree.map(({ orgName, children }) => orgName + (children.length ? `(${draw(children)})` : '')).join(' ')

/** "A 91 1 > 92" is the organisation A with the `bizId` 91 and the `id` 1 below 92. */
const read = (line: string): OrganisationNode => {
  const [orgName, bizId = '', id = '', , parentOrgId] = line.split(' ')
  return { orgName, bizId, id, parentOrgId }
}

test.each([
  ['parents known by their id', ['A 91 1', 'B 92 2 > 1', 'C 93 3 > 2'], 'A(B(C))'],
  ['parents known by their bizId', ['A 91 1', 'B 92 2 > 91', 'C 93 3 > 92'], 'A(B(C))'],
  [
    'children before their parents, in the order of the list',
    ['C 93 3 > 1', 'B 92 2 > 1', 'A 91 1'],
    'A(C B)',
  ],
  ['a parent that is not in the list', ['B 92 2 > 1', 'C 93 3 > 2'], 'B(C)'],
  ['no parent at all, also written as 0', ['A 91 1 > 0', 'B 92 2'], 'A B'],
  ['an organisation that is its own parent', ['A 91 1 > 1', 'B 92 2 > 91'], 'A(B)'],
  ['two that are below each other', ['A 91 1 > 2', 'B 92 2 > 1'], 'B(A)'],
  ['nothing', [], ''],
])('a tree of %s', (_name, lines, tree) => {
  expect(draw(buildOrgTree(lines.map(read)))).toBe(tree)
})

test('ids that come as numbers, a missing one and the parent’s own key among them', () => {
  const rows = [
    { bizId: 92, id: 2, parentOrgId: 7, parentOrgBizId: 91, orgName: 'B' },
    { bizId: null, id: null, orgName: 'keyless' },
    { bizId: 91, id: 1, orgName: 'A' },
  ] as unknown as OrganisationNode[]
  const tree = buildOrgTree(rows)
  expect(draw(tree)).toBe('keyless A(B)')
  expect(findOrg(tree, '92')?.orgName).toBe('B')
  expect(findOrg(tree, '')).toBeUndefined()
})

const tree = buildOrgTree(
  ['华东 1 1', '昆山 2 2 > 1', '昆山仓 3 3 > 2', '太仓 4 4 > 1', '华中 5 5'].map(read),
)

test.each([
  ['昆山仓', '华东(昆山(昆山仓))'],
  [' 太仓 ', '华东(太仓)'],
  ['华东', '华东'],
  ['无锡', ''],
  [' ', '华东(昆山(昆山仓) 太仓) 华中'],
])('a search for "%s" keeps the way to what it finds', (keyword, kept) => {
  expect(draw(filterOrgTree(tree, keyword))).toBe(kept)
})
