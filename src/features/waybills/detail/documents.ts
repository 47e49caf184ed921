/*
 * Fetches and shows the PDF documents of a waybill, namely its insurance policy and the invoice
 * for the driver's cost.
 */
import { documentPage } from '@/features/account/pages'
import { downloadFile } from '@/features/pictures/download'
import { resolveFileUrl } from '@/features/pictures/file-url'
import { openOutside } from '@/kit/abilities/device'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'

export async function downloadPolicy(address: string) {
  // The question below announces success, so it may appear only after a download that reported
  // one.
  if (!(await downloadFile(address, '电子保单.pdf', { deferSuccessFeedback: true }))) return
  const wantsToSee = await useGlobalMessageStore().isConfirmed({
    title: '下载成功',
    msg: '文件已保存到手机，是否立即打开？',
    confirmButtonText: '打开',
    cancelButtonText: '稍后',
  })
  if (wantsToSee) openOutside(address)
}

/**
 * Without an address there is nothing to open yet, so the user is told to come back later.
 */
export const previewPolicy = (fileUrl?: string) =>
  fileUrl ? documentPage.open({ fileUrl, name: '电子保单' }) : toast.show('电子保单生成中，请稍后查看')

/**
 * The key is not an address; it has to be resolved before the download can start.
 */
export const downloadDriverCostInvoice = async (pdfKey: string) =>
  downloadFile(await resolveFileUrl(pdfKey), '缴税开票.pdf')
