/*
 * Follows the invitation campaign from both sides: the inviter who shares a code and reads
 * records, and the invited user who arrives through the transit page. Some tests open the app
 * twice, as different accounts, because what one side does must show on the other. Failures set
 * through control come before the step that meets them. The last tests check what an account must
 * complete before it may invite: certification, a real name or a face check.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const CAMPAIGN = '/subs/user/recruit/index'
/**
 * Where an invitation leads. The code comes as identifyCode in a shared link or as scene, and the
 * tests use both.
 */
const TRANSIT = '/subs/user/recruit/activity-transit'

test('an inviter reads their records and the rules, and saves their poster', async () => {
  const { page, see, tap, toTab, texts, back } = await openApp({ as: 'owner' })
  await toTab('我的')
  await tap('邀请发货')
  await see('昆山文舟... | 3天后失效')
  await expect.poll(() => texts('tab')).toEqual(['进行中(2)', '已完成(1)', '已失效(1)', '邀请失败(1)'])
  await tap('已完成(1)', 'tab')
  await see('已得50元')

  await tap('规则')
  await page.getByText('已产生运单的用户不能被邀请').waitFor()
  await back()

  await tap('面对面扫码')
  await page.getByRole('img', { name: '邀请海报' }).waitFor()
  // The download can start as soon as the button is tapped, so the wait for it is set up before.
  const saved = page.waitForEvent('download')
  await tap('保存图片')
  await saved
  await see('已保存到相册')
})

test('rules that come as HTML keep their look, but run, load and cover nothing', async () => {
  // Holds one example of each danger: a class that would cover the page, a background that loads,
  // a fixed position, a script in onerror and a javascript: link. Of the styles, color and the
  // plain blue background survive.
  const activityIntroduce =
    '<p class="van-overlay" style="color:red;background:url(x) blue;position:fixed">第一条<img src="x" onerror="document.title=1"><a href="javascript:1" style="inset:0">详情</a></p>'
  await control(
    `fail?path=valid-activity&model=${encodeURIComponent(JSON.stringify({ id: '7001', activityIntroduce }))}`,
  )
  const { page, tap } = await openApp({ as: 'owner', path: CAMPAIGN })
  await tap('规则')
  // Compares the whole markup, so one attribute too many fails the test.
  expect(await page.locator('.rules').innerHTML()).toBe(
    '<p style="color:red;background-color:blue">第一条<img><a>详情</a></p>',
  )
})

test('nothing is shared without the inviter’s code', async () => {
  // Two failures last through the opening and the first tap. The second tap then gets the code and
  // shares it.
  await control('fail?path=getInvite&status=500&times=2')
  const { page, see, tap, settled } = await openApp({ as: 'owner', path: CAMPAIGN })
  // Puts the shared address into the page's title, where the test can read it.
  await page.evaluate(() => {
    navigator.share = async shared => void (document.title = shared?.url ?? '')
  })
  await settled()
  await tap('微信分享赚钱')
  await see('活动信息未加载，请稍后再试')
  expect(await page.title()).not.toContain(TRANSIT)

  await tap('微信分享赚钱')
  await expect.poll(() => page.title()).toContain(`${TRANSIT}?identifyCode=YQ82001`)

  // A browser shares only soon after a tap, which a slow network can outlast.
  await page.evaluate(() => {
    // This is how a browser refuses to share when the tap is too long ago. The app then falls back
    // to the poster instead of showing nothing.
    navigator.share = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  })
  await tap('微信分享赚钱')
  await page.getByRole('img', { name: '邀请海报' }).waitFor()
})

test('counts that didn’t come are asked for again, by the list’s retry and on the way to the rewards', async () => {
  await control('fail?path=/invite/detail&status=500')
  // The list has to fail as well, or there would be no retry to tap. That one tap must bring back
  // the counts too.
  await control('fail?path=/invite/record&status=500')
  const first = await openApp({ as: 'owner', path: CAMPAIGN })
  await first.settled()
  await first.tap('重试')
  await expect.poll(() => first.texts('tab')).toContain('进行中(2)')

  // Only the counts fail this time, so no retry is at hand, and the way to the rewards has to ask
  // for them again.
  await control('fail?path=/invite/detail&status=500')
  const second = await openApp({ as: 'owner', path: CAMPAIGN })
  await second.settled()
  await second.tap('奖励明细')
  await second.see('可领取（元）')
})

