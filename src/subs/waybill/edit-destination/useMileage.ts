/*
 * Keeps a text with the distance between two addresses up to date. A change of either end clears
 * the figure and starts a new measurement, which first finds both points and then asks for the
 * mileage. The text is '-' as long as there is no figure.
 */
import { computed, ref, watch } from 'vue'
import { getCommonAddressDetail, getDisAndTime } from '@/api/places/addresses'
import { latest } from '@/async/latest'
import { pointOf, type Address } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { formatFigure, metresToKm } from '@/utils/figures'

/**
 * An address that carries its own point needs no request; otherwise its details are fetched for
 * one.
 */
async function locate(address: Address) {
  if (pointOf(address)) return pointOf(address)
  const { model } = await getCommonAddressDetail({ id: address.id })
  return pointOf(readAddress('entry', model))
}

/**
 * If an end or its point is missing, the result is undefined and no distance is asked for.
 */
async function measure(from?: Address, to?: Address) {
  if (!from || !to) return undefined
  const [start, end] = await Promise.all([locate(from), locate(to)])
  if (!start || !end) return undefined
  const ends = {
    startLng: start.longitude,
    startLat: start.latitude,
    endLng: end.longitude,
    endLat: end.latitude,
  }
  return (await getDisAndTime({ ...ends, type: 20 })).model?.transportMileage
}

/** The way between two addresses, in words. */
export function useMileage(from: () => Address | undefined, to: () => Address | undefined) {
  const metres = ref<unknown>()
  const newest = latest(measure, answer => (metres.value = answer))
  watch(
    [from, to],
    ends => {
      // Clearing first keeps the old distance from standing beside new addresses, also when the
      // new measurement fails.
      metres.value = undefined
      newest.run(...ends).catch(error => console.error('[mileage]', error))
    },
    { immediate: true },
  )
  return computed(() => formatFigure(metresToKm(metres.value), { decimals: 2, unit: 'KM', missing: '-' }))
}
