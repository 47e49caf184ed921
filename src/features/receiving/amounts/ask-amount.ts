import { askAtRoot } from '@/components/floating/ask-at-root'
import type { Rule } from '@/utils/rules'
import AmountEditSheet from './AmountEditSheet.vue'

/** Resolves with the amount, '' for an emptied one, and with nothing when the sheet is closed. */
export const askAmount = (label: string, value: string, rules: Rule<string>[] = []) =>
  askAtRoot<string>(AmountEditSheet, { label, value, rules })

/** For a part of the freight. A limit that is missing or 0 is none. */
export const payRules = (limit: number | undefined, tooHigh: string): Rule<string>[] => [
  [amount => !amount, '必填'],
  [amount => Number(limit) && Number(amount) > Number(limit), tooHigh],
]
