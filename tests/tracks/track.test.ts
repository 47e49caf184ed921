/*
 * Follows a waybill's track and its latest position on the map page of the running app, from the
 * drawn line and its playback to the list of points. Each test opens its own app through `openApp`
 * or `openWaybill`, and `control` sets up the sandbox for the requests that come next. Such a call
 * must therefore stand before the opening or the tap whose request it is meant for. The checks
 * also cover a source that fails, one that has already answered, and a waybill that isn't loaded
 * yet.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { typeInto } from '../typing'
import { openWaybill } from '../waybills/open-waybill'
import { mapOf } from './map'

test('the track of a signed waybill is drawn, played back and listed', async () => {
  // With 25 points the list has three pages, hence `1 / 3` below and the rows 11 to 20 on the
  // second.
  await control('track-points?count=25')
  const { page, tap, see, texts, back, settled } = await openApp({
    as: 'owner',
    path: mapOf(WAYBILLS.matchSigned, 10),
  })
  await see('轨迹定位查看')
  await page.locator('path[stroke="var(--track)"]').waitFor()
  expect(await texts('tab')).toEqual(['平台车辆轨迹', '司机轨迹'])
  await tap('轨迹止点')
  const entry = page.locator('article[aria-current=true]')
  await expect.poll(() => entry.innerText()).toMatch(/轨迹止点.*杭州市.*距卸货地偏移：\s*0(\.\d+)? KM/s)

  await tap('播放速度 x5')
  await tap('x1', 'menuitem')
  await tap('播放')
  const vehicle = page.getByRole('button', { name: '当前位置' })
  const start = await vehicle.boundingBox()
  // A larger y is further down the screen, so the vehicle has to move downwards by more than five
  // pixels.
  await expect.poll(async () => (await vehicle.boundingBox())!.y).toBeGreaterThan(start!.y + 5)
  await typeInto(page.getByRole('slider'), '20')
  await vehicle.waitFor({ state: 'detached' })

  // The addresses of the first page are held up for 1.5 seconds, so they are still due when the
  // list is turned to its second page.
  await control('fail?path=regeo&delay=1500')
  await tap('查看详情')
  await see('1 / 3')
  expect(
    await page.evaluate(
      `$krvoTrack.events.filter(e => e.event.includes('tra')).map(e => [e.event, 'evt_rpt_ts' in e.properties])`,
    ),
  ).toEqual([
    ['qhnhz_view_trajectory', false],
    ['cargo_btn_track_playback', false],
    ['cargo_btn_track_detail', false],
  ])
  await tap('下一页')
  const rows = page.getByRole('row').filter({ has: page.getByRole('cell') })
  await expect.poll(() => rows.first().innerText()).toMatch(/^11\s.*[省市]/s)
  const second = await rows.allInnerTexts()
  await settled()
  // `second` was copied before the late answers were in. An address written by its place in the
  // table, and not by its point, would show up as a difference here.
  expect(await rows.allInnerTexts(), 'after the late addresses of the first page').toEqual(second)
  expect(second.at(-1)).toMatch(/^20\s/)

  await back()
  await tap('司机轨迹', 'tab')
  await see('司机卸货打卡点距目的地偏差：')
  expect(await texts('heading')).not.toContain('轨迹起点')
  // Listening begins after both sources were shown once, so only a repeated query would be caught.
  const asked: string[] = []
  page.on('request', request => request.url().includes('/rdk-gps/') && asked.push(request.url()))
  await tap('平台车辆轨迹', 'tab')
  await see('轨迹起点')
  expect(asked, 'for a source that has answered already').toEqual([])
})

test('a row leads to the latest position; a source that fails says so and shows nothing of the other', async () => {
  const { page, tap, see, texts, command } = await openWaybill('card', WAYBILLS.matchLoaded)
  await command('查看定位')
  await see('实时定位查看')
  await see('当前为上次查询结果，点击下方「查询」获取最新数据')
  expect(await texts('tab')).toEqual(['平台车辆定位', '司机定位'])
  const card = page.getByRole('region', { name: '定位信息' })
  await expect.poll(() => card.innerText()).toMatch(/最新位置：\s*\S+[省市].*距卸货地距离：\s*\d+/s)

  // This failure is used up by the first query of the tab; the tap on 查询最新定位 gets an answer again.
  await control('fail?path=query-driver-location&status=500')
  await tap('司机定位', 'tab')
  await see('未获取到司机轨迹定位数据')
  expect(await card.innerText()).toMatch(/最新位置：\s*-/)
  await tap('查询最新定位')
  await expect.poll(() => card.innerText()).toMatch(/最新位置：\s*\S+[省市]/)
})

test('a lorry with a device begins on it; the platform’s track lists all stops', async () => {
  const { tap, see, texts } = await openApp({ as: 'owner', path: mapOf(WAYBILLS.tmsStopsUnloaded, 10) })
  await see('设备服务商：')
  await see('轨迹起点')
  expect(await texts('tab')).toEqual(['设备轨迹（辰途车联）', '平台车辆轨迹', '司机轨迹'])
  await tap('平台车辆轨迹', 'tab')
  await see('装货途径1')
  expect((await texts('heading')).slice(-5)).toEqual([
    '出发地',
    '装货途径1',
    '装货途径2',
    '卸货途径1',
    '目的地',
  ])
})

test('a waybill that can’t be read is tried again, and one that isn’t loaded says why it has no track', async () => {
  // The failure meets the reading of the waybill at the opening, so its status is unknown at
  // first. The next query reads it again, and the message can name 待确认.
  await control('fail?path=waybill-query/detail&status=500')
  const { tap, see } = await openApp({ as: 'owner', path: mapOf(WAYBILLS.matchCreated, 10) })
  await see('运单状态未就绪，暂不支持查询所有轨迹')
  await tap('查询最新轨迹')
  await see('当前运单状态为待确认，暂不支持查询所有轨迹')
  await tap('查看详情')
  await see('暂无轨迹数据')
})
