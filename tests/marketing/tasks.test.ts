/*
 * Checks the two task activities, the ladder and the one for new users: what they show, where
 * their buttons lead and how a finished step is rewarded. The tests go by the row's title to its
 * button, then by the route on which the app ends. The longest one publishes a shipment between
 * two visits, so it depends on joining first and on the platform's count of what follows.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { publish } from '../shipment/fill-in'

const LADDER = '/subs/home/market/ladder-task/index'
const NEW_USER = '/subs/home/market/new-user-task/index'
type App = Awaited<ReturnType<typeof openApp>>

/**
 * The button has the same name in different rows, so the title picks the row. A part of the title
 * is enough.
 */
const start = ({ page }: App, title: string) =>
  page.getByRole('listitem').filter({ hasText: title }).getByRole('button', { name: '去完成' }).tap()

test('a visitor sees the ladder of a scanned code, and is sent to log in', async () => {
  // The scanned id 7101 wins over activityId=1, which on its own leads to an ended activity, as
  // the last test shows.
  const app = await openApp({ path: `${LADDER}?activityId=1&scene=${encodeURIComponent('id=7101')}` })
  await app.see('巅峰奖励 - 运单签收 (20单)')
  await app.see('运费券 5张')
  await start(app, '基础奖励 - 发布货源 (3单)')
  await expect.poll(app.route).toBe('/subs/login/login/index')
})

test('a tier leads to publishing, even when the joining fails', async () => {
  const app = await openApp({ path: LADDER, as: 'owner' })
  await app.see('王牌货主 - 运单签收 (50单)')
  await app.tap('活动规则')
  await app.page.getByText('每档奖励限领一次').waitFor()
  await app.tap('关闭')
  await control('fail?path=join-activity&refuse=活动太火爆')
  await start(app, '基础奖励')
  await app.see('活动太火爆')
  // Joining was refused, but the user is told and may publish all the same.
  await expect.poll(app.route).toBe('/pages/home/index')
})

test('a new user takes the steps in order', async () => {
  const app = await openApp({ path: NEW_USER, as: '13800000005' })
  await start(app, '发布货源 (1单)')
  await app.see('请先进行实名认证')
  await app.tap('确定')
  // Certifying a company comes after the real name, so this step leads to the identity page too.
  await start(app, '企业认证')
  await app.tap('前往')
  await expect.poll(app.route).toBe('/subs/login/identity/index')
})

test('what they publish after joining completes a step, and is rewarded once', async () => {
  const app = await openApp({ path: NEW_USER, as: 'owner' })
  await start(app, '发布货源 (1单)')
  await expect.poll(app.route).toBe('/pages/home/index')
  await publish(app)
  // On top of the 118 that their invitations have earned, and before they have looked at the tasks again.
  await app.open('/subs/user/recruit/reward-detail')
  // 118 and the 20 of this task make 138. The step is rewarded when the shipment is published, not
  // when the tasks are opened.
  await app.see('138.00')
  await app.open(NEW_USER)
  await app.see('恭喜您获得')
  await app.see('20元')
  await app.tap('查看奖励')
  await expect.poll(app.route).toBe('/subs/user/recruit/reward-detail')
  // Returns to the tasks, where the congratulation was already shown once.
  await app.back()
  await app.page.getByRole('img', { name: '已完成3项，共3项' }).waitFor()
  // Without this, a second congratulation that was still on its way would go unnoticed.
  await app.settled()
  await app.gone('恭喜您获得')
})

test('an activity that has ended says so, and leaves', async () => {
  const { see, tap, route } = await openApp({ path: `${LADDER}?activityId=1`, as: 'owner' })
  await see('活动不存在或已结束')
  await tap('确定')
  await expect.poll(route).toBe('/pages/home/index')
})
