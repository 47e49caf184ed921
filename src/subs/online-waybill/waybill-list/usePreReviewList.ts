/*
 * Keeps the paged list of pre-review waybills with its tab, filter and ticked rows, and runs the
 * two commands on them. Tab, filter and account decide what a query asks for, and a change of one
 * of them starts the list over. Both commands ask for confirmation, send, take what was sent out
 * of the selection and report success, with the list's refresh as their catch-up. Apart from the
 * list, a single waybill can be looked up by its id while its freight is due.
 */
import { computed, shallowRef, watch } from 'vue'
import {
  cancelFreightFeeInvoice,
  queryFreightFeeSettList,
  type PreReviewWaybill,
} from '@/api/waybills/settlement-checks'
import { exceptionPromptPage } from '@/features/receiving/pages'
import { PreReviewPayStatus, PreReviewStatus, PreReviewTab } from '@/features/receiving/pre-review/codes'
import { REVIEW_SUBMITTED, submitForReview } from '@/features/receiving/pre-review/submit-review'
import { useReviewSelection } from '@/features/receiving/pre-review/useReviewSelection'
import { isClear, loadRisk } from '@/features/receiving/risks/queries'
import { useCommand } from '@/hooks/command/useCommand'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { countCriteria, newFilter, toQuery, type OnlineWaybillFilter } from './filter'

const BUSY = { busy: '提交中...' }

/** One after the other: the first check that fails ends them all. */
async function areAllClear(waybillIds: string[]) {
  const risks = []
  for (const waybillId of waybillIds) risks.push(await loadRisk(waybillId))
  // A risk that isn't clear doesn't stop the loop above, only a rejected check does; the verdict
  // is formed once all risks are there.
  return risks.every(isClear)
}

/** The waybill's row as it stands now, while its freight is to be paid. */
export async function findDue(waybillId: string) {
  const due = {
    ...newFilter(),
    waybillId,
    previewStatusList: [PreReviewStatus.PASSED].map(String),
    payStatusList: [PreReviewPayStatus.UNPAID, PreReviewPayStatus.FAILED].map(String),
  }
  const query = { ...toQuery(due, PreReviewTab.ALL), currentPage: 1, pageLength: 10 }
  const { list } = listPageOf(await queryFreightFeeSettList(query))
  // The id is compared exactly, so whatever else the query brings is passed over. Undefined means
  // that no such row is among the first ten due.
  return list.find(row => row.waybillId === waybillId)
}

export function usePreReviewList() {
  const message = useGlobalMessageStore()
  const tab = shallowRef<number>(PreReviewTab.ALL)
  const filter = shallowRef(newFilter())

  const list = usePagedList<PreReviewWaybill>({
    // Without an account nothing is requested and the list is simply empty.
    load: async (currentPage, pageLength) =>
      accountKey()
        ? listPageOf(
            await queryFreightFeeSettList({ ...toQuery(filter.value, tab.value), currentPage, pageLength }),
          )
        : { list: [] },
    rowKey: row => row.waybillId,
  })
  const selection = useReviewSelection(list.rows)
  // Beside a shallow ref itself, each load of the user would count as a change.
  watch([() => tab.value, () => filter.value, accountKey], list.startOver)

  function applyFilter(chosen: OnlineWaybillFilter) {
    filter.value = chosen
    // A filter with criteria searches all tabs, an empty one leaves the tab alone. Both refs
    // change in the same tick, so the watcher above starts the list over once, not twice.
    if (countCriteria(chosen)) tab.value = PreReviewTab.ALL
  }

  const { run: submit } = useCommand({
    catchUp: list.refresh,
    async run(step) {
      // Read once, so that the number confirmed, the risks checked and the waybills submitted come
      // from the same list.
      const ids = selection.ids.value
      if (!ids.length) return message.notify({ msg: '请选择预审运单后再提交', confirmButtonText: '我知道了' })
      await step.confirm({ title: '', msg: `确定提交${ids.length}笔运单` })
      const answer = await step.send(async () => {
        if (await step.wait(areAllClear(ids))) return submitForReview(ids)
        step.demandUser()
      }, BUSY)
      // Without an answer some risk wasn't clear: nothing was submitted, the ids go to the
      // exception page as one text like 'A,B', and the selection stays.
      if (!answer) return exceptionPromptPage.open({ waybillList: ids.join(',') })
      selection.clear()
      await step.done(REVIEW_SUBMITTED)
    },
  })

  const { run: stopInvoicing } = useCommand({
    catchUp: list.refresh,
    async run(step, row: PreReviewWaybill) {
      await step.confirm({
        title: '提醒',
        msg: '您确定该运单不开专票，转为不开票运单？',
        cancelButtonText: '再想想',
      })
      await step.send(() => cancelFreightFeeInvoice({ waybillIdList: [row.waybillId] }), BUSY)
      selection.drop(row)
      await step.done('终止开票成功')
    },
  })

  const criteria = computed(() => countCriteria(filter.value))
  return { list, tab, filter, criteria, applyFilter, selection, submit, stopInvoicing }
}
