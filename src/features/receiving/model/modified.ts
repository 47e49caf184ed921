import { bus } from '@/kit/bus'

/** A page has changed a waybill, so the detail below it is out of date. */
export const RECEIVE_WAYBILL_MODIFIED = 'receive-waybill-modified'

export const tellWaybillModified = () => bus.emit(RECEIVE_WAYBILL_MODIFIED)
