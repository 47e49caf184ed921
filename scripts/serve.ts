import { createReadStream, existsSync, statSync } from 'node:fs'
import { extname, join, normalize } from 'node:path'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { createServer as createVite } from 'vite'
import { startSandbox } from '../sandbox/server'

type Next = (error?: unknown) => void
type Middleware = (request: IncomingMessage, response: ServerResponse, next: Next) => void

const DIST = join(import.meta.dirname, '../dist')
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
}

/** The app with the sandbox behind it: from its sources while it is worked on, else as it was built. */
export async function serveApp({ port, from }: { port?: number; from: 'sources' | 'build' }) {
  let answer: Middleware = (_request, _response, next) => next()
  const sandbox = await startSandbox({ port, serveApp: (...call) => answer(...call), quiet: from === 'build' })
  if (from === 'build') {
    answer = serveBuild
    return sandbox
  }
  const vite = await createVite({ server: { middlewareMode: true }, appType: 'spa', clearScreen: false })
  answer = vite.middlewares
  return { ...sandbox, close: () => Promise.all([vite.close(), sandbox.close()]) }
}

const serveBuild: Middleware = (request, response, next) => {
  const path = normalize(decodeURI(new URL(request.url ?? '/', 'http://app').pathname))
  const wanted = join(DIST, path === '/' ? 'index.html' : path)
  if (!wanted.startsWith(DIST) || !existsSync(wanted) || !statSync(wanted).isFile()) return next()
  const cache = path.startsWith('/assets/') ? 'max-age=31536000, immutable' : 'no-cache'
  response.writeHead(200, {
    'content-type': TYPES[extname(wanted)] ?? 'application/octet-stream',
    'cache-control': cache,
  })
  createReadStream(wanted).pipe(response)
}
