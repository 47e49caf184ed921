type EvaluationStatus = number | string | null | undefined

/** The shipper has not evaluated the waybill yet. */
const isOpen = (senderEvalStatus: EvaluationStatus) => String(senderEvalStatus) === '0'

export const getEvaluateActionText = (status: EvaluationStatus) => (isOpen(status) ? '去评价' : '查看评价')
export const getEvaluateTitle = (status: EvaluationStatus) => (isOpen(status) ? '评价' : '查看评价')
