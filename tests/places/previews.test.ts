/*
 * Opens the address and route previews with their data in the page's address, and checks the
 * labels, the road and the scale on the map. The later tests cover map code that fails to load and
 * data that can't be drawn, where the page must leave by itself.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const load = {
  latitude: 31.5231,
  longitude: 120.3601,
  shortName: '南方不锈钢市场',
  regionText: '江苏省无锡市',
}
/**
 * The coordinates are strings here and numbers in `load`; the pages take both. The label is the
 * short name joined to the region or, as here, to the detail.
 */
const unload = { latitude: '31.362', longitude: '121.58', shortName: '外高桥港区', detail: '港华路' }

const preview = (page: 'address' | 'route', data: object) => ({
  as: 'owner',
  path: `/subs/common/preview-${page}/index?data=${encodeURIComponent(JSON.stringify(data))}`,
})

test('a route shows both ends and the road between them, also without tiles', async () => {
  // Each tile is a request of its own, hence the high count.
  await control('fail?path=/map-tiles/&status=500&times=1000')
  const { page, see } = await openApp(preview('route', { load, unload }))
  await see('南方不锈钢市场-江苏省无锡市')
  for (const name of ['装货地', '卸货地']) {
    const { x, width } = (await page.getByRole('button', { name }).boundingBox())!
    expect(x > 0 && x + width < page.viewportSize()!.width, `${name} is in sight`).toBe(true)
  }
  // A path like `M…L…` splits into two pieces at its one `L`, which is a straight line. More than
  // two pieces mean a road with bends.
  const bends = async () =>
    (await page.locator('path[stroke="var(--route)"]').getAttribute('d'))!.split('L').length
  await expect.poll(bends).toBeGreaterThan(2)
})

test('a label is text, and stays where the user dragged it when the window changes', async () => {
  const { page, see, tap } = await openApp(
    preview('address', { ...load, shortName: '<b>仓库</b>%', regionText: '' }),
  )
  await see('<b>仓库</b>%')
  await see('100 m')
  await tap('缩小')
  await see('200 m')

  const left = async () => (await page.getByRole('button', { name: '仓库' }).boundingBox())!.x
  const before = await left()
  await page.mouse.move(100, 600)
  await page.mouse.down()
  await page.mouse.move(180, 600, { steps: 4 })
  // A finger that rests gives the map no swing.
  await page.waitForTimeout(200)
  await page.mouse.up()
  await page.setViewportSize({ width: 350, height: 700 })
  // The drag moves the label by 180 − 100 = 80. The map keeps its centre, which shifts left by 20,
  // half of the width that the window loses.
  await expect.poll(async () => Math.abs((await left()) - (before + 80 - 20))).toBeLessThan(3)
})

test("when the map's code doesn't come, a tap fetches it again", async () => {
  const { page, see, tap } = await openApp({ as: 'owner' })
  await page.route(/leaflet.*\.js/, route => route.abort(), { times: 1 })
  // A new hash alone would not load the page again; the added `?again` makes it a different
  // address, so the map's code is really fetched, and aborted once.
  await page.goto(`${new URL(page.url()).origin}/?again#${preview('address', unload).path}`)
  await tap('地图加载失败，点击重试')
  await see('外高桥港区-港华路')
})

// Blank coordinates and the point 0,0 both count as invalid. `%7B` decodes to a lone `{`, which is
// no complete JSON.
test.each([
  ['地址坐标无效，无法预览', preview('address', { latitude: '', longitude: 120 })],
  ['线路坐标无效，无法预览', preview('route', { load, unload: { latitude: 0, longitude: 0 } })],
  ['预览参数异常', { as: 'owner', path: '/subs/common/preview-route/index?data=%7B' }],
])('"%s" is said, and the page goes back', async (text, options) => {
  const { page, see } = await openApp(options)
  await see(text)
  await page.locator('[data-route*="preview"]').waitFor({ state: 'detached' })
})
