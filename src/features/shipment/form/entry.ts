/** Whom the rest of a carrier order is passed on to. */
export type CarrierOrderScene = 'findDriver' | 'findCarrier'

/** How a form came to be opened. */
export type EntryType = 'normal' | 'clawPushTarde' | 'repost' | 'submit' | CarrierOrderScene

export const normalizePublishEntryType = (type: string | undefined): EntryType =>
  type === 'repost' || type === 'submit' || type === 'clawPushTarde' ? type : 'normal'

/** The form begins empty, not with an earlier goods source or an order. */
export const isBlankEntry = (type: EntryType) => type === 'normal' || type === 'clawPushTarde'
