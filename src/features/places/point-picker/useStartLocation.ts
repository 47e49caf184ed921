/*
 * Finds a first position for the map and reports its progress as text. A found point goes to
 * `moveTo`; after two failures the reason is explained and the default centre goes there instead.
 * `forget` drops a running search, so that a late position no longer moves the map.
 */
import { ref } from 'vue'
import { latest } from '@/async/latest'
import { pause } from '@/async/pause'
import type { Coordinate } from '@/kit/map'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { DEFAULT_CENTER } from '@/utils/coordinates'
import { locatePhone, requestLocationPermission } from '../lookup/locate'

const RETRY_PAUSE = 1000

/** Finds the phone in two tries, else takes the default centre. The user may go their own way meanwhile. */
export function useStartLocation(moveTo: (point: Coordinate) => void) {
  const message = useGlobalMessageStore()
  const progress = ref('')
  const isRefused = ref(false)

  const search = latest(
    async () => {
      progress.value = ''
      isRefused.value = !(await requestLocationPermission())
      // A refusal is no error: the search ends without a point, so the default centre isn't taken
      // either, and `isRefused` tells the page.
      if (isRefused.value) return undefined
      progress.value = '获取实时位置...'
      return locatePhone().catch(async () => {
        progress.value = '正在重试定位...'
        await pause(RETRY_PAUSE)
        // When this second try fails too, its error rejects the search and ends up in the `catch`
        // of `run`.
        return locatePhone()
      })
    },
    point => point && moveTo(point),
  )

  function explain(reason: string) {
    const tell = (title: string, msg: string) => message.notify({ title, msg, confirmButtonText: '知道了' })
    if (reason.includes('unavailable')) return tell('定位失败', '无法获取当前位置，请检查定位权限和系统设置')
    if (reason.includes('permission')) return tell('定位权限', '请在系统设置中开启定位权限')
    const title = reason.includes('timeout')
      ? '定位超时，已使用默认位置'
      : '定位失败，已使用默认位置（北京市）'
    toast.show(title, { duration: 2500 })
  }

  const run = () =>
    search.run().catch(error => {
      explain(String(error))
      moveTo(DEFAULT_CENTER)
    })

  return {
    run,
    isRefused,
    forget: search.forget,
    // `progress` keeps its last text after the search has ended, so the running flag decides
    // whether it shows.
    progressText: () => (search.isRunning.value ? progress.value : ''),
  }
}
