// What the platform keeps on file for a waybill: its log, its invoices, the bank's receipts.
import { get, post } from '@/service'
import type { PageQuery } from '@/service/paging'
import type { Amount } from './waybill-info'

export interface WaybillLogEntry {
  operateContent?: string
  operateTime?: string
  userName?: string
  /** A code of the dictionary "sys_type". */
  platCode?: string
}

export const queryWaybillOperationLog = post<
  PageQuery<{ bizId: string; bizType: null; bizTypes: string[] }> & { countTotal: boolean },
  WaybillLogEntry[] | null
>('shipper', '/log-operation-record/query-page', { gateway: '', urlPrefix: '/hqzn-orch-platform' })

export interface InvoiceRecord {
  invoiceTypeName?: string
  invoiceAmount?: Amount
  submitDate?: string
  /** "50" and "60": issued; "30" and "35": failed. */
  receiptStatus?: string | number
  receiptStatusName?: string
  invoiceNumber?: string
  invoiceUrl?: string
  /** The number of the application. */
  irNumber?: string
  createName?: string
  invoiceIssueDate?: string
}

export const queryWaybillInvoiceInfo = post<{ waybillId: string }, InvoiceRecord[] | null>(
  'logistics',
  '/bmsInvoiceRecords/getWaybillInvoiceInfo',
  { urlPrefix: '/bmsinvoice' },
)

export const queryBankReceiptUrl = get<{ tranNo: string }, { receiptUrl?: string }[] | null>(
  'logistics',
  '/bmsNetworkFreightPayment/getReceiptUrlByTranNo',
  { urlPrefix: '/bms' },
)
