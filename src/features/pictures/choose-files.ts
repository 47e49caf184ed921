import { chooseDocuments, chooseImages, getImageSize, releaseFile, type ChosenFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { compressImage } from './upload/image-compression'
import { fileExtensionOf } from './upload/presigned-upload'

export type FileSource = 'camera' | 'album' | 'documents'

export interface ChoiceRules {
  count?: number
  /** In MB. */
  maxSize?: number
  /** Without any, all are allowed. */
  extensions?: readonly string[]
  /** A compressed picture is measured after it has been made smaller. */
  sizeType?: 'compressed' | 'original'
  tooLargeText?: string
  wrongFormatText?: string
}

const MB = 1024 * 1024

/** What the user chooses, if all of it keeps the rules. Else they are told why, and get none, as when they cancel. */
export async function chooseFiles(source: FileSource, rules: ChoiceRules = {}): Promise<ChosenFile[]> {
  const { count = 1, extensions = [] } = rules
  let files: ChosenFile[] = []
  try {
    files = await (source === 'documents'
      ? chooseDocuments({ count, extensions: [...extensions] })
      : chooseImages({ count, source }))
    for (const file of files) await admit(file, source !== 'documents', rules)
    return files
  } catch (error) {
    for (const { path } of files) releaseFile(path)
    const { message } = error as Error
    if (!message.startsWith('cancel')) toast.show(message)
    return []
  }
}

async function admit(file: ChosenFile, isPicture: boolean, rules: ChoiceRules) {
  const { maxSize = 10, extensions = [], sizeType = 'compressed' } = rules
  const extension = fileExtensionOf(file)
  if (extensions.length && !extensions.some(allowed => allowed.toLowerCase() === extension))
    throw new Error(rules.wrongFormatText ?? `不支持的文件类型: .${extension}`)

  if (isPicture) {
    await getImageSize(file.path).catch(cause => {
      throw new Error('所选文件不是有效的图片，请重新选择', { cause })
    })
    if (sizeType === 'compressed') await shrink(file)
  }

  if (file.size > maxSize * MB)
    throw new Error(
      rules.tooLargeText ?? `${isPicture ? '图片' : `文件 ${file.name} `}超过 ${maxSize}MB 限制`,
    )
}

async function shrink(file: ChosenFile) {
  const { path, afterSize } = await compressImage(file.path)
  if (path !== file.path) releaseFile(file.path)
  Object.assign(file, { path, size: afterSize })
}
