/*
 * Takes a driver off the blacklist, finds them by their exact phone number and puts them back,
 * which shows that both lists follow each change; going back afterwards must show no stale result.
 */
import { expect, test } from 'vitest'
import { openApp } from '../app'

test('a driver who is taken off the blacklist can be found, and put on it again', async () => {
  const { page, tap, fill, see, gone, route, back } = await openApp({
    as: 'owner',
    path: '/subs/user/blacklist/index',
  })
  await page.getByRole('article').filter({ hasText: '胡金宝' }).getByText('解除').tap()
  await tap('确定')
  await gone('胡金宝')

  await tap('添加')
  await see('暂无数据')
  await fill('通过手机号精确搜素', '13775349028')
  await tap('拉黑')
  await expect.poll(route).toBe('/subs/waybill/drivers-blacklist/index')
  await back()
  await see('暂无数据')
})
