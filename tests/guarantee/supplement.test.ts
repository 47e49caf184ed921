/*
 * Insures an existing waybill from its card in the list. Both tests rewrite the list's answer on
 * its way to the page, and do so before the tab is opened, since that loads the rows. The second
 * follows one waybill through missing value, failed premium and double tap to a single
 * registration.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'

const LIST = '/pages/waybill/index'

test('a waybill whose route has no length isn’t called insured', async () => {
  const { page, tap, see } = await openApp({ as: 'owner', path: LIST })
  await page.route('**/waybill-query/page-query', async answering => {
    const answer = await (await answering.fetch()).json()
    // The rest of the row stays as the server sent it, so the missing length alone accounts for
    // the refusal.
    for (const row of answer.model) row.transportMileage = null
    await answering.fulfill({ json: answer })
  })
  await tap('待确认', 'tab')
  const card = page.getByRole('article').filter({ hasText: WAYBILLS.networkCreated })
  await card.getByRole('button', { name: '更多' }).tap()
  await tap('补充投保', 'menuitem')
  await see('当前运单暂不支持补充投保')
})

test('a waybill is insured afterwards, once, and never without its premium', async () => {
  keepTapGuard()
  const { page, tap, see, route } = await openApp({ as: 'owner', path: LIST })
  // Some rows have their `goodsId` only in `goodsInfoDTO`.
  await page.route('**/waybill-query/page-query', async answering => {
    const answer = await (await answering.fetch()).json()
    for (const row of answer.model)
      Object.assign(row, { goodsId: null, goodsInfoDTO: { goodsId: row.goodsId } })
    await answering.fulfill({ json: answer })
  })
  const sent: unknown[] = []
  page.on('request', one => one.url().includes('goodsGuaranteeRegistration') && sent.push(one.postDataJSON()))
  const card = page.getByRole('article').filter({ hasText: WAYBILLS.networkCreated })
  await tap('待确认', 'tab')
  await card.getByRole('button', { name: '更多' }).tap()
  await page.getByText('补充投保').tap()

  await tap('保存')
  await see('请输入每车保多少元')
  // Set before the value is chosen, because choosing it asks for the premium. Saving must then
  // stop until the retry has brought one.
  await control('fail?path=/rate/decision&status=500')
  await tap('最低额度', 'radio')
  await tap('同意货物保障服务协议', 'checkbox')
  await tap('保存')
  await see('保障服务费获取失败，请重试')
  await tap('重试')
  await see('6元')

  await control('fail?path=goodsGuaranteeRegistration&delay=500')
  await page.getByRole('button', { name: '保存' }).dblclick()
  await see('保存成功')
  expect(await route()).toBe(LIST)
  // 20,000 at 3 for every 10,000 gives 6. Here both go out as numbers, whereas publishing goods
  // sends them as text.
  expect(sent).toMatchObject([
    { bizId: WAYBILLS.networkCreated, unitValue: 20_000, anticipateServiceCharge: 6 },
  ])
  await card.getByText('货物投保').waitFor()
})
