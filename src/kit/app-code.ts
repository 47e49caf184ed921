import { whileAwaited } from './idle'
import { timeLimit } from './time-limit'

const TIMEOUT = 30_000

/** A file of the app didn't come; another try may bring it. */
export class CodeUnreachable extends Error {}
/** The server no longer has a file of this build: a newer build has taken its place. */
export class CodeOutdated extends Error {}

/** By address: the files that have come or are coming. A style sheet gives its text until it is applied. */
const files = new Map<string, Promise<{ styles?: string }>>()
// What came with index.html.
for (const name of ['src', 'href', 'data-href'])
  for (const tag of document.head.querySelectorAll(`[${name}]`))
    files.set(tag.getAttribute(name)!, Promise.resolve({}))

/**
 * The build sends every `import()` through here, with the files it needs. A browser remembers a failed import until
 * the next reload, and a failed fetch it doesn't: so the import waits until all its files lie in the browser's cache.
 * @public
 */
export async function importWhenFetched<Module>(load: () => Promise<Module>, names: string[] = []) {
  const fetched = await Promise.all(names.map(name => fetchOnce(import.meta.env.BASE_URL + name)))
  // In the build's order, not in that of their arrival.
  for (const file of fetched) {
    if (file.styles) document.head.appendChild(document.createElement('style')).textContent = file.styles
    delete file.styles
  }
  return load()
}

function fetchOnce(address: string) {
  const known = files.get(address)
  if (known) return known
  const file = whileAwaited(fetchFile(address))
  files.set(address, file)
  file.catch(() => files.delete(address))
  return file
}

async function fetchFile(address: string): Promise<{ styles?: string }> {
  const unreachable = (cause: unknown): never => {
    throw new CodeUnreachable('页面加载失败', { cause })
  }
  const answer = await fetch(address, { signal: timeLimit(TIMEOUT) }).catch(unreachable)
  // Many servers answer with the app's own page for a file they don't have.
  const isPage = answer.ok && answer.headers.get('content-type')?.includes('text/html')
  if (answer.status === 404 || isPage) throw new CodeOutdated('应用已更新')
  if (!answer.ok) unreachable(answer.status)
  if (address.endsWith('.css')) return { styles: await answer.text().catch(unreachable) }
  // Only for the cache: the import reads it from there.
  await answer.blob().catch(unreachable)
  return {}
}
