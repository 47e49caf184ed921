/*
 * Unbinds, edits and binds bank cards, and checks that the list follows what really happened,
 * whether in the app or in the cashier.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const openCards = () => openApp({ as: 'owner', path: '/subs/user/bank-list/index' })

test('a card goes when it has been unbound, not before', async () => {
  const { page, tap, see, gone } = await openCards()
  async function unbind() {
    await page.getByRole('article').filter({ hasText: '5739' }).getByText('解绑').tap()
    // Listening starts before the tap, or a quick answer could be missed.
    const answered = page.waitForResponse(/unbind-card/)
    await tap('确认解绑')
    await answered
    await gone('解绑中...')
  }
  await control('fail?path=unbind-card&status=500')
  await unbind()
  // Finds the card only if the failed first try has left it in the list.
  await unbind()
  await see('解绑成功')
  await gone('•••• 5739')
  await see('对公账号')
})

test('cards are edited and bound in the cashier, and the list shows what was done there', async () => {
  const { page, tap, see, route, back } = await openCards()
  const asked = page.waitForRequest(/checkstand-url/)
  await page.getByRole('button', { name: '编辑' }).first().tap()
  // The cashier is told which card to edit by this request.
  expect((await asked).postDataJSON()).toMatchObject({
    uCode: '430',
    cardId: '32250198643600002816',
    extParams: { bindCardId: 'BC7630001' },
  })
  await expect.poll(route).toBe('/subs/common/web-view/index')
  await back()

  await tap('新增银行卡')
  await page.frameLocator('iframe:visible').getByText('绑定一张农业银行卡').tap()
  await see('借记卡')
})
