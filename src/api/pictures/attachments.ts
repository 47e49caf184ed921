import { post } from '@/service'

/** From the keys of stored files to addresses that can be viewed. */
export const getFileUrls = post<{ urls: string[] }, Record<string, string | undefined>>(
  'shipper',
  '/file/getUrls',
)

export const WAYBILL_ATTACHMENT_BIZ_TYPE = '20'
export const PAYMENT_VOUCHER_ATTACHMENT_TYPE = '30'

export interface Attachment {
  attachmentUrl: string
  attachmentName?: string
  /** Of a statement: 10 its contract, 20 the statement itself. */
  attachmentType?: number | string
}

/** The files of a waybill. */
export const queryAttachmentList = post<
  { bizId: string; bizType?: string; attachmentType?: string },
  Attachment[]
>('shipper', '/attachment-query/list-by-dynamic-query')

/** The files of the statement that an order is paid with. */
export const queryOrderAttachments = post<{ bizId: string }, Attachment[]>(
  'shipper',
  '/attachment-query/list-by-dynamic-query',
)

export const batchSaveAttachments = post<
  { bizId: string; bizType: string; attachmentType: string; attachments: { url: string; name: string }[] },
  unknown
>('shipper', '/attachment/batchSave')
