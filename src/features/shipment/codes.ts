export const Switch = { ON: '1', OFF: '0' } as const

/** Whether an amount is payable after loading. It reads the other way round than a switch. */
export const Advance = { DUE: '0', NONE: '1' } as const

/** Whether all drivers of the platform find the goods in their hall. */
export const GoodsHall = { SHOWN: 10, HIDDEN: 20 } as const
