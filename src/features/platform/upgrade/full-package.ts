import { saveFile } from '@/kit/files'
import { keepContent, readKeptFile, removeKeptFile } from '@/kit/kept-files'
import { request } from '@/kit/network'
import { storage } from '@/kit/storage'
import type { Upgrade } from './choose-upgrade'

/** Storage key: the path of the last package that was downloaded completely. */
const STORAGE_KEY = 'update_path'
const fileName = ({ version }: Upgrade) => `${version}.apk`

async function download(url: string, onProgress: (percent: number) => void) {
  const parts: Uint8Array<ArrayBuffer>[] = []
  const { status } = await request({
    url,
    onChunk: bytes => parts.push(bytes),
    onProgress: ({ loaded, total }) => total && onProgress(Math.min(100, Math.round((loaded / total) * 100))),
  })
  if (status !== 200 || !parts.length) throw new Error(`HTTP ${status}`)
  return new Blob(parts, { type: 'application/vnd.android.package-archive' })
}

/** Not asked of the network again when this version lies on the phone already. */
async function findKept(name: string) {
  const path = storage.get<string>(STORAGE_KEY)
  if (path?.endsWith(`/${name}`)) return readKeptFile(path)
  if (path) await removeKeptFile(path)
  return undefined
}

/** Android's package. To install it is to hand it to the browser, from whose downloads the phone takes it. */
export async function fetchFullPackage(upgrade: Upgrade, onProgress: (percent: number) => void) {
  const name = fileName(upgrade)
  let content = await findKept(name)
  if (!content) {
    content = await download(upgrade.packageUrl, onProgress)
    // A phone that keeps nothing fetches it anew the next time.
    await keepContent(content, name).then(
      path => storage.set(STORAGE_KEY, path),
      () => {},
    )
  }

  async function install() {
    saveFile(content!, name)
    const path = storage.get<string>(STORAGE_KEY)
    storage.remove(STORAGE_KEY)
    if (path) await removeKeptFile(path)
  }
  return { install }
}
