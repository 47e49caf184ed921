/*
 * Pins down how the handling form turns a stored node into requests and complaints. The cases
 * share one node with a weighing ticket and a photo of another kind, and vary the form, the
 * quantity rule or the invoice type around it.
 */
import { expect, test } from 'vitest'
import type { QuantityRule } from '@/features/pricing/price-types'
import type { HandlingToEdit } from '@/features/waybills/corrections/editors'
import { fieldComplaints, formOf, multiStopChange, singleStopChange, weightComplaint } from './handling-form'

/**
 * Has both an expiring address and a key, so a test can tell which of the two is sent.
 */
const ticket = {
  attachmentId: 't',
  attachmentType: '1',
  attachmentUrl: 'https://expires',
  orgAttachmentUrl: 'key',
}
/**
 * Weight is in kilograms, so the form starts at 30.5 tonnes and must come back as 30500. There is
 * no loadNodeId, and its status leads to unloadCommand.
 */
const node: HandlingToEdit = {
  waybillId: 'YD1',
  status: '420',
  invoiceType: 10,
  isTms: false,
  weight: 30_500,
  quantity: 7,
  photos: [ticket, { attachmentId: 'other', attachmentType: '13' }],
}
const rule = (source: QuantityRule['source']) => ({ unit: '件', source, fixedQuantity: 2 })

test('a stored photo is put in again by its key, and one that the form does not show is left alone', () => {
  expect(singleStopChange(formOf(node), node, rule('weight'))).toMatchObject({
    unloadCommand: {
      weight: 30_500,
      insertAttachment: [{ attachmentUrl: 'key', attachmentType: 1 }],
      deleteAttachment: [ticket],
    },
  })
})

// The three possible sources hold different numbers: 2 in the rule, 9 in the form and 7 in the
// node.
test.each([
  ['fixed', 2],
  ['entered', 9],
  [undefined, 7],
] as const)('a quantity that is %s is sent as %i', (source, quantity) =>
  expect(singleStopChange({ ...formOf(node), quantity: '9' }, node, rule(source))).toMatchObject({
    unloadCommand: { quantity },
  }),
)

test('one of several stops sends kilograms, and only what changed of its photos', () => {
  // Replaces the stored ticket by a photo without a stored record, so 't' is deleted and the new
  // one is number 1.
  const ticketPhotos = [{ attachmentOssKey: 'new', url: 'https://new', attachmentName: 'new.jpg' }]
  expect(multiStopChange({ ...formOf(node), ticketPhotos }, node)).toMatchObject({
    oprtType: '20',
    oprtWt: 30_500,
    attachmentList: [{ attachmentNo: 1, attachmentUrl: 'https://new' }],
    deleteAttachmentIds: ['t'],
  })
})

test('with an invoice all is required, and a quantity is never below zero', () => {
  const form = { ...formOf(node), netWeight: '', quantity: '-1' }
  // The empty weight passes here and only the minus sign is refused, since a quantity that is
  // filled in is checked even without an invoice.
  expect(fieldComplaints(form, node, rule('entered'))).toEqual({ quantity: '请输入数量' })
  // The rule no longer asks for a quantity, so '-1' goes unnoticed. The ticket photo is present,
  // and only the cargo photo is lacking.
  expect(fieldComplaints(form, { ...node, invoiceType: 20 }, rule('weight'))).toEqual({
    netWeight: '请输入净重',
    cargoPhotos: '请上传照片',
  })
})

// An empty weight counts as 0 and passes the range. The same four decimals are refused or accepted
// depending on isTms alone.
test.each([
  ['', false, undefined],
  ['1000', false, '净重必须在0-999之间！'],
  ['12.3456', false, '净重最多三位小数'],
  ['12.3456', true, undefined],
])('a net weight of "%s" (transport management: %s): %s', (weight, isTms, complaint) =>
  expect(weightComplaint(weight, { ...node, isTms })).toBe(complaint),
)
