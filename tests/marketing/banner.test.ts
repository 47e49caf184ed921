/*
 * Checks the banner on the profile page: which slides a user gets, when they move on and count as
 * seen, and how a tap on the advertisement mark drops one. Slides are known by their aria-label,
 * in page order, and the one on show is the swipe item that isn't inert. Tests that need slides of
 * their own set the list's answer before the page opens. The last test covers a notice on the same
 * page, which must not return once closed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const ME = '/pages/profile/index'
/**
 * Reads what is there at once, and gives an empty list when there are no slides yet, so a first
 * look has to be polled.
 */
const slides = (page: Page) =>
  page.locator('.slide').evaluateAll(all => all.map(slide => slide.getAttribute('aria-label')))
/**
 * Several slides carry a mark, and a tap on a locator that matches more than one element fails.
 * Leaving out inert items picks the slide on show.
 */
const tapMark = (page: Page) => page.locator('.van-swipe-item:not([inert])').getByAltText('广告').tap()

test('a slide opens its address under its title', async () => {
  const { page, tap, texts } = await openApp({ path: ME, as: 'owner' })
  await expect
    .poll(() => slides(page))
    .toEqual(['发货指南', '权益中心', '货物保障', '发货阶梯奖励', '新人任务奖励', '精品专线活动'])
  await tap('发货指南')
  await page.frameLocator('iframe:visible').getByText('三步发出第一单').waitFor()
  expect(await texts('heading')).toContain('发货指南')
})

test('a visitor gets what needs no login, and drops slide after slide', async () => {
  const { page, tap, see } = await openApp({ path: ME })
  await expect.poll(() => slides(page)).toEqual(['发货指南', '货物保障'])
  await tapMark(page)
  await see('你觉得这条广告怎么样？')
  await tap('不感兴趣')
  await see('已收到您的反馈')
  expect(await slides(page)).toEqual(['货物保障'])

  await tapMark(page)
  await tap('内容太差')
  // Dropping the last slide takes the whole banner away, not just its content.
  await page.locator('.banner').waitFor({ state: 'detached' })
})

test('a slide counts as seen after a second, and one without a time moves on', async () => {
  const slide = (id: number) => ({ id, locationId: 203, resourceFrom: 1, showSecond: 0 })
  await control(`fail?path=position/list&model=${JSON.stringify({ data: [slide(1), slide(2)] })}&times=9`)
  const { page } = await openApp({ path: ME })
  // Passed as a string, because $krvoTrack is a global of the page that TypeScript doesn't know
  // here. The ids become strings, so the expected value is '2'.
  const seen = () =>
    page.evaluate(
      `$krvoTrack.events.filter(e => e.event === 'ad_impression_qz').map(e => String(e.properties.resource_id))`,
    )
  // Slide 2 stands second, so its event shows that the banner moved on although showSecond is 0.
  await expect.poll(seen, { timeout: 10_000 }).toContain('2')
})

test('after a full round, the slide that follows a dropped one shows and can be tapped', async () => {
  const data = [1, 2, 3].map(id => ({ id, resourceTitle: `活动${id}`, showSecond: 60, adBadge: 10 }))
  await control(`fail?path=position/list&model=${JSON.stringify({ data })}&times=9`)
  const { page, tap, reload } = await openApp({ path: ME })
  const current = page.locator('.van-swipe-item:not([inert]) .slide')
  // Installed before the reload, so that the timers which the page starts afterwards run on the
  // fake clock.
  await page.clock.install()
  await reload()
  // Starts at 活动2, because the name is that of the slide after the jump. Three jumps of 60
  // seconds, the showSecond of the slides, go from 1 to 2, to 3 and back to 1, which is then the
  // one dropped.
  for (const name of ['活动2', '活动3', '活动1']) {
    await current.first().waitFor()
    await page.clock.fastForward(60_000)
    await current.and(page.getByLabel(name)).waitFor()
  }
  await tapMark(page)
  await tap('不感兴趣')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await current.getAttribute('aria-label')).toBe('活动2')
  const left = (await page.locator('.banner').boundingBox())?.x
  // Being marked as current isn't enough: the slide must also stand at the banner's left edge, or
  // the user would look at an empty place.
  await expect.poll(async () => (await current.boundingBox())?.x).toBe(left)
})

test('a mark that is tapped while its slide still moves opens its question on the screen', async () => {
  const { page, tap, see } = await openApp({ path: ME })
  // Shifts the swipe items 200 pixels to the left, as if caught in a move. A dialog placed inside
  // one would shift along and fail the check on x below.
  await page.addStyleTag({ content: '.van-swipe-item { translate: -200px }' })
  await tapMark(page)
  await see('你觉得这条广告怎么样？')
  expect((await page.getByRole('dialog').boundingBox())?.x).toBeGreaterThan(0)
  await tap('不感兴趣')
  await see('已收到您的反馈')
})

test('a closed notice stays closed', async () => {
  const { page, tap, toTab } = await openApp({ path: ME, as: 'owner' })
  const notice = page.getByRole('button', { name: /谨防诈骗/ })
  await notice.waitFor()
  await tap('关闭提示')
  await toTab('运单')
  await toTab('我的')
  // count doesn't wait, so a notice that was merely late would pass for one that stays closed.
  await page.waitForLoadState('networkidle')
  expect(await notice.count()).toBe(0)
})
