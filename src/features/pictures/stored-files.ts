// A record names its file by an address or by its key in the storage. Addresses expire; keys don't.
import { getFileUrls } from '@/api/pictures/attachments'
import { asText } from '@/utils/text'

export interface StoredFile {
  attachmentUrl?: string
  /** The key, once `attachmentUrl` is an address. */
  orgAttachmentUrl?: string
}

const ADDRESS = /^(https?|data|blob):/i

/** '' for a file that is known by its address alone. */
export function storageKeyOf({ attachmentUrl, orgAttachmentUrl }: StoredFile) {
  const named = asText(attachmentUrl)
  return orgAttachmentUrl || (ADDRESS.test(named) ? '' : named)
}

/** The files with addresses to view them at, each still with its key. One request for all, and none without a key. */
export async function withViewableUrls<File extends StoredFile>(files: File[]): Promise<File[]> {
  const urls = [...new Set(files.map(storageKeyOf).filter(Boolean))]
  if (!urls.length) return files
  const { model: addresses } = await getFileUrls({ urls })
  return files.map(file => {
    const key = storageKeyOf(file)
    return key
      ? { ...file, orgAttachmentUrl: key, attachmentUrl: addresses?.[key] || file.attachmentUrl }
      : file
  })
}
