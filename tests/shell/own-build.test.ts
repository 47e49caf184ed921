// What a developer's own phone opens: a build with the debug panel, over plain http.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { serveApp } from '../../scripts/serve'
import { openApp, PLAIN_HOST } from '../app'
import { logIn } from '../home/classic'
import { publish } from '../shipment/fill-in'
import { typeInto } from '../typing'

/**
 * The usual build is read from here by the last test, and `readdirSync` throws if the folder
 * doesn't exist.
 */
const DIST = join(import.meta.dirname, '../../dist')
/** Texts of the panel's views, its plugins and its evaluator. */
const MARKS = [
  '调试器',
  'command...',
  '过滤请求URL',
  '输入 JSON 格式的数据',
  'InterceptorRequest',
  'eval-error',
]

let server: Awaited<ReturnType<typeof serveApp>>
beforeAll(async () => {
  // Both variables have to be set before the build starts, as Vitest itself runs with `NODE_ENV`
  // set to `test`.
  vi.stubEnv('VITE_DEBUG_PANEL', '1')
  vi.stubEnv('NODE_ENV', 'production')
  // The variables are restored whether the build succeeds or fails. The long limit below is for
  // the build, which can outlast the usual one for hooks.
  server = await serveApp({ from: 'new build', host: PLAIN_HOST }).finally(vi.unstubAllEnvs)
}, 150_000)
afterAll(async () => void (await server.close()))

test('a phone on the network logs in, publishes and copies without what only https has', async () => {
  const app = await openApp({}, server.url)
  const { page, see } = app
  // This is the condition that the test rests on: in an insecure context browsers offer no
  // `navigator.clipboard`, so copying must work another way.
  expect(await page.evaluate(() => isSecureContext)).toBe(false)
  await logIn(app, 'owner', 'owner123')
  await publish(app)
  await page.getByRole('button', { name: /^复制/ }).first().tap()
  await see('内容已复制')
  expect([...server.missing]).toEqual([])
})

test('the debug panel keeps the secrets, and only the build that asks for it has its code', async () => {
  // Browsers treat localhost as secure even over http, unlike the host of the test before.
  const { page, tap } = await openApp(
    { as: 'owner', path: '/pages/waybill/index' },
    `http://localhost:${server.port}`,
  )
  // It reads the storage anew at each call, so the token can be compared before and after the
  // edit.
  const storedToken = () =>
    page.evaluate(
      () => (JSON.parse(localStorage.token) as { tokenModel: { token: string } }).tokenModel.token,
    )

  await page.getByRole('article').first().waitFor()
  const token = await storedToken()
  await tap('调试器')
  const panel = page.getByRole('dialog', { name: '调试器' })

  await panel.getByRole('tab', { name: 'Network' }).tap()
  await typeInto(page.getByPlaceholder('过滤请求URL'), 'get-user-info')
  const rows = panel.getByRole('row', { name: /POST.*200/ })
  await rows.first().tap()
  await panel.getByText('"Authorization": "••••••"').waitFor()
  // How often the app has asked by now isn't fixed, so the count is taken first. If it is 2, the
  // row's button has to make it 3.
  const asked = await rows.count()
  await rows.first().getByRole('button').tap()
  await expect.poll(() => rows.count()).toBe(asked + 1)

  await panel.getByRole('tab', { name: 'Storage' }).tap()
  await panel.getByRole('button', { name: '编辑' }).first().tap()
  const value = page.getByPlaceholder('输入 JSON 格式的数据')
  // Only the first brace is replaced, so `{"a":1}` becomes `{ "more": 1,"a":1}` and stays valid
  // JSON.
  await typeInto(value, (await value.inputValue()).replace('{', '{ "more": 1,'))
  await tap('保存')
  await panel.getByText('"more": 1').waitFor()
  // The panel must not show the token, so saving a text edited there must not put what was shown
  // in the place of the real one.
  expect(await storedToken()).toBe(token)
  expect(await panel.innerText()).not.toContain(token)

  // Scripts are listed once they have loaded, so this comes after the panel and its views have
  // been opened.
  const panelCode = await page.evaluate(async () => {
    const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
    return (await Promise.all(scripts.map(async ({ name }) => (await fetch(name)).text()))).join('')
  })
  const usualCode = readdirSync(DIST, { recursive: true, withFileTypes: true })
    .filter(file => file.isFile())
    .map(({ parentPath, name }) => readFileSync(join(parentPath, name), 'utf8'))
    .join('')
  // All marks must be found here first. A mark that the panel no longer contained would make its
  // absence from the usual build prove nothing.
  expect(MARKS.filter(mark => !panelCode.includes(mark))).toEqual([])
  expect(MARKS.filter(mark => usualCode.includes(mark))).toEqual([])
})
