// What is changed as a whole in a stored TMS waybill, by the words of its form.
import { SIDE_WORDS, SIDES, type Side } from '@/features/places/address/address'
import { partsOfForm } from '@/hooks/command/shared-form'
import { joined } from '@/utils/text'
import { feePartsOf } from '../fees/fee-parts'
import type { TmsWaybillForm } from './form/form'

const part = partsOfForm<TmsWaybillForm>('key', 'legDistance', 'url', 'attachmentName', 'attachmentId')

const whole = (form: TmsWaybillForm) => form
const capacityOf = ({ capacity }: TmsWaybillForm) => capacity
const transportOf = ({ transport }: TmsWaybillForm) => transport

function handlingParts(side: Side) {
  const word = SIDE_WORDS[side]
  const at = (form: TmsWaybillForm) => form.transport[side]
  return [
    part(`${word}时间`, at, ({ time }) => time, 'time'),
    part(`${word}重量`, at, ({ weight }) => weight && `${weight}吨`, 'weight'),
    part(`${word}照`, at, ({ photos }) => `${photos.length}张`, 'photos'),
    part(`${word}磅单`, at, ({ tickets }) => `${tickets.length}张`, 'tickets'),
  ]
}

// prettier-ignore
const PARTS = [
  part('装卸地址', whole, ({ stops }) => joined(' → ', ...stops.map(stop => stop.shortName)), 'stops', 'line', 'lineMileage', 'transportMileage'),
  part('别名', whole, ({ alias }) => alias, 'alias'),
  part('客户名称', whole, ({ customer }) => customer?.name, 'customer'),
  part('经办人', whole, ({ handler }) => handler?.name, 'handler'),
  part('开单时间', whole, ({ openingTime }) => openingTime, 'openingTime'),
  part('所属组织', whole, ({ orgName }) => orgName, 'orgId', 'orgName'),
  part('货物信息', whole, ({ goods }) => joined('、', ...goods.map(({ name, weight }) => name + (weight && ` ${weight}吨`))), 'goods', 'storedTotals', 'pricingMethod'),
  part('司机和车辆', capacityOf, ({ driver, vehicle, trailer }) => joined('/', driver?.name, vehicle?.plateNo, trailer?.plateNo), 'driver', 'vehicle', 'trailer'),
  part('承运商', capacityOf, ({ carrier }) => carrier?.name, 'carrier'),
  ...SIDES.flatMap(handlingParts),
  part('签收时间', transportOf, ({ signTime }) => signTime, 'signTime'),
  part('备注', whole, ({ remark }) => remark, 'remark'),
]

export const formPartsOf = (form: TmsWaybillForm, stored: TmsWaybillForm) => [
  ...PARTS,
  ...feePartsOf(form, stored),
]

/** A picture that has arrived with an earlier try isn't added once more. */
export function knowStoredPhotos({ transport }: TmsWaybillForm, stored: TmsWaybillForm) {
  for (const side of SIDES) {
    const known = new Map(stored.transport[side].photos.map(photo => [photo.attachmentOssKey, photo]))
    transport[side].photos = transport[side].photos.map(
      photo => (!photo.attachmentId && known.get(photo.attachmentOssKey)) || photo,
    )
  }
}
