/*
 * Checks the swap of a shipment's two places, and the wording of its mileage around the rounding
 * limits.
 */
import { expect, test } from 'vitest'
import { newAddress } from '@/features/places/address/address'
import { createDefaultPublishForm } from '../form/new-form'
import { mileageText } from './mileage-text'
import { readSide, spellSide, swapSides } from './sides'

test('swapped places take their ids and units along, and leave the line and the times behind', () => {
  // Each place has fields that the other lacks, so a value left over from before the swap would
  // break the comparison.
  const port = newAddress({ id: '1', detail: '港区', longitude: '121.2', unitId: '7', opensAt: '08:00' })
  const yard = newAddress({ id: '2', detail: '堆场', contact: '钱慧', unitName: '南方钢材' })
  const info = { ...createDefaultPublishForm().shippingInfo, lineId: '9', loadStime: '2026-12-20 08:00:00' }
  Object.assign(info, spellSide('load', port), spellSide('unload', yard))

  // The patch is read from both sides before anything is assigned, so neither place overwrites the
  // other too early.
  Object.assign(info, swapSides(info))
  expect([readSide(info, 'load'), readSide(info, 'unload')]).toEqual([yard, port])
  expect(info).toMatchObject({
    sendAddrId: '2',
    lineId: '',
    loadStime: '2026-12-20 08:00:00',
    unloadStime: '',
  })
})

test.each([
  ['', '填写详细地址后预估总里程'],
  ['0', '填写详细地址后预估总里程'],
  ['499', '预估里程：0.5KM'],
  ['1499', '预估里程：1KM'],
  ['1500', '预估里程：2KM'],
])('"%s" metres read %s', (metres, text) => expect(mileageText('success', metres)).toBe(text))
