import { computed, shallowRef, watch } from 'vue'
import {
  cancelFreightFeeInvoice,
  queryFreightFeeSettList,
  type PreReviewWaybill,
} from '@/api/waybills/settlement-checks'
import { once } from '@/async/once'
import { whileLoading } from '@/async/while-loading'
import { asListPage } from '@/features/goods/list/list-page'
import { succeeded } from '@/features/platform/succeeded'
import { openPreReviewPage } from '@/features/receiving/risks/actions'
import { isClear, loadRisk } from '@/features/receiving/risks/queries'
import { REVIEW_SUBMITTED, submitForReview } from '@/features/receiving/risks/submit-review'
import { usePagedList } from '@/hooks/usePagedList'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { ALL_TAB, countCriteria, newFilter, toQuery, type OnlineWaybillFilter } from './filter'
import { useReviewSelection } from './useReviewSelection'

/** One after the other: the first check that fails ends them all. */
async function areAllClear(waybillIds: string[]) {
  const risks = []
  for (const waybillId of waybillIds) risks.push(await loadRisk(waybillId))
  return risks.every(isClear)
}

export function usePreReviewList() {
  const page = usePage()
  const message = useGlobalMessageStore()
  const tab = shallowRef(ALL_TAB)
  const filter = shallowRef(newFilter())

  const list = usePagedList<PreReviewWaybill>({
    load: async (currentPage, pageLength) =>
      accountKey()
        ? asListPage(
            await queryFreightFeeSettList({ ...toQuery(filter.value, tab.value), currentPage, pageLength }),
          )
        : { list: [] },
    rowKey: row => row.waybillId,
  })
  const selection = useReviewSelection(list.rows)
  watch([tab, filter, accountKey], list.startOver)

  function applyFilter(chosen: OnlineWaybillFilter) {
    filter.value = chosen
    if (countCriteria(chosen)) tab.value = ALL_TAB
  }

  const { run: submit } = once(async () => {
    const ids = selection.ids.value
    if (!ids.length) return message.notify({ msg: '请选择预审运单后再提交', confirmButtonText: '我知道了' })
    if (!(await message.isConfirmed({ title: '', msg: `确定提交${ids.length}笔运单` }))) return
    const isAllClear = await whileLoading('加载中...', areAllClear(ids))
    if (!page.onTop) return
    if (!isAllClear) return openPreReviewPage('exception-prompt', { waybillList: ids.join(',') })
    await whileLoading('提交中...', submitForReview(ids))
    toast.success(REVIEW_SUBMITTED)
    selection.clear()
    await list.refresh()
  })

  const { run: stopInvoicing } = once(async (row: PreReviewWaybill) => {
    const msg = '您确定该运单不开专票，转为不开票运单？'
    if (!(await message.isConfirmed({ title: '提醒', msg, cancelButtonText: '再想想' }))) return
    const request = cancelFreightFeeInvoice({ waybillIdList: [row.waybillId] })
    await whileLoading('提交中...', succeeded(request, '终止开票失败'))
    toast.success('终止开票成功')
    selection.drop(row)
    await list.refresh()
  })

  const criteria = computed(() => countCriteria(filter.value))
  return { list, tab, filter, criteria, applyFilter, selection, submit, stopInvoicing }
}
