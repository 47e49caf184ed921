/*
 * Builds the app with its debug panel, uses the panel in a browser, and compares the scripts
 * loaded there with the files in `dist`. Each mark must occur in the former and none in the
 * latter, so `dist` has to be filled before the test runs. In between, the Network and Storage
 * views must work without giving away the stored token.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { startAddress } from '../../scripts/phone'
import { serveApp } from '../../scripts/serve'
import { blankPhone } from '../app'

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

async function serveDebugBuild() {
  vi.stubEnv('VITE_DEBUG_PANEL', '1')
  vi.stubEnv('NODE_ENV', 'production')
  // The stubs have to last until the server is up, and are taken back even when that fails, so
  // that they don't reach other code.
  const server = await serveApp({ from: 'new build' }).finally(vi.unstubAllEnvs)
  onTestFinished(async () => void (await server.close()))
  return server.url
}

test('the debug panel keeps the secrets, and only the build that asks for it has its code', async () => {
  const url = await serveDebugBuild()
  const page = await blankPhone()
  const scripts: Promise<string>[] = []
  // Listens before the page is opened, so that the first script counts too.
  page.on('response', answer => answer.url().endsWith('.js') && scripts.push(answer.text()))
  await page.goto(await startAddress(url, { as: 'owner', path: '/pages/waybill/index' }))
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).first().tap()
  const storedToken = () =>
    page.evaluate(
      () => (JSON.parse(localStorage.token) as { tokenModel: { token: string } }).tokenModel.token,
    )

  await page.getByText('YD8510045').waitFor()
  const token = await storedToken()
  await tap('调试器')
  const panel = page.getByRole('dialog', { name: '调试器' })

  await panel.getByRole('tab', { name: 'Network' }).tap()
  await page.getByPlaceholder('过滤请求URL').fill('get-user-info')
  const rows = panel.getByRole('row', { name: /POST.*200/ })
  await rows.first().tap()
  await panel.getByText('"Authorization": "••••••"').waitFor()
  const asked = await rows.count()
  await tap('重发🆙')
  await expect.poll(() => rows.count()).toBe(asked + 1)

  await panel.getByRole('tab', { name: 'Storage' }).tap()
  await tap('编辑')
  const value = page.getByPlaceholder('输入 JSON 格式的数据')
  // Only the first brace is replaced: `{"a":0}` becomes `{ "more": 1,"a":0}`, which is still valid
  // JSON.
  await value.fill((await value.inputValue()).replace('{', '{ "more": 1,'))
  await tap('保存')
  await panel.getByText('"more": 1').waitFor()
  expect(await storedToken()).toBe(token)
  expect(await panel.innerText()).not.toContain(token)
  await page.context().close()

  const debugCode = (await Promise.all(scripts)).join('')
  const usualFiles = readdirSync(DIST, { recursive: true, withFileTypes: true }).filter(file => file.isFile())
  const usualCode = usualFiles
    .map(({ parentPath, name }) => readFileSync(join(parentPath, name), 'utf8'))
    .join('')
  // Both filters keep the marks that break the rule, so a failure names them.
  expect(MARKS.filter(mark => !debugCode.includes(mark))).toEqual([])
  expect(MARKS.filter(mark => usualCode.includes(mark))).toEqual([])
})
