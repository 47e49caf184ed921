import { assistantGet, assistantPost } from './gateway'

export interface UploadTicketRequest {
  tenantId: string
  companyId: string
  fileName: string
  mimeType: string
  fileSize: number
}

export interface UploadTicket {
  /** Of the object storage; it takes a PUT. */
  uploadUrl: string
  fileId: string
}

export interface AssistantFile {
  fileId: string
  /** "READY" once it has been processed. */
  status?: string
  previewUrl?: string
  extractedText?: string
  recognitionError?: string
  name?: string
  mimeType?: string
  size?: number
}

const FILES = '/api/v1/files'

export const fileApi = {
  requestUploadTicket: (body: UploadTicketRequest) =>
    assistantPost<UploadTicket>(`${FILES}/upload-tickets`, body),
  /** Answers when the gateway has read the file's text. */
  completeUpload: (fileId: string, tenantId: string) =>
    assistantPost<AssistantFile>(
      `${FILES}/${fileId}/complete${tenantId && `?tenantId=${encodeURIComponent(tenantId)}`}`,
    ),
  previewUrl: (fileId: string, tenantId: string) =>
    assistantGet<Pick<AssistantFile, 'previewUrl'>>(`${FILES}/${fileId}/preview-url`, { tenantId }),
}
