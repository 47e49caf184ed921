import { Big } from 'big.js'

/** With two decimals; what is no number counts as nothing. */
export const formatYuan = (amount: unknown) =>
  new Big(Number.isFinite(Number(amount)) ? Number(amount) : 0).toFixed(2)
