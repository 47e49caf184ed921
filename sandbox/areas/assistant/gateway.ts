/*
 * Builds the HTTP app of the assistant's gateway. Its middleware checks the app's credentials,
 * then the login, and sets the user that the handlers read. It must be registered before the
 * routes, as Hono runs handlers in the order they were added.
 */
import { Hono } from 'hono'
import type { GatewayUser } from '../../../src/api/assistant/user-info'
import { Refusal } from '../../answer'
import type { World } from '../../server/world'
import { APP, identityOf, wrapped, type Gateway, type GatewayRoutes } from './envelope'
import { photoRoutes } from './photos'
import { sessionRoutes } from './sessions'
import { streamRoutes } from './stream'
import { suggestionRoutes } from './suggestions'

const ROUTES: GatewayRoutes[] = [streamRoutes, sessionRoutes, suggestionRoutes, photoRoutes]

/** The assistant's gateway. It speaks REST and streams, so it is no area's list of operations. */
export function createGateway(world: World) {
  const app: Gateway = new Hono()
  app.use(async ({ req, json, set }, next) => {
    if (req.header('x-app-id') !== APP.id || req.header('x-app-secret') !== APP.secret)
      return json({ code: 403, message: '应用凭证无效' }, 403)
    // The header's whole value is the session's key; no scheme such as "Bearer" is cut off.
    const user = world.people.sessions.get(req.header('authorization') ?? '')
    if (!user) return json({ code: 401, message: '登录已过期，请重新登录' }, 401)
    set('user', user)
    return next()
  })
  app.onError((error, { json }) => {
    // The HTTP status stays 200 here, unlike the 401 and 403 above: only the body's code tells of
    // the refusal.
    if (error instanceof Refusal) return json({ code: 400, message: error.message })
    throw error
  })
  app.get('/auth/user-info', context => context.json(wrapped<GatewayUser>(identityOf(context.var.user))))
  for (const add of ROUTES) add(app, world)
  return app
}
