/*
 * Walks through the change of company, the choice of a default one and a logout, as the owner.
 * openAccounts returns only when the list shows 云栈建材 as the current company, so the tests in the
 * group all start from there. It gives them the cards, the name that is marked as current, and a
 * tap that enters another company. Some tests hold a request or make it fail, to see which company
 * the app is in meanwhile and afterwards.
 */
import { describe, expect, test } from 'vitest'
import { control, openApp } from '../app'
import { REFRESHED } from '../bad-day'
import { unfold } from '../outside'

const ACCOUNTS = '/subs/user/select-account/index'
const SETTINGS = '/subs/settings/index'

describe('the choice of the company', () => {
  const openAccounts = async () => {
    const app = await openApp({ path: ACCOUNTS, as: 'owner' })
    const card = (company: string) => app.page.getByRole('article').filter({ hasText: company })
    // The current company is the card with the 当前账号 button. All such headings are read, so two
    // marked cards would fail the comparison as well as none.
    const current = () =>
      app.page
        .getByRole('article')
        .filter({ has: app.page.getByRole('button', { name: '当前账号' }) })
        .getByRole('heading')
        .allInnerTexts()
    await expect.poll(current).toEqual(['云栈建材'])
    // A tap needs exactly one match, so this relies on a card having a single button.
    return { ...app, card, current, enter: (company: string) => card(company).getByRole('button').tap() }
  }

  test('the app goes on as the chosen company, with what the user may do there', async () => {
    const { page, see, tabs, current, enter, reload } = await openAccounts()
    await enter('青枫物流')
    await see('切换公司成功')
    expect(await current()).toEqual(['青枫物流'])
    await expect.poll(tabs).toEqual(['发货', '运单', '我的'])
    await reload()
    await expect.poll(tabs).toEqual(['发货', '运单', '我的'])
    // A new hash changes the page inside the running app, without loading it again.
    await page.evaluate(path => (location.hash = path), ACCOUNTS)
    await expect.poll(current).toEqual(['青枫物流'])
  })

  test('who waits for their rights in the next company is in it already, without the tabs of the last', async () => {
    const { page, tabs, route, enter } = await openAccounts()
    // A handler that neither answers nor continues leaves the request open, so the rights don't
    // arrive during this test.
    await page.route(/get-user-resource-list/, () => {})
    await enter('青枫物流')
    await expect.poll(route).toBe('/pages/home/index')
    // Read once instead of polled: the tabs have to be right as soon as the home page is reached.
    expect(await tabs()).toEqual(['发货', '运单', '我的'])
  })

  test('who doesn’t wait for the next company stays in theirs', async () => {
    const { hold, back, route, settled, tabs, enter } = await openAccounts()
    const { held } = await hold('change/system')
    await enter('青枫物流')
    // The switch has to be on its way before the user goes back. It is let through only once the
    // home page is there, so its answer comes too late to count.
    const asked = await held
    await back()
    await expect.poll(route).toBe('/pages/home/index')
    await asked.continue()
    await settled()
    expect(await tabs()).toEqual(['发货', '订单', '运单', '收货', '我的'])
  })

  test('a company that has not approved the user doesn’t let them in, and lets them back from its papers', async () => {
    const { page, tap, see, back, current, enter } = await openAccounts()
    await enter('澜舟供应链')
    await see('继续上传')
    // The offer to upload papers is open at this point, and the company must not have changed
    // behind it.
    expect(await current()).toEqual(['云栈建材'])
    await tap('取消')
    await expect.poll(current).toEqual(['云栈建材'])
    await enter('澜舟供应链')
    await tap('继续上传')
    await page.frameLocator('iframe').getByText('企业授权').waitFor()
    await back()
    await expect.poll(current).toEqual(['云栈建材'])
    // Two abandoned tries must not block a later switch to a company that does let the user in.
    await enter('青枫物流')
    await see('切换公司成功')
  })

  test('who closes its papers, or goes on to its e-seal, stays in the company', async () => {
    const { page, tap, see, open, route, current, enter } = await openAccounts()
    const toPapers = async () => {
      await enter('澜舟供应链')
      await tap('继续上传')
      return page.frameLocator('iframe')
    }
    const papers = await toPapers()
    await unfold(papers)
    await papers.getByRole('button', { name: '关闭' }).tap()
    await expect.poll(current).toEqual(['澜舟供应链'])

    // Returns to the first company, so that the second way out of the papers also starts with a
    // real change.
    await enter('云栈建材')
    await see('切换公司成功')
    await open(ACCOUNTS)
    await (await toPapers()).getByRole('button', { name: '去做电子签' }).tap()
    await expect.poll(route).toBe('/subs/user/profile/index')
    await open(ACCOUNTS)
    await expect.poll(current).toEqual(['澜舟供应链'])
  })

  test('half a switch is none, whether the server fails or the user goes back', async () => {
    const { see, back, current, enter } = await openAccounts()
    // The failure is set once the list is there, so it meets the switch and not the opening of the
    // page.
    await control('fail?path=match-operator&status=500')
    await enter('青枫物流')
    await see('尊敬的用户，系统升级维护中，请您稍后重试')
    await expect.poll(current).toEqual(['云栈建材'])
    await enter('澜舟供应链')
    await see('继续上传')
    await back()
    await expect.poll(current).toEqual(['云栈建材'])
  })

  test('a default that the server refuses is none', async () => {
    const { see, card, hold } = await openAccounts()
    const isDefault = (company: string) => card(company).getByText('默认', { exact: true }).count()
    await control('fail?path=update-default-company&status=500')
    // While the request is held, the card already shows the new default. After the refusal the
    // mark must be back on 云栈建材, hence the counts 0 and 1.
    const { held } = await hold('update-default-company')
    await card('青枫物流').getByRole('checkbox').tap()
    await expect.poll(() => isDefault('青枫物流')).toBe(1)
    await (await held).continue()
    await see(REFRESHED)
    expect([await isDefault('青枫物流'), await isDefault('云栈建材')]).toEqual([0, 1])
  })
})

test('who logs out leaves nothing to the next user', async () => {
  const { page, tap, see, fill, tabs } = await openApp({ path: SETTINGS, as: 'owner' })
  await see('绑定手机号: 138****0001')
  await tap('退出登录')
  await tap('确定退出')
  await fill('请输入用户名', '13800000004')
  await fill('请输入密码', 'person123')
  await page.getByRole('checkbox', { name: '同意协议' }).tap()
  await tap('登录')
  await see('登录成功')
  await expect.poll(tabs).toContain('我的')
  // The spread copies the stored entries into a plain object, so one search covers all keys and
  // values.
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('云栈建材')
  await page.evaluate(path => (location.hash = path), SETTINGS)
  await see('绑定手机号: 138****0004')
  // The count includes elements that are hidden, so the first user's number may not linger on a
  // covered page either.
  expect(await page.getByText('138****0001').count()).toBe(0)
})