test('a visitor follows an invitation through the login, and shows in the inviter’s records', async () => {
  const { tap, fill, route } = await openApp({ path: `${TRANSIT}?identifyCode=abc` })
  await expect.poll(route).toBe('/subs/login/login/index')
  await fill('请输入用户名', 'owner')
  await fill('请输入密码', 'owner123')
  await tap('登录')
  await tap('同意并登录')
  // The login goes on to the invitation's result and not to the home page, so the code has
  // outlived the detour.
  await expect.poll(route).toBe('/subs/user/recruit/relate-h5')
  await tap('去发货')
  await expect.poll(route).toBe('/pages/home/index')

  // The visitor logged in as a user who already has a waybill, so the invitation ends among the
  // failed ones, with that reason.
  const inviter = await openApp({ as: '13800000008', path: CAMPAIGN })
  await inviter.tap('邀请失败(1)', 'tab')
  await inviter.see('赵云川')
  await inviter.see('该用户已产生运单')
})

test('what an invited company does shows in its record, and pays the inviter', async () => {
  // The same code that the owner shares, this time as scene.
  const invitee = await openApp({ as: '13800000007', path: `${TRANSIT}?scene=YQ82001` })
  await invitee.see('企业权益')
  // Lets the invited side finish its requests before the inviter's records are read.
  await invitee.settled()

  const { page, see, tap, back } = await openApp({ as: 'owner', path: CAMPAIGN })
  const steps = () =>
    page.locator('.paged-list__row', { hasText: '许禾川' }).locator('li span').allInnerTexts()
  await expect.poll(steps).toEqual(['+10', '运费券', '+50'])

  // Changes the company while the inviter's page is open. Going to the rewards and back must be
  // enough to turn '+10' into '已得10元', without a reload.
  await control('company?companyId=61004&businessLicenseStatus=3')
  await tap('奖励明细')
  // 10 more than the 118 that they had, and 68 for the fifth certified company.
  await see('196.00')
  await back()
  await expect.poll(steps).toEqual(['已得10元', '运费券', '+50'])
})

test('a code that holds signs of an address arrives whole', async () => {
  const code = 'a&redirect=/x#b'
  const { page, open } = await openApp({ as: '13800000005' })
  const bound = page.waitForRequest(/invite\/bind/)
  // Unencoded, the code would end at its '&', and the '#' would cut off the rest. The link also
  // holds another identifyCode, over which scene wins.
  await open(`${TRANSIT}?identifyCode=other&scene=${encodeURIComponent(code)}`)
  expect((await bound).postDataJSON().inviteCode).toBe(code)
})

test('a company without certification is led to it', async () => {
  const { see, tap, route } = await openApp({ as: '13800000007', path: CAMPAIGN })
  await tap('微信邀请')
  await see('完成企业认证')
  await tap('立即认证')
  await expect.poll(route).toBe('/subs/user/profile/index')
})

test('a person without a real name is led to that, and their tap is counted all the same', async () => {
  const { page, see, tap, route } = await openApp({ as: '13800000005', path: CAMPAIGN })
  await tap('微信分享赚钱')
  await see('完成实名认证')
  await tap('立即认证')
  await expect.poll(route).toBe('/subs/login/identity/index')
  // For an array, toMatchObject also compares the length, so the tap must be counted exactly once.
  expect(await page.evaluate(`$krvoTrack.events.filter(e => /^recruit_/.test(e.event))`)).toMatchObject([
    { event: 'recruit_wcinvite', properties: { activity_id: '7001', activity_name: '货主招募' } },
  ])
})

test('a person shows their face first, which counts for the campaign only', async () => {
  const { page, tap } = await openApp({ as: '13800000004', path: CAMPAIGN })
  await tap('面对面扫码')
  await tap('人脸核验')
  // The check itself succeeds, but the answer about it gets lost on the way.
  await control('fail?path=check-face-result&lose=1')
  const lost = page.waitForEvent('requestfailed', request => request.url().includes('check-face-result'))
  await page.frameLocator('iframe').getByRole('button', { name: '识别成功' }).tap()
  await lost
  // A face shown for the campaign must leave no live_cert_result behind, which would let it count
  // elsewhere.
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain('live_cert_result')

  // The next tap asks again what became of the check, however long that takes.
  await control('fail?path=check-face-result&delay=1500')
  await tap('面对面扫码')
  await page.getByRole('img', { name: '邀请海报' }).waitFor()
})
