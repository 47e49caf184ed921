/*
 * Gathers the operations and tables of the areas into one platform and answers its requests. A
 * request meets the planned faults first, then is looked up by path, read, checked for header and
 * signature, and matched to a session before its operation runs on the state of its area. A thrown
 * refusal becomes an ordinary failed answer. Sessions, faults and states are read from the world
 * at each request, so a reset works without building the app again.
 */
import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono } from 'hono'
import type { Context, MiddlewareHandler } from 'hono'
import { compress } from 'hono/compress'
import { cors } from 'hono/cors'
import { setTimeout as wait } from 'node:timers/promises'
import { fail, ok, Refusal } from '../answer'
import type { Answer } from '../answer'
import type { Area, Platform, Tables } from '../area'
import { createGateway } from '../areas/assistant/gateway'
import type { Account } from '../people/people'
import { defaultsOf } from './modules'
import { releasedPage } from './released-page'
import { signature } from './signature'
import type { World } from './world'

const shortcuts: Record<string, string> = { S: '/gateway/pvx-shipper', P: '/gateway/pvx-pub' }
/**
 * The name must fill the whole first segment: `/gateway/x` fits, `/gateways` doesn't. An unknown
 * path below these names still counts as a service, so it is reported as missing and never reaches
 * the app's own pages.
 */
const servicePath =
  /^\/(gateway|hqzn[\w-]*|rdk-[\w-]+|pvx-[\w-]+|pay-service-[\w-]+|sys-switch|ai-gateway|account-deletion-\w+)(\/|$)/
/** Called without the app's request client, so without its header and signature. */
const plainPath = /^\/(hqzn-common-crm|hqzn|rdk-base-promotion\/ad-activation)\//

export async function loadPlatform(): Promise<Platform> {
  const areas = await defaultsOf<Area>('areas')
  const operations: Platform['operations'] = new Map()
  const tables: Tables = { dictionaries: {}, listedDictionaries: {}, parameters: {} }
  for (const area of areas) {
    for (const [path, operation] of area.operations) {
      // "S /mt-user/get-user-info" becomes "/gateway/pvx-shipper/mt-user/get-user-info".
      // Duplicates are looked for after this, so a short and a full spelling of one path collide,
      // too.
      const fullPath = path.replace(/^([SP]) /, (_, letter: string) => shortcuts[letter]!)
      if (operations.has(fullPath)) throw new Error(`Two areas answer ${path}`)
      operations.set(fullPath, { ...operation, area })
    }
    // Unlike operations, tables may overlap: the later area wins. An area without tables adds
    // nothing, since Object.assign skips undefined.
    Object.assign(tables.dictionaries, area.tables?.dictionaries)
    Object.assign(tables.listedDictionaries, area.tables?.listedDictionaries)
    Object.assign(tables.parameters, area.tables?.parameters)
  }
  return { areas, operations, tables }
}

