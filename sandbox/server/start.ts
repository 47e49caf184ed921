import { getRequestListener } from '@hono/node-server'
import type { HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import type { MiddlewareHandler } from 'hono'
import { cors } from 'hono/cors'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { isIP } from 'node:net'
import { speechSocket } from '../areas/assistant/speech'
import { playReviewer } from '../areas/certification/reviewer'
import { notFoundPage } from '../outside/h5-page'
import { trade } from '../trade/book'
import { playOtherSide } from '../trade/other-side/play'
import { isFromHere, listen } from './listen'
import type { Handler } from './listen'
import { defaultsOf } from './modules'
import { createPlatformApp, isService, loadPlatform, misbehave } from './platform'
import { isReleased } from './released-page'
import { createWorld } from './world'
import type { OutsideRoutes, World } from './world'

interface SandboxOptions {
  /** A free port when absent. */
  port?: number
  /**
   * How the phones of the same network call this machine. An IP address is listened on, too; a name must lead here
   * already. The outside world then has the next port for itself.
   */
  host?: string
  /** Gets what comes to the platform's host and is no service of the platform: the app's own pages and files. */
  serveApp?: (request: IncomingMessage, response: ServerResponse, next: (error?: unknown) => void) => void
  /** Don't print which operations are missing. */
  quiet?: boolean
  /** Drivers and carriers act by themselves, and the terminal tells of it. */
  isLively?: boolean
}

/**
 * Starts the platform and the outside world on one port: `localhost` is the platform and the app, `127.0.0.1` is
 * everybody else. With a `host` everybody else is that host on the next port. A name such as `stranger.localhost`
 * shows the same outside world on a host that nobody knows.
 */
export async function startSandbox({
  port = 0,
  host,
  serveApp,
  quiet = false,
  isLively,
}: SandboxOptions = {}) {
  const platform = await loadPlatform()
  const outsideRoutes = await defaultsOf<OutsideRoutes>('outside')
  let onRequest = notReady
  let answerOutside = notReady
  const network = host && isIP(host) ? host : undefined
  const server = await listen(port, (request, response) => onRequest(request, response), network)
  const outside =
    host && (await listen(port && port + 1, (...call) => answerOutside(...call), network).catch(giveUp))
  const addresses = {
    url: `http://${host ?? 'localhost'}:${server.port}`,
    outsideUrl: outside ? `http://${host}:${outside.port}` : `http://127.0.0.1:${server.port}`,
  }
  const world = createWorld(platform, addresses, quiet)

  const answerService = listener(createPlatformApp(world))
  answerOutside = listener(createOutsideApp(world, outsideRoutes))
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
    close: async () => void (await Promise.all([server.close(), outside && outside.close()])),
  }

  async function giveUp(error: unknown): Promise<never> {
    await server.close()
    throw error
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

/** Whoever is on the same network may use the sandbox, but not break it. */
export const onlyFromHere: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) =>
  isFromHere(context.env.incoming) ? next() : context.text('only from the machine itself', 403)

function createOutsideApp(world: World, routes: OutsideRoutes[]) {
  const app = new Hono()
  app.use('/control/*', onlyFromHere)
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
