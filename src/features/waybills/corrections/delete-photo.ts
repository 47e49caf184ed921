/*
 * Deletes one photo of a waybill's node: it settles the id, asks for confirmation, sends the
 * request and then reports success.
 */
import { deleteAttachmentById } from '@/api/waybills/waybill-corrections'
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import type { Command, Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'
import { WaybillRights } from '../rights'

export const deleteNodePhoto: Command<Step, [photo: NodeAttachment]> = {
  needs: WaybillRights.deleteNodePhotos,
  async run(step, photo) {
    // `id` stands in where `attachmentId` yields no text; with neither, the run ends before
    // anything is asked or sent.
    const attachmentId = asText(photo.attachmentId) || asText(photo.id)
    if (!attachmentId) return toast.show('缺少附件ID，无法删除')
    await step.confirm({ title: '提示', msg: '确认删除该附件？' })
    await step.send(() => deleteAttachmentById({ attachmentId }))
    await step.done('删除成功')
  },
}
