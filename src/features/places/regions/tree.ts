/*
 * Nests the flat region list in two passes: the first makes one node per code, the second hangs
 * each node under its parent. A child may therefore stand before its parent in the list.
 */
import type { RegionItem } from '@/api/places/regions'

export interface RegionNode {
  /** The region's code. */
  node: string
  name: string
  level: number
  parentId?: string
  enable?: number
  spell?: string
  children: RegionNode[]
}

const PROVINCE = 3

/** The provinces with all that lies in them, in the list's order. */
export function buildRegionTree(list: RegionItem[]): RegionNode[] {
  const nodes = new Map<string, RegionNode>()
  for (const { code, name, level, parentCode, disableFlag, pinyin } of list) {
    // Written as a negation so that a missing level, which fails any comparison, is skipped too.
    // Of a repeated code the first entry stays.
    if (!code || !(level >= PROVINCE) || nodes.has(code)) continue
    nodes.set(code, {
      node: code,
      name: name ?? '',
      level,
      parentId: parentCode,
      enable: disableFlag,
      spell: pinyin,
      children: [],
    })
  }

  const roots: RegionNode[] = []
  // A node whose parent has no node of its own becomes a root, as a province under "86" does when
  // "86" itself is not in the map.
  for (const node of nodes.values()) (nodes.get(node.parentId ?? '')?.children ?? roots).push(node)
  return roots
}
