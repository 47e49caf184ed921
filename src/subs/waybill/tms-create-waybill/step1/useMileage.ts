import { getLineByAddress } from '@/api/places/addresses'
import { latest } from '@/async/latest'
import { orNothing } from '@/async/or-nothing'
import { until } from '@/async/until'
import { pointOf } from '@/features/places/address/address'
import { metresToKmText } from '@/features/places/address/mileage'
import { calculateDistance } from '@/features/places/lookup/road'
import { editedIdOf, orderOf, type TmsWaybillForm } from '@/features/waybills/tms/form/form'
import { isLocated, wayOf, withoutBlankStops, type TmsStop } from '@/features/waybills/tms/form/stops'
import { kmToMetres } from '@/utils/figures'
import { asText } from '@/utils/text'

/** One of the company's common lines. Its mileage is in metres. */
export interface CommonLine {
  lineId: string
  lineShortName: string
  lineMileage?: number
  takeUpTime?: string
}

const lineEndOf = ({ shortName, contact, phone, longitude, latitude }: TmsStop) => ({
  lineShortName: shortName,
  startSendLinker: contact,
  startSendPhoneNumber: phone,
  longitude,
  latitude,
})

async function findLine([from, to]: TmsStop[]) {
  const { model } = await getLineByAddress({ sendAddress: lineEndOf(from), receiveAddress: lineEndOf(to) })
  return model?.lineId ? model : undefined
}

/**
 * The one owner of a waybill's line and mileage. What was chosen, typed, ordered or stored stays until an address
 * changes; then the legs are measured, and for two stops the company's line between them is looked for.
 */
export function useMileage(form: TmsWaybillForm) {
  const knownLegs = new Map<string, number | undefined>()

  async function measure(from: TmsStop, to?: TmsStop) {
    const start = pointOf(from)
    const end = to && pointOf(to)
    if (!start || !end) return undefined
    const leg = JSON.stringify([start, end])
    if (knownLegs.get(leg) === undefined)
      knownLegs.set(leg, kmToMetres(await orNothing(calculateDistance(start, end), '获取距离失败:')))
    return knownLegs.get(leg)
  }

  function attach({ lineId, lineShortName, lineMileage, takeUpTime }: CommonLine) {
    form.line = { id: asText(lineId), name: asText(lineShortName), takeUpTime }
    form.lineMileage ||= metresToKmText(lineMileage)
  }

  const takesLine = () => !form.line && !form.lineMileage

  const survey = latest(
    async (isLegsOnly: boolean) => {
      const stops = withoutBlankStops(form.stops)
      const seeksLine = !isLegsOnly && takesLine() && stops.length === 2 && stops.every(isLocated)
      const [legs, line] = await Promise.all([
        Promise.all(stops.map((stop, index) => measure(stop, stops[index + 1]))),
        seeksLine ? orNothing(findLine(stops), '根据地址匹配常用线路失败:') : undefined,
      ])
      return { legs, line, isLegsOnly }
    },
    ({ legs, line, isLegsOnly }) => {
      withoutBlankStops(form.stops).forEach((stop, index) => (stop.legDistance = legs[index]))
      if (isLegsOnly) return
      // With a leg missing, the sum of the others would pass for the whole way.
      const known = legs.filter(leg => leg !== undefined)
      if (known.length === legs.length - 1) form.transportMileage ??= known.reduce((sum, leg) => sum + leg)
      if (line && takesLine()) attach(line)
      // An order has the mileage of its common line, or none.
      if (!orderOf(form)) form.lineMileage ||= metresToKmText(form.transportMileage)
    },
  )

  /** Every change of the stops comes through here; with `line`, they are that line's. */
  function setStops(stops: TmsStop[], line?: CommonLine) {
    const hasMoved = wayOf(stops) !== wayOf(form.stops)
    form.stops = stops
    if (!hasMoved && !line) return
    Object.assign(form, { line: undefined, lineMileage: '', transportMileage: undefined })
    for (const stop of form.stops) stop.legDistance = undefined
    if (line) attach(line)
    void survey.run(false)
  }

  function dropLine() {
    survey.forget()
    Object.assign(form, { line: undefined, lineMileage: '' })
  }

  void survey.run(Boolean(editedIdOf(form)))

  return { setStops, dropLine, settled: () => until(() => !survey.isRunning.value) }
}
