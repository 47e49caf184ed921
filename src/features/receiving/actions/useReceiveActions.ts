/*
 * Binds the commands of the table to the place where they are tapped.
 */
import { perform } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import type { ReceivePlace, ReceiveTarget } from './step'
import { RECEIVE_ACTIONS, type ReceiveCommand } from './table'

/** Runs the receiving side's actions, one at a time. */
export const useReceiveActions = (place: ReceivePlace) =>
  useCommand({
    // Looked up at the time of the call, so a `catchUp` that is set on the place later still
    // counts.
    catchUp: () => place.catchUp?.(),
    run: (step, name: ReceiveCommand, waybill: ReceiveTarget) =>
      perform(RECEIVE_ACTIONS[name], { ...step, ...place, waybill }),
  })
