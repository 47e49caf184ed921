/*
 * Checks the rules for correcting a waybill: locks, deficit, photo changes, the chosen address,
 * complaints and the destination sent. Only the address book's page and the distance request are
 * replaced; the rest runs for real. Most cases start from one unloaded waybill and pass in the
 * fields that differ.
 */
import { expect, test, vi } from 'vitest'
import { newAddress } from '@/features/places/address/address'
import { chooseAddress } from './choose-address'
import { complaintAbout, destinationOf, type Modification } from './command'
import { createModifyWaybillForm, deficitOf, locksOf } from './form'
import { groupPhotos, noteSaved, noteSent, photoChanges } from './photos'

/**
 * Vitest moves vi.mock above the imports, so the mock that its factory uses has to be hoisted too.
 */
const chooseBookAddress = vi.hoisted(() => vi.fn())
// The rest of the module stays real, since chooseAddress also needs its cutAddress.
vi.mock('@/features/shipment/places/choose-place', async original => ({
  ...(await original<object>()),
  chooseBookAddress,
}))
vi.mock('@/api/places/addresses', () => ({
  getDisAndTime: async () => ({ model: { transportMileage: 5200 } }),
}))

/**
 * 410 is the loading's node and 420 the unloading's.
 */
const NODES = [
  { wabillStatus: '410', wabillStatusId: 'N1' },
  { wabillStatus: '420', wabillStatusId: 'N2' },
]
/**
 * The departure has no coordinates, so a way can be measured only after the loading has been
 * chosen anew.
 */
const ENDS = {
  departureDetail: '港区1号',
  destinationDetail: '仓库路2号',
  destinationLng: '121',
  destinationLat: '31',
}

function modificationOf(more: Partial<Modification> = {}): Modification {
  // An explicit `ends: undefined` survives the spread, where a destructuring default would put
  // ENDS back. The last test depends on it.
  const { ends } = { ends: ENDS, ...more }
  // In kilograms; the form shows them as 30.5 and 30.25 tonnes.
  const weights = { loadWeight: 30_500, unloadWeight: 30_250 }
  return {
    waybillId: 'YD1',
    ends,
    form: createModifyWaybillForm({ detail: { unitPrice: 70 }, weights, ends }),
    locks: locksOf('420', [], false),
    switches: { hasWatermark: false, hidden: [], required: ['1', '2'] },
    ...more,
  }
}

// 416 lies between loading and unloading. 540 doesn't count as unloaded although it is the larger
// number, so codes can't be compared by size.
test.each([
  ['100', [], { loadTime: false, address: true, rest: true }],
  ['416', [], { loadTime: true, address: false, rest: true }],
  ['420', [], { loadTime: true, address: false, rest: false }],
  ['540', ['410'], { loadTime: true, address: false, rest: true }],
])('status %s after the nodes %j, watched by risk control', (status, nodes, locked) => {
  const { load, unload } = locksOf(status, nodes, true)
  expect({ loadTime: load.time, address: unload.address, rest: unload.rest }).toEqual(locked)
})

// 30 and 30.00004 differ by 0.00004, which is cut to nothing at four decimals, so no deficit is
// shown.
test.each([
  ['30.5', '30.25', { label: '亏吨', text: '0.25吨' }],
  ['30.1', '30.3', { label: '涨吨', text: '0.2吨' }],
  ['30', '30.00004', undefined],
  ['30', '', undefined],
  ['', '30', undefined],
])('loaded %j and unloaded %j', (loaded, unloaded, deficit) => {
  const { form } = modificationOf()
  form.load.net = loaded
  form.unload.net = unloaded
  expect(deficitOf(form)).toEqual(deficit)
})

