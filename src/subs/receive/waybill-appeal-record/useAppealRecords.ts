/*
 * Loads the appeals and the audit records of the waybill named in the page's query and exposes
 * them as one timeline. Loading the appeals also starts the audit list over, and entries is
 * recomputed when either list changes, so audit rows that come later are woven in by time.
 */
import { computed } from 'vue'
import {
  pageQueryOperationRecords,
  type SettlementRecord,
  type SettlementRecordFilter,
} from '@/api/waybills/settlement-checks'
import { loadReceivingAppeals } from '@/features/receiving/appeals/appeal'
import { appealRecordPage } from '@/features/receiving/pages'
import { useLoaded } from '@/hooks/useLoaded'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { toTimestamp } from '@/utils/dates'
import { buildTimeline } from './timeline'

export function useAppealRecords() {
  const { waybillId = '', waybillPoolId = '', waybillCreateDate } = appealRecordPage.useQuery()
  const failedText = waybillId ? '申诉记录加载失败' : '缺少运单号'

  const filterModel: SettlementRecordFilter = {
    busId: waybillPoolId,
    createDate: toTimestamp(waybillCreateDate) || null,
    platCode: '46',
    busType: '130',
    operationTypeList: ['370', '380'],
  }
  const audits = usePagedList<SettlementRecord>({
    pageSize: 20,
    rowKey: audit => audit.operationRecordId,
    // Without a pool id there is nothing to filter by, so the list is empty and no request is
    // made.
    load: async (currentPage, pageLength) =>
      waybillPoolId
        ? listPageOf(
            await pageQueryOperationRecords({ filterModel, currentPage, pageLength, countTotal: true }),
          )
        : { list: [] },
  })

  const appeals = useLoaded(async () => {
    if (!waybillId) throw new Error(failedText)
    // Both run at once, and a rejection of either fails the whole load.
    const [records] = await Promise.all([loadReceivingAppeals(waybillId), audits.startOver()])
    return records
  })

  const entries = computed(() => buildTimeline(appeals.data.value ?? [], audits.rows.value))
  return { waybillId, failedText, appeals, audits, entries }
}
