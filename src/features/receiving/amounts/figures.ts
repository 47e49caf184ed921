// The forms in which the receiving side writes its figures; '' for what is no number.
import type { Big } from 'big.js'
import { formatFigure, numberOf, yuan } from '@/utils/figures'
import { asText } from '@/utils/text'

/** As the forms hold it. */
export const amountText = (amount: unknown) => yuan(amount, { unit: '' })

/** With two decimals, or with four where two aren't enough. */
export const weightText = (tonnes: unknown) =>
  formatFigure(tonnes, { decimals: /\.\d{3}/.test(asText(tonnes)) ? 4 : 2 })

/** What adds to a sum carries its plus. */
export const signedAmountText = (amount: Big | undefined) => (amount?.gt(0) ? '+' : '') + amountText(amount)

/** A field that the user has left empty stands for nothing to pay. */
export const typedAmount = (typed: string | undefined) => numberOf(typed) ?? 0
