import { hideLoading, showLoading } from '@/kit/feedback'
import { readFile, saveFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { decodeOnce } from '@/utils/routes/decoding'

/** The last part of an address's path, without anything that could lead out of a folder or hide the file. */
export function fileNameFromUrl(url: string, fallback = 'file') {
  const segment = /\/([^/]*)$/.exec(url.replace(/[?#].*$/s, '').replace(/^\w+:\/\/[^/]*/, ''))?.[1]
  const name = decodeOnce(segment).replace(/[/\\\p{Cc}]/gu, '')
  return name.replace(/^[.\s]+/, '') || fallback
}

/** Undefined when it can't be had. */
async function fetchFile(url: string, title: string) {
  showLoading(title, { mask: true })
  try {
    return await readFile(url)
  } catch (error) {
    console.error('下载失败:', error)
    return undefined
  } finally {
    hideLoading()
  }
}

/**
 * Saves a document on the phone and tells how it went; with `deferSuccessFeedback` the caller tells the good news.
 * False when it can't be had.
 */
export async function downloadFile(url: string, fileName?: string, { deferSuccessFeedback = false } = {}) {
  const content = url && (await fetchFile(url, '下载中...'))
  if (!content) {
    toast.show('下载失败')
    return false
  }
  saveFile(content, fileName || fileNameFromUrl(url))
  if (!deferSuccessFeedback) toast.success('下载成功', { duration: 2000 })
  return true
}

/** Saves a picture from the web, or one that the app has made, and tells how it went. */
export async function saveImageToAlbum(address: string) {
  const url = address.trim()
  if (!url) return toast.error('图片地址无效')

  const isRemote = !/^(data|blob):/i.test(url)
  const content = await fetchFile(url, '保存中...')
  if (!content) return toast.error(isRemote ? '图片下载失败' : '保存失败，请稍后重试')
  saveFile(content, isRemote ? fileNameFromUrl(url, 'pic') : 'pic')
  toast.success('已保存到相册')
}
