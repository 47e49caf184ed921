/** The function that each action needs; one that isn't named is open to everybody. */
export type BookPermissions = Partial<Record<'add' | 'edit' | 'remove' | 'fence', string>>

/** On the pages that list only addresses, or only lines. */
export const COMMON_LIST_PERMISSIONS = {
  add: '165670030436483',
  edit: '165693419227405',
  remove: '165701551202066',
  fence: '165762627637914',
}

/** Wherever addresses for receipts are listed. */
export const RECEIPT_PERMISSIONS = {
  view: '452886876214634',
  add: '452892270740048',
  edit: '452894828983731',
  remove: '452897012499681',
}
