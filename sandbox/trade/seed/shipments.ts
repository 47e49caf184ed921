/*
 * Expands a short sketch into the full payload of a publish form. shipmentOf looks up the route
 * and the goods by name, works out unit, vehicle and weight from them, and lays the sketch's own
 * terms over the usual ones. If the sketch has a carriers list, forCarriers then turns the result
 * into a shipment for carriers. The address book and the goods are built once, when the module
 * loads, and the tour of an order takes its stops from the same address book.
 */
import dayjs from 'dayjs'
import type { DriverGoodsPayload, ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import type { PublishTemplateType, ShippingInfo } from '../../../src/api/shipment/shipment-types'
import { roadBetween } from '../../outside/maps/road'
import { coilsPhotoKey } from '../../outside/pictures/goods-photos'
import { TONNE, VEHICLE } from '../codes'
import { timeText } from '../entries'
import { codeOf, ratedLoadOf, vehicleName, type TypeName } from '../fleet/vehicle-types'
import type { Stop } from '../places'
import { seedEntries } from './address-book'
import { OPEN_TO_ALL, seedGoods } from './goods'

type Terms = Partial<DriverGoodsPayload['settlementInfo']>

/** A shipment in short. */
export interface Sketch {
  /** Two names of the address book, parted by " > ". */
  way: string
  goods: string
  /** Tonnes, or vehicles of 30 tonnes at most. */
  load: `${number}${'吨' | '车'}`
  /** Missing when it is left to bargaining. */
  price?: number
  /** How many photos of steel coils it has. */
  pictures?: number
  /**
   * Just what differs from USUAL_TERMS. These are spread last, so they would also win over the
   * unitPrice and settUnit derived from price and load.
   */
  terms?: Terms
  /**
   * Fields of the payload's top level, spread after everything else. A tmplType of '50' here thus
   * replaces the one found by the goods' category.
   */
  more?: Partial<
    Pick<DriverGoodsPayload, 'tmplType' | 'alias' | 'identifyCode' | 'identifyCodeName' | 'insuranceEntity'>
  >
  /** Looks for carriers: these, or any when the list is empty. */
  carriers?: { companyId: string; companyName: string }[]
}

/**
 * shipmentOf doesn't read createdBy. The companyId decides which address is taken when several
 * share a name.
 */
export interface Sender {
  companyId: string
  createdBy: string
  handlerId: string
  handlerName: string
  phone: string
}

export const ADDRESS_BOOK = seedEntries()
/**
 * The lookup takes the first match, so an entry of seedGoods wins over one of the same name in
 * OPEN_TO_ALL.
 */
const GOODS = [...seedGoods(), ...OPEN_TO_ALL]

/** By the group of the goods' category. */
const TEMPLATES: Record<string, PublishTemplateType> = { '11': '10', '12': '30', '13': '10', '14': '20' }

/**
 * The format matters, as shipmentOf drops the first character and splits at the space: this gives
 * the length '13' and the type '高栏'.
 */
const FENCED = '长13 高栏'
/** What its shippers ask for. */
const VEHICLES: Record<string, `长${string} ${TypeName}`> = {
  螺纹钢: FENCED,
  热轧卷板: '长13 平板',
  镀锌钢管: FENCED,
  袋装水泥: FENCED,
  瓷砖: FENCED,
  散装水泥: '长13 罐式车',
  机制砂: '长9.6 自卸',
  碎石: '长9.6 自卸',
  日用百货: '长9.6 厢式',
}

/**
 * The rated load is in kg and the result in tonnes, 30 at most: 18,000 kg gives 18, and 32,000 kg
 * gives 30.
 */
const tonnesOf = (type: TypeName, length: string) =>
  Math.min(30, ratedLoadOf({ type: vehicleName(type), length: Number(length) }) / 1000)

/**
 * Returns pairs, so that both ends can go into one object. The prefix keeps them apart: 'send' and
 * 'AddrId' make sendAddrId, 'receive' makes receiveAddrId.
 */
const placeAt = (end: 'send' | 'receive', stop: Stop) =>
  Object.entries({
    AddrId: stop.id,
    AddrShortName: stop.shortName,
    AddrProvince: stop.province,
    AddrProvinceName: stop.provinceName,
    AddrCity: stop.city,
    AddrCityName: stop.cityName,
    AddrArea: stop.area,
    AddrAreaName: stop.areaName,
    AddrDetail: stop.detail,
    Lnt: stop.longitude,
    Lat: stop.latitude,
    Linker: stop.contact,
    PhoneNumber: stop.phone,
  }).map(([field, value]) => [end + field, value])

/** Texts that would be empty are left out. */
function shippingOf(from: Stop, to: Stop, at: Date) {
  const point = (stop: Stop): [number, number] => [Number(stop.longitude), Number(stop.latitude)]
  const lastDay = timeText(dayjs(at).add(30, 'day').endOf('day'))
  // The keys are built at run time, so the cast hides a misspelt or missing address field from the
  // compiler. For a shipment made at 10:20, loading starts at 11:00 and unloading at 12:00.
  return {
    ...Object.fromEntries([...placeAt('send', from), ...placeAt('receive', to)]),
    transportMileage: roadBetween(point(from), point(to)).distance,
    loadStime: timeText(dayjs(at).add(1, 'hour').startOf('hour')),
    loadEtime: lastDay,
    unloadStime: timeText(dayjs(at).add(2, 'hour').startOf('hour')),
    unloadEtime: lastDay,
    goodsValidEtime: lastDay,
  } as ShippingInfo
}

/**
 * Typed as the complete settlementInfo, so a required field that is left out here fails to
 * compile.
 */
const USUAL_TERMS: DriverGoodsPayload['settlementInfo'] = {
  invoiceType: 10,
  networkMainBodyId: '',
  networkMainBodyName: '',
  taxRate: '',
  enquiryType: '10',
  unitPrice: null,
  priceDifferenceType: 10,
  enquiryRange: '10',
  plfDriverReceiveFlag: 10,
  entrustType: 10,
  freightPaymentMethod: '10',
  settlementPeriod: '7',
  settWeightType: 'A00104',
  zeroRoundingMethod: '0',
  lossDeductible: { deductibleType: '0', deductibleValue: '', goodsLostValue: '' },
  goodsFixDetCommand: {
    fixDetType: 0,
    fixDetAmt: '',
    fixDetRatio: '',
    fixDetReasonType: '',
    fixDetReasonRemark: '',
  },
  batchPaymentSwitch: '0',
  signPaymentSwitch: '1',
  advancePaymentFlag: '1',
  advancePayment: '',
  otherReceiptType: '11',
  receiptPaymentSwitch: '0',
  receiptAmount: '',
  receiptDeductFlag: 0,
  receiptDeductAmount: '',
  receiptMailDays: 7,
  transportType: '3',
  settMethod: '10',
  settUnit: VEHICLE,
  quoteEtime: '',
  customerId: '',
  customerName: '',
}

/** As the publish form would have sent it. */
export function shipmentOf(sketch: Sketch, sender: Sender, at: Date): ShipmentPayload {
  const [from, to] = sketch.way.split(' > ').map(name => {
    const named = ADDRESS_BOOK.filter(entry => entry.name === name)
    // The sender's own entry comes first, otherwise any company's entry of that name. In the
    // second case the payload's orgId stays empty.
    return named.find(({ companyId }) => companyId === sender.companyId) ?? named[0]
  })
  const goods = GOODS.find(({ name }) => name === sketch.goods)!
  const vehicleTypeLength = VEHICLES[goods.name]
  const [length, vehicle] = vehicleTypeLength.slice(1).split(' ') as [string, TypeName]
  // parseFloat stops at the unit, so '320吨' gives 320. For '4车' with 30 tonnes each, the total
  // weight becomes 120.
  const quantity = Number.parseFloat(sketch.load)
  const unit = sketch.load.endsWith('吨') ? TONNE : VEHICLE
  // The clone detaches the payload from shared constants such as the nested objects of
  // USUAL_TERMS. Without it, changing one shipment's lossDeductible would change it for others
  // too.
  const shipment: DriverGoodsPayload = structuredClone({
    pageOperateType: '20',
    sourceEntryType: 30,
    releaseType: 1,
    entpType: '1',
    tmplType: TEMPLATES[goods.category!.slice(0, 2)],
    publishMainBodyType: '10',
    traceGoodsId: `seed-${at.getTime()}`,
    orderSn: '',
    alias: '',
    customGoodsNo: '',
    orgId: from.companyId === sender.companyId ? from.orgId : '',
    orgShortName: '',
    shippingInfo: shippingOf(from.stops[0], to.stops[0], at),
    goodsItemInfo: {
      goodsName: goods.name,
      goodsNameId: goods.id,
      goodsNameAuditStatus: '30',
      goodsType: goods.category!,
      packType: goods.pack,
      pricingUnit: unit,
      pricingTotalQuantity: quantity,
      goodsTotalWeight: unit === TONNE ? quantity : quantity * tonnesOf(vehicle, length),
      tempCtrlRangeType: 0,
      goodsRemark: '',
      goodsAttachments: Array.from({ length: sketch.pictures ?? 0 }, (_, index) => ({
        attachmentType: '10',
        attachmentUrl: coilsPhotoKey(index + 1),
        attachmentName: `货物${index + 1}.svg`,
      })),
    },
    vehicleTypeLength,
    goodsVehicleRelList: [
      { vehicleTypeName: vehicle, vehicleTypeCode: codeOf(vehicle), vehicleLength: [length] },
    ],
    settlementInfo: {
      ...USUAL_TERMS,
      unitPrice: sketch.price ?? null,
      settUnit: unit,
      ...sketch.terms,
    },
    assignSupplierList: [],
    assignCarrierList: [],
    identifyCode: '',
    identifyCodeName: '',
    customerId: '',
    customerName: '',
    handlerId: sender.handlerId,
    handlerName: sender.handlerName,
    rptnoPhone: sender.phone,
    goodsSourceRemark: '',
    tagList: [],
    receiptAddressLabel: '',
    ...sketch.more,
  })
  // An empty list is truthy and still goes to carriers, so carriers: [] differs from leaving the
  // field out.
  return sketch.carriers ? forCarriers(shipment, sketch.carriers) : shipment
}

function forCarriers(
  shipment: DriverGoodsPayload,
  carriers: NonNullable<Sketch['carriers']>,
): ShipmentPayload {
  // The values set after the spreads win over the sketch's terms, except for a quoteEtime that is
  // already filled. The default deadline is 18:00 two days from now, not from the shipment's date,
  // so it lies ahead even for a source seeded as eight days old.
  return {
    ...shipment,
    publishMainBodyType: '20',
    sourceEntryType: 40,
    settlementInfo: {
      ...shipment.settlementInfo,
      taxRate: '9',
      priceDifferenceType: 20,
      enquiryRange: carriers.length ? '20' : '10',
      settMethod: '20',
      quoteEtime:
        shipment.settlementInfo.quoteEtime || timeText(dayjs().add(2, 'day').hour(18).startOf('hour')),
    },
    assignSupplierList: carriers.map(carrier => ({ ...carrier, companyCode: '', carrierRegCapital: 0 })),
    transportRequire: {
      carrierRegCapital: 300,
      demandTransportDays: 10,
      performanceBond: 5000,
      needTrackService: 10,
    },
  }
}
