// What the platform tells of the way that a waybill has come.
import { Big } from 'big.js'
import type { fetchCarLoadWeight } from '../../../src/api/cargo/vehicles'
import type { getWaybillAddrByWaybillId } from '../../../src/api/waybills/waybill-addresses'
import type {
  queryStatusReverseRecords,
  queryWaybillAttachmentList,
  queryWaybillOperateNodeTrace,
  queryWaybillStatusList,
  queryWaybillStatusSingle,
} from '../../../src/api/waybills/waybill-nodes'
import type { fetchBmsWaybillPoolInfo, queryWaybillWeightInfo } from '../../../src/api/waybills/waybills'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownerOf } from '../../people/own-rows'
import { trade, visibleWaybill } from '../../trade/book'
import { PHOTO_KIND_CODES, WAYBILL_STATUS_CODES } from '../../trade/codes'
import { timeText } from '../../trade/entries'
import { findVehicle } from '../../trade/fleet/drivers'
import { ratedLoadOf } from '../../trade/fleet/vehicle-types'
import type { Photo, Reversal, Waybill, WaybillStatus, WaybillStep, WaybillStop } from '../../trade/records'
import { SIDE_OF, stopOf } from '../../trade/settling/corrections'
import { stopsAt } from '../../trade/waybills/waybills'
import { asLoadNodes, asWeights } from './detail'
import { END_FIELDS } from './shapes'

// prettier-ignore
const ACTS: Record<WaybillStatus, string> = {
  created: '100', accepted: '110', loading: '120', loaded: '120', unloading: '130', unloaded: '130',
  signed: '140', cancelling: '300', cancelled: '320',
}

/** By the side of the step that is taken back; signing has none. */
const TAKING_BACK = {
  load: { act: '500', record: '10', undone: '11' },
  unload: { act: '510', record: '20', undone: '21' },
  sign: { act: '520', record: '30', undone: '31' },
}
/**
 * A status for which SIDE_OF has no side falls back to signing, so taking back a signature gives
 * act 520, and taking back a loading gives 500.
 */
const takingBack = ({ status }: Reversal) => TAKING_BACK[SIDE_OF[status] ?? 'sign']

/**
 * Keyed like TAKING_BACK. Photos of a step that belongs to neither side get no scene.
 */
const SCENES = { load: '501', unload: '504', sign: undefined }

const asFile = ({ kind, key }: Photo) => ({ attachmentType: PHOTO_KIND_CODES[kind], attachmentUrl: key })

/**
 * The numbers start at 0 again for each step, because the photos are filtered before they are
 * counted. The name is the last part of the key: "a/b/c.jpg" gives "c.jpg".
 */
const photosOf = ({ photos }: Waybill, step: WaybillStep) =>
  photos
    .filter(({ stepId }) => stepId === step.id)
    .map((photo, attachmentNo) => ({
      ...asFile(photo),
      attachmentId: photo.id,
      attachmentNo,
      name: photo.key.split('/').at(-1),
      busId: step.id,
      busScene: SCENES[SIDE_OF[step.status] ?? 'sign'],
      wabillStatus: WAYBILL_STATUS_CODES[step.status],
    }))

/**
 * The test on "cancel" catches both "cancelling" and "cancelled".
 */
const asNode = (step: WaybillStep) => ({
  wabillStatusId: step.id,
  wabillStatus: WAYBILL_STATUS_CODES[step.status],
  operatorTime: timeText(step.at),
  createName: step.by,
  // The detail tells why it is cancelled.
  remark: step.status.startsWith('cancel') ? undefined : step.remark,
})

/**
 * Gives one record for a reversal without a weighing and two for one with it. The first tells who
 * took the step back and when; the second carries what was undone, under the time of the weighing
 * and not of the reversal.
 */
