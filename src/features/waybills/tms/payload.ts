// What the platform is sent of a TMS waybill, to create it or to change it.
import type { TmsCapacity, TmsTransport } from '@/api/waybills/tms/blocks'
import type { TmsWaybillSubmitPayload } from '@/api/waybills/tms/waybills'
import type { Side } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import { may } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { kmToMetres, numberOf, tonnesToKg } from '@/utils/figures'
import { asText } from '@/utils/text'
import { feeBlocksOf } from '../fees/sent-fees'
import { getWaybillStatusCode } from '../model/readers'
import { WaybillRights } from '../rights'
import { editedIdOf, orderOf, type TmsWaybillForm } from './form/form'
import { goodsTotals, type Measures, type TmsGoodsRow } from './form/goods'
import { startsDriverCostInvoice, storedOf } from './form/locks'
import { dispatchQuantityOf } from './form/order-rest'
import { endsOfRoute, stopsAt, type TmsStop } from './form/stops'

/**
 * Serves both the list of loading stops and the single block for the start of the route, so the
 * two spell a stop alike.
 */
const departureOf = (stop: TmsStop) => ({
  ...spellAddress('departure', stop),
  estDepartureStartTime: stop.earliest,
  estDepartureEndTime: stop.latest,
})

const destinationOf = (stop: TmsStop) => ({
  ...spellAddress('destination', stop),
  estArriveStartTime: stop.earliest,
  estArriveEndTime: stop.latest,
})

/**
 * Splits the route by side and keeps its order. Numbering starts at 1 on each side: load, load,
 * unload, unload gives 1, 2 and again 1, 2. depNo marks the first loading stop and destNo the last
 * unloading stop. The ends are found within each side, not by their place in the whole route.
 */
const stopListsOf = (stops: TmsStop[]) => ({
  tmsWaybillDepList: stopsAt(stops, 'load').map((stop, index) => ({
    ...departureOf(stop),
    depNo: index === 0,
    createSeqNo: index + 1,
  })),
  tmsWaybillDestList: stopsAt(stops, 'unload').map((stop, index, { length }) => ({
    ...destinationOf(stop),
    destNo: index === length - 1,
    createSeqNo: index + 1,
  })),
})

/**
 * The goods go out twice: as one block with the first row's name and the totals of all rows, and
 * as a list in which each row has its own measures. Rows of 0.1 and 0.2 give 0.3 in the block. Its
 * singleCarQuantity is still the first row's own. There must be a first row, since it is read
 * without a test.
 */
function goodsBlocksOf(form: TmsWaybillForm) {
  // An empty measure is sent as null, not as an empty text. A row's own pricing method outranks
  // the form's.
  const goodsOf = (row: TmsGoodsRow, { weight, volume }: Measures) => ({
    goodsName: row.name,
    goodsType: row.category,
    packType: row.pack,
    goodsTotalWeight: weight || null,
    goodsTotalVolume: volume || null,
    goodsNameAuditStatus: row.auditStatus,
    pricingMethod: row.pricingMethod || form.pricingMethod,
  })
  const [first] = form.goods
  const totals = goodsTotals(form)
  return {
    tmsWaybillGoods: {
      ...goodsOf(first, totals),
      singleCarQuantity: numberOf(first.quantity),
      goodsTotalQuantity: totals.quantity || undefined,
    },
    tmsWaybillGoodsList: form.goods.map((row, index) => ({
      ...goodsOf(row, row),
      singleCarQuantity: row.quantity || null,
      createSeqNo: index + 1,
    })),
  }
}

/**
 * For an order the invoice flag is left undefined. Otherwise an edited waybill sends the form's
 * own choice as 1 or 0, and a new one sends 1 just when it starts the invoice. Starting the
 * invoice also sets visType to 10, even if the form hides the waybill from the driver.
 */
function capacityOf(form: TmsWaybillForm): TmsCapacity {
  const { driver, vehicle, trailer, carrier, isVisibleToDriver, invoicesDriverCosts } = form.capacity
  const isEdit = form.origin.scene === 'edit'
  const startsInvoice = startsDriverCostInvoice(form)
  return {
    driverMobile: driver?.phone,
    driverCapacityRelationId: driver?.relationId || undefined,
    driverId: driver?.code,
    driverCode: isEdit ? driver?.code : undefined,
    driverName: driver?.name,
    driverIdCardNo: driver?.idCardNo,
    driverUserId: driver?.userId,
    clctInvoiceFlag: orderOf(form) ? undefined : Number(isEdit ? invoicesDriverCosts : startsInvoice),
    visType: isVisibleToDriver || startsInvoice ? 10 : 20,
    carCode: asText(vehicle?.code),
    plateNo: asText(vehicle?.plateNo),
    plateColor: asText(vehicle?.plateColor),
    trailerPlateNo: asText(trailer?.plateNo),
    trailerPlateColor: asText(trailer?.plateColor),
    trailerCarCode: asText(trailer?.code),
    carrierCustomerId: asText(carrier?.id),
    carrierName: asText(carrier?.name),
  }
}

