// List cards have no request of their own: they are sent through the chat, and come back with another page.
import type { ListQuery, ListRecord, ListResult } from '@/api/assistant/card-types'
import type { AssistantCard } from '@/api/assistant/chat-types'
import { asText } from '@/utils/text'
import { recordsIn, resultOf } from '../card-data'
import type { ListSetting } from './settings'

/**
 * In capitals, because canLoadMore compares it with the card's action in capitals: query_page fits
 * too.
 */
export const QUERY_PAGE = 'QUERY_PAGE'

/** Fields that describe the result. They aren't sent with the next query. */
const PAGE_QUERY_DROPPED_KEYS = [
  'items',
  'type',
  'totalCount',
  'returnedCount',
  'truncated',
  'hasMore',
  'statusSummary',
  'sort',
  'dataSource',
]

type Kind = ListSetting['kind']

/**
 * Keeps the page at 1 or more and the size between 1 and 50. Missing, zero or unreadable values
 * become page 1 and size 20; a size of 80 becomes 50.
 */
export const pagingOf = ({ page, pageSize }: ListQuery) => ({
  page: Math.max(1, Number(page) || 1),
  pageSize: Math.min(Math.max(1, Number(pageSize) || 20), 50),
})

export function canLoadMore(card: AssistantCard) {
  // truncated counts only where hasMore is missing; a hasMore of false settles it. The card must
  // also offer the paging action.
  const { hasMore, truncated } = resultOf<ListResult>(card)
  return (
    (hasMore ?? truncated) === true &&
    Boolean(card.actions?.some(({ actionId }) => asText(actionId).toUpperCase() === QUERY_PAGE))
  )
}

export function buildCardPageQuery(kind: Kind, result: ListResult, changes: ListQuery) {
  // Blank changes overwrite as well, which is how a tab clears the previous one's filter:
  // goodsStatus [] replaces ['50'] here and is then filtered out below. Empty strings, 0 and false
  // are still sent.
  const asked = { ...result, ...changes }
  const query: Record<string, unknown> = Object.fromEntries(
    Object.entries({ ...asked, ...pagingOf(asked) }).filter(
      ([key, value]) =>
        !PAGE_QUERY_DROPPED_KEYS.includes(key) && value != null && !(Array.isArray(value) && !value.length),
    ),
  )
  // Orders and goods accepted but not yet moving take their range as startAt and endAt, other
  // records as times of creation.
  const isByDeal = kind === 'order' || asked.lifecycleTab === 'ACCEPTED_PENDING'
  const { startAt, endAt } = asked.range ?? {}
  // A bound that the query already has is kept; the range only fills the gap.
  if (startAt) query[isByDeal ? 'startAt' : 'startCreatedTime'] ??= String(startAt)
  if (endAt) query[isByDeal ? 'endAt' : 'endCreatedTime'] ??= String(endAt)
  return query
}

/** A record that has moved on to the next page meanwhile is listed once. */
function withoutRepeats(items: ListRecord[], kind: Kind) {
  const seen = new Set<string>()
  return items.filter(item => {
    // The first occurrence stays, so the row already on screen wins. Records without an id can't
    // be compared and are all kept.
    const id = asText(item[`${kind}Id`])
    return !id || (!seen.has(id) && seen.add(id))
  })
}

export function mergeCardPage(
  old: AssistantCard,
  returned: AssistantCard,
  kind: Kind,
  append: boolean,
): AssistantCard {
  const before = resultOf<ListResult>(old)
  const after = resultOf<ListResult>(returned)
  const [kept, added] = [before, after].map(({ items }) => recordsIn<ListRecord>(items))
  const items = append ? withoutRepeats([...kept, ...added], kind) : added
  // The card keeps its own id. Result fields that the new page leaves out, such as the status
  // summary behind the tabs, stay as they were; items comes last so that the merged list wins over
  // both.
  return {
    ...old,
    title: returned.title ?? old.title,
    content: returned.content ?? old.content,
    actions: returned.actions ?? old.actions,
    data: { ...old.data, ...returned.data, result: { ...before, ...after, items } },
  }
}