function asReverseRecords(waybillId: string, reversal: Reversal) {
  const { weighing, photos, at, by, remark } = reversal
  const { record, undone } = takingBack(reversal)
  const cancelling = {
    waybillId,
    waybillRecsStatus: record,
    oprtTime: timeText(at),
    creatorName: by,
    oprtRemark: remark,
  }
  if (!weighing) return [cancelling]
  // The app reads loaded and unloaded amounts from differently named fields. Whatever is not on
  // the loading side takes the unloading names.
  const amounts =
    SIDE_OF[reversal.status] === 'load'
      ? { loadWeight: weighing.net, loadQuantity: weighing.quantity }
      : { unloadWeight: weighing.net, unloadQuantity: weighing.quantity }
  const extData = { ...amounts, attachmentUrlList: photos.map(asFile) }
  return [cancelling, { waybillId, waybillRecsStatus: undone, oprtTime: timeText(weighing.at), extData }]
}

/** Each stop of a side has its equal share of the goods. */
function goodsAt(waybill: Waybill, { side }: WaybillStop) {
  // A weight of 30000 is divided by 1000 to 30, and two unloading stops show 15 each. With three
  // stops, 10 becomes 3.333 each, so rounded shares need not add up to the whole. Missing volumes
  // and pieces count as 0. The stop must be one of the waybill's own, for Big throws when it
  // divides by 0.
  const share = (amount = 0) => Big(amount).div(stopsAt(waybill, side).length).round(3).toNumber()
  return waybill.goods.map(({ name, weight, volume, pieces }) => ({
    goodsName: name,
    totalWt: share(weight / 1000),
    totalVol: share(volume),
    sglVehTotalCnt: share(pieces),
  }))
}

function asOperation(waybill: Waybill, step: WaybillStep) {
  // A step that belongs to no stop leaves this undefined, and with it the node id, the weighing
  // and the goods in the answer.
  const stop = stopOf(waybill, step)
  // The empty object lets the fields be taken out even when no node matches. For address type 30
  // the number rises by one below, so 2 is shown as 3; the other types keep theirs.
  const { addrType, createSeqNo, abbrName } =
    asLoadNodes(waybill).find(node => node.loadNodeId === stop?.id) ?? {}
  return {
    nodeFlowId: step.id,
    loadNodeId: stop?.id,
    oprtAct: ACTS[step.status],
    oprtTime: timeText(step.at),
    afterWaybillChgStatus: WAYBILL_STATUS_CODES[step.status],
    creatorName: step.by,
    oprtRemark: step.remark,
    recValidStatus: 0,
    oprtWt: stop?.weighing?.net,
    oprtCnt: stop?.weighing?.quantity,
    // Here the further loadings are counted behind both ends of the route.
    flowAddressInfo: { addrType, createSeqNo: addrType === 30 ? createSeqNo! + 1 : createSeqNo, abbrName },
    flowGoodsInfo: stop && goodsAt(waybill, stop),
    attachmentList: photosOf(waybill, step),
  }
}

/**
 * The words for the acts that ACTS and TAKING_BACK give out. A code that is added to either table
 * needs its word here too.
 */
const history = area({
  tables: {
    dictionaries: {
      // prettier-ignore
      oprt_act: {
        '100': '创建运单', '110': '司机接单', '120': '装货', '121': '跳过装货', '130': '卸货', '131': '跳过卸货', '140': '签收',
        '300': '申请取消', '320': '取消运单', '500': '取消装货', '510': '取消卸货', '520': '取消签收',
      },
    },
  },
})

const Q = '/gateway/rdk-wbquery'

history.on<typeof queryWaybillStatusList>(
  `${Q}/waybill-attr-query/get-waybill-status-list-by-waybill-id`,
  call => ok(visibleWaybill(call, call.body.waybillId).history.map(asNode).reverse()),
)

history.on<typeof queryWaybillStatusSingle>(`${Q}/waybill-query/get-waybill-status-single`, call => {
  const waybill = visibleWaybill(call, call.body.waybillId)
  // If a status occurs more than once in the history, the last entry counts. A status that the
  // waybill has not reached gives null.
  const step = waybill.history
    .filter(({ status }) => WAYBILL_STATUS_CODES[status] === call.text('waybillStatus'))
    .at(-1)
  // All transports here go by road.
  return ok(step ? { ...asNode(step), transportType: 3, waybillAttachments: photosOf(waybill, step) } : null)
})

