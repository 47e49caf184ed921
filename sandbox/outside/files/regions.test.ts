// @vitest-environment node
import { expect, test } from 'vitest'
import type { RegionItem } from '../../../src/api/places/regions'
import { startSandbox } from '../../server/start'
import { regions as onTheMap } from '../maps/regions'

// Fetches the file from a running sandbox, so the route is tested along with the data.
test('the region file joins the whole country, and names every region as the map does', async () => {
  const sandbox = await startSandbox({ quiet: true })
  const answer = await fetch(`${sandbox.outsideUrl}/assets/dev/hqzn/platformResource/region/region_all.json`)
  const regions = new Map(((await answer.json()) as RegionItem[]).map(region => [region.code, region]))
  await sandbox.close()

  // Each region below the country must have a parent exactly one level up: a district of level 5
  // needs a city of level 4. A missing parentCode finds nothing and counts as adrift.
  const adrift = [...regions.values()].filter(
    ({ level, parentCode = '' }) => level > 2 && regions.get(parentCode)?.level !== level - 1,
  )
  expect(adrift).toEqual([])
  expect(regions.get('320214')).toMatchObject({ name: '新吴区', parentCode: '320200', pinyin: 'xinwuqu' })
  expect(onTheMap.filter(({ adcode, name }) => regions.get(adcode)?.name !== name)).toEqual([])
})
