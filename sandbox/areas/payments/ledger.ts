import { Big } from 'big.js'
import dayjs from 'dayjs'

/** Money that came into an account or, below zero, left it. An account is the list of these, oldest first. */
export interface Entry {
  subject: string
  /** In yuan. */
  amount: number
  time: string
}

export const entry = (subject: string, amount: number, daysAgo = 0): Entry => ({
  subject,
  amount,
  time: dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm'),
})

export const balanceOf = (entries: Entry[]) =>
  entries.reduce((sum, { amount }) => sum.plus(amount), new Big(0)).toNumber()