history.on<typeof queryWaybillAttachmentList>(
  `${Q}/waybill-attachment-query/get-waybill-attachment-list-by-waybill-id`,
  call => {
    const waybill = visibleWaybill(call, call.body.waybillId)
    // The photos come grouped by step, in the order of the history, so their numbers repeat from
    // one step to the next; the attachment id tells them apart.
    return ok(waybill.history.flatMap(step => photosOf(waybill, step)))
  },
)

history.on<typeof queryStatusReverseRecords>(`${Q}/reverse/status-revs-rec-list`, call => {
  const { id, reversals = [] } = visibleWaybill(call, call.body.waybillId)
  return ok(reversals.flatMap(reversal => asReverseRecords(id, reversal)))
})

history.on<typeof queryWaybillOperateNodeTrace>(
  `${Q}/waybill-attr-query/waybill-operate-node-trace`,
  call => {
    const waybill = visibleWaybill(call, call.body.waybillId)
    // Steps taken back are told from the reversals, with just the four fields that the trace
    // shares with asOperation, and so without a node, goods or files.
    const takenBack = (waybill.reversals ?? []).map(reversal => ({
      oprtAct: takingBack(reversal).act,
      oprtTime: timeText(reversal.at),
      creatorName: reversal.by,
      oprtRemark: reversal.remark,
    }))
    const operations = [...waybill.history.map(step => asOperation(waybill, step)), ...takenBack]
    // Times are compared as text, which holds as long as timeText writes them from the year down
    // with leading zeros. Sorting upwards and then reversing matters for equal times: the later of
    // two steps in the same second ends on top, where sorting downwards would leave it below.
    // Reversals were put behind the steps, so they win such a tie too.
    return ok(operations.sort((one, other) => one.oprtTime.localeCompare(other.oprtTime)).reverse())
  },
)

history.on<typeof queryWaybillWeightInfo>(`${Q}/shipper/waybill-query/waybill-weight-info-query`, call =>
  ok(asWeights(visibleWaybill(call, call.body.waybillId))),
)

history.on<typeof getWaybillAddrByWaybillId>(
  `${Q}/waybill-attr-query/get-waybill-addr-by-waybill-id`,
  call => {
    // The route's ends are the first and the last stop, whatever lies between. Each name in
    // END_FIELDS is put behind "departure" and "destination", so one table fills both halves of
    // the model, and a further pair there adds two fields here.
    const { stops } = visibleWaybill(call, call.body.waybillId)
    const asEnd = (end: string, stop: WaybillStop) =>
      Object.fromEntries(END_FIELDS.map(([name, field]) => [end + name, stop[field]]))
    return { ...ok(), model: { ...asEnd('departure', stops[0]), ...asEnd('destination', stops.at(-1)!) } }
  },
)

/** "300": waiting to be settled, "400": being paid, or paid. */
history.on<typeof fetchBmsWaybillPoolInfo>(
  '/gateway/tms/tmsWaybill/getbmswayBillPoolInfoBywayBillId',
  call => {
    // A failed payment puts the waybill back to waiting, as if none had been made.
    const { payment } = visibleWaybill(call, call.body.waybillId)
    return ok({ busStatus: payment && payment.status !== 'failed' ? '400' : '300' })
  },
)

/** A vehicle's code is its plate. */
history.on<typeof fetchCarLoadWeight>('S /car/car-load-weight', ({ of, user, text }) => {
  // Looks among the company's own vehicles. If the plate isn't found, the weight is left undefined
  // and the answer is still a success.
  const vehicle = findVehicle(of(trade), ownerOf(user), text('carCode'))
  return ok({ verifyLoadWeight: vehicle && ratedLoadOf(vehicle) })
})

export default history
