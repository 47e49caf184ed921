import { getRequestListener } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { playReviewer } from './areas/certification/reviewer'
import { speechSocket } from './areas/assistant/speech'
import { notFoundPage } from './h5-page'
import { listen } from './listen'
import type { Handler } from './listen'
import { defaultsOf } from './modules'
import { createPlatformApp, isService, loadPlatform, misbehave } from './platform'
import { isReleased } from './released-page'
import { trade } from './trade/book'
import { playOtherSide } from './trade/other-side/play'
import { createWorld } from './world'
import type { OutsideRoutes, World } from './world'

interface SandboxOptions {
  /** A free port when absent. */
  port?: number
  /** Gets what comes to the platform's host and is no service of the platform: the app's own pages and files. */
  serveApp?: (request: IncomingMessage, response: ServerResponse, next: (error?: unknown) => void) => void
  /** Don't print which operations are missing. */
  quiet?: boolean
  /** Drivers and carriers act by themselves, and the terminal tells of it. */
  isLively?: boolean
}

/**
 * Starts the platform and the outside world on one port: `localhost` is the platform and the app, `127.0.0.1` is
 * everybody else. A name such as `stranger.localhost` shows the same outside world on a host that nobody knows.
 */
export async function startSandbox({ port = 0, serveApp, quiet = false, isLively }: SandboxOptions = {}) {
  const platform = await loadPlatform()
  const outsideRoutes = await defaultsOf<OutsideRoutes>('outside')
  let onRequest = notReady
  const server = await listen(port, (request, response) => onRequest(request, response))
  const world = createWorld(platform, server.port, quiet)

  const answerService = listener(createPlatformApp(world))
  const answerOutside = listener(createOutsideApp(world, outsideRoutes))
  onRequest = (request, response) => {
    if (/^(127\.0\.0\.1|[\w-]+\.localhost)(:|$)/.test(request.headers.host ?? ''))
      return answerOutside(request, response)
    const address = request.url ?? '/'
    if (isService(platform, address) || isReleased(world, address)) return answerService(request, response)
    const notFound = () => response.writeHead(404).end()
    return serveApp ? serveApp(request, response, notFound) : notFound()
  }
  server.onUpgrade(speechSocket(world))

  if (isLively) setInterval(() => playAloud(world), 1000).unref()

  return {
    url: world.url,
    outsideUrl: world.outsideUrl,
    port: server.port,
    /** What the analytics collector got. */
    recorded: world.recorded,
    missing: world.missing,
    reset: world.reset,
    close: server.close,
  }
}

/** A fault of the other side is told like its steps: thrown from a timer, it would end the server. */
function playAloud(world: World) {
  try {
    for (const step of [...playOtherSide(world.of(trade)), ...playReviewer(world)])
      console.log(`sandbox: ${step}`)
  } catch (error) {
    console.error('sandbox:', error)
  }
}

const notReady: Handler = (_, response) => response.writeHead(503).end()

const listener = (app: Hono) => getRequestListener(app.fetch, { overrideGlobalObjects: false })

function createOutsideApp(world: World, routes: OutsideRoutes[]) {
  const app = new Hono()
  app.use(cors(), misbehave(world))
  app.get('/', context => context.redirect(world.url))
  app.get('/favicon.ico', context => context.body(null, 204))
  for (const add of routes) add(app, world)
  app.notFound(context => {
    world.reportMissing(`${context.req.method} ${world.outsideUrl}${context.req.path}`)
    return context.html(notFoundPage, 404)
  })
  return app
}
