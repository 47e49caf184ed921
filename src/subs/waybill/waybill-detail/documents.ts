/*
 * Downloads and previews a waybill's documents: the policy and the driver's tax invoice.
 */
import { downloadFile } from '@/features/pictures/download'
import { resolveFileUrl } from '@/features/pictures/file-url'
import { openOutside } from '@/kit/abilities/device'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

export async function downloadPolicy(address: string) {
  // The usual success message is held back because the question below already says that the file
  // was saved.
  const { succeed } = await downloadFile(address, '电子保单.pdf', { deferSuccessFeedback: true })
  if (!succeed) return
  const wantsToSee = await useGlobalMessageStore().isConfirmed({
    title: '下载成功',
    msg: '文件已保存到手机，是否立即打开？',
    confirmButtonText: '打开',
    cancelButtonText: '稍后',
  })
  if (wantsToSee) openOutside(address)
}

/**
 * Without an address there is nothing to open yet, so a toast says that the policy is still being
 * made.
 */
export const previewPolicy = (fileUrl?: string) =>
  fileUrl
    ? navigateTo(buildUrlWithQuery('/subs/settings/web-view/privacy-web-view', { fileUrl, name: '电子保单' }))
    : toast.show('电子保单生成中，请稍后查看')

export async function downloadDriverCostInvoice(pdfKey: string) {
  // Covers both resolving the key and the download; a failure is only logged, so callers needn't
  // catch it.
  try {
    await downloadFile(await resolveFileUrl(pdfKey), '缴税开票.pdf')
  } catch (error) {
    console.error('获取发票文件失败:', error)
  }
}
