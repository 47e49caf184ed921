import { once } from 'node:events'
import { createServer } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { startSandbox } from '../sandbox/server'
import { builtFiles } from './built-files'

type Next = (error?: unknown) => void
type Middleware = (request: IncomingMessage, response: ServerResponse, next: Next) => void

const DIST = join(import.meta.dirname, '../dist')

/** The app with the sandbox behind it: from its sources while it is worked on, else as it was built. */
export async function serveApp({ port, from }: { port?: number; from: 'sources' | 'build' }) {
  let answer: Middleware = (_request, _response, next) => next()
  const sandbox = await startSandbox({
    port,
    serveApp: (...call) => answer(...call),
    quiet: from === 'build',
  })
  if (from === 'build') {
    answer = builtFiles(DIST)
    return sandbox
  }
  const { createServer: createVite } = await import('vite')
  // Tells open pages of changes; a free port, so that several apps can run.
  const updates = createServer().listen(0, 'localhost')
  await once(updates, 'listening')
  const { port: clientPort } = updates.address() as AddressInfo
  const vite = await createVite({
    server: { middlewareMode: true, hmr: { server: updates, clientPort } },
    appType: 'spa',
    clearScreen: false,
    // Controls that are found only when a page asks for them would reload the app, which then forgets the page.
    optimizeDeps: { include: ['vant/es'], exclude: ['vant'] },
  })
  answer = vite.middlewares
  return { ...sandbox, close: () => Promise.all([vite.close(), updates.close(), sandbox.close()]) }
}
