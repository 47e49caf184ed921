/*
 * Gives a file its label, icon and size for display. The label and the icon both go by the
 * extension in the name, and only the label falls back on the MIME type.
 */
import IconFile from '~icons/file'
import IconFileSpreadsheet from '~icons/file-spreadsheet'
import IconFileText from '~icons/file-text'
import IconFileTypePdf from '~icons/file-type-pdf'
import IconFileZip from '~icons/file-zip'
import IconPresentation from '~icons/presentation'

const MIME_EXTENSIONS: Record<string, string> = {
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  'application/vnd.ms-excel': 'xls',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': 'docx',
  'application/msword': 'doc',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation': 'pptx',
  'application/vnd.ms-powerpoint': 'ppt',
  'application/pdf': 'pdf',
  'application/zip': 'zip',
}

/**
 * Extensions are in small letters, as `fileExtensionOf` gives them. Others get the plain file
 * icon.
 */
const ICONS = [
  { extensions: ['xls', 'xlsx', 'csv'], icon: IconFileSpreadsheet },
  { extensions: ['doc', 'docx'], icon: IconFileText },
  { extensions: ['pdf'], icon: IconFileTypePdf },
  { extensions: ['ppt', 'pptx'], icon: IconPresentation },
  { extensions: ['zip', 'rar', '7z', 'tar', 'gz'], icon: IconFileZip },
]

const KB = 1024

/**
 * Drops a query first and takes what follows the last dot: "a.PDF?x=1" gives "pdf", "b.tar.gz"
 * gives "gz". Without a dot it is empty.
 */
const fileExtensionOf = (name = '') => /\.([^.]*)$/.exec(name.split('?')[0])?.[1].toLowerCase() ?? ''

export const fileTypeLabel = (name?: string, mime = '') =>
  fileExtensionOf(name) || MIME_EXTENSIONS[mime] || mime || '文件'

export const fileKindIcon = (name?: string) =>
  ICONS.find(({ extensions }) => extensions.includes(fileExtensionOf(name)))?.icon ?? IconFile

/**
 * Steps are of 1024: 1023 gives "1023 B", 1536 rounds to "2 KB", and 1572864 gives "1.5 MB".
 */
export function fileSizeText(bytes: number) {
  if (bytes < KB) return `${bytes} B`
  return bytes < KB * KB ? `${Math.round(bytes / KB)} KB` : `${(bytes / KB / KB).toFixed(1)} MB`
}
