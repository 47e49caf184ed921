import { computed } from 'vue'
import {
  pageQueryOperationRecords,
  type SettlementRecord,
  type SettlementRecordFilter,
} from '@/api/waybills/settlement-checks'
import { findRmsRiskAppealRecords } from '@/api/waybills/waybill-risks'
import { asListPage } from '@/features/goods/list/list-page'
import { succeeded } from '@/features/platform/succeeded'
import { useLoaded } from '@/hooks/useLoaded'
import { usePagedList } from '@/hooks/usePagedList'
import { usePageQuery } from '@/hooks/usePageQuery'
import { toTimestamp } from '@/utils/dates'
import { buildTimeline } from './timeline'

export function useAppealRecords() {
  const { waybillId = '', waybillPoolId = '', waybillCreateDate } = usePageQuery()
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
    load: async (currentPage, pageLength) =>
      waybillPoolId
        ? asListPage(
            await pageQueryOperationRecords({ filterModel, currentPage, pageLength, countTotal: true }),
          )
        : { list: [] },
  })

  const appeals = useLoaded(async () => {
    if (!waybillId) throw new Error(failedText)
    const request = succeeded(findRmsRiskAppealRecords({ bizIdList: [waybillId] }), failedText)
    const [{ model }] = await Promise.all([request, audits.startOver()])
    return (Array.isArray(model) ? model[0] : model)?.[waybillId] ?? []
  })

  const entries = computed(() => buildTimeline(appeals.data.value ?? [], audits.rows.value))
  return { waybillId, failedText, appeals, audits, entries }
}
