import { deleteAttachmentById } from '@/api/waybills/waybill-corrections'
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import { NODE_ATTACHMENT_DELETE_FUNC_ID } from '@/configs/function-ids'
import { withPermission } from '@/features/account/usePermission'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText } from '@/utils/text'

/** Asks first. Resolves with true when the photo is gone. */
export const deleteNodePhoto = withPermission(
  NODE_ATTACHMENT_DELETE_FUNC_ID,
  async (photo: NodeAttachment) => {
    const attachmentId = asText(photo.attachmentId) || asText(photo.id)
    if (!attachmentId) return void toast.show('缺少附件ID，无法删除')
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '确认删除该附件？' }))) return false
    // The request client has told of a failure.
    if (!(await deleteAttachmentById({ attachmentId }).catch(() => undefined))) return false
    toast.success('删除成功')
    return true
  },
)
