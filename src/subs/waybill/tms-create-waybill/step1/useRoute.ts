/*
 * Turns what the user does to a waybill's route into new lists of stops. Each list goes through
 * setStops of useMileage, which clears the line and the mileage when the way has changed and has
 * them looked up again. A line that is taken passes the check for duplicates in follow first, as
 * does a moved stop in the layout for many stops. The actions that ask the user something or wait
 * for a line run as commands.
 */
import { computed } from 'vue'
import type { AddressBookEntry } from '@/api/places/addresses'
import { newAddress, type Address, type Side } from '@/features/places/address/address'
import { metresToKmText } from '@/features/places/address/mileage'
import { addressOf, isLine, isMultiStopLine } from '@/features/places/book/entries'
import { MAX_STOPS } from '@/features/places/lines/line'
import { chooseBookEntry, choosePlace, cutAddress } from '@/features/shipment/places/choose-place'
import { WaybillRights } from '@/features/waybills/rights'
import { orderOf, PAGE_LABELS, type TmsWaybillForm } from '@/features/waybills/tms/form/form'
import { lockReasonOf } from '@/features/waybills/tms/form/lock-reasons'
import { DUPLICATE_STOPS, TOO_MANY_STOPS } from '@/features/waybills/tms/form/plan-rules'
import {
  hasDuplicateStops,
  isEmptyStop,
  movedTo,
  newStop,
  stopsAt,
  stopTimesOf,
  withoutBlankStops,
  type TmsStop,
} from '@/features/waybills/tms/form/stops'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { may } from '@/store/rights'
import { formatDate } from '@/utils/dates'
import { trackEvent } from '@/utils/track'
import { loadTour, withEndsOf } from './common-lines'
import { useMileage, type CommonLine } from './useMileage'

/** What the user can do with the stops and the line of a waybill. */
export function useRoute(form: TmsWaybillForm, { isMultiPreview = false } = {}) {
  const { setStops, dropLine, settled } = useMileage(form)
  const lock = lockReasonOf(form, 'addresses')
  const mayAddStops = computed(() => isMultiPreview || may(WaybillRights.multiLoad))
  // An order never gets this layout. A route that already has three stops gets it even without the
  // right to add more.
  const isMultiLayout = computed(() => !orderOf(form) && (form.stops.length > 2 || mayAddStops.value))

  function follow(stops: TmsStop[], line?: CommonLine) {
    // Checked before setStops, so a refused route leaves the form as it was.
    if (hasDuplicateStops(stops)) stopWith(DUPLICATE_STOPS)
    setStops(stops, line)
  }

  function move(stop: TmsStop, address: Address, times?: Pick<TmsStop, 'earliest' | 'latest'>) {
    // The distance is carried over because setStops measures nothing when the address turns out to
    // be the same; it would be lost otherwise. Without times, the spread of undefined adds
    // nothing.
    const moved = { ...movedTo(stop, address), legDistance: stop.legDistance, ...times }
    const stops = form.stops.map(other => (other.key === stop.key ? moved : other))
    // With two stops, both may have the same address for a moment while the user changes one after the other.
    if (isMultiLayout.value) follow(stops)
    else setStops(stops)
  }

  /** A line with two ends replaces the route, or with `keepsBetween` only its ends. */
  async function takeLine(step: Step, entry: AddressBookEntry, { keepsBetween = false } = {}) {
    // A line with many stops brings its own, so it replaces the whole route even with
    // keepsBetween.
    if (isMultiStopLine(entry)) {
      const { stops, line } = await step.wait(loadTour(entry), { busy: '加载中...' })
      return follow(stops, line)
    }
    const stops = withEndsOf(entry, keepsBetween ? form.stops : [form.stops[0], form.stops.at(-1)!])
    // The line is attached only to a route of two filled stops. With a stop kept between, its
    // mileage would leave out the detour, so the route is measured instead.
    follow(stops, withoutBlankStops(stops).length === 2 ? entry : undefined)
  }

  const enterAddress = useCommand({
    async run(step, stop: TmsStop) {
      // The index is found by identity, so the stop has to be the one in form.stops and not a
      // copy.
      const among = { all: form.stops.map(stopTimesOf), index: form.stops.indexOf(stop) }
      const asked = { address: stop, stop: isMultiLayout.value ? among : undefined }
      const { address, times } = await step.ask(choosePlace(stop.side, asked, 'classic'))
      move(
        stop,
        address,
        times && { earliest: formatDate(times.estStartTime), latest: formatDate(times.estEndTime) },
      )
    },
  })

  const takeFromBook = useCommand({
    async run(step, stop: TmsStop) {
      const entry = await step.ask(chooseBookEntry(stop.side, { pages: 'classic', withLines: true }))
      // A line taken from the address book for one stop sets both ends of the route, but leaves
      // the stops between them, unlike chooseLine.
      if (isLine(entry)) await takeLine(step, entry, { keepsBetween: true })
      else move(stop, cutAddress(addressOf(entry)))
    },
  })

  const chooseLine = useCommand({ run: (step, entry: AddressBookEntry) => takeLine(step, entry) })

  function clearLine() {
    // Drops a survey under way as well, so that a late answer can't bring the line back.
    dropLine()
    // With two fixed ends, the addresses go together with the line; in the layout for many stops
    // they stay.
    if (!isMultiLayout.value) setStops(form.stops.map(stop => movedTo(stop, newAddress())))
  }

  function swap() {
    trackEvent('cargo_swap_address_click', { page_label: PAGE_LABELS[form.origin.scene] })
    const [load, unload] = form.stops
    // Each stop stays in its place and takes the other's address. The new list holds just these
    // two, so this is for a route of two stops.
    setStops([movedTo(load, unload), movedTo(unload, load)])
  }

  function add(side: Side) {
    if (form.stops.length >= MAX_STOPS) return toast.show(TOO_MANY_STOPS)
    // A new loading stop goes behind the last one of its side, a new unloading stop before the
    // final stop. With two loading and two unloading stops, those are the indexes 2 and 3, so the
    // route still ends where it did.
    const at = side === 'load' ? stopsAt(form.stops, 'load').length : form.stops.length - 1
    setStops([...form.stops.slice(0, at), newStop(side), ...form.stops.slice(at)])
  }

  async function remove(stop: TmsStop) {
    const question = { title: '提醒', msg: '是否删除该地址？' }
    // An empty stop goes without a question, as nothing typed is lost.
    if (isEmptyStop(stop) || (await useGlobalMessageStore().isConfirmed(question)))
      setStops(form.stops.filter(({ key }) => key !== stop.key))
  }

  // The estimate prefers the mileage that belongs to the line or was typed, and falls back on the
  // measured metres. An order without a common line thus still shows an estimate, though its
  // lineMileage is empty.
  return {
    lock,
    mayAddStops,
    isMultiLayout,
    estimatedKm: computed(() => form.lineMileage || metresToKmText(form.transportMileage)),
    enterAddress: enterAddress.run,
    takeFromBook: takeFromBook.run,
    chooseLine: chooseLine.run,
    clearLine,
    swap,
    add,
    remove,
    setStops,
    settled,
  }
}

export type Route = ReturnType<typeof useRoute>
