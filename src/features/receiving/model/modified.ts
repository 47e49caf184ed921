import { bus } from '@/kit/bus'

/** A page has changed a waybill, so the detail below it is out of date. */
export const RECEIVE_WAYBILL_MODIFIED = 'receive-waybill-modified'

export const tellModified = () => bus.emit(RECEIVE_WAYBILL_MODIFIED)

/** Tells of it also when the request fails: perhaps only its answer was lost. */
export const modifying = <Answer>(request: Promise<Answer>) => request.finally(tellModified)
