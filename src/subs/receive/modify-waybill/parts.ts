// What is corrected as a whole on a waybill, by the words of its form.
import { SIDE_WORDS, SIDES, type Side } from '@/features/places/address/address'
import { fieldPart, type NamedPart } from '@/hooks/command/shared-form'
import { toTimestamp } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { pick } from '@/utils/records'
import { placeOf, type Handling, type ModifyWaybillForm } from './form'

type Part = NamedPart<ModifyWaybillForm>

const PARTS: Part[] = [
  fieldPart('运费单价', 'unitPrice', {
    unit: '元',
    read: form => numberOf(form.unitPrice),
    isLasting: true,
  }),
  fieldPart('货源别名', 'goodsAlias'),
  fieldPart('运单别名', 'waybillAlias'),
  fieldPart('运单备注', 'remark'),
]

function handlingParts(side: Side): Part[] {
  const part = (
    label: string,
    read: (one: Handling) => unknown,
    show: (one: Handling) => string,
    ...fields: (keyof Handling)[]
  ): Part => ({
    label: SIDE_WORDS[side] + label,
    read: form => read(form[side]),
    show: form => show(form[side]),
    take: (form, stored) => void Object.assign(form[side], pick(stored[side], ...fields)),
    isLasting: true,
  })
  // prettier-ignore
  return [
    part('地址', ({ address }) => placeOf(address), ({ address }) => address.shortName || address.detail, 'address'),
    part('时间', ({ time }) => toTimestamp(time), ({ time }) => time, 'time'),
    part('重量', ({ net, gross, quantity }) => [net, gross, quantity].map(numberOf), ({ net }) => net && `${net}吨`, 'net', 'gross', 'quantity'),
  ]
}

export const MODIFIED_PARTS = [...PARTS, ...SIDES.flatMap(handlingParts)]
