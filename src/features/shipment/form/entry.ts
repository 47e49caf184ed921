/** Whom the rest of a carrier order is passed on to. */
export type CarrierOrderScene = 'findDriver' | 'findCarrier'

/** How a form came to be opened. With "draft" it goes on with the stored draft, and follows that from then on. */
export type EntryType = 'normal' | 'draft' | 'clawPushTarde' | 'repost' | 'submit' | CarrierOrderScene

export const normalizePublishEntryType = (type: string | undefined): EntryType =>
  type === 'repost' || type === 'submit' || type === 'clawPushTarde' ? type : 'normal'

/** The form begins empty, not with an earlier goods source or an order. */
export const isBlankEntry = (type: EntryType) => type === 'normal' || type === 'clawPushTarde'
