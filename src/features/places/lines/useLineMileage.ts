import { reactive, ref, watch } from 'vue'
import { latest } from '@/async/latest'
import { formatLocation } from '@/utils/coordinates'
import { pointOf } from '../address/address'
import { calculateDistance } from '../lookup/road'
import { outerStops, type CommonLine } from './line'

/** Keeps a line's mileage true to its ends: a stored or typed one stays until an end moves, and is measured anew then. */
export function useLineMileage(line: CommonLine) {
  const hasFailed = ref(false)
  const points = () => outerStops(line.stops).map(stop => stop && pointOf(stop))

  const measuring = latest(calculateDistance, kilometres => {
    line.transportMileageKm = kilometres
    line.mileageKm ||= kilometres.toFixed(3)
  })

  async function measure() {
    hasFailed.value = false
    const [from, to] = points()
    if (!from || !to) return measuring.forget()
    try {
      await measuring.run(from, to)
    } catch (error) {
      console.warn('获取线路里程失败:', error)
      hasFailed.value = true
    }
  }

  watch(
    () => [String(points().map(point => point && formatLocation(point))), line.mileageKm],
    ([way, mileage], [wayBefore, mileageBefore]) => {
      // What others have stored of the line comes with its mileage.
      if (way === wayBefore || mileage !== mileageBefore) return
      line.mileageKm = ''
      line.transportMileageKm = undefined
      void measure()
    },
  )
  // Only a line with many stops shows, and saves, the measured length beside its own.
  if (line.mode === 'multiple' || !line.mileageKm) void measure()

  return reactive({ isMeasuring: measuring.isRunning, hasFailed, measure })
}

export type LineMileage = ReturnType<typeof useLineMileage>
