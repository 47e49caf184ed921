import type { WaybillDetail } from '@/api/waybills/waybills'
import type { Step } from '@/hooks/command/step'
import type { EventProperties } from '@/utils/track/properties'

/** A row of a list, or a detail. */
export type ActedWaybill = Partial<WaybillDetail> & { waybillId: string }

/** What an action works with: its waybill, and the page on which it was tapped. */
export interface WaybillStep extends Step {
  waybill: ActedWaybill
  scene: 'list' | 'detail'
  track: (event: string, extra?: EventProperties) => void
  /** Tracks, and leaves the waybill for the events of the page that opens next. */
  trackOnward: (event: string) => void
  /** For a sheet that sends by itself, and stays when that fails. */
  catchUp: () => unknown
  /** In place of `done`, for a waybill that is no more. */
  deleted: (news: string) => Promise<void>
}

export const PROCESSING = { busy: '处理中...' }
export const LOADING = { busy: '加载中...' }

export const driverOf = ({ driverInfoDTO, transportInfoDTO }: ActedWaybill) =>
  driverInfoDTO ?? transportInfoDTO ?? {}
