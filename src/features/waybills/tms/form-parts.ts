// What is changed as a whole in a stored TMS waybill, by the words of its form.
import { SIDE_WORDS, SIDES, type Side } from '@/features/places/address/address'
import type { Part } from '@/hooks/command/shared-form'
import { formatFigure, kmToMetres } from '@/utils/figures'
import { asText, joined } from '@/utils/text'
import { feePartsOf } from '../fees/fee-parts'
import type { Capacity, Handling, TmsWaybillForm, Transport, TransportPhoto } from './form/form'

type More<Owner> = Pick<Part<Owner>, 'besides' | 'isLasting'>

/** What a field is called and how it reads, or the field that it is changed together with. */
type PartRow<Owner> =
  [label: string, show: (owner: Owner) => string | undefined, more?: More<Owner>] | keyof Owner

/** A field that the form gains fails the type check here: without a row, an edit would undo what others enter in it. */
type PartRows<Owner, But extends string = never> = Record<Exclude<keyof Owner, But>, PartRow<Owner>>

/** Every row weighs something, has a volume or is counted: where an answer lacks that, it has failed in part. */
const goodsText = ({ goods }: TmsWaybillForm) => {
  const rows = goods.map(({ name, weight, volume, quantity }) => {
    const figures = joined(
      ' ',
      formatFigure(weight, { unit: '吨' }),
      formatFigure(volume, { unit: '方' }),
      formatFigure(quantity, { unit: '件' }),
    )
    return figures && `${name} ${figures}`
  })
  return rows.every(Boolean) ? rows.join('、') : ''
}

const WHOLE: PartRows<TmsWaybillForm, 'origin' | 'fees' | 'capacity' | 'transport'> = {
  stops: [
    '装卸地址',
    ({ stops }) => joined(' → ', ...stops.map(stop => stop.shortName)),
    {
      besides: ({ stops, lineMileage }) => [
        asText(kmToMetres(lineMileage)),
        ...stops.flatMap(stop => [stop.detail, stop.contact, stop.phone, stop.earliest, stop.latest]),
      ],
    },
  ],
  line: 'stops',
  lineMileage: 'stops',
  transportMileage: 'stops',
  alias: ['别名', ({ alias }) => alias],
  customer: ['客户名称', ({ customer }) => customer?.name],
  handler: ['经办人', ({ handler }) => handler?.name],
  openingTime: ['开单时间', ({ openingTime }) => openingTime],
  orgId: ['所属组织', ({ orgName }) => orgName],
  orgName: 'orgId',
  goods: ['货物信息', goodsText, { isLasting: true }],
  storedTotals: 'goods',
  pricingMethod: 'goods',
  remark: ['备注', ({ remark }) => remark],
}

/** Both switches are set once and for all when the waybill is created. */
const CAPACITY: PartRows<Capacity, 'isVisibleToDriver' | 'invoicesDriverCosts'> = {
  driver: [
    '司机和车辆',
    ({ driver, vehicle, trailer }) => joined('/', driver?.name, vehicle?.plateNo, trailer?.plateNo),
    { besides: ({ driver }) => [driver?.phone] },
  ],
  vehicle: 'driver',
  trailer: 'driver',
  carrier: ['承运商', ({ carrier }) => carrier?.name],
}

const photosRow = (label: string, kind: 'photos' | 'tickets'): PartRow<Handling> => [
  label,
  handling => `${handling[kind].length}张`,
  { besides: handling => handling[kind].map(photo => photo.attachmentOssKey).sort() },
]

const handlingRows = (word: string): PartRows<Handling> => ({
  time: [`${word}时间`, ({ time }) => time, { isLasting: true }],
  weight: [`${word}重量`, ({ weight }) => weight && `${weight}吨`, { isLasting: true }],
  photos: photosRow(`${word}照`, 'photos'),
  tickets: photosRow(`${word}磅单`, 'tickets'),
})

const TRANSPORT: PartRows<Transport, Side> = { signTime: ['签收时间', ({ signTime }) => signTime] }

const partsOf = <Owner extends object>(
  ownerOf: (form: TmsWaybillForm) => Owner,
  rows: NoInfer<Partial<Record<keyof Owner, PartRow<Owner>>>>,
) => {
  const names = Object.keys(rows) as (keyof Owner)[]
  return names.flatMap((name): Part<TmsWaybillForm>[] => {
    const row = rows[name]
    if (!Array.isArray(row)) return []
    const [label, show, { besides = () => [], isLasting } = {}] = row
    const fields = names.filter(other => other === name || rows[other] === name)
    return [
      {
        label,
        show: form => show(ownerOf(form)) ?? '',
        take(form, stored) {
          for (const field of fields) ownerOf(form)[field] = ownerOf(stored)[field]
        },
        besides: form => besides(ownerOf(form)),
        isLasting,
      },
    ]
  })
}

const PARTS = [
  ...partsOf(form => form, WHOLE),
  ...partsOf(({ capacity }) => capacity, CAPACITY),
  ...SIDES.flatMap(side => partsOf(({ transport }) => transport[side], handlingRows(SIDE_WORDS[side]))),
  ...partsOf(({ transport }) => transport, TRANSPORT),
]

export const formPartsOf = (form: TmsWaybillForm, stored: TmsWaybillForm) => [
  ...PARTS,
  ...feePartsOf(form, stored),
]

const photosIn = ({ transport }: TmsWaybillForm) => SIDES.flatMap(side => transport[side].photos)

/** Photos that an earlier try has already stored aren't added again, and those `removed` since can be deleted. */
export function knowStoredPhotos(form: TmsWaybillForm, removed: TransportPhoto[], stored: TmsWaybillForm) {
  const known = new Map(photosIn(stored).map(photo => [photo.attachmentOssKey, photo.attachmentId]))
  for (const photo of [...photosIn(form), ...removed])
    photo.attachmentId ||= known.get(photo.attachmentOssKey)
}
