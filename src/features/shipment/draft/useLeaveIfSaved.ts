import { useLeave } from '@/hooks/useLeave'
import { useGlobalToastStore } from '@/store/global-toast'

/** Takes what `saveShipmentDraft` answered: the page stays, and says so, when nothing was stored. */
export function useLeaveIfSaved() {
  const leave = useLeave()
  return async (draft: object | null, success?: string) =>
    draft ? leave(success) : useGlobalToastStore().show('保存失败，请重试')
}
