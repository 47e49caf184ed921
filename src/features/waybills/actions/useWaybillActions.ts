import { once } from '@/async/once'
import { requirePermission } from '@/features/account/usePermission'
import { TRACK_PAGE_NAMES } from '@/features/goods/tracking'
import { tellLateChange } from '@/hooks/late-change'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { promptDriverCancelDecision } from '../cancel/driver-request'
import { isAwaitingDriverCancelDecision } from '../model/kinds'
import type { ActedWaybill, Step } from '../step'
import { buildWaybillTrackProps, saveWaybillTrackContext, trackWaybillEvent } from '../tracking'
import { useViewer, type WaybillActionType } from './offered'
import { makeSheets } from './sheets'
import { WAYBILL_ACTIONS } from './table'

export interface WaybillActionOptions {
  scene: Step['scene']
  /** A waybill isn't what it was. No other action starts until what it returns has settled. */
  onChanged: () => unknown
  /** In place of `onChanged`. The good news waits for it. */
  onDeleted?: () => unknown
}

const PAGE_NAMES = { list: TRACK_PAGE_NAMES.WAYBILL_LIST, detail: TRACK_PAGE_NAMES.WAYBILL_DETAIL }

/** A refused permission or a failed request ends an action, and has been told by then. */
const logFailure = (failure: unknown) => console.error('[waybill action]', failure)

/** Runs the actions of all waybills on a page, one at a time. `WaybillActionHosts` draws what they ask. */
export function useWaybillActions({ scene, onChanged, onDeleted = onChanged }: WaybillActionOptions) {
  const page = usePage()
  const pageName = PAGE_NAMES[scene]
  const sheets = makeSheets()

  /** The user may have gone back while the request was on its way. */
  const catchUp = () => (page.shown ? onChanged() : tellLateChange())

  const stepFor = (waybill: ActedWaybill): Step => ({
    waybill,
    scene,
    track: (event, extra) => trackWaybillEvent(event, waybill, pageName, extra),
    trackOnward(event) {
      trackWaybillEvent(event, waybill, pageName)
      saveWaybillTrackContext(buildWaybillTrackProps(waybill, pageName))
    },
    isOnPage: () => page.onTop,
    async changed(news) {
      if (news) toast.success(news)
      await catchUp()
    },
    async deleted(news) {
      await onDeleted()
      toast.success(news)
    },
  })

  async function perform(type: WaybillActionType, waybill: ActedWaybill) {
    const { needs = [], run } = WAYBILL_ACTIONS[type]
    for (const funcId of needs) await requirePermission(funcId)
    if (!page.onTop) return
    try {
      await run(stepFor(waybill), sheets)
    } catch (failure) {
      // Perhaps only the answer was lost, or the waybill has moved on.
      void catchUp()
      throw failure
    }
  }

  const { run } = once((type: WaybillActionType, waybill: ActedWaybill) =>
    perform(type, waybill).catch(logFailure),
  )

  /** Puts a driver's wish to cancel to the user, if the waybill has one. */
  const { run: answerDriver } = once(async (waybill: ActedWaybill) => {
    if (page.onTop && isAwaitingDriverCancelDecision(waybill))
      await promptDriverCancelDecision(stepFor(waybill)).catch(logFailure)
  })

  return { run, answerDriver, viewer: useViewer(), sheets }
}

export type WaybillActions = ReturnType<typeof useWaybillActions>
