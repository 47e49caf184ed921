import { readFile } from './files'

/** Rejects where the browser keeps nothing: on plain http, or in a private window. */
const shelf = async () => caches.open('kept-files')

/** Downloads a file that outlives the app, and gives its path. */
export const keepFile = async (url: string) => keepContent(await readFile(url))

export async function keepContent(content: Blob, name: string | number = Date.now()) {
  const path = `/kept-files/${name}`
  await (await shelf()).put(path, new Response(content))
  return path
}

/** None when the browser has cleared it away. */
export async function readKeptFile(path: string) {
  const file = await shelf().then(
    kept => kept.match(path),
    () => undefined,
  )
  return file?.blob()
}

/** An address to show it by, until `releaseFile`. */
export async function openKeptFile(path: string) {
  const content = await readKeptFile(path)
  return content && URL.createObjectURL(content)
}

export const removeKeptFile = (path: string) =>
  shelf()
    .then(kept => kept.delete(path))
    .catch(() => false)
