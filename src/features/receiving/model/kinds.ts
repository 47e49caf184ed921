const KINDS = ['full_load', 'split', 'exception', 'receipt_mgmt'] as const

/** The four lists of the receiving side; also the `pageSource` of the pages that a list opens. */
export type ReceiveListKind = (typeof KINDS)[number]

export type ReceiveAction =
  | 'receive'
  | 'load-confirm'
  | 'unload-confirm'
  | 'revoke-receive'
  | 'receipt-confirm'
  | 'revoke-receipt-confirm'
  | 'mark-problem'
  | 'unmark-problem'
  | 'appeal'
  | 'appeal-record'
  | 'edit-waybill'
  | 'view-location'

/** What an administrator can hide from an employee. */
export type ReceiveFieldKey =
  | 'UNIT_PRICE'
  | 'FREIGHT_PAYEE'
  | `${'COLLECT' | 'LOAD' | 'UNLOAD' | 'RECEIPT'}_${'DIFF' | 'TOTAL'}`
  | 'ESTIMATED_TOTAL'

/** A page's `pageSource`; what names no list counts as the full-truck one. */
export const toListKind = (pageSource: string | undefined) =>
  KINDS.find(kind => kind === pageSource) ?? 'full_load'
