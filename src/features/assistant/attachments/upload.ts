/*
 * Gets an upload ticket, sends the bytes to its presigned address and then completes the upload,
 * which returns what was read from the photo. A failure in any of these steps rejects.
 */
import { fileApi, type AssistantFile } from '@/api/assistant/files'
import { putFileToPresignedUrl } from '@/features/pictures/upload/presigned-upload'
import type { ChosenFile } from '@/kit/files'
import { chatIdentity } from '../identity'

/** Stores a photo and has its text read. `onUploaded` hears of it between the two. */
export async function uploadAssistantFile(
  file: ChosenFile,
  onUploaded: (fileId: string) => void,
): Promise<AssistantFile> {
  const { tenantId, companyId } = await chatIdentity()
  const fileName = file.name || `image-${Date.now()}.jpg`
  // The ticket and the upload both use this one value, so they can't disagree.
  const mimeType = file.type || 'image/jpeg'
  const ticket = await fileApi.requestUploadTicket({
    tenantId,
    companyId,
    fileName,
    mimeType,
    fileSize: file.size,
  })
  if (!ticket?.uploadUrl) throw new Error('上传失败')
  const { uploadUrl, fileId } = ticket
  await putFileToPresignedUrl(file.path, uploadUrl, {
    contentType: mimeType,
    refusalText: status => `OSS 上传失败(${status})`,
    unansweredText: 'OSS 上传网络异常',
  })
  onUploaded(fileId)

  const stored = { fileId, ...(await fileApi.completeUpload(fileId, tenantId)) }
  // A missing preview is no failure: the address is asked for once more, and without it the file
  // is still returned.
  stored.previewUrl ||= (await fileApi.previewUrl(fileId, tenantId).catch(() => undefined))?.previewUrl
  return stored
}
