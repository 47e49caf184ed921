/*
 * Leaves the account form to sign, then returns while the look-up of the signature fails, and
 * expects the reason to be shown.
 */
import { test } from 'vitest'
import { control, openApp } from '../app'
import { ACCOUNT, arriveAt } from './steps'

test('a signature that can’t be looked up on the way back is told, not taken for missing', async () => {
  const app = await openApp({ as: 'owner', path: `${ACCOUNT}?type=update` })
  await app.tap('电子签', 'radio')
  await app.tap('签署线上支付确认书')
  await app.tap('去开通')
  await arriveAt(app, '/subs/common/web-view/index')
  // Armed only once the user is away, so it hits the look-up on return.
  await control('fail?path=online-pay-result&refuse=签约状态查询失败')
  await app.back()
  await app.see('签约状态查询失败')
})
