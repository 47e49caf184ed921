/*
 * Ties the path of each page to the type of the query it takes, so that a link with a missing or
 * misnamed parameter fails type checking. Most of the pages are about one waybill and build their
 * type from `Of`; those opened from a list add its kind.
 */
import { pageLink } from '@/hooks/page-link'
import type { LoadUnloadConfirmType } from './model/codes'
import type { ReceiveListKind } from './model/kinds'

/**
 * Intersecting with `unknown` changes nothing, so a bare `Of` asks for the waybill's id and no
 * more.
 */
type Of<More = unknown> = { waybillId: string } & More
type FromList = Of<{ pageSource: ReceiveListKind }>

export const receiveDetailPage = pageLink<FromList>('/subs/receive/receive-detail/index')
export const modifyWaybillPage = pageLink<FromList>('/subs/receive/modify-waybill/index')
export const searchFormConfigPage = pageLink<{ formKey: string }>('/subs/receive/search-form-config/index')

export const fullConfirmPage = pageLink<Of>('/subs/receive/full-confirm/index')
/**
 * One page serves loading and unloading, and `actionType` tells it which of the two to confirm.
 */
export const batchConfirmPage = pageLink<Of<{ actionType: LoadUnloadConfirmType }>>(
  '/subs/receive/batch-confirm/index',
)
export const receiptConfirmPage = pageLink<FromList>('/subs/receive/receipt-confirm/index')

export const appealPage = pageLink<Of>('/subs/receive/waybill-appeal/index')
export const appealRecordPage = pageLink<Of<{ waybillPoolId?: string; waybillCreateDate?: string }>>(
  '/subs/receive/waybill-appeal-record/index',
)

/**
 * These pages lie under `online-waybill`, not under `receive` like those above.
 */
export const warningDetailPage = pageLink<Of>('/subs/online-waybill/warning-detail/index')
export const exceptionHandlePage = pageLink<Of<{ bussScene: string }>>(
  '/subs/online-waybill/exception-handle/index',
)
export const appealResultPage = pageLink<Of>('/subs/online-waybill/appeal-result/index')
/** For waybills with commas between them, or for one. */
export const exceptionPromptPage = pageLink<{ waybillList?: string; waybillId?: string }>(
  '/subs/online-waybill/exception-prompt/index',
)
