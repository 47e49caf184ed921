/*
 * Takes a shipper's request to change where a waybill starts or ends, and holds it until a control
 * call approves or rejects it. One request is kept per waybill, and the query for the latest
 * record reads that same one. The waybill's stops stay untouched while the request is in review;
 * only approval writes the new addresses into them.
 */
import type {
  AddressChange,
  applyWaybillAddressChange,
  getLatestAddressChangeRecord,
} from '../../../src/api/waybills/waybill-addresses'
import { fail, ok, refuse } from '../../answer'
import { area } from '../../area'
import { correctableWaybill, trade } from '../../trade/book'
import type { Entry } from '../../trade/places'
import { requireStatus } from '../../trade/waybills/waybills'
import { book, findEntry } from '../places/book'

const AUDIT_CODES = { inReview: 10, approved: 20, rejected: 30 }

interface Change extends Pick<AddressChange, 'applyReason' | 'urlList'> {
  start?: Entry
  end?: Entry
  status: keyof typeof AUDIT_CODES
}

/** The latest request to change its addresses, by waybill. */
const changes = area({ seed: () => new Map<string, Change>() })

changes.on<typeof applyWaybillAddressChange>(
  '/gateway/bss/waybill-address/change-apply',
  'waybills.changeAddresses',
  call => {
    const { waybillId, applyReason, urlList, startAddressId, endAddressId } = call.body
    const waybill = correctableWaybill(call, waybillId)
    requireStatus(waybill, ['created', 'accepted', 'loading', 'loaded', 'unloading', 'unloaded'], '修改地址')
    // Only an open request blocks a new one. A request that was decided is overwritten, so its
    // record is gone.
    if (call.state.get(waybill.id)?.status === 'inReview') return fail('已有地址变更正在审核')
    // An id left out means that this end stays as it is, while an id that isn't in the company's
    // address book refuses the request.
    const [start, end] = [startAddressId, endAddressId].map(id =>
      id ? (findEntry(call.of(book), waybill.companyId, id) ?? refuse('地址不存在')) : undefined,
    )
    if (!start && !end) return fail('请选择要变更的地址')
    call.state.set(waybill.id, { applyReason, urlList, start, end, status: 'inReview' })
    return ok()
  },
)

changes.on<typeof getLatestAddressChangeRecord>('/gateway/bss/waybill-address/latest-change-record', call => {
  const change = call.state.get(correctableWaybill(call, call.body.waybillId).id)
  if (!change) return ok([])
  // The type follows from which ends are set: both give 50, the start alone 30, the end alone 20.
  // One is set at least, as the application demands it.
  const { start, end, status } = change
  return ok([
    {
      auditType: start && end ? 50 : start ? 30 : 20,
      auditStatus: AUDIT_CODES[status],
      auditRemark: status === 'rejected' ? '新地址与车辆轨迹不符' : undefined,
      applyReason: change.applyReason,
      modifyAttachmentDTOList: change.urlList,
      changeValue: JSON.stringify({
        change_after_start_field_id: start?.id,
        change_after_start_field_short_value: start?.name,
        change_after_end_field_id: end?.id,
        change_after_end_field_short_value: end?.name,
      }),
    },
  ])
})

/** `/control/review-address?waybillId=…` approves its request; with `&agrees=no` it is rejected. */
changes.control('review-address', ({ state, of, query: { waybillId, agrees } }) => {
  const change = state.get(waybillId) ?? refuse('没有地址变更申请')
  change.status = agrees === 'no' ? 'rejected' : 'approved'
  if (change.status === 'rejected') return
  const { stops } = of(trade).waybills.find(({ id }) => id === waybillId) ?? refuse('运单不存在')
  // The start goes to the first stop and the end to the last: of three stops, 0 and 2 can change
  // and 1 never does.
  for (const [index, entry] of [
    [0, change.start],
    [stops.length - 1, change.end],
  ] as const) {
    const { id, side, weighing } = stops[index]
    // Only the place is new. The stop keeps its own id, side and weighing, so whatever refers to
    // it still finds it.
    if (entry) stops[index] = { ...entry.stops[0], id, side, weighing }
  }
})

export default changes
