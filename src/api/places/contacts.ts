import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** Who changes or deletes an entry. */
interface Change {
  coId: string
  modifyBy: string
  modifyByName: string
}

interface NewEntry extends Change {
  orgId?: string
  createBy: string
  creatorName: string
}

/** An organisation that hands over or takes in goods. */
export interface ShippingUnit {
  id: string
  name: string
  /** Its unified social credit code. */
  uscc?: string
}

export const pageQueryLocInst = post<PageQuery<{ companyId: string; name?: string }>, ShippingUnit[]>(
  'shipper',
  '/recv-send-loc-inst/page-query',
)

type NewUnit = Omit<ShippingUnit, 'id'> & NewEntry

export const createLocInst = post<NewUnit, unknown>('shipper', '/recv-send-loc-inst/create')
export const updateLocInst = post<NewUnit & { id: string }, unknown>('shipper', '/recv-send-loc-inst/update')
export const deleteLocInst = post<Change & { id: string }, unknown>('shipper', '/recv-send-loc-inst/delete')

export interface Contact {
  id: string
  name: string
  tel: string
  /** 0: for loading and unloading, 1: for the reports of drivers. */
  tags: number[]
  /** 1: takes the company's reports by default. */
  defaultFlag?: number
}

export const pageQueryTelDict = post<
  PageQuery<{ coId: string; tag?: string; tel?: string; name?: string }>,
  Contact[]
>('shipper', '/tel-dict/page-query')

/** Null when the company has none. */
export const queryDefaultTelDict = post<{ coId: string }, Contact | null>(
  'shipper',
  '/tel-dict/query-default',
)

type NewContact = Omit<Contact, 'id'> & NewEntry

export const createTelDict = post<NewContact, unknown>('shipper', '/tel-dict/create')
export const updateTelDict = post<NewContact & { id: string }, unknown>('shipper', '/tel-dict/update')
export const deleteTelDict = post<Change & { id: string }, unknown>('shipper', '/tel-dict/delete')

/** The phone numbers that drivers have reported to lately. */
export const queryRecentRptnoPhone = post<{ companyId: string }, { rptnoPhone: string }[]>(
  'shipper',
  '/goods-source/query-recent-rptno-phone',
  { urlPrefix: '/pvx-user' },
)

/** Name and number come in either pair of fields. */
export type RecentLinkerEntry = Partial<Record<'linkerName' | 'phoneNumber' | 'name' | 'phone', string>>

/** Who has handed over the company's goods lately, and who has taken them in. */
export const queryRecentLoadLinker = post<{ companyId: string }, RecentLinkerEntry[]>(
  'shipper',
  '/goods-source/query-recent-load-linker',
  { urlPrefix: '/pvx-user' },
)
export const queryRecentUnloadLinker = post<{ companyId: string }, RecentLinkerEntry[]>(
  'shipper',
  '/goods-source/query-recent-unload-linker',
  { urlPrefix: '/pvx-user' },
)
