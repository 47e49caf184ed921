/** How a form came to be opened; the last two from a carrier order. */
export type EntryType = 'normal' | 'clawPushTarde' | 'repost' | 'submit' | 'findDriver' | 'findCarrier'

export const normalizePublishEntryType = (type: string | undefined): EntryType =>
  type === 'repost' || type === 'submit' || type === 'clawPushTarde' ? type : 'normal'

/** The form begins empty, not with an earlier goods source or an order. */
export const isBlankEntry = (type: EntryType) => type === 'normal' || type === 'clawPushTarde'
