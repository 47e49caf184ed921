import { once } from 'node:events'
import { createServer } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Plugin } from 'vite'
import { isFromHere } from '../sandbox/server/listen'
import { startSandbox } from '../sandbox/server/start'
import { builtFiles, newlyBuiltFiles } from './built-files'

type Next = (error?: unknown) => void
type Middleware = (request: IncomingMessage, response: ServerResponse, next: Next) => void

interface ServeOptions {
  /** A free port when absent. */
  port?: number
  /** How the phones of the same network call this machine. Needs a new build, which knows it. */
  host?: string
  /** "build" is what lies in `dist/`; "new build" is made now, and leaves `dist/` alone. */
  from: 'sources' | 'build' | 'new build'
  /** Don't print which operations are missing. */
  quiet?: boolean
  /** Drivers and carriers act by themselves. */
  isLively?: boolean
}

/** Vite opens files in the editor of this machine for whoever asks. */
const editorFromHere: Plugin = {
  name: 'editor-from-here',
  configureServer({ middlewares }) {
    middlewares.use('/__open-in-editor', (request, response, next) =>
      isFromHere(request) ? next() : response.writeHead(403).end(),
    )
  },
}

/** The app with the sandbox behind it. */
export async function serveApp({ port, host, from, quiet = true, isLively }: ServeOptions) {
  let answer: Middleware = (_request, _response, next) => next()
  // First, so that nobody waits for a build to learn that the port is taken.
  const sandbox = await startSandbox({ port, host, serveApp: (...call) => answer(...call), quiet, isLively })
  const define = host ? { 'import.meta.env.VITE_OUTSIDE_URL': JSON.stringify(sandbox.outsideUrl) } : undefined
  if (from !== 'sources') {
    answer = from === 'build' ? builtFiles() : await newlyBuiltFiles(define)
    return sandbox
  }
  const { createServer: createVite } = await import('vite')
  // Tells open pages of changes; a free port, so that several apps can run.
  const updates = createServer().listen(0, 'localhost')
  await once(updates, 'listening')
  const { port: clientPort } = updates.address() as AddressInfo
  const vite = await createVite({
    define,
    plugins: [editorFromHere],
    server: { middlewareMode: true, hmr: { server: updates, clientPort } },
    appType: 'spa',
    clearScreen: false,
    // Controls that are found only when a page asks for them would reload the app, which then forgets the page.
    optimizeDeps: { include: ['vant/es'], exclude: ['vant'] },
  })
  answer = vite.middlewares
  return { ...sandbox, close: () => Promise.all([vite.close(), updates.close(), sandbox.close()]) }
}