/** Some callers put the gateway in front of a path that begins with it. */
const withoutDoubleGateway = (path: string) => path.replace(/^(\/gateway)+\//, '/gateway/')

export function isService(platform: Platform, address: string) {
  const path = address.replace(/\?.*/, '')
  return servicePath.test(path) || platform.operations.has(path)
}

export function createPlatformApp(world: World) {
  const app = new Hono()
  app.use(cors(), compress())
  // Pages that the app opens on the platform's host. They live with the other web pages.
  app.get('/:page{account-deletion-.+}', context => {
    // This route answers before `misbehave` is reached, so no fault is spent on it.
    const { pathname, search } = new URL(context.req.url)
    return context.redirect(`${world.outsideUrl}/h5/sso${pathname}${search}`)
  })
  app.use(misbehave(world))
  app.get('/', async context => context.html(await releasedPage(world), 200, { 'cache-control': 'no-cache' }))
  // Has to stand before the catch-all, which would look these paths up among the operations.
  app.route('/ai-gateway/api/v1', createGateway(world))
  // A refusal keeps HTTP status 200; the failure is told in the body alone.
  app.all('*', async context => context.json(await answer(context, world).catch(asFailure)))
  return app
}

function asFailure(error: unknown) {
  if (error instanceof Refusal) return fail(error.message)
  throw error
}

/** Does what `/control/fail` has told. */
export const misbehave =
  (world: World): MiddlewareHandler =>
  async (context, next) => {
    // A part of the path is enough, and only the first fitting fault acts.
    const fault = world.faults.find(({ path }) => context.req.path.includes(path))
    // Counted before the wait, so that requests arriving meanwhile can't use up the same turn.
    // With `times` 1 the count falls to 0 and the fault is gone after this request.
    if (fault && --fault.times <= 0) world.faults.splice(world.faults.indexOf(fault), 1)
    if (fault?.delay) await wait(fault.delay)
    if (fault?.status) return context.text('', fault.status as 500)
    if (fault?.refusal) return context.json(fault.refusal)
    // Compared with undefined because null is a model that can be given, too.
    if (fault?.model !== undefined) return context.json({ ...ok(), model: fault.model })
    await next()
    if (fault?.isLost) context.res = breakOff(context.env)
  }

/** After the first byte: a browser that has heard nothing at all sends its request again by itself. */
function breakOff({ outgoing }: HttpBindings) {
  // Written straight to Node's response, past Hono's headers, so the CORS header has to be
  // repeated here. The returned constant keeps the adapter from answering a second time.
  outgoing.writeHead(200, { 'access-control-allow-origin': '*' }).write('{', () => outgoing.destroy())
  return RESPONSE_ALREADY_SENT
}

async function answer(context: Context, world: World): Promise<Answer> {
  const { req } = context
  const path = withoutDoubleGateway(req.path)
  const { operations } = world.platform
  const operation = operations.get(path) ?? operations.get(path.replace(/[^/]+$/, '*'))
  if (!operation) {
    world.reportMissing(`${req.method} ${path}`)
    return fail(`沙盒还没有这个服务：${req.method} ${path}`, 'SANDBOX-404')
  }

  const request = await readRequest(context)
  if (!request) return fail('沙盒读不懂请求体：不是 JSON', 'SANDBOX-400')
  const { body, isSigned, isUpload } = request
  if (!isUpload && !plainPath.test(path)) {
    if (!req.header('systype')) return fail('沙盒：请求缺少 systype 请求头', 'SANDBOX-400')
    if (isSigned && body.sign !== signature(body)) return fail('沙盒：请求签名不正确', 'SANDBOX-SIGN')
  }

  const user = world.people.sessions.get(req.header('authorization') ?? '')
  if (operation.needsLogin && !user) return fail('登录已过期，请重新登录', 'AU-001')
  // The cast hides that `user` is undefined when nobody is logged in and the operation doesn't
  // need it.
  return operation.run({
    user: user as Account,
    body,
    text: field => String(body[field] ?? '').trim(),
    pathEnd: path.slice(path.lastIndexOf('/') + 1),
    state: world.of(operation.area),
    of: world.of,
    people: world.people,
    tables: world.platform.tables,
    appUrl: world.url,
    outsideUrl: world.outsideUrl,
  })
}

/** Only JSON objects are signed: lists, forms and queries have no room for the signature. */
async function readRequest({ req }: Context) {
  const type = req.header('content-type') ?? ''
  if (req.method === 'GET')
    return { body: req.query() as Record<string, unknown>, isSigned: false, isUpload: false }
  // Both kinds of form fit "form", but only multipart counts as an upload and skips the header
  // check.
  if (type.includes('form')) {
    return { body: await req.parseBody({ all: true }), isSigned: false, isUpload: type.includes('multipart') }
  }
  try {
    // An empty body reads as an empty object, and so has to be signed like one. Null, numbers and
    // strings fall through to undefined.
    const body: unknown = JSON.parse((await req.text()) || '{}')
    if (Array.isArray(body)) return { body: { list: body }, isSigned: false, isUpload: false }
    if (typeof body === 'object' && body) {
      return { body: body as Record<string, unknown>, isSigned: true, isUpload: false }
    }
  } catch {
    // A body that isn't JSON is answered like one that isn't an object.
  }
  return undefined
}
