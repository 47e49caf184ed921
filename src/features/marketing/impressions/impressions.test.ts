/*
 * Sends impressions through the real tracker and reads back which properties the event carries,
 * with and without usable `extendInfo`.
 */
import { expect, test } from 'vitest'
import { globalTracker } from '@/utils/track'
import { trackAdImpression } from '.'

const resource = { id: 5, locationId: 202, resourceFrom: 1, showSecond: 3, resourceTitle: '春耕' }
const propertiesOf = (extendInfo?: string) => {
  trackAdImpression({ ...resource, extendInfo }, 1000)
  return globalTracker.events.at(-1)!.properties
}

// With an `adPoint`, its neighbours such as `other` are left out of the event. Without one the
// whole record counts: its resourceId 8 replaces the item's 5, but its sortNo 9 yields to the
// default 1.
test.each([
  [
    '{"adPoint":{"planId":7,"unitList":[{"unitId":1}]},"other":1}',
    { plan_id: 7, unit_list: '[{"unit_id":1}]' },
  ],
  ['{"planId":7,"sortNo":9,"resourceId":8}', { plan_id: 7, sort_no: 1, resource_id: 8 }],
])('an impression tells what the resource brings along: %s', (extendInfo, told) => {
  expect(propertiesOf(extendInfo)).toMatchObject({
    ad_position: 202,
    view_duration_ms: 3000,
    timestamp: 1000,
    ...told,
  })
})

// The text 'null' parses without an error, yet holds nothing to add.
test.each([undefined, 'not JSON', 'null'])('%s brings nothing along', extendInfo => {
  const properties = propertiesOf(extendInfo)
  expect(properties).toMatchObject({ ad_position: 202, resource_id: 5, sort_no: 1 })
  expect(properties).not.toHaveProperty('timestamp')
})
