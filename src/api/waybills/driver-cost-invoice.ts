import { post } from '@/service'

/** The invoice for a driver's costs, in the first row. `waybillSrc` 10: online, 20: of the transport management. */
export const queryDriverCostInvoice = post<
  { wayBillId: string; waybillSrc: 10 | 20 },
  { driverCostInvoiceStatus?: number | string; invoiceFiles?: { pdfUrl?: string }[] }[] | null
>('logistics', '/gateway/bms/driverCostInvoiceRecord/getDriverCostInvoiceStatusAndFile')