/**
 * The side becomes the start of each property name, so load gives loadTime, loadWeight and so on.
 * The weight is entered in tonnes and sent in kilograms, or as an empty text if there is none. Of
 * photos and tickets the first goes into the single fields.
 */
function handlingOf(form: TmsWaybillForm, side: Side): TmsTransport {
  const { time, weight, photos, tickets } = form.transport[side]
  // Keeps photos that are uploaded but have no attachmentId yet; those with an id are left out of
  // the list. The list is sent for routes of more than two stops.
  const added = photos
    .filter(photo => photo.attachmentOssKey && !photo.attachmentId)
    .map(photo => ({ attachment: photo.attachmentOssKey, attachmentName: photo.attachmentName || undefined }))
  return {
    [`${side}Time`]: time,
    [`${side}Weight`]: tonnesToKg(weight) ?? '',
    [`${side}Attachment`]: asText(photos.at(0)?.attachmentOssKey),
    [`${side}AttachmentName`]: asText(photos.at(0)?.attachmentName),
    [`${side}AttachmentList`]: form.stops.length > 2 ? added : undefined,
    [`${side}WeighingAttachment`]: asText(tickets.at(0)?.attachmentOssKey),
    [`${side}WeighingAttachmentName`]: asText(tickets.at(0)?.attachmentName),
  }
}

/**
 * When the form starts the driver cost invoice, times, weights and photos are left out, even if
 * entered. This matches the second step, which then asks for no loading or unloading time.
 */
function transportOf(form: TmsWaybillForm): TmsTransport {
  const { remark, transport } = form
  if (startsDriverCostInvoice(form)) return { remark }
  return { ...handlingOf(form, 'load'), ...handlingOf(form, 'unload'), signTime: transport.signTime, remark }
}

/**
 * Gathers the blocks into one request, for a new waybill as for an edited one. Conditional parts
 * are spread in, and spreading false or undefined adds no keys: without an order there is no
 * goodsId, dispatchQuantity or weightUnit. The stop lists go along for more than two stops or with
 * the multi-load right, while the two ends are sent in any case. The form must hold at least one
 * stop, as the ends are read without a test.
 */
export function buildTmsWaybillPayload(form: TmsWaybillForm): TmsWaybillSubmitPayload {
  const { stops, line, alias, customer, handler } = form
  const order = orderOf(form)
  const ends = endsOfRoute(stops)
  const user = useUserStore().userModel
  // An organisation left blank becomes undefined, not an empty text. The same value goes into
  // bizParam and the base block.
  const carrierBelongOrgId = form.orgId || undefined
  // Converted once, because the base block and the destination block must carry the same distance
  // in metres.
  const lineMileage = kmToMetres(form.lineMileage) ?? ''
  return {
    sceneType: order ? '40' : '10',
    bizScene: '30',
    operatorId: user?.userBaseId,
    operatorName: user?.userName,
    waybillId: editedIdOf(form),
    bizParam: {
      waybillStatus: getWaybillStatusCode(storedOf(form)),
      importDetailId: '',
      carrierBelongOrgId,
      ...(order && {
        goodsId: order.goodsId,
        dispatchQuantity: dispatchQuantityOf({ ...order, ...goodsTotals(form) }),
        weightUnit: order.unitName === '公斤' ? '10' : '20',
      }),
      tmsWaybillBase: {
        alias,
        waybillAlias: alias,
        customerName: asText(customer?.name),
        customerId: asText(customer?.id),
        carrierBelongOrgId,
        handlerId: asText(handler?.id),
        handler: asText(handler?.name),
        openingTime: form.openingTime,
        lineMileage,
      },
      tmsWaybillDestination: {
        ...departureOf(ends.load),
        ...destinationOf(ends.unload),
        transportMileage: asText(form.transportMileage),
        lineMileage,
        lineId: line?.id,
        lineShortName: line?.name || undefined,
        takeUpTime: line?.takeUpTime || undefined,
      },
      ...((stops.length > 2 || may(WaybillRights.multiLoad)) && stopListsOf(stops)),
      ...goodsBlocksOf(form),
      tmsWaybillCapacity: capacityOf(form),
      tmsWaybillTransport: transportOf(form),
      ...feeBlocksOf(form.fees),
    },
  }
}
