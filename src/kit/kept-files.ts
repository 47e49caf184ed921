import { readFile } from './files'

/** Rejects where the browser keeps nothing: on plain http, or in a private window. */
const shelf = async () => caches.open('kept-files')

/** Downloads a file that outlives the app, and gives its path. */
export async function keepFile(url: string) {
  const content = await readFile(url)
  const path = `/kept-files/${Date.now()}`
  await (await shelf()).put(path, new Response(content))
  return path
}

/** An address to show it by, until `releaseFile`. None when the browser has cleared it away. */
export async function openKeptFile(path: string) {
  const file = await shelf().then(
    kept => kept.match(path),
    () => undefined,
  )
  return file && URL.createObjectURL(await file.blob())
}

export const removeKeptFile = (path: string) =>
  shelf()
    .then(kept => kept.delete(path))
    .catch(() => false)
