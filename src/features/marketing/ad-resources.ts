import {
  queryValidResourcePositions,
  ResourceOrigin,
  type ResourcePositionItem,
} from '@/api/marketing/resources'
import { useTokenStore } from '@/store/token'
import { parseRecord } from '@/utils/json'
import { trackAdVisible } from './impressions'

/** How an advertisement asks why it is unwelcome. */
export interface AdFeedback {
  question: string
  reasons: { code: string; name: string }[]
  /** In a sheet with room for a remark, and not in a bubble at its mark. */
  isSheet?: boolean
}

/** A resource with the fields of its remark laid over its own, numbered from 1 in the order of showing. */
export type AdResource = ResourcePositionItem & {
  sortNo: number
  /** These two come with an ad of the engine. The cover shows until its video plays. */
  coverUrl?: string
  feedback?: AdFeedback
}

const remarkOf = (item: ResourcePositionItem) =>
  parseRecord<ResourcePositionItem & { needLogin: number }>(item.remark)

/** Visitors don't see a resource whose remark asks for a login or can't be read. */
const isForVisitors = (item: ResourcePositionItem) =>
  item.resourceFrom === ResourceOrigin.AD_ENGINE || !item.remark || remarkOf(item)?.needLogin === 0

export const arrangeResources = (items: ResourcePositionItem[], isLogin: boolean): AdResource[] =>
  items
    .filter(item => isLogin || isForVisitors(item))
    .map(item => ({ ...item, ...remarkOf(item) }))
    .sort((one, other) => (one.priority ?? 0) - (other.priority ?? 0) || one.id - other.id)
    .map((item, index) => ({ ...item, sortNo: index + 1 }))

/** What the platform has for this user at these places. */
export async function fetchAdResources(places: { locationId: number[] }, { tracksVisible = true } = {}) {
  const askedAt = Date.now()
  const { model } = await queryValidResourcePositions(places)
  const resources = arrangeResources(model?.data ?? [], useTokenStore().isLogin)
  if (tracksVisible) for (const resource of resources) trackAdVisible(resource, askedAt)
  return resources
}
