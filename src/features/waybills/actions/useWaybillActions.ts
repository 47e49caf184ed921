import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { commandFor } from '@/hooks/command/action'
import { perform, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { promptDriverCancelDecision } from '../cancel/driver-request'
import { isAwaitingDriverCancelDecision } from '../model/kinds'
import type { WaybillSide } from '../model/readers'
import { asPaidWaybill, payReviewedFreight } from '../payment/pay-freight'
import { WAYBILL_SIDES } from '../sides'
import type { ActedWaybill, WaybillStep } from '../step'
import { buildWaybillTrackProps, saveWaybillTrackContext, trackWaybillEvent } from '../tracking'
import { makeSheets } from './sheets'
import { WAYBILL_ACTIONS, type WaybillActionType } from './table'
import { useViewer } from './viewer'

export interface WaybillActionOptions {
  scene: WaybillStep['scene']
  side?: WaybillSide
  /** A waybill has changed. The next action waits for this, for five seconds at most; false: it couldn't load. */
  onChanged: () => unknown
  /** Called after a deletion, in place of `onChanged`. The success toast waits for it. */
  onDeleted?: () => unknown
}

/** Runs the actions of all waybills on a page, one at a time. `WaybillActionHosts` draws what they ask. */
export function useWaybillActions({
  scene,
  side = 'own',
  onChanged: catchUp,
  onDeleted,
}: WaybillActionOptions) {
  const page = usePage()
  const pageName = WAYBILL_SIDES[side].pageNames[scene]
  const sheets = makeSheets()
  const viewer = useViewer()

  const stepFor = (step: Step, waybill: ActedWaybill): WaybillStep => ({
    ...step,
    waybill,
    scene,
    catchUp,
    track: (event, extra) => trackWaybillEvent(event, waybill, pageName, extra),
    trackOnward(event) {
      trackWaybillEvent(event, waybill, pageName)
      saveWaybillTrackContext(buildWaybillTrackProps(waybill, pageName))
    },
    async deleted(news) {
      await (onDeleted ?? step.done)()
      toast.success(news)
    },
  })

  const { run } = useCommand({
    catchUp,
    run: (step, type: WaybillActionType, waybill: ActedWaybill) =>
      perform(commandFor(WAYBILL_ACTIONS[type], waybill, viewer.value), stepFor(step, waybill), sheets),
  })

  const { run: payReviewed } = useCommand({
    catchUp,
    run: (
      step,
      row: PreReviewWaybill,
      findDue: (waybillId: string) => Promise<PreReviewWaybill | undefined>,
    ) => payReviewedFreight(stepFor(step, asPaidWaybill(row)), sheets, findDue(row.waybillId)),
  })

  // A command of its own: the driver's wish may come with the load that ends another action.
  const { run: askForDecision } = useCommand({
    catchUp,
    run: (step, waybill: ActedWaybill) => promptDriverCancelDecision(stepFor(step, waybill)),
  })

  return {
    run,
    /**
     * Pays a row of the review's list, which takes none of the waybill list's rights. `findDue` asks that list for the
     * row as it stands now, if it is still to be paid.
     */
    payReviewed,
    /** Puts a driver's wish to cancel to the user, if the waybill has one. */
    async answerDriver(waybill: ActedWaybill) {
      if (side === 'own' && page.onTop && isAwaitingDriverCancelDecision(waybill))
        await askForDecision(waybill)
    },
    viewer,
    sheets,
  }
}

export type WaybillActions = ReturnType<typeof useWaybillActions>
