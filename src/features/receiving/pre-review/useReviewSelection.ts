/*
 * Keeps the waybills ticked for submission in step with the loaded list, and within a limit.
 * Adding goes through `toggle` or `isAll`, both of which respect the limit, and a watcher prunes
 * the selection whenever `loaded` is replaced.
 */
import { computed, watch, type Ref } from 'vue'
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { useSelection } from '@/hooks/useSelection'
import { useGlobalMessageStore } from '@/store/global-message'
import { isSelectable } from './rules'

const MAX_SELECTED_WAYBILLS = 30

/** The waybills to be submitted: not too many, and only while the list still offers them. */
export function useReviewSelection(loaded: Ref<PreReviewWaybill[]>) {
  const offered = () => loaded.value.filter(isSelectable)
  const { rows, has, toggle, clear, stillOffered } = useSelection(row => row.waybillId, offered)
  // Runs at once on each replacement. With a batched flush, a row withdrawn and offered again in
  // quick succession would keep its tick.
  watch(loaded, () => (rows.value = stillOffered.value), { flush: 'sync' })

  return {
    ids: computed(() => rows.value.map(({ waybillId }) => waybillId)),
    has,
    clear,
    drop: (row: PreReviewWaybill) => has(row) && toggle(row),
    toggle(row: PreReviewWaybill) {
      // Taking a row off works at the limit too; adding one there brings up the message instead.
      if (has(row) || rows.value.length < MAX_SELECTED_WAYBILLS) return toggle(row)
      useGlobalMessageStore().notify({
        msg: `最多只能选择${MAX_SELECTED_WAYBILLS}个运单`,
        confirmButtonText: '我知道了',
      })
    },
    isAll: computed({
      // With 40 offered, 30 ticked count as all, since min(40, 30) is 30. The first condition
      // keeps an empty list from showing as ticked.
      get: () =>
        rows.value.length > 0 && rows.value.length === Math.min(offered().length, MAX_SELECTED_WAYBILLS),
      set: isTicked => (rows.value = isTicked ? offered().slice(0, MAX_SELECTED_WAYBILLS) : []),
    }),
  }
}
