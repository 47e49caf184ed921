import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'

/** Takes what `saveShipmentDraft` answered: the page stays, and says so, when nothing was stored. */
export function useLeaveIfSaved() {
  const leave = useLeave()
  return async (draft: object | null, success?: string) =>
    draft ? leave(success) : toast.show('保存失败，请重试')
}
