import type { WaybillDetail } from '@/api/waybills/waybills'
import type { EventProperties } from '@/utils/track/properties'

/** A row of a list, or a detail. */
export type ActedWaybill = Partial<WaybillDetail> & { waybillId: string }

/** What an action works with: its waybill, and the page on which it was tapped. */
export interface Step {
  waybill: ActedWaybill
  scene: 'list' | 'detail'
  track: (event: string, extra?: EventProperties) => void
  /** Tracks, and leaves the waybill for the events of the page that opens next. */
  trackOnward: (event: string) => void
  /** False once the user has gone on: nothing is asked or opened then. */
  isOnPage: () => boolean
  /** Tells the good news, and resolves when the page has caught up. Also after a failure: only the answer may be lost. */
  changed: (news?: string) => Promise<void>
  deleted: (news: string) => Promise<void>
}

export const driverOf = ({ driverInfoDTO, transportInfoDTO }: ActedWaybill) =>
  driverInfoDTO ?? transportInfoDTO ?? {}
