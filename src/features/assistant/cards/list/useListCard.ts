/*
 * Runs a list card: its tabs, rows and foot text are derived from the card's current result.
 * Choosing a tab or loading more sends a query through the chat, and the answer is merged back
 * into the card, from which all the rest is computed again. Only the loaded tab and the loading
 * tab are state of its own, and the latter also serves as the lock that allows one request at a
 * time.
 */
import { computed, ref } from 'vue'
import type { ListQuery, ListRecord, ListResult } from '@/api/assistant/card-types'
import type { AssistantCard } from '@/api/assistant/chat-types'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import { useCardContext } from '../../conversation/card-context'
import { recordsIn, resultOf } from '../card-data'
import { buildCardPageQuery, canLoadMore, mergeCardPage, pagingOf, QUERY_PAGE } from './paging'
import { ALL_TAB, type ListSetting } from './settings'

export function useListCard(
  card: () => AssistantCard,
  setting: ListSetting,
  { runReply, changeCard } = useCardContext(),
) {
  const result = computed(() => resultOf<ListResult>(card()))
  const records = computed(() => recordsIn<ListRecord>(result.value.items))
  const tabs = computed(() => setting.tabsOf(result.value))
  // Read from the card once, at the start. After that only an answer to load changes it.
  const loadedTab = ref(asText(result.value.lifecycleTab) || ALL_TAB)
  const loadingTab = ref<string>()
  const isBusy = computed(() => loadingTab.value !== undefined)
  const hasMore = computed(() => canLoadMore(card()) && records.value.length > 0)
  /** The tapped tab while it loads; if that fails, the previous one again. */
  const tab = computed(() => loadingTab.value ?? loadedTab.value)

  const rows = computed(() => {
    const chosen = tabs.value.find(({ value }) => value === tab.value)
    const isShown = (record: ListRecord) =>
      !chosen || chosen.value === ALL_TAB || setting.isUnder(record, chosen)
    return records.value.filter(isShown).map(setting.rowOf)
  })

  const footText = computed(() => {
    if (isBusy.value) return '加载中…'
    if (!rows.value.length) return setting.emptyText
    if (hasMore.value) return '上滑加载更多'
    const { page, pageSize } = pagingOf(result.value)
    // Says that all is loaded only where there was more than one page; a single short page ends
    // without a word.
    return page > 1 || Number(result.value.totalCount) > pageSize ? '已加载全部' : ''
  })

  async function load(wantedTab: string, changes: ListQuery, { append }: { append: boolean }) {
    // Must come before the first await: the second of two quick calls then finds loadingTab
    // already set.
    if (isBusy.value) return
    const { cardId, cardType } = card()
    const data = buildCardPageQuery(setting.kind, result.value, changes)
    loadingTab.value = wantedTab
    await runReply([{ type: 'card', card: { cardId, cardType, actionId: QUERY_PAGE, data } }], event => {
      // Other events of the reply are passed over, as are cards without a result, so these leave
      // the rows and the tab alone.
      if (event.type !== 'card' || !isRecord(event.card.data?.result)) return
      // Set only once a result has come. If none comes, clearing loadingTab below brings the
      // previous tab back.
      loadedTab.value = wantedTab
      // Uses the id of the card that asked, since the answer may carry another.
      changeCard(cardId, old => mergeCardPage(old, event.card, setting.kind, append))
    })
    loadingTab.value = undefined
  }

  async function chooseTab(chosen: string) {
    // Tapping the current tab does nothing. A new tab starts from page 1 and replaces the records.
    if (chosen !== tab.value)
      await load(chosen, { ...setting.filterOf(chosen, result.value), page: 1 }, { append: false })
  }

  async function loadMore() {
    if (!hasMore.value) return
    const filter = setting.repeatsFilter ? setting.filterOf(tab.value, result.value) : {}
    // The page number is the merged result's plus one, so a failed page is asked for again.
    await load(tab.value, { ...filter, page: pagingOf(result.value).page + 1 }, { append: true })
  }

  return { tabs, tab, rows, isBusy, hasMore, footText, chooseTab, loadMore }
}
