// The four lists of the receiving side. Each has function ids of its own, for its actions and for its figures.
import {
  RECEIPT_MANAGEMENT_FUNC_ID,
  RECEIVE_EXCEPTION_FUNC_ID,
  RECEIVE_FULL_TRUCK_FUNC_ID,
  RECEIVE_SPLIT_FUNC_ID,
  WAYBILL_LOCATE_FUNC_ID,
} from '@/configs/function-ids'

/** Also the `pageSource` of the pages that a list opens. */
export type ReceiveListKind = 'full_load' | 'split' | 'exception' | 'receipt_mgmt'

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

interface KindEntry {
  funcId: string
  /** The actions that the list has, the most important first. */
  actions: Partial<Record<ReceiveAction, string>>
  /** A field that isn't named is never hidden. */
  fields: Partial<Record<ReceiveFieldKey, string>>
}

export const RECEIVE_KINDS: Record<ReceiveListKind, KindEntry> = {
  full_load: {
    funcId: RECEIVE_FULL_TRUCK_FUNC_ID,
    actions: {
      receive: '104802523389444',
      'revoke-receive': '105551431127042',
      'receipt-confirm': '105418082785861',
      'revoke-receipt-confirm': '105551572482734',
      'mark-problem': '105551471550400',
      'unmark-problem': '105551491577825',
      appeal: '105551531817168',
      'appeal-record': '105551552102829',
      'edit-waybill': '105551451367521',
      'view-location': WAYBILL_LOCATE_FUNC_ID,
    },
    fields: {
      UNIT_PRICE: '989177960313130',
      FREIGHT_PAYEE: '989180576673847',
      COLLECT_DIFF: '989181178403789',
      COLLECT_TOTAL: '989181730943703',
      LOAD_DIFF: '989182344344586',
      LOAD_TOTAL: '989182986535474',
      UNLOAD_DIFF: '989183726465337',
      UNLOAD_TOTAL: '989184250525393',
      RECEIPT_DIFF: '989185913175172',
      ESTIMATED_TOTAL: '989315202923561',
    },
  },
  split: {
    funcId: RECEIVE_SPLIT_FUNC_ID,
    actions: {
      'load-confirm': '105661967072989',
      'unload-confirm': '105661987516206',
      'revoke-receive': '105662048963433',
      'receipt-confirm': '105662008011262',
      'revoke-receipt-confirm': '105662194814629',
      'mark-problem': '105662091349582',
      'unmark-problem': '105662111511907',
      appeal: '105662153624852',
      'appeal-record': '105662174249353',
      'edit-waybill': '105662070872350',
      'view-location': WAYBILL_LOCATE_FUNC_ID,
    },
    fields: {
      UNIT_PRICE: '112693095984947',
      FREIGHT_PAYEE: '112695598109284',
      COLLECT_DIFF: '112696154888774',
      COLLECT_TOTAL: '112696686449109',
      LOAD_DIFF: '112697150259715',
      LOAD_TOTAL: '112697647364682',
      UNLOAD_DIFF: '112699130702509',
      UNLOAD_TOTAL: '112699544958972',
      RECEIPT_DIFF: '112700653789250',
      ESTIMATED_TOTAL: '112705637726131',
    },
  },
  exception: {
    funcId: RECEIVE_EXCEPTION_FUNC_ID,
    actions: {
      'mark-problem': '105582254358887',
      'unmark-problem': '105587851804942',
      'edit-waybill': '105575198380274',
      appeal: '105667373663805',
      'appeal-record': '105672828909806',
      'view-location': WAYBILL_LOCATE_FUNC_ID,
    },
    fields: {
      UNIT_PRICE: '113008371596139',
      COLLECT_TOTAL: '113011490663425',
      LOAD_TOTAL: '113012370423602',
      UNLOAD_TOTAL: '113013993975591',
      ESTIMATED_TOTAL: '113019781344587',
    },
  },
  receipt_mgmt: {
    funcId: RECEIPT_MANAGEMENT_FUNC_ID,
    actions: {
      'receipt-confirm': '105742079641462',
      'revoke-receipt-confirm': '105821479807996',
      'appeal-record': '105810659677574',
      'view-location': WAYBILL_LOCATE_FUNC_ID,
    },
    fields: {
      UNIT_PRICE: '113068104073617',
      FREIGHT_PAYEE: '113070690364097',
      COLLECT_DIFF: '113071545932828',
      COLLECT_TOTAL: '113072052175273',
      LOAD_DIFF: '113072513861187',
      LOAD_TOTAL: '113073013546707',
      UNLOAD_DIFF: '113076446348913',
      UNLOAD_TOTAL: '113076977453461',
      RECEIPT_DIFF: '113082694274540',
      RECEIPT_TOTAL: '113083297318543',
      ESTIMATED_TOTAL: '113089323919023',
    },
  },
}

/** A page's `pageSource`; what names no list counts as the full-truck one. */
export const toListKind = (pageSource: string | undefined) =>
  pageSource && Object.hasOwn(RECEIVE_KINDS, pageSource) ? (pageSource as ReceiveListKind) : 'full_load'
