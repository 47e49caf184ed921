// Each of the four lists has functions of its own, for its actions and for its figures.
import { WaybillRights } from '@/features/waybills/rights'
import { usePermissionStore } from '@/store/permission'
import { anyOf, fieldRight, may, right, type FunctionRight, type Right } from '@/store/rights'
import type { ReceiveAction, ReceiveFieldKey, ReceiveListKind } from './model/kinds'

/**
 * Used twice with the same keys: with plain id strings, as the tables below are written, and with
 * the rights that listRights makes of them. Both records are partial, so a list names just the
 * actions and figures that need an entry.
 */
interface Grants<Action, Field> {
  /** The actions that the list has, the most important first. */
  actions: Partial<Record<ReceiveAction, Action>>
  /** A field that isn't named is never hidden. */
  fields: Partial<Record<ReceiveFieldKey, Field>>
}

/**
 * The built form, which mayDo, isFieldHidden and isListDenied look things up in.
 */
interface ListRights extends Grants<FunctionRight, Right> {
  /**
   * Decides about the list as a whole, and is also what the right of each of its fields is built
   * on.
   */
  list: FunctionRight
}

/**
 * Replaces the values of a record and keeps its keys. The key is handed on as well, so that make
 * can treat one entry differently. The keys used here are words, not integers, so the entries stay
 * in the order in which they are written, which matters for actions.
 */
const each = <Made>(ids: Record<string, string>, make: (id: string, key: string) => Made) =>
  Object.fromEntries(Object.entries(ids).map(([key, id]) => [key, make(id, key)]))

/**
 * Turns a table of ids into rights. In the exception list, 'mark-problem' becomes
 * right('105582254358887', 'id'), while appeal becomes right('105667373663805', 'either').
 */
function listRights(listId: string, { actions, fields }: Grants<string, string>): ListRights {
  // Built before the rest, because fieldRight needs it for each figure.
  const list = right(listId, 'either')
  // 'view-location' is the same right in all lists and needs no id in the tables. As it follows
  // the spread, it comes last in the order, and would win over an entry of that name.
  return {
    list,
    actions: {
      ...each(actions, (id, action) => right(id, action === 'appeal' ? 'either' : 'id')),
      'view-location': WaybillRights.locate,
    },
    fields: each(fields, id => fieldRight(list, id)),
  }
}

/**
 * The Record type demands an entry for each kind of list. An id belongs to one list only:
 * 'mark-problem' has another one in full_load than in split, so ids can't be copied from list to
 * list.
 */
export const ReceiveRights: Record<ReceiveListKind, ListRights> = {
  full_load: listRights('814398456654742', {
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
  }),
  split: listRights('814409193346276', {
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
  }),
  exception: listRights('814416255795722', {
    actions: {
      'mark-problem': '105582254358887',
      'unmark-problem': '105587851804942',
      'edit-waybill': '105575198380274',
      appeal: '105667373663805',
      'appeal-record': '105672828909806',
    },
    fields: {
      UNIT_PRICE: '113008371596139',
      COLLECT_TOTAL: '113011490663425',
      LOAD_TOTAL: '113012370423602',
      UNLOAD_TOTAL: '113013993975591',
      ESTIMATED_TOTAL: '113019781344587',
    },
  }),
  receipt_mgmt: listRights('840148438188136', {
    actions: {
      'receipt-confirm': '105742079641462',
      'revoke-receipt-confirm': '105821479807996',
      'appeal-record': '105810659677574',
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
  }),
}

/** For a page that several lists open, each by a right of its own. */
export const inAnyList = (...actions: ReceiveAction[]) =>
  anyOf(
    ...Object.values(ReceiveRights).flatMap(list => actions.flatMap(action => list.actions[action] ?? [])),
  )

/**
 * Belongs to no list, so mayDo and inAnyList never look at it; a caller has to check it directly.
 */
export const PRE_REVIEW_RIGHT = right('1606892266175131')

/** The user is known to lack the right to that list, so that trying again is no use. */
export const isListDenied = (kind: ReceiveListKind) =>
  usePermissionStore().isSynced && !may(ReceiveRights[kind].list)

/** False, too, for an action that the list doesn't have. */
export function mayDo(kind: ReceiveListKind, action: ReceiveAction) {
  // Undefined where the table of that list has no such action.
  const wanted = ReceiveRights[kind].actions[action]
  // The first operand keeps may from being called without a right. An action that is missing and
  // one that isn't granted look the same to the caller: mayDo('receipt_mgmt', 'receive') is false
  // whatever the user holds.
  return Boolean(wanted && may(wanted))
}

/** A figure stays hidden until the rights are known. */
export function isFieldHidden(kind: ReceiveListKind, field: ReceiveFieldKey) {
  // Undefined for a figure without an entry, which is then shown.
  const wanted = ReceiveRights[kind].fields[field]
  // The default is the reverse of the one in mayDo: no entry means visible here, but not allowed
  // there. LOAD_DIFF has no entry under exception, so it is shown there to everybody.
  return Boolean(wanted && !may(wanted))
}
