import { debounced } from '@/async/debounced'
import { useLeave } from '@/hooks/useLeave'
import { onReady } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import type { addressPreviewPage } from '../pages'

const TIME_TO_READ = 1500

/** What a preview page was opened with. When `read` finds nothing to show, the page says so and goes back. */
export function usePreviewData<Shown extends object>(
  page: typeof addressPreviewPage,
  read: (data: Partial<Shown>) => Shown | undefined,
  complaint: string,
) {
  const data = parseRecord<Shown>(page.useQuery().data)
  const shown = data && read(data)
  const leaveSoon = debounced(useLeave(), TIME_TO_READ)

  onReady(() => {
    if (shown) return
    toast.error(data ? complaint : '预览参数异常')
    leaveSoon()
  })
  return shown
}
