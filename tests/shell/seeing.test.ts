/*
 * Checks that see finds a toast which has already gone, but after a later tap rejects with a
 * timeout for the same text.
 */
import { expect, test } from 'vitest'
import { openApp } from '../app'

test('a walk that looks too late still sees a toast, but none from before its last tap', async () => {
  const text = '当前环境不支持一键登录'
  const { page, tap, see, gone } = await openApp({ path: '/subs/login/login/index' })
  await tap('使用本机号码一键注册/登录')
  await see(text)
  await gone(text)
  await see(text)

  await tap('手机号注册/登录', 'tab')
  page.setDefaultTimeout(500)
  await expect(see(text)).rejects.toThrow('Timeout')
})
