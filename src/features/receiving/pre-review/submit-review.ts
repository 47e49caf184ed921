import { queryFreightFeeSettList, submitFreightPreliminaryReview } from '@/api/waybills/settlement-checks'
import { PreReviewTab } from './codes'
import { isUnreviewed } from './rules'

export const REVIEW_SUBMITTED = '提交预审成功'

/** The platform takes those that are clear, and leaves the others as they are. */
export const submitForReview = (waybillIdList: string[]) => submitFreightPreliminaryReview({ waybillIdList })

export async function isSubmitted(waybillId: string) {
  const filterModel = { waybillId, tabFlag: PreReviewTab.ALL, freightType: 2 } as const
  const { model } = await queryFreightFeeSettList({ filterModel, currentPage: 1, pageLength: 10 })
  return model?.some(row => row.waybillId === waybillId && !isUnreviewed(row))
}
