// What is corrected as a whole on a waybill, by the words of its form.
import { SIDE_WORDS, SIDES, type Side } from '@/features/places/address/address'
import { fieldPart, type Part } from '@/hooks/command/shared-form'
import { formatFigure } from '@/utils/figures'
import { pick } from '@/utils/records'
import { joined } from '@/utils/text'
import { type Handling, type ModifyWaybillForm } from './form'

type FormPart = Part<ModifyWaybillForm>

/**
 * The parts that belong to the waybill as a whole, not to one of its sides.
 */
const PARTS: FormPart[] = [
  fieldPart('运费单价', 'unitPrice', {
    show: form => formatFigure(form.unitPrice, { unit: '元' }),
    isLasting: true,
  }),
  fieldPart('货源别名', 'goodsAlias'),
  fieldPart('运单别名', 'waybillAlias'),
  fieldPart('运单备注', 'remark'),
]

/**
 * Splits one side into address, time and weights, each shown and taken over by itself.
 */
function handlingParts(side: Side): FormPart[] {
  const part = (label: string, show: (one: Handling) => string, ...fields: (keyof Handling)[]): FormPart => ({
    label: SIDE_WORDS[side] + label,
    show: form => show(form[side]),
    // Writes only this part's fields into the form's own object: taking over the stored time
    // leaves the address and the weights as they were entered.
    take: (form, stored) => void Object.assign(form[side], pick(stored[side], ...fields)),
    isLasting: true,
  })
  // The gross weight has a label of its own, so it is left out when empty; otherwise the bare
  // label would remain.
  const weights = ({ net, gross, quantity }: Handling) =>
    joined(
      ' ',
      formatFigure(net, { unit: '吨' }),
      gross && `毛重${formatFigure(gross, { unit: '吨' })}`,
      formatFigure(quantity, { unit: '件' }),
    )
  return [
    part('地址', ({ address }) => address.shortName || address.detail, 'address'),
    part('时间', ({ time }) => time, 'time'),
    part('重量', weights, 'net', 'gross', 'quantity'),
  ]
}

/**
 * The general parts come first, then three for each side in the order of SIDES.
 */
export const MODIFIED_PARTS = [...PARTS, ...SIDES.flatMap(handlingParts)]
