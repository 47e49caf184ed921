// A waybill in the blocks of the transport management.
import type { TmsTransport } from '../../../src/api/waybills/tms/blocks'
import type { fetchTmsWaybillDetail } from '../../../src/api/waybills/tms/waybills'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import type { Waybill, WaybillGoods, WaybillStop } from '../../trade/records'
import { endAt, photosAt } from '../../trade/waybills/transport'
import { createdAtOf, stepTo } from '../../trade/waybills/waybills'
import { addressOf } from '../pictures/files'
import { SEEING, tonnes } from './detail'
import { asFeeBlocks } from './fees'
import { asDriver, asState, END_FIELDS, timeOrNothing } from './shapes'

/**
 * Puts the end's prefix before each suffix of `END_FIELDS`: a loading stop gives
 * `departureProvinceCode` and `estDepartureStartTime`, an unloading stop `destinationProvinceCode`
 * and `estArriveStartTime`. No name occurs at both ends, so the handler can spread the two results
 * into one block. `stopOf` in `tms-writing.ts` reads the same names back, so both must change
 * together.
 */
function asEnd(stop: WaybillStop) {
  const [end, work] = stop.side === 'load' ? ['departure', 'Departure'] : ['destination', 'Arrive']
  return {
    ...Object.fromEntries(END_FIELDS.map(([name, field]) => [end + name, stop[field]])),
    [`${end}AddrId`]: stop.bookId,
    [`est${work}StartTime`]: stop.window?.from,
    [`est${work}EndTime`]: stop.window?.until,
  }
}

/**
 * Name, category and packing are those of the first goods, while the totals run over all of them.
 * The list must therefore not be empty.
 */
function asGoods({ goods, tms, freight }: Waybill) {
  // A missing value counts as 0, so volumes of 12 and undefined add up to 12 and not to NaN.
  const sum = (field: keyof WaybillGoods) => goods.reduce((total, one) => total + Number(one[field] ?? 0), 0)
  return {
    goodsName: goods[0].name,
    goodsType: goods[0].category,
    packType: goods[0].pack,
    totalWeight: tonnes(sum('weight')),
    totalVolume: sum('volume'),
    singleCarQuantity: sum('pieces'),
    pricingMethod: tms?.pricingUnit ?? freight.unit,
  }
}

/**
 * `side` is also the start of the field names, which gives `loadTime` and `loadWeight` or
 * `unloadTime` and `unloadWeight`.
 */
function asHandling(waybill: Waybill, side: WaybillStop['side'], outsideUrl: string): TmsTransport {
  const { weighing } = endAt(waybill, side)
  // Without a key this returns undefined, and spreading that adds nothing. With one, the name
  // `loadAttachment` yields both `loadAttachment` and `loadAttachmentUrl`.
  const asFile = (name: string, key?: string) =>
    key && { [name]: key, [`${name}Url`]: addressOf(outsideUrl, key) }
  // Just the first vehicle photo and the first ticket are told, even if the stop has more.
  return {
    [`${side}Time`]: timeOrNothing(weighing?.at),
    [`${side}Weight`]: weighing && tonnes(weighing.net),
    ...asFile(`${side}Attachment`, photosAt(waybill, side, 'vehicle').at(0)?.key),
    ...asFile(`${side}WeighingAttachment`, photosAt(waybill, side, 'ticket').at(0)?.key),
  }
}

const tmsDetail = area()

tmsDetail.on<typeof fetchTmsWaybillDetail>(
  '/gateway/rdk-wbquery/waybill-query/tms-waybill-detail',
  SEEING,
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    const { tms, driver } = waybill
    // `tms` may be missing, so its fields are read with `?.`, and the opening time falls back to
    // the time of creation. Line mileage falls back to the waybill's mileage only when there are
    // no notes at all: notes without a line mileage leave it undefined. The fee blocks are spread
    // first, so a block of the same name below them would win.
    return ok({
      ...asFeeBlocks(waybill),
      carrierBelongOrgId: waybill.orgId,
      tmsWaybillBase: {
        ...asState(waybill),
        alias: waybill.sourceAlias,
        waybillAlias: waybill.alias,
        customerId: tms?.customerId,
        customerName: waybill.freight.terms.customerName,
        handlerId: waybill.handlerId,
        handler: call.people.persons.find(({ userBaseId }) => userBaseId === waybill.handlerId)?.name,
        openingTime: timeText(tms?.openedAt ?? createdAtOf(waybill)),
        lineMileage: tms ? tms.lineMileage : waybill.mileage,
      },
      tmsWaybillDestination: {
        ...asEnd(endAt(waybill, 'load')),
        ...asEnd(endAt(waybill, 'unload')),
        transportMileage: waybill.mileage,
        lineId: tms?.line?.id,
        lineShortName: tms?.line?.name,
      },
      tmsWaybillGoods: asGoods(waybill),
      tmsWaybillCapacity: {
        ...asDriver(waybill),
        driverCapacityRelationId: `R${driver.id}`,
        carCode: driver.vehicle.plate,
        trailerPlateNo: tms?.trailerPlate,
        carrierCustomerId: tms?.carrier?.id,
        carrierName: tms?.carrier?.name,
        visType: tms?.isHiddenFromDriver ? 20 : 10,
      },
      tmsWaybillTransport: {
        ...asHandling(waybill, 'load', call.outsideUrl),
        ...asHandling(waybill, 'unload', call.outsideUrl),
        signTime: timeOrNothing(stepTo(waybill, 'signed')?.at),
        remark: waybill.remark,
      },
    })
  },
)

export default tmsDetail
