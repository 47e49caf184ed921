/*
 * Decides which rows the section shows for a form, and in what order. A table ties each row to a
 * template field, and a filter runs over it with the page's context, so the result follows the
 * form's current state.
 */
import type { Component } from 'vue'
import type { PublishPageContext } from '../../context/context'
import { isDesignated, isOpenToAll } from '../../dispatch/reach'
import { isFindDriver } from '../../model/kinds'
import type { FieldKey } from '../../templates/fields'
import CustomerRow from './rows/CustomerRow.vue'
import DesignatedDriversRow from './rows/DesignatedDriversRow.vue'
import FindCarRow from './rows/FindCarRow.vue'
import GoodsCodeRow from './rows/GoodsCodeRow.vue'
import HandlerRow from './rows/HandlerRow.vue'
import RemarkRow from './rows/RemarkRow.vue'
import ReportPhoneRow from './rows/ReportPhoneRow.vue'
import ReservedTimeRow from './rows/ReservedTimeRow.vue'
import ScopeRow from './rows/ScopeRow.vue'
import ValidityRow from './rows/ValidityRow.vue'

interface Row {
  /** The row shows where the template has this field, and a failed rule about it scrolls here. */
  field: FieldKey
  view: Component
  when?: (context: PublishPageContext) => boolean
  /** Whoever looks for carriers has the other rows in a section of their own. */
  isForCarriersToo?: boolean
}

/**
 * The order here is the order on the page, as the filter keeps it.
 */
const ROWS: Row[] = [
  { field: 'enquiryRange', view: ScopeRow },
  { field: 'assignDriver', view: DesignatedDriversRow, when: ({ form }) => isDesignated(form) },
  {
    field: 'entrustType',
    view: FindCarRow,
    // Both must hold: the simple scene never has this row, even when the form is open to all.
    when: ({ form, scene }) => scene !== 'simple' && isOpenToAll(form),
  },
  { field: 'goodsValidTime', view: ValidityRow },
  { field: 'customerName', view: CustomerRow, isForCarriersToo: true },
  { field: 'handlerName', view: HandlerRow },
  { field: 'rptnoPhone', view: ReportPhoneRow },
  { field: 'resvPublishTime', view: ReservedTimeRow },
  { field: 'goodsCode', view: GoodsCodeRow },
  { field: 'remark', view: RemarkRow },
]

/**
 * A row has to pass all three tests. When the form isn't looking for a driver, "remark" drops out
 * even if the template has it, while "customerName" may stay. A row without `when` passes the last
 * test; `??` keeps a `false` from `when` as a refusal, which `||` would turn into `true`.
 */
export const shownRows = (context: PublishPageContext) =>
  ROWS.filter(
    ({ field, when, isForCarriersToo }) =>
      context.visible(field) && (isForCarriersToo || isFindDriver(context.form)) && (when?.(context) ?? true),
  )
