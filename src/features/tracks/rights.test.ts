/*
 * Checks that the first code that isn't blank decides whether a device's track is shown, and that
 * a matching id suffices too.
 */
import { expect, test } from 'vitest'
import { may } from '@/store/rights'
import { TrackRights } from './rights'

const CODE = 'btnDeviceTrackLook'

test.each([
  [{ styleName: ' ', code: '', actionName: CODE }, true],
  [{ styleName: 'btnOther', code: CODE }, false],
  [{ id: CODE, styleName: 'btnOther' }, true],
])('%j shows the track of a device: %s', (item, shows) => {
  expect(may(TrackRights.device, [item])).toBe(shows)
})
