/*
 * Shows a document in the app's web view. A Word file goes there by way of an online viewer that
 * receives the file's address as a parameter, while an address with another extension, a PDF's for
 * instance, is opened as it is.
 */
import { settings } from '@/configs/settings'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { openWebView, type WebViewOpenOptions } from './open-web-view'

export const DocumentViewer = { MICROSOFT: 'microsoft', GOOGLE: 'google' } as const
export type DocumentViewer = (typeof DocumentViewer)[keyof typeof DocumentViewer]

interface DocumentOptions extends Pick<WebViewOpenOptions, 'title' | 'isToken' | 'otherParams'> {
  url: string
  /** Shows Word files, which a browser can't. */
  viewer?: DocumentViewer
}

/** In lower case, without the dot; of the address's path, whatever its query holds. */
function getUrlExtension(address: string) {
  // `new URL` throws for a text without a scheme, so such a path is taken as it stands:
  // `files/Report.DOCX` gives `docx`.
  const path = /^https?:/i.test(address) ? new URL(address).pathname : address
  return path.includes('.') ? path.slice(path.lastIndexOf('.') + 1).toLowerCase() : ''
}

export async function openDocumentPreview(options: DocumentOptions) {
  const { url, title = '文档预览', viewer = DocumentViewer.MICROSOFT, isToken, otherParams } = options
  if (!url) return toast.show('文档地址不能为空')
  // `originalUrl` stands after the spread, so a parameter of that name from the caller can't
  // replace it.
  await openWebView({
    url: /^docx?$/.test(getUrlExtension(url)) ? viewerAddress(url, viewer) : url,
    title,
    isToken,
    otherParams: { ...otherParams, originalUrl: url },
  })
}

const viewerAddress = (url: string, viewer: DocumentViewer) =>
  viewer === DocumentViewer.GOOGLE
    ? buildUrlWithQuery(`${settings.documentViewers.google}/viewer`, { url, embedded: true })
    : buildUrlWithQuery(`${settings.documentViewers.microsoft}/op/view.aspx`, { src: url })

export const openPdfPreview = (url: string, title = 'PDF预览') => openDocumentPreview({ url, title })
