/*
 * Opens the app through links from outside and checks where each one leads. The real-name link is
 * tried by its addressee, by another user and by a visitor, who each end on a different page.
 */
import { expect, test } from 'vitest'
import { seedPeople } from '../../sandbox/people/seed'
import { openApp } from '../app'

/**
 * The id comes from the seed by phone number, so the link and the signed-in user can't drift
 * apart.
 */
const person = seedPeople().persons.find(({ phone }) => phone === '13800000005')!
const link = (id: string) => `/pages/post-view/index?id=${id}`

test('a shared link invites to the drivers’ side, and back leads home', async () => {
  const { see, tap, route } = await openApp({ path: '/pages/share-redirect/index?code=108500001' })
  await see('舟衡司机')
  await tap('跳转到司机端')
  await see('跳转失败，请在微信中打开')
  await tap('返回')
  await expect.poll(route).toBe('/pages/home/index')
})

test.each([
  ['whom it is meant for', person.phone, person.userBaseId, '/subs/login/identity/index'],
  ['anybody else', person.phone, '1', '/pages/home/index'],
  ['a visitor', undefined, person.userBaseId, '/subs/login/login/index'],
])('a link that asks for a real name sends on %s', async (_who, as, id, target) => {
  const { page, route } = await openApp({ path: link(id), as })
  await expect.poll(route).toBe(target)
  // The id is kept in all three cases, even when the visitor is sent to sign in first.
  expect(await page.evaluate(() => localStorage.getItem('postViewData'))).toContain(`"id":"${id}"`)
})