test('of two photos without a key only the removed one is deleted', () => {
  const file = (attachmentId: string) => ({
    attachmentId,
    busId: 'N1',
    wabillStatus: '420',
    attachmentUrl: 'https://a/b.png',
  })
  const files = [file('A'), file('B'), file('C')]
  // The files carry the unloading's status but name the loading's node, and the named node wins.
  expect(groupPhotos('unload', NODES, files).loaded).toEqual([])

  const node = groupPhotos('load', NODES, files)
  // Files without a type are sorted into list 13; this takes out A.
  node.lists[13].shift()
  node.lists[1].push({ attachmentOssKey: 'https://new', url: 'https://new', attachmentName: '' })
  expect(photoChanges(node, 'YD1')).toMatchObject({
    deleted: [{ attachmentId: 'A' }],
    inserted: [
      { attachmentId: 'https://new', attachmentType: '1', attachmentNo: 0, busId: 'N1', name: '图片' },
    ],
  })
})

test('what a save without an answer has stored is not sent again, and can be deleted', () => {
  const node = groupPhotos('load', NODES, [{ attachmentId: 'A', busId: 'N1', attachmentType: 1 }])
  const photo = (url: string) => ({ attachmentOssKey: url, url, attachmentName: '' })
  node.lists[13] = ['kept', 'removed', 'lost'].map(name => photo(`https://files/${name}.png?sign=1`))
  // Now the three photos count as possibly stored. The next line drops one of them and adds a
  // fourth that never went out.
  noteSent(node)
  node.lists[13] = [node.lists[13][0], node.lists[13][2], photo('https://files/later.png')]
  // A colleague has deleted the first photo meanwhile, and added another.
  const files = ['kept', 'removed', 'theirs'].map(name => ({
    attachmentId: name,
    orgAttachmentUrl: `${name}.png`,
  }))
  // 'kept' and 'removed' get their records, and A is forgotten as it is gone from the files.
  // 'theirs' was never in this node, so it isn't deleted.
  noteSaved(node, files)
  expect(photoChanges(node, 'YD1')).toMatchObject({
    deleted: [{ attachmentId: 'removed' }],
    inserted: [
      { attachmentUrl: 'https://files/lost.png?sign=1' },
      { attachmentUrl: 'https://files/later.png' },
    ],
  })
})

// A name without a phone still replaces both, so the old 138 must not end up beside a new name.
// Only an entry without either keeps the current contact.
test.each([
  [
    { contact: '钱国梁', phone: '' },
    { contact: '钱国梁', phone: '' },
  ],
  [
    { contact: '', phone: '' },
    { contact: '周立群', phone: '138' },
  ],
])('a place from the book with %j has the contact %j', async (given, contact) => {
  chooseBookAddress.mockResolvedValueOnce(newAddress({ detail: '新址', ...given }))
  const current = newAddress({ detail: '旧址', contact: '周立群', phone: '138' })
  expect(await chooseAddress('unload', current, true)).toMatchObject({ detail: '新址', ...contact })
})

test('tickets are asked for before vehicles, and nothing of a locked side', () => {
  // The loading has its ticket, so the unloading's is the first one missing. With the unloading
  // locked, the loading's vehicle photo comes next.
  const files = [{ busId: 'N1', attachmentType: 1 }]
  const photos = { load: groupPhotos('load', NODES, files), unload: groupPhotos('unload', NODES, files) }
  expect(complaintAbout(modificationOf({ photos }))).toBe('请上传卸货磅单')
  expect(complaintAbout(modificationOf({ photos, locks: locksOf('410', [], false) }))).toBe(
    '请上传装货车牌照+货物照片+司机',
  )
})

test.each([
  [ENDS, [], false],
  [ENDS, ['load'], true],
  [undefined, ['load'], false],
  [undefined, ['load', 'unload'], true],
] as const)('with the addresses %j and %j chosen anew they are sent: %s', async (ends, sides, isSent) => {
  // Unchanged ends send nothing. A new loading goes out with loaded ends, its '120.50' as the
  // number 120.5, but without them only together with a new unloading.
  const modification = modificationOf({ ends })
  for (const side of sides)
    modification.form[side].address = newAddress({ detail: '新址', longitude: '120.50', latitude: '31' })
  const destinationCommand = await destinationOf(modification)
  expect(destinationCommand).toEqual(
    isSent ? expect.objectContaining({ departureLng: 120.5, transportMileage: 5200 }) : undefined,
  )
})
