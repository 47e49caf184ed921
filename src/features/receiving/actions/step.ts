import type { ReceiveState } from '@/api/receiving/receive-list'
import type { Step } from '@/hooks/command/step'
import type { ReceiveListKind } from '../model/kinds'

export interface ReceiveTarget extends ReceiveState {
  waybillId: string
  waybillPoolId?: string
  waybillCreateDate?: string
  preExamReason?: string
}

/** Where an action is tapped. */
export interface ReceivePlace {
  kind: ReceiveListKind
  /** Reloads what an action has changed; false: it couldn't. Missing where actions change nothing. */
  catchUp?: () => unknown
  /** The lists are read from an index that lags behind, so a change is given time to get there. */
  isIndexed?: boolean
}

export type ReceiveStep = Step & ReceivePlace & { waybill: ReceiveTarget }
