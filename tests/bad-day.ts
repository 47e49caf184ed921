// Holds a command to what every command promises when things go wrong. Each subject has its rows in its bad-day.test.ts.
import type { Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { FUNCTIONS, type FunctionName } from '../sandbox/rights/functions'
import { control, openApp } from './app'

export type App = Awaited<ReturnType<typeof openApp>>

export interface CommandRow {
  name: string
  as?: string
  /** What the sandbox is told before the app starts. */
  arrange?: () => Promise<unknown>
  /** Where the user begins. */
  path: string
  /** All that they do before the last tap. */
  prepare: (app: App) => Promise<unknown>
  /** The last tap. */
  send: (app: App) => Promise<unknown>
  /** A part of the path of the request that changes something. */
  operation: string
  /** A request that the last tap waits for before that one. */
  waitsFor?: string
  /** What the operation answers, where the app needs more than "succeeded". */
  model?: unknown
  /** The good news, where there is any. */
  success?: string
  /** The platform knows a second try for the first, so `afterLoss` sends it again. */
  isRepeatable?: boolean
  /** Waits until the app, which got no answer, shows what is so. It may try again: nothing is sent twice. */
  afterLoss: (app: App) => Promise<unknown>
  /** Of a command with `find`: its page can be opened again and all entered anew, which must not store it twice. */
  isStoredOnce?: boolean
  /** Of a command with `find`: corrects an entry that has gone out, and stands ready for the last tap. */
  correct?: (app: App) => Promise<unknown>
  /** Whoever holds none of these gets to the last tap only by the page's address, and no further. */
  needs?: FunctionName[]
}

const REFUSAL = '平台拒绝了这一步'
const UNKNOWN = '未收到处理结果，请稍后核对是否已生效'
const ELSEWHERE = '/subs/settings/about-us/index'

async function goTo(app: App, path: string) {
  await app.open(path)
  await expect.poll(app.route).toBe(path.split('?')[0])
}

/**
 * The phone loses its network with the next request to this path: the platform performs that, and nothing more is
 * heard. The function that it gives brings the network back.
 */
export async function loseNetwork({ page }: App, path: string) {
  let isLost = false
  const isCall = (url: URL) => !url.pathname.includes('/assets/')
  await control(`fail?path=${path}&lose=1`)
  await page.route(isCall, route => {
    if (isLost) return route.abort()
    isLost = route.request().url().includes(path)
    return route.continue()
  })
  return () => page.unroute(isCall)
}

/** The path of a look-up may begin with that of the operation, and doesn't count. */
const isCallOf = ({ operation }: Pick<CommandRow, 'operation'>, request: Request) =>
  new RegExp(`${operation}(?!/)`).test(request.url())

async function fillIn(app: App, { prepare }: Pick<CommandRow, 'prepare'>) {
  await prepare(app)
  await app.settled()
}

/** Sends a request that gets no answer and can't be looked up. Gives a function that counts what was sent. */
export async function sendInVain(app: App, row: Pick<CommandRow, 'prepare' | 'send' | 'operation'>) {
  let sent = 0
  app.page.on('request', request => isCallOf(row, request) && sent++)
  await fillIn(app, row)
  const bringBack = await loseNetwork(app, row.operation)
  await row.send(app)
  await app.see(UNKNOWN)
  await bringBack()
  return () => sent
}

function holdWithoutNetwork(rows: CommandRow[]) {
  const openRow = async ({ as = 'owner', path, arrange }: CommandRow) => {
    await arrange?.()
    return openApp({ as, path })
  }

  const storedOnce = rows.filter(row => row.isStoredOnce)
  test.each(storedOnce)('$name: without network, and once more on the page opened again', async row => {
    const app = await openRow(row)
    const countSent = await sendInVain(app, row)
    for (const next of [ELSEWHERE, row.path]) await goTo(app, next)
    await fillIn(app, row)
    await row.send(app)
    await app.see(row.success!)
    expect(countSent(), 'requests of what is stored once').toBe(1)
  })

  const corrected = rows.filter(row => row.correct)
  test.each(corrected)('$name: without network, and corrected before the next try', async row => {
    const app = await openRow(row)
    const countSent = await sendInVain(app, row)
    await row.correct!(app)
    await row.send(app)
    await app.see('上一次提交已生效，之后的修改未提交')
    expect(countSent(), 'requests of what is stored once').toBe(1)
  })
}

function holdWithoutRight(rows: CommandRow[]) {
  const guarded = rows.filter(row => row.needs)
  test.each(guarded)('$name: without the right', async row => {
    await row.arrange?.()
    for (const name of row.needs!) await control(`withhold?funcId=${FUNCTIONS[name]}`)
    const app = await openApp({ as: row.as ?? 'owner', path: row.path })
    let sent = 0
    app.page.on('request', request => isCallOf(row, request) && sent++)
    await fillIn(app, row)
    await row.send(app)
    await app.see('暂无权限，请联系所在企业管理员配置')
    expect(sent, 'requests of a command without its right').toBe(0)
  })
}

export function holdOnABadDay(rows: CommandRow[]) {
  test.each(rows)('$name: left while it waits, refused, and without an answer', async row => {
    const { as = 'owner', path, operation, waitsFor, model = null, success } = row
    await row.arrange?.()
    const app = await openApp({ as, path })
    const { page } = app
    let sent = 0
    page.on('request', request => isCallOf(row, request) && sent++)

    // A command that waits when the user leaves isn't sent; one that was sent opens nothing on the next page.
    await fillIn(app, row)
    await control(`fail?path=${operation}&model=${encodeURIComponent(JSON.stringify(model))}`)
    sent = 0
    const { held } = await app.hold(waitsFor ?? operation)
    await row.send(app)
    const request = await held
    await goTo(app, ELSEWHERE)
    await request.continue()
    await app.settled()
    expect(sent, 'requests of a command that was left').toBe(waitsFor ? 0 : 1)
    expect(await app.route()).toBe(ELSEWHERE)
    expect(await page.getByRole('dialog').count(), 'dialogs on the next page').toBe(0)
    await control('heal')
    // The good news of this round must not be taken for that of the next.
    await page.locator('.toast').waitFor({ state: 'detached' })

    await goTo(app, path)
    await fillIn(app, row)
    await control(`fail?path=${operation}&refuse=${REFUSAL}&code=PRICE-CALC-001`)
    const route = await app.route()
    await row.send(app)
    await app.see(REFUSAL)
    await app.settled()
    const toasts = await page.locator('html').getAttribute('data-toasts')
    if (success) expect(toasts?.split(' ').map(decodeURIComponent)).not.toContain(success)
    expect(await app.route()).toBe(route)

    await goTo(app, ELSEWHERE)
    await goTo(app, path)
    await fillIn(app, row)
    await control(`fail?path=${operation}&lose=1`)
    sent = 0
    await row.send(app)
    await row.afterLoss(app)
    await app.settled()
    expect(sent, 'requests of a command whose answer was lost').toBe(row.isRepeatable ? 2 : 1)
  })
  holdWithoutNetwork(rows)
  holdWithoutRight(rows)
}

/** What a list or a detail says when it has loaded again in place of an answer. */
export const REFRESHED = '未收到处理结果，已刷新，请核对最新状态'
