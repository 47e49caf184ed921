// What is changed as a whole in a stored TMS waybill, by the words of its form.
import { SIDE_WORDS, SIDES, type Side } from '@/features/places/address/address'
import { partsOfForm, type PartRows } from '@/hooks/command/shared-form'
import { isSame } from '@/utils/records'
import { joined } from '@/utils/text'
import { feePartsOf } from '../fees/fee-parts'
import type { Capacity, Handling, TmsWaybillForm, Transport } from './form/form'
import { wayOf } from './form/stops'

const FOLLOWS_FROM_NAME = ['nameId', 'category', 'pack', 'auditStatus']

const partsOf = partsOfForm<TmsWaybillForm>(
  'key',
  'legDistance',
  'url',
  'attachmentName',
  'attachmentId',
  ...FOLLOWS_FROM_NAME,
)

const WHOLE: PartRows<TmsWaybillForm, 'origin' | 'fees' | 'capacity' | 'transport'> = {
  stops: ['装卸地址', ({ stops }) => joined(' → ', ...stops.map(stop => stop.shortName))],
  line: 'stops',
  lineMileage: 'stops',
  transportMileage: 'stops',
  alias: ['别名', ({ alias }) => alias],
  customer: ['客户名称', ({ customer }) => customer?.name],
  handler: ['经办人', ({ handler }) => handler?.name],
  openingTime: ['开单时间', ({ openingTime }) => openingTime],
  orgId: ['所属组织', ({ orgName }) => orgName],
  orgName: 'orgId',
  goods: [
    '货物信息',
    ({ goods }) => joined('、', ...goods.map(({ name, weight }) => name + (weight && ` ${weight}吨`))),
  ],
  storedTotals: 'goods',
  pricingMethod: 'goods',
  remark: ['备注', ({ remark }) => remark],
}

/** Both switches are set once and for all when the waybill is created. */
const CAPACITY: PartRows<Capacity, 'isVisibleToDriver' | 'invoicesDriverCosts'> = {
  driver: [
    '司机和车辆',
    ({ driver, vehicle, trailer }) => joined('/', driver?.name, vehicle?.plateNo, trailer?.plateNo),
  ],
  vehicle: 'driver',
  trailer: 'driver',
  carrier: ['承运商', ({ carrier }) => carrier?.name],
}

const handlingRows = (word: string): PartRows<Handling> => ({
  time: [`${word}时间`, ({ time }) => time, { isLasting: true }],
  weight: [`${word}重量`, ({ weight }) => weight && `${weight}吨`, { isLasting: true }],
  photos: [`${word}照`, ({ photos }) => `${photos.length}张`],
  tickets: [`${word}磅单`, ({ tickets }) => `${tickets.length}张`],
})

const TRANSPORT: PartRows<Transport, Side> = { signTime: ['签收时间', ({ signTime }) => signTime] }

const PARTS = [
  ...partsOf(form => form, WHOLE),
  ...partsOf(({ capacity }) => capacity, CAPACITY),
  ...SIDES.flatMap(side => partsOf(({ transport }) => transport[side], handlingRows(SIDE_WORDS[side]))),
  ...partsOf(({ transport }) => transport, TRANSPORT),
]

const namesIn = ({ goods }: TmsWaybillForm) => goods.map(({ name }) => name)

/** The same goods still weigh something, and the same way has a length: an answer that lacks these has failed in part. */
export function keepFigures(stored: TmsWaybillForm, known: TmsWaybillForm) {
  if (isSame(namesIn(stored), namesIn(known))) {
    stored.goods.forEach((row, at) => (row.weight ||= known.goods[at].weight))
    stored.storedTotals.weight ||= known.storedTotals.weight
  }
  if (wayOf(stored.stops) === wayOf(known.stops)) {
    stored.lineMileage ||= known.lineMileage
    stored.transportMileage ??= known.transportMileage
  }
}

export const formPartsOf = (form: TmsWaybillForm, stored: TmsWaybillForm) => [
  ...PARTS,
  ...feePartsOf(form, stored),
]

/** Photos that an earlier try has already stored aren't added again. */
export function knowStoredPhotos({ transport }: TmsWaybillForm, stored: TmsWaybillForm) {
  for (const side of SIDES) {
    const known = new Map(stored.transport[side].photos.map(photo => [photo.attachmentOssKey, photo]))
    transport[side].photos = transport[side].photos.map(
      photo => (!photo.attachmentId && known.get(photo.attachmentOssKey)) || photo,
    )
  }
}
