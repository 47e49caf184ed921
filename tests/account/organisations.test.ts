/*
 * Walks through the pages that switch the organisation or certify an enterprise, in a real browser
 * against the sandbox. `control` bends the sandbox's answers, and has to come before the step that
 * should meet the change. Where a test jumps to another page it writes the hash, so the loaded app
 * and its storage live on and only `reload` starts them anew.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { control, openApp } from '../app'
import { typeInto } from '../typing'

const SWITCH = '/subs/user/select-organization/index'

const open = (page: Page, path: string) => page.evaluate(path => (location.hash = path), path)
/**
 * A page that lies under another is `inert` and doesn't match, so waiting for this means waiting
 * until home can be used.
 */
const home = (page: Page) => page.locator('[data-route="pages/home/index"]:not([inert])')
const radio = (page: Page, name: string) => page.getByRole('radio', { name })

test('who switches the organisation comes home to its data, and can return', async () => {
  const { page, tap, see, reload } = await openApp({ as: 'owner' })
  const content = home(page).locator('.kit-page__body > *')
  // The class is a mark on this very element. If home were merely shown again, the mark would
  // still be found after the switch.
  await content.first().evaluate(element => element.classList.add('of-the-company'))
  await open(page, SWITCH)
  expect(await page.getByRole('button', { name: '切回自己账号' }).isEnabled()).toBe(false)

  await radio(page, '江阴码头中转站').tap({ force: true })
  await tap('切换')
  await see('请选择组织')
  await typeInto(page.getByPlaceholder('请输入组织简称'), '昆山')
  await page.getByText('搜索', { exact: true }).tap()
  // The answer to the search takes a moment. Until the list has shrunk to two, a tap could meet a
  // row that is about to move.
  await expect.poll(() => page.getByRole('radio').count()).toBe(2)
  await radio(page, '昆山营业部').tap()
  await tap('切换')
  await see('切换组织成功')
  await home(page).waitFor()
  await content.first().waitFor()
  expect(await page.locator('.of-the-company').count()).toBe(0)

  // The right is withheld only now, since the switch above needed it. The way back to one's own
  // account has to work without it.
  await control(`withhold?funcId=${FUNCTIONS['organisations.switch']}`)
  await reload()
  await open(page, SWITCH)
  await page.getByRole('radio', { name: '昆山营业部', checked: true }).waitFor()
  await tap('切换')
  await see('当前已在该组织下')
  await tap('切回自己账号')
  await see('已切回自己账号')
  await home(page).waitFor()
})

test('who switches the organisation goes on, however slowly the platform describes them', async () => {
  const { page, tap } = await openApp({ path: SWITCH, as: 'owner' })
  await radio(page, '昆山营业部').tap()
  // A handler that neither continues nor answers leaves the request pending for good, so home has
  // to appear without it. It is set after the page has opened, which keeps the start of the app
  // out of this.
  await page.route(/get-user-info/, () => {})
  await tap('切换')
  await home(page).waitFor()
})

test('a list that fails can be asked for again', async () => {
  // Set before the app opens, so that the first request for the list meets it.
  await control('fail?path=org-manage/query-condition&status=500')
  const { page, tap, see } = await openApp({ path: SWITCH, as: '13800000003' })
  await see('获取组织列表失败')
  await tap('重试')
  await page.getByRole('radio', { name: '华东运营中心', checked: true }).waitFor()
})

test('an unfinished certification is kept until somebody starts over', async () => {
  const { page, tap, see, back } = await openApp({ as: 'owner' })
  const unfinished = { formData: { companyType: '4' }, type: 'add' }
  await page.evaluate(form => localStorage.setItem('enterprise_form_cache', form), JSON.stringify(unfinished))
  const isKept = () => page.evaluate(() => 'enterprise_form_cache' in localStorage)
  const ask = async () => {
    await open(page, '/subs/user/select-enterprise/index?type=add')
    await see('上次有未完成的认证，是否继续上次操作？')
  }
  await ask()
  // The first step back closes only the question, the second leaves the page. Without the wait
  // between them, the second could come while the first is still under way.
  await back()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  await back()
  await home(page).waitFor()
  await ask()
  expect(await isKept()).toBe(true)
  await tap('重新认证')
  // Polled, because the form is dropped some time after the tap.
  await expect.poll(isKept).toBe(false)
  await page.getByRole('button', { name: /物流公司/ }).tap()
  await page.locator('[data-route="subs/user/create-enterprise/index"]').waitFor()
})
