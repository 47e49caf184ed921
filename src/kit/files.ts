import { whileVisitingPhone } from './app'

/** A blob address doesn't tell what it stands for, so hand the whole record on. */
export interface ChosenFile {
  path: string
  name: string
  size: number
  /** MIME type. */
  type: string
}

/** Reads by any address that the browser can open: a chosen file's, a data URL, one on the web. */
export async function readFile(path: string): Promise<Blob> {
  try {
    const response = await fetch(path)
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    return await response.blob()
  } catch (cause) {
    throw new Error('读取文件失败', { cause })
  }
}

export const getFileSize = async (path: string) => (await readFile(path)).size

/** Frees the memory behind a blob address. */
export const releaseFile = (path: string) => URL.revokeObjectURL(path)

async function loadImage(path: string) {
  const image = new Image()
  image.src = path
  try {
    await image.decode()
  } catch (cause) {
    throw new Error('无法读取图片', { cause })
  }
  return image
}

/** The size at which it shows, turned upright. */
export async function getImageSize(path: string) {
  const { naturalWidth, naturalHeight } = await loadImage(path)
  return { width: naturalWidth, height: naturalHeight }
}

/** Draws an image anew as a JPEG, since no other format obeys a `quality`, in percent, in every browser. */
export async function redrawImage(path: string, size: { width: number; height: number; quality: number }) {
  const image = await loadImage(path)
  const canvas = document.createElement('canvas')
  canvas.width = size.width
  canvas.height = size.height
  const pen = canvas.getContext('2d')!
  // What is transparent would turn black.
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, size.width, size.height)
  pen.drawImage(image, 0, 0, size.width, size.height)
  const drawn = await new Promise<Blob | null>(done => canvas.toBlob(done, 'image/jpeg', size.quality / 100))
  if (!drawn) throw new Error('图片压缩失败')
  return URL.createObjectURL(drawn)
}

export interface ImageChoice {
  count?: number
  source?: 'album' | 'camera' | 'both'
}

/** Rejects with a message that holds "cancel" when the user chooses none. A browser may give more than `count`. */
export const chooseImages = ({ count = 1, source = 'both' }: ImageChoice = {}) =>
  choose('image/*', count, source === 'camera')

/** Like `chooseImages`. The phone offers files with these extensions first, but lets the user take any. */
export const chooseDocuments = ({ count = 1, extensions = [] as string[] } = {}) =>
  choose(extensions.map(extension => `.${extension}`).join(','), count, false)

function choose(accept: string, count: number, camera: boolean): Promise<ChosenFile[]> {
  return whileVisitingPhone(async () => {
    const files = await openChooser(accept, count > 1, camera)
    if (!files.length) throw new Error('cancel: 已取消选择')
    return files.map(file => ({
      path: URL.createObjectURL(file),
      name: file.name,
      size: file.size,
      type: file.type,
    }))
  })
}

async function openChooser(accept: string, multiple: boolean, camera: boolean): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple, hidden: true })
  if (camera) input.setAttribute('capture', 'environment')
  document.body.append(input)
  try {
    await new Promise(done => {
      input.addEventListener('change', done)
      input.addEventListener('cancel', done)
      // Without a fresh tap the picker throws, where a click would open nothing and never say so.
      const open = input.showPicker ?? input.click
      open.call(input)
    })
  } catch (cause) {
    throw new Error('请再点一次', { cause })
  } finally {
    input.remove()
  }
  return [...(input.files ?? [])]
}

/** Puts a file among the phone's downloads, which is as near to its album as a browser gets. */
export function saveFile(content: Blob, name: string) {
  const href = URL.createObjectURL(content)
  Object.assign(document.createElement('a'), { href, download: name }).click()
  // The browser reads the address some time after the click.
  setTimeout(() => releaseFile(href), 60_000)
}
