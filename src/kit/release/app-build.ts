import { handOverPage } from '../app'
import { topPage } from '../pages/stack'
import { timeLimit } from '../time-limit'
import { FRESH, keepPage, versionIn } from './kept-page'
import { isNewerVersion } from './newer-version'

const TIMEOUT = 60_000
const STARTING_FILES = 'script[src], link[rel=modulepreload], link[rel=stylesheet]'
let isInstalled = false

/** The version of the running page. */
export const runningBuild = () =>
  document.querySelector<HTMLMetaElement>('meta[name="app-version"]')?.content ?? ''

/** Fetches the page of a new build and the files that it starts with. Once installed, it is what starts next. */
export async function fetchBuild(address: string, onProgress: (percent: number) => void = () => {}) {
  const { href, origin } = new URL(address, location.href)
  if (origin !== location.origin) throw new Error('新版本不在本应用的网站上')
  const page = await fetchFile(href)
  const html = await page.clone().text()
  const version = versionIn(html)
  if (!version) throw new Error('新版本的地址上不是本应用')
  if (isNewerVersion(runningBuild(), version)) throw new Error('新版本比当前版本旧')

  // How much is to come nobody tells, since it travels compressed: about as much as last time.
  const expected = sizeOfRunningBuild()
  let received = 0
  const files = startingFiles(new DOMParser().parseFromString(html, 'text/html'))
  const count = (bytes: number) => {
    received += bytes
    if (expected) onProgress(Math.min(99, Math.round((received / expected) * 100)))
  }
  await Promise.all(files.map(async file => readThrough(await fetchFile(file), count)))
  onProgress(100)

  return {
    version,
    async install() {
      // Where a browser keeps nothing, each start asks the server for its page anyway.
      if ('caches' in window) await keepPage(page.clone())
      isInstalled = true
    },
  }
}

/** Starts the app anew at the page that shows, in the build that was installed or else in the server's own. */
export function restartApp() {
  handOverPage(topPage.value?.fullPath)
  if (!isInstalled) history.replaceState(history.state, '', `?${FRESH}`)
  location.reload()
}

const startingFiles = (page: Document) =>
  [...page.querySelectorAll(STARTING_FILES)].map(
    tag => new URL((tag.getAttribute('src') ?? tag.getAttribute('href'))!, location.href).href,
  )

function sizeOfRunningBuild() {
  const files = startingFiles(document)
  const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  return loaded
    .filter(({ name }) => files.includes(name))
    .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0)
}

async function fetchFile(address: string) {
  // A browser refuses to start with a page that came by a redirect.
  const answer = await fetch(address, { redirect: 'error', signal: timeLimit(TIMEOUT) })
  if (!answer.ok) throw new Error(`${address}: ${answer.status}`)
  return answer
}

async function readThrough({ body }: Response, count: (bytes: number) => void) {
  const reader = body!.getReader()
  for (let part = await reader.read(); !part.done; part = await reader.read()) count(part.value.length)
}
