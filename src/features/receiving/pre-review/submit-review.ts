import { submitFreightPreliminaryReview } from '@/api/waybills/settlement-checks'

export const REVIEW_SUBMITTED = '提交预审成功'

/** The platform takes those that are clear, and leaves the others as they are. */
export const submitForReview = (waybillIdList: string[]) => submitFreightPreliminaryReview({ waybillIdList })
