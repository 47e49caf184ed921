import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { createServer as createVite } from 'vite'
import { startSandbox } from '../sandbox/server'
import { builtFiles } from './built-files'

type Next = (error?: unknown) => void
type Middleware = (request: IncomingMessage, response: ServerResponse, next: Next) => void

const DIST = join(import.meta.dirname, '../dist')

/** The app with the sandbox behind it: from its sources while it is worked on, else as it was built. */
export async function serveApp({ port, from }: { port?: number; from: 'sources' | 'build' }) {
  let answer: Middleware = (_request, _response, next) => next()
  const sandbox = await startSandbox({ port, serveApp: (...call) => answer(...call), quiet: from === 'build' })
  if (from === 'build') {
    answer = builtFiles(DIST)
    return sandbox
  }
  const vite = await createVite({
    // Pages that were opened at a given port stay open while somebody works on them: they follow the sources.
    server: { middlewareMode: true, ...(port ? { hmr: { port: port + 10_000 } } : { ws: false }) },
    appType: 'spa',
    clearScreen: false,
    // Controls that are found only when a page asks for them would reload the app, which then forgets the page.
    optimizeDeps: { include: ['vant/es'], exclude: ['vant'] },
  })
  answer = vite.middlewares
  return { ...sandbox, close: () => Promise.all([vite.close(), sandbox.close()]) }
}
