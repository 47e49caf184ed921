import { right, type Right } from '@/store/rights'

/** What each action on an entry of the address book needs; one that isn't named is open to everybody. */
export type BookRights = Partial<Record<'add' | 'edit' | 'remove' | 'fence', Right>>

export const PlaceRights = {
  /** On the pages that list only addresses, or only lines. */
  commonLists: {
    add: right('165670030436483'),
    edit: right('165693419227405'),
    remove: right('165701551202066'),
    fence: right('165762627637914'),
  },
  /** Wherever addresses for receipts are listed. */
  receiptAddresses: {
    view: right('452886876214634'),
    add: right('452892270740048'),
    edit: right('452894828983731'),
    remove: right('452897012499681'),
  },
  contacts: {
    view: right('342462220018955'),
    add: right('342912923492734'),
    edit: right('342921340082137'),
    remove: right('342916895412149'),
  },
  units: {
    view: right('342456238686202'),
    add: right('342890797450726'),
    edit: right('342901719901213'),
    remove: right('342897564434346'),
  },
  addMultiStopLine: right('272315230698015'),
}
