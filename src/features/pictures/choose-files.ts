import { chooseDocuments, chooseImages, getImageSize, releaseFile, type ChosenFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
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
  tooManyText?: string
}

const MB = 1024 * 1024

/** What the user chooses; nothing when they cancel. It can show at once, while `admitFile` looks at it. */
export async function chooseFiles(source: FileSource, rules: ChoiceRules): Promise<ChosenFile[]> {
  const { count = 1, extensions = [], tooManyText = `最多添加${count}张图片` } = rules
  try {
    const files = await (source === 'documents'
      ? chooseDocuments({ count, extensions: [...extensions] })
      : chooseImages({ count, source }))
    const surplus = files.splice(count)
    for (const { path } of surplus) releaseFile(path)
    if (surplus.length) useGlobalMessageStore().notify(`${tooManyText}，有${surplus.length}张没有添加`)
    return files
  } catch (error) {
    const { message } = error as Error
    if (!message.startsWith('cancel')) toast.show(message)
    return []
  }
}

/** Makes a picture smaller, which takes a second or two. Rejects a file that breaks a rule, in words for the user. */
export async function admitFile(file: ChosenFile, source: FileSource, rules: ChoiceRules = {}) {
  const { maxSize = 10, extensions = [], sizeType = 'compressed' } = rules
  const isPicture = source !== 'documents'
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
  if (path !== file.path) {
    releaseFile(file.path)
    Object.assign(file, { type: 'image/jpeg', name: file.name.replace(/\.\w+$/, '.jpg') })
  }
  Object.assign(file, { path, size: afterSize })
}
