// @vitest-environment node
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startSandbox } from '../../server/start'

let sandbox: Awaited<ReturnType<typeof startSandbox>>
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
afterAll(() => sandbox.close())

async function ask<Answer>(path: string, query: Record<string, string>) {
  // The query comes after the default key, so a test can replace it, as the next one does with an
  // empty key.
  const asked = new URLSearchParams({ key: 'any', ...query })
  const answer = await fetch(`${sandbox.outsideUrl}/map${path}?${asked}`)
  return (await answer.json()) as Answer
}
const names = (list: { name: string }[]) => list.map(({ name }) => name)

test('without a key the service refuses', async () => {
  const refusal = { status: '0', info: 'INVALID_USER_KEY' }
  expect(await ask('/v3/geocode/regeo', { location: '116.4,39.9', key: '' })).toEqual(refusal)
})

test('a place is found by a part of its name, in the city that was asked for', async () => {
  const tips = async (city: string) => {
    const query = { keywords: '不锈钢', city, citylimit: 'true' }
    return names((await ask<{ tips: { name: string }[] }>('/v3/assistant/inputtips', query)).tips)
  }
  // Every code starts with the empty string, so an empty city leaves out no place.
  expect(await tips('')).toEqual(['南方不锈钢市场', '澜石不锈钢市场'])
  // The region code is cut to 3202 and matched as a prefix; the telephone code and the name must
  // match whole.
  for (const wuxi of ['320200', '0510', '无锡市']) expect(await tips(wuxi)).toEqual(['南方不锈钢市场'])
  expect(await tips('110000')).toEqual([])
})

test.each([
  ['金枫路88号', '320506', ['吴中区']],
  ['金枫路88号', '320200', ['锡山区', '惠山区', '滨湖区', '梁溪区', '新吴区', '江阴市', '宜兴市']],
  ['江苏省无锡市江阴市滨江路5号', '', ['江阴市']],
  ['江苏省无锡市江阴市滨江路5号', '320500', []],
  ['无名路9号', '320506', []],
])('the street %s lies in the districts of %s', async (keywords, city, districts) => {
  // An empty city also turns the limit off.
  const query = { keywords, city, citylimit: String(Boolean(city)) }
  const { tips } = await ask<{ tips: { district: string; name: string; location: string }[] }>(
    '/v3/assistant/inputtips',
    query,
  )
  // Strips everything up to the last 省 or 市 that still has two characters after it, so 江苏省无锡市江阴市
  // leaves 江阴市 and not an empty string.
  expect(tips.map(({ district }) => district.replace(/.*[省市](?=..)/, ''))).toEqual(districts)
  for (const { name, location } of tips) {
    expect(name).toMatch(/^..路\d+号$/)
    expect(location).toMatch(/^\d+\.\d+,\d+\.\d+$/)
  }
})

test('the place search forgives what the tips do not', async () => {
  const keywords = '江苏省无锡市南方不锈钢市场8栋'
  // A tip must hold the typed text in one unbroken run, and the 8栋 at the end prevents that.
  expect(await ask('/v3/assistant/inputtips', { keywords })).toMatchObject({ status: '1', tips: [] })
  // The likeness goes by pairs of characters: at least 11 of these 14 occur in the market's area
  // and name, well over the half that findPlaces asks for.
  const { pois } = await ask<{ pois: object[] }>('/v5/place/text', { keywords, offset: '1' })
  expect(pois).toMatchObject([
    { name: '南方不锈钢市场', cityname: '无锡市', pcode: '320000', adcode: '320214' },
  ])
  expect(await ask('/v5/place/text', { keywords: '火星基地' })).toMatchObject({ status: '1', pois: [] })
})

test('a point gets the address of what is near it; the open sea has none', async () => {
  const market = { location: '120.3601,31.5231', extensions: 'all' }
  // Within 100 metres the name stands without direction or distance. The list must have exactly
  // five entries: the market and its four surroundings.
  expect(await ask('/v3/geocode/regeo', market)).toMatchObject({
    regeocode: {
      formatted_address: '江苏省无锡市新吴区旺庄街道南方不锈钢市场',
      addressComponent: { province: '江苏省', city: '无锡市', district: '新吴区', adcode: '320214' },
      pois: [{ name: '南方不锈钢市场' }, {}, {}, {}, {}],
    },
  })
  // The first point is over 100 metres from the palace, so direction and distance join the name,
  // and its city is empty because it equals the province. The second is more than 600 km from any
  // known place.
  const several = { location: '116.397,39.9278|0,0', batch: 'true' }
  expect(await ask('/v3/geocode/regeo', several)).toMatchObject({
    regeocodes: [
      { formatted_address: '北京市东城区东华门街道故宫博物院北1.1公里', addressComponent: { city: [] } },
      { formatted_address: [], addressComponent: { adcode: [] } },
    ],
  })
})

test('a region shows its parts as deep as asked', async () => {
  interface Region {
    name: string
    center: string
    districts: Region[]
  }
  const find = async (keywords: string, subdistrict: string) =>
    (await ask<{ districts: Region[] }>('/v3/config/district', { keywords, subdistrict })).districts[0]

  const jiangsu = await find('江苏省', '2')
  expect(names(jiangsu.districts)).toHaveLength(13)
  // Index 1 is Wuxi because cities keep the order in which the landmarks first mention them.
  expect(names(jiangsu.districts[1].districts)).toContain('新吴区')
  // A region's centre is the point of its first landmark. Depth 0 empties the list of parts.
  expect(await find('320200', '0')).toMatchObject({ name: '无锡市', center: '120.302,31.576', districts: [] })

  // Sends a district's centre back as a point: the nearest landmark there must belong to the same
  // district.
  const { center: location } = await find('余杭区', '0')
  expect(await ask('/v3/geocode/regeo', { location })).toMatchObject({
    regeocode: { addressComponent: { city: '杭州市', district: '余杭区' } },
  })
})

test('the road from Wuxi to Shanghai is as long as one would think', async () => {
  interface Path {
    distance: string
    duration: string
    polyline: string
  }
  const query = { origin: '120.302,31.576', destination: '121.4737,31.2305' }
  const { route } = await ask<{ route: { paths: Path[] } }>('/v3/direction/driving', query)
  const [{ distance: metres, duration, polyline }] = route.paths
  // The straight line is already about 118 km, so the road must be somewhat longer.
  expect(Number(metres)).toBeGreaterThan(125_000)
  expect(Number(metres)).toBeLessThan(180_000)
  // With 0 digits this allows half an hour either way. At 18 metres per second, 2.5 hours are 162
  // km, a tighter limit than the one above.
  expect(Number(duration) / 3600).toBeCloseTo(2, 0)
  expect(polyline).toMatch(/^120\.302000,31\.576000;.+;121\.473700,31\.230500$/)
})

test('what is offered as nearby is near', async () => {
  const port = { location: '121.22,31.63', extensions: 'all' }
  const { regeocode } = await ask<{ regeocode: { pois: { name: string }[] } }>('/v3/geocode/regeo', port)
  // The order follows from the offsets in SURROUNDINGS: the east gate is about 200 metres from the
  // port's own point, the filling station about 610. The exact list also shows that nothing of
  // another place lies within 3 km.
  expect(names(regeocode.pois)).toEqual([
    '太仓港',
    '太仓港东门',
    '太仓港停车场',
    '太仓港北门',
    '太仓港加油站',
  ])
})
