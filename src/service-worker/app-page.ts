import { forgetKeptPage, isFreshStart, keepPage, readKeptPage, versionIn } from '../kit/release/kept-page'
import { timeLimit } from '../kit/time-limit'
import { worker } from './worker'

/** The page is looked up anew when the start no longer needs the network, in ms. */
const AFTER_START = 3000
const TIMEOUT = 20_000

worker.addEventListener('install', event => {
  void worker.skipWaiting()
  event.waitUntil(fetchPage())
})

/** Answers the start of the app, and nothing else: the same host has services and sites of others. */
worker.addEventListener('fetch', event => {
  const { request } = event
  const { origin, pathname, search } = new URL(request.url)
  if (request.mode !== 'navigate' || request.method !== 'GET') return
  if (origin + pathname !== worker.registration.scope) return
  event.respondWith(isFreshStart(search) ? answerFresh() : answerKept(event))
})

async function answerKept(event: FetchEvent) {
  const kept = await readKeptPage().catch(() => undefined)
  if (!kept) return fetchPage()
  event.waitUntil(new Promise(resolve => setTimeout(resolve, AFTER_START)).then(fetchPage).catch(() => {}))
  return kept
}

async function answerFresh() {
  const page = await fetchPage().catch(() => undefined)
  return page?.ok ? page : ((await readKeptPage()) ?? page ?? Response.error())
}

/** The server's page, without the query that the app was opened with: it may carry a token. */
async function fetchPage() {
  const page = await fetch(worker.registration.scope, {
    cache: 'no-cache',
    // The browser follows a redirect itself, and refuses a page that came by one.
    redirect: 'manual',
    signal: timeLimit(TIMEOUT),
  })
  // What only fails may be the app again tomorrow.
  if (!page.ok) return page
  // Another site may have taken this one's place.
  const isApp = versionIn(await page.clone().text())
  // Kept or not, it is what starts now.
  await (isApp ? keepPage(page.clone()) : forgetKeptPage()).catch(() => {})
  return page
}
