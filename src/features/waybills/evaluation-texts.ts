type EvaluationStatus = number | string | null | undefined

/** The shipper has not evaluated the waybill yet: 0, or nothing. */
const isOpen = (senderEvalStatus: EvaluationStatus) => !Number(senderEvalStatus)

export const getEvaluateActionText = (status: EvaluationStatus) => (isOpen(status) ? '去评价' : '查看评价')
export const getEvaluateTitle = (status: EvaluationStatus) => (isOpen(status) ? '评价' : '查看评价')
