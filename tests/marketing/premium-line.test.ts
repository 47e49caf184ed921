/*
 * Checks the sign-up for premium lines, mostly by the request that a filled form sends. One test
 * goes through the whole form as a shipper, with its refusals on the way, and one as a driver when
 * the configuration can't be had. Both use sent, which ties a tap to the request it causes. The
 * sign-up then goes through the shared tests for a bad day, which need only a way to prepare and
 * send it.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { holdOnABadDay } from '../bad-day'
import { typeInto } from '../typing'

const SIGNUP = '/subs/activity/premium-line/signup'
type App = Awaited<ReturnType<typeof openApp>>

/**
 * Starts to listen and to send together, since the request may leave before send has resolved.
 * Gives back the parsed body, whatever the platform answers.
 */
async function sent({ page }: App, send: () => Promise<unknown>) {
  const [request] = await Promise.all([page.waitForRequest('**/premium-route/signup'), send()])
  return request.postDataJSON()
}

test('a shipper signs up for two routes, in the order of their ticks', async () => {
  const app = await openApp({ path: '/subs/activity/premium-line/index', as: 'owner' })
  const { page, tap, see, route, back } = app
  await tap('报名精品专线')
  await see('无锡-上海')
  await tap('立即提交')
  await see('请选择活动路线')

  await tap('青岛-烟台', 'checkbox')
  await tap('无锡-上海', 'checkbox')
  const freight = page.getByRole('group', { name: '青岛-烟台' }).getByRole('textbox')
  // Read as a number this is 99, one below the lower bound of 100.
  await typeInto(freight, '099')
  await tap('立即提交')
  await see('请输入合理区间100-10000')
  await typeInto(freight, '1250')

  await page.getByText('请选择货物类型').tap()
  await tap('金属钢材', 'checkbox')
  await tap('建材石材', 'checkbox')
  await tap('确定')
  // Metal was ticked first, yet stands second here and in the request. Unlike the routes, the
  // cargo types don't keep the order of the ticks.
  await page.getByText('建材石材/金属钢材').tap()
  await tap('煤炭矿产', 'checkbox')
  // Closed without confirming, so the third type must not reach the request.
  await tap('关闭')
  await page.getByText('请选择日期').tap()
  await page.locator('.van-calendar__day[tabindex]').first().tap()
  await tap('确定')

  await tap('《精品专线活动协议》', 'link')
  await expect.poll(route).toBe('/subs/settings/web-view/privacy-web-view')
  // The form must still be filled after the visit to the agreement, as the request below shows.
  await back()
  await tap('立即提交')
  await see('您需要同意精品专线活动协议，才能报名成功。')
  expect(await sent(app, () => tap('同意'))).toMatchObject({
    userType: 10,
    phone: '13800000001',
    selectedRoutes: ['青岛-烟台', '无锡-上海'],
    expectedFreight: { '青岛-烟台': 1250 },
    agreementAccepted: true,
    cargoTypes: ['建材石材', '金属钢材'],
    shipDates: [expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
  })
  await see('您已成功报名精品专线')
  expect(await app.texts('listitem')).toEqual(['青岛-烟台', '无锡-上海'])
  await tap('返回')
  await expect.poll(route).toBe('/pages/home/index')
})

test('without a configuration a visitor gets the usual routes, and as a driver sends nothing of a shipper', async () => {
  await control('fail?path=activity-config&status=500')
  const app = await openApp({ path: SIGNUP })
  const { page, tap, see, fill } = app
  await fill('请输入企业名称', '南方钢材')
  // The letter and the space are dropped: '139a1273 0418' becomes 13912730418.
  await fill('请输入手机号', '139a1273 0418')
  await tap('司机', 'radio')
  await tap('宝鸡-西安', 'checkbox')
  await page.getByText('请选择车长').tap()
  await tap('9.6米', 'checkbox')
  await tap('确定')
  await tap('同意协议', 'checkbox')
  const request = await sent(app, () => tap('立即提交'))
  expect(request).toMatchObject({ userType: 20, phone: '13912730418', truckLengths: ['9.6'], truckTypes: [] })
  // The company name was filled in before the switch to driver, so it must be left out when
  // sending and not merely be hidden.
  expect(request).not.toHaveProperty('companyName')
  await see('线路宝鸡-西安未开放报名')
  // A refused sign-up stays on the form, where the user can choose another route.
  expect(await app.route()).toBe(SIGNUP)
})

holdOnABadDay([
  {
    name: '报名精品专线',
    path: SIGNUP,
    async prepare({ tap }) {
      await tap('无锡-上海', 'checkbox')
      // With the agreement ticked, the tap on submit sends at once instead of opening the question
      // about it first.
      await tap('同意协议', 'checkbox')
    },
    send: app => app.tap('立即提交'),
    operation: 'premium-route/signup',
    again: '您已成功报名精品专线',
  },
])
