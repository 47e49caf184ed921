// Holds a command to what every command promises when things go wrong. Each subject has its rows in its bad-day.test.ts.
import type { Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { FUNCTIONS, type FunctionName } from '../sandbox/rights/functions'
import { control, openApp } from './app'
import { leaveForAWhile } from './away'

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
  /** A question or a page comes between, so nothing is sent for a user who has gone back. */
  asksFirst?: boolean
  /** What the operation answers, where the app needs more than "succeeded". */
  model?: unknown
  /** The good news, where there is any. */
  success?: string
  /**
   * Of a list or a detail: waits until the app, which got no answer, shows what is so. Without it the user is told to
   * check, and taps once more.
   */
  afterLoss?: (app: App) => Promise<unknown>
  /** What that second tap comes to, if not to the good news: "上次提交可能已生效：" and why the platform refuses. */
  again?: string
  /** The platform would store a second request as well: the app finds what became of the first. */
  isFound?: boolean
  /** The same, but nothing tells what became of the first: the user is asked before the second. */
  asksAgain?: boolean
  /** Whoever holds none of these gets to the last tap only by the page's address, and no further. */
  needs?: FunctionName[]
}

const REFUSAL = '平台拒绝了这一步'
const ELSEWHERE = '/subs/settings/about-us/index'

/** What a form says that got no answer. */
export const UNKNOWN = '未收到处理结果，请核对是否已生效，也可再次提交'
/** What a list or a detail says when it has loaded again in place of an answer. */
export const REFRESHED = '未收到处理结果，已刷新，请核对最新状态'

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

/** Opens the row's page, and counts what is sent. */
async function openRow(row: CommandRow) {
  await row.arrange?.()
  const app = await openApp({ as: row.as ?? 'owner', path: row.path })
  let sent = 0
  app.page.on('request', request => isCallOf(row, request) && sent++)
  return {
    app,
    takeSent: () => [sent, (sent = 0)][0],
    async fillIn() {
      await row.prepare(app)
      await app.settled()
      // Some rows first do what the last tap undoes, with the same operation.
      sent = 0
    },
  }
}

async function holdLeft(row: CommandRow) {
  const { operation, waitsFor, asksFirst, model = null, success } = row
  const { app, takeSent, fillIn } = await openRow(row)
  await fillIn()
  // Another app in between costs nothing that was entered, however late the network wakes up.
  await control(`fail?path=/&delay=1500&times=3`)
  await leaveForAWhile(app.page)
  await control('heal')
  await control(`fail?path=${operation}&model=${encodeURIComponent(JSON.stringify(model))}`)
  const { held } = await app.hold(waitsFor ?? operation)
  await row.send(app)
  const request = await held
  await goTo(app, ELSEWHERE)
  await request.continue()
  if (success && !asksFirst) await app.see(success)
  await app.settled()
  expect(takeSent(), 'requests of a command that was left').toBe(asksFirst ? 0 : 1)
  expect(await app.route()).toBe(ELSEWHERE)
  expect(await app.page.getByRole('dialog').count(), 'dialogs on the next page').toBe(0)
}

async function holdRefused(row: CommandRow) {
  const { app, fillIn } = await openRow(row)
  await fillIn()
  await control(`fail?path=${row.operation}&refuse=${REFUSAL}&code=PRICE-CALC-001`)
  const route = await app.route()
  await row.send(app)
  await app.see(REFUSAL)
  await app.settled()
  const toasts = await app.page.locator('html').getAttribute('data-toasts')
  if (row.success) expect(toasts?.split(' ').map(decodeURIComponent)).not.toContain(row.success)
  expect(await app.route()).toBe(route)
}

async function holdUnanswered(row: CommandRow) {
  const { app, takeSent, fillIn } = await openRow(row)
  await fillIn()
  await control(`fail?path=${row.operation}&lose=1`)
  await row.send(app)
  if (row.afterLoss) await row.afterLoss(app)
  else {
    await app.see(UNKNOWN)
    await row.send(app)
    if (row.asksAgain) await app.tap('确定')
    await app.see(row.again ?? row.success!)
  }
  await app.settled()
  const isOnce = row.afterLoss ?? row.isFound
  expect(takeSent(), 'requests of a command whose answer was lost').toBe(isOnce ? 1 : 2)
}

async function holdWithoutRight(row: CommandRow) {
  for (const name of row.needs!) await control(`withhold?funcId=${FUNCTIONS[name]}`)
  const { app, takeSent, fillIn } = await openRow(row)
  await fillIn()
  await row.send(app)
  await app.see('暂无权限，请联系所在企业管理员配置')
  expect(takeSent(), 'requests of a command without its right').toBe(0)
}

export function holdOnABadDay(rows: CommandRow[]) {
  test.each(rows)('$name: the user turns to another app, comes back, taps and leaves at once', holdLeft)
  test.each(rows)('$name: refused', holdRefused)
  test.each(rows)('$name: without an answer', holdUnanswered)
  test.each(rows.filter(row => row.needs))('$name: without the right', holdWithoutRight)
}
