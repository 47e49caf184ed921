import { post } from '@/service'

type Level = 'Province' | 'City' | 'Area' | 'Street'

export interface MultiLineStop extends Partial<Record<`addr${Level}` | `addr${Level}Name`, string>> {
  /** A new stop has none yet. */
  addrId?: string
  /** 1 to load, 2 to unload. */
  addrType: number
  /** Its place in the whole line, from 1. */
  addrSortNo: number
  addrShortName: string
  addrDetail: string
  longitude: string
  latitude: string
  addrLinker?: string
  addrPhoneNumber?: string
  /** The unit that hands over or takes in the goods. Its name is told, and never sent. */
  addrInstId?: number
  addrInstName?: string
  bizStartTime?: string
  bizEndTime?: string
  /** In km. The switch is told here, and set by `updateLineFenceRadius`. */
  electronicFenceRadius?: number
  elecFenceSw?: boolean
}

export interface MultiLine {
  lineShortName: string
  orgId: string
  /** In metres: what the user says, and what the platform measured. */
  lineMileage: number
  transportMileage: number
  addressList: MultiLineStop[]
}

type StoredMultiLine = MultiLine & { lineId: string }

export const queryMultiLineDetail = post<{ lineId: string; orgId?: string }, Partial<StoredMultiLine> | null>(
  'shipper',
  '/plt-company-multi-line-address/queryById',
)

export const createMultiLine = post<MultiLine, unknown>('shipper', '/plt-company-multi-line-address/add')

export const updateMultiLine = post<StoredMultiLine, unknown>(
  'shipper',
  '/plt-company-multi-line-address/update',
)

export const deleteMultiLine = post<{ lineId: string }, unknown>(
  'shipper',
  '/plt-company-multi-line-address/delete',
)

export const getMultiLineInfos = post<{ coId: string; lineShortNames: string[] }, Partial<StoredMultiLine>[]>(
  'shipper',
  '/plt-company-multi-line-address/get-line-infos-by-coId-and-short-names',
  { urlPrefix: '/pvx-user' },
)
