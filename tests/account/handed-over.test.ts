/*
 * Enters the app by addresses made elsewhere, one with a launch token and one with an invitation
 * code, and checks what becomes of the session and what the report of the tap contains.
 */
import { expect, test } from 'vitest'
import { openApp } from '../app'

test('a launch token that the platform refuses is explained, and the session stays', async () => {
  const { page, see, tabs } = await openApp({ as: 'owner' })
  await expect.poll(tabs).toHaveLength(5)
  await page.goto(new URL('/?token=dead', page.url()).href)
  await see('登录已过期，请重新登录')
  await expect.poll(tabs).toHaveLength(5)
})

test('a tap on a shared invitation is counted without token and signature', async () => {
  const { page } = await openApp({ as: 'owner' })
  // The wait begins before the address changes, or the report could go out unnoticed.
  const report = page.waitForRequest('**/share-click/report')
  await page.evaluate(() => (location.hash = '/subs/login/login/index?inviteCode=scrm_card_ab123'))
  const request = await report
  expect(request.headers()).not.toHaveProperty('authorization')
  expect(Object.keys(request.postDataJSON() as object).join()).toBe(
    'invite_code,channel,click_time,device_model,device_id',
  )
})
