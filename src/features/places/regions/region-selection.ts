import type { RegionNode } from './tree'

/** A region as it was chosen, from the province down. */
export interface RegionSelection {
  codes: string[]
  names: string[]
  path: { node: string; name: string; level: number }[]
  /** The name of the last choice, such as "全江苏省". */
  text: string
  /** The last choice means all that lies in the region above it. */
  isAllRegion: boolean
}

export interface AddressOption {
  code: string
  name: string
  level: number
  /** What lies in the region; an option for a whole region has none. */
  children?: RegionNode[]
  isTop?: boolean
}

const ALL_REGION_PREFIX = 'ALL@'

export const isAllOption = ({ code }: AddressOption) => code.startsWith(ALL_REGION_PREFIX)

/** The first option of a column: all of the region that was chosen in the column before. */
export function allOption(column: number, parentName = ''): AddressOption {
  const code = `${ALL_REGION_PREFIX}${column}`
  if (column === 0) return { code, name: '全国', level: column, isTop: true }
  return { code, name: parentName ? `全${parentName}` : '全部', level: column }
}

export const optionOf = ({ node, name, level, children }: RegionNode): AddressOption => ({
  code: node,
  name,
  level,
  children,
})

/** The selection that these choices make. */
export function selectionFrom(choices: AddressOption[]): RegionSelection {
  const regions = choices.filter(choice => !isAllOption(choice))
  const last = choices.at(-1)
  return {
    codes: regions.map(({ code }) => code),
    names: regions.map(({ name }) => name),
    path: regions.map(({ code, name, level }) => ({ node: code, name, level })),
    text: last?.name ?? '',
    isAllRegion: last !== undefined && isAllOption(last),
  }
}

/** The choices that made this selection. Its path may begin at a city or lack names: the tree knows them. */
export function choicesOf({ path = [], isAllRegion }: RegionSelection, tree: RegionNode[]): AddressOption[] {
  const above = pathTo(path[0]?.node, tree).slice(0, -1)
  const given = path.map(region => pathTo(region.node, tree).at(-1) ?? { ...region, children: [] })
  const regions = [...above, ...given].map(optionOf)
  return isAllRegion ? [...regions, allOption(regions.length, regions.at(-1)?.name)] : regions
}

function pathTo(code: string | undefined, nodes: RegionNode[]): RegionNode[] {
  for (const node of nodes) {
    if (node.node === code) return [node]
    const below = pathTo(code, node.children)
    if (below.length) return [node, ...below]
  }
  return []
}
