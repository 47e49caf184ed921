/*
 * Searches in the lists of the first company, changes to another and checks that neither the pages
 * nor the requests from then on hold anything of the first. Requests are told apart by their
 * authorization header: the values seen before the change are gathered, and a later request with
 * one of them is a leak. The slow case also keeps back answers for the first company and delivers
 * them after the change.
 */
import type { Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { toProfile } from '../profile/lines'

const PLATE = '7N583'
const DRIVER = '李海涛'
/** The first company's name, its places, the numbers of its records, and what was searched for in it. */
const SHOWN_OF_IT = new RegExp(`云栈|太仓|YD\\d+|货源号：\\d+|${PLATE}|${DRIVER}`)
const SENT_OF_IT = new RegExp(`"61001"|${PLATE}|${DRIVER}`)
const LISTS_AND_RIGHTS = /page-query|select-for-page|query-condition|get-user-resource-list/

/** Analytics go out in batches, a little later: what happened in the first company is rightly told under its name. */
function toldSince(request: Request, time: number) {
  const body = request.postData() ?? ''
  // Other requests are judged by their whole body. Only these batches are cut down to the events
  // since the change.
  if (!request.url().includes('project=match')) return body
  const { events } = JSON.parse(body) as { events: { time: number }[] }
  return JSON.stringify(events.filter(event => event.time >= time))
}

test.each([
  ['with all answers in', false],
  ['with its answers still under way', true],
])('nothing of the company before shows or is sent after a change %s', async (_, isSlow) => {
  const { page, tap, fill, see, tabs, toTab, route, settled } = await openApp({ as: 'owner' })
  const openFilter = () => page.getByRole('button', { name: /^筛选/ }).tap()
  const search = async (placeholder: string, text: string) => {
    await fill(placeholder, text)
    await tap('确定')
    await page.getByRole('dialog').waitFor({ state: 'hidden' })
    await page.getByRole('article').filter({ hasText: text }).first().waitFor()
  }
  async function changeTo(company: string) {
    await toProfile({ page, toTab })
    await tap('切换公司')
    await page.getByRole('article').filter({ hasText: company }).getByRole('button').tap()
    await see('切换公司成功')
    await expect.poll(route).toBe('/pages/home/index')
  }

  const firstTokens = new Set<string>()
  const noteToken = (request: Request) => firstTokens.add(request.headers().authorization ?? '')
  page.on('request', noteToken)
  await see(`货源号：${SOURCES.twoQuotes}`)
  await toTab('运单')
  await openFilter()
  await tap('司机姓名', 'radio')
  await search('请输入司机姓名', DRIVER)
  await toTab('收货')
  await openFilter()
  await search('请输入车牌号', PLATE)
  await settled()
  // Stops before the change, or the next company's tokens would count as the first one's.
  page.off('request', noteToken)
  // A request without the header has added an empty string, which alone would satisfy the check of
  // the size.
  firstTokens.delete('')
  expect(firstTokens.size).toBeGreaterThan(0)
  const isOfFirst = (request: Request) => firstTokens.has(request.headers().authorization)

  const held: (() => Promise<void>)[] = []
  if (isSlow) {
    await page.route(LISTS_AND_RIGHTS, async asked => {
      // The route stays in place after the change, so requests with another token must pass
      // through.
      if (!isOfFirst(asked.request())) return asked.continue()
      // The server answers now, for the first company. Only the delivery waits, so the page later
      // gets real but outdated data.
      const response = await asked.fetch()
      held.push(() => asked.fulfill({ response }))
    })
    for (const name of ['运单', '收货', '发货'] as const) {
      // Each tab has to add at least one held answer before the next is opened, so that all three
      // have something late to deliver.
      const before = held.length
      await toTab(name)
      await expect.poll(() => held.length).toBeGreaterThan(before)
    }
  }

  await changeTo('青枫物流')
  // Taken from the page's clock, not the test's, for the comparison with the times of events.
  const changedAt = await page.evaluate(() => Date.now())
  const sent: Request[] = []
  page.on('request', request => sent.push(request))
  // The listener above is already on, so requests that these late answers set off are checked as
  // well.
  await Promise.all(held.map(answer => answer()))
  for (const name of ['发货', '运单', '我的'] as const) {
    await toTab(name)
    await settled()
    // Of the covered pages as well.
    expect(await page.getByRole('main').first().textContent()).not.toMatch(SHOWN_OF_IT)
    expect(await tabs()).toEqual(['发货', '运单', '我的'])
  }
  // Without this, the check for leaks would also pass if the lists had asked for nothing at all.
  expect(sent.filter(request => request.url().endsWith('waybill-query/page-query'))).not.toEqual([])
  const leaks = sent.filter(request => isOfFirst(request) || SENT_OF_IT.test(toldSince(request, changedAt)))
  // Compares addresses and bodies instead of a count, so that a failure names the leaking request.
  expect(leaks.map(request => `${request.url()} ${request.postData()}`)).toEqual([])

  // Back in the first one, the lists start without their filters.
  await changeTo('云栈建材')
  await toTab('运单')
  await see(`运单号：${WAYBILLS.matchLoaded}`)
  await toTab('收货')
  await see(`运单号：${WAYBILLS.matchUnloaded}`)
})
