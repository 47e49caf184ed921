/*
 * Loads a waybill, picks the source of its position or track, and runs the query that suits that
 * source. On opening, `start` loads the waybill, then uses the voucher in the page's query, a
 * payment just made, or the free query; coming back to the page repeats the load and the choice
 * between paid and free. `queryLatest` is the user's own request, the one path here that may buy a
 * voucher. The paths share `waybill` and `findings`, and check `isBlocked` after loading and
 * before asking, as the loaded waybill decides whether a query is allowed.
 */
import { computed, ref, shallowRef, watchEffect } from 'vue'
import { latest } from '@/async/latest'
import { consumeTrackPaymentResult, isTrackPaymentPending } from '@/features/tracks/trajectory-payment'
import { queryBlockedMessage, type TrackSource } from '@/features/tracks/window/policy'
import { trajectoryPage } from '@/features/waybills/pages'
import { WaybillRights } from '@/features/waybills/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { hideLoading, showLoading } from '@/kit/feedback'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { findByDevice } from './queries/device'
import { findByDriver } from './queries/driver'
import { fetchWaybillContext, unloadedWaybill } from './queries/tracked-waybill'
import {
  buyVoucher,
  findInHistory,
  findWithVoucher,
  isTrackHistoryOnly,
  queryTypeOf,
  refreshPaidQuery,
} from './queries/vehicle'
import { NOTHING_FOUND, useFindings } from './useFindings'
import { resolveInitialTrackType } from './view/sources'

const BUSY = '查询中，请勿离开'
const FREE_QUERIES = { device: findByDevice, vehicle: findInHistory, driver: findByDriver }

/** Where a waybill's vehicle is or has been, by one of three sources. `onFirstShown` hears of the first result. */
export function useTrajectory(onFirstShown: () => void) {
  const page = usePage()
  const query = trajectoryPage.useQuery()
  const waybill = shallowRef(unloadedWaybill(query))
  const isReady = ref(false)
  const findings = useFindings(waybill)
  const { source, ask } = findings
  // Taken once, before anything has loaded, so that the later payment checks all use the same
  // pair.
  const payment = [waybill.value.waybillId, queryTypeOf(waybill.value)] as const
  // Must come before the waybill loads: resolveInitialTrackType reads it, and with no queryNo or
  // currentType it then opens on the vehicle even where there is a device.
  if (isTrackPaymentPending(...payment)) query.paymentReturn = '1'

  const blockedMessage = computed(() =>
    queryBlockedMessage(waybill.value.context, source.value, waybill.value.isRealtime),
  )

  /** Tells the user, too. Over the map of a waybill that hasn't come, it stands already. */
  function isBlocked() {
    if (blockedMessage.value && waybill.value.isLoaded && page.onTop) toast.show(blockedMessage.value)
    return Boolean(blockedMessage.value)
  }

  const context = latest(fetchWaybillContext, loaded => {
    // Read before the assignment replaces the flag. Only the first load picks a source; later ones
    // keep the user's choice, unless it was a device that is gone.
    const isFirst = !waybill.value.isLoaded
    waybill.value = loaded
    if (isFirst) findings.choose(resolveInitialTrackType(query, Boolean(loaded.device)))
    else if (source.value === 'device' && !loaded.device) findings.choose('vehicle')
  })

  /** What is known stays when nothing newer comes. */
  async function loadWaybill() {
    // A failure is logged and goes no further, so callers carry on with the waybill they have.
    if (query.waybillId)
      await context.run(query).catch((failure: unknown) => console.error('获取运单状态失败:', failure))
  }

  /** What the source tells without being paid, unless it has told it already. */
  async function showSource() {
    // isBlocked() is called first so that its toast appears even where the query would be skipped
    // anyway.
    const isSilent = source.value === 'device' && !waybill.value.device?.isReporting
    if (!isBlocked() && !findings.wasAsked() && !isSilent) await ask(FREE_QUERIES[source.value])
  }

  async function showPaid() {
    findings.choose('vehicle')
    if (!isBlocked()) await ask(refreshPaidQuery)
  }

  async function start() {
    await loadWaybill()
    if (page.stage === 'closed' || isBlocked()) return
    const { queryNo } = query
    const isPaid = consumeTrackPaymentResult(...payment) || query.paymentReturn
    if (queryNo && !isTrackHistoryOnly(waybill.value)) await ask(subject => findWithVoucher(subject, queryNo))
    else if (isPaid && source.value === 'vehicle') return showPaid()
    else await showSource()
    onFirstShown()
  }
  // In `finally`, so that an early return or a failure still opens the way for onReturn and the
  // loading mask, which both wait for isReady.
  void start().finally(() => (isReady.value = true))

  onReturn(async () => {
    if (!isReady.value) return
    await loadWaybill()
    // page.onTop is tested first: if the user has left again during the load, the payment result
    // isn't consumed for a page out of sight.
    if (page.onTop) await (consumeTrackPaymentResult(...payment) ? showPaid() : showSource())
  })

  watchEffect(onCleanup => {
    if (!isReady.value || !findings.isAsking.value) return
    showLoading(BUSY, { mask: true })
    onCleanup(hideLoading)
  })

  const queryLatest = useCommand({
    needs: WaybillRights.openMap,
    async run(step) {
      const { isLoaded, context, plateNumber } = waybill.value
      const isIncomplete =
        !isLoaded || context.cancelNodesReady === false || (source.value !== 'vehicle' && !plateNumber)
      // Reloads only where something needed is lacking, such as the plate number for a device or
      // driver query. The checks below read waybill.value again, not the values taken above.
      if (isIncomplete) await step.wait(loadWaybill(), { busy: BUSY })
      if (isBlocked()) return
      if (source.value !== 'vehicle' || isTrackHistoryOnly(waybill.value))
        return ask(FREE_QUERIES[source.value])

      // A voucher already held is used again, and a pending payment is followed up, before another
      // is bought.
      const held = findings.found.value.queryNo
      if (!held && isTrackPaymentPending(...payment)) return showPaid()
      const queryNo = held || (await buyVoucher(step, waybill.value))
      if (queryNo && step.isOnPage()) await ask(subject => findWithVoucher(subject, queryNo))
    },
  })

  function switchSource(next: TrackSource) {
    if (next === source.value) return
    findings.choose(next)
    void showSource()
  }

  return {
    waybill,
    isReady,
    source,
    switchSource,
    blockedMessage,
    found: computed(() => (blockedMessage.value ? NOTHING_FOUND : findings.found.value)),
    queryLatest: queryLatest.run,
  }
}
