/*
 * Checks how goods are opened for editing, judged before they are accepted, and questioned when
 * the quantity looks like a weight. Where a form is needed, draftWith patches a default one,
 * openGoodsEntry makes the editable entry from it, and the entry is read directly, turned back
 * into goods or held against the rows of goodsRows. The quantity check takes plain goods instead.
 * Cases built on COAL name just the fields that differ from it.
 */
import { expect, test } from 'vitest'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { computeVisibleFieldKeys } from '../templates/visibility'
import { measuredBy, openGoodsEntry, toGoodsItemInfo, type GoodsEntry } from './entry'
import { checkGoods, goodsRows } from './entry-rules'
import { buildQuantityCheckPrompt, isQuantityInDoubt, snapshotQuantityCheck } from './quantity-check'

function draftWith(patch: FormPatch = {}) {
  const draft = createDefaultPublishForm()
  applyPatch(draft, patch)
  return draft
}

/**
 * In doubt as it stands, because the quantity of 30 equals the weight of 30. It has no volume,
 * which a snapshot records as null.
 */
const COAL = {
  goodsName: '煤',
  packType: '1',
  pricingUnit: '30',
  pricingTotalQuantity: 30,
  goodsTotalWeight: 30,
}
const PHOTO = { attachmentType: '10', attachmentUrl: 'rdkGoods/a.jpg', attachmentName: 'a.jpg' }

// One equal measure is enough: in the second case the weight of 900 differs, but the volume of 30
// matches. A confirmation covers exact figures, so a volume of 5 where the snapshot has null
// brings the doubt back.
test.each([
  [{}, true],
  [{ goodsTotalWeight: 900, goodsTotalVolume: 30 }, true],
  [{ pricingTotalQuantity: 31 }, false],
  [{ pricingUnit: '10' }, false],
  [{ _quantityCheckConfirmedSnapshot: snapshotQuantityCheck(COAL) }, false],
  [{ _quantityCheckConfirmedSnapshot: snapshotQuantityCheck(COAL), goodsTotalVolume: 5 }, true],
])('30 vehicles of 30 tonnes with %j are in doubt: %s', (change, isInDoubt) => {
  expect(isQuantityInDoubt({ ...COAL, ...change })).toBe(isInDoubt)
})

// The price is named only if it is above 0 and set for the goods' own unit; an empty one counts as
// 0.
test.each([
  ['500', '30', '您即将提交30车货物，单价（不含差价）500元/车，若开票，结算单位为“车”'],
  ['500', '10', '您即将提交30车货物，若开票，结算单位为“车”'],
  ['', '30', '您即将提交30车货物，若开票，结算单位为“车”'],
])('the question at a price of %j for the unit %s', (unitPrice, priceUnit, question) => {
  const parts = buildQuantityCheckPrompt(COAL, { unitPrice, priceUnit, priceDifferenceType: 10 })
  expect(parts.map(({ text }) => text).join('')).toBe(question)
})

// Weights come out in tonnes, so 2500 公斤 give 2.5. An empty quantity stays empty instead of
// turning into 0, and vehicles measure nothing.
test.each([
  ['2500', '公斤', { weight: '2.5' }],
  ['', '公斤', { weight: '' }],
  ['30', '吨', { weight: '30' }],
  ['12', '方', { volume: '12' }],
  ['3', '车', {}],
])('%j %s measures %j', (quantity, unit, measured) => expect(measuredBy(quantity, unit)).toEqual(measured))

test('another name starts without figures and keeps the pictures that the platform sent', () => {
  const draft = draftWith({ goodsItemInfo: { ...COAL, goodsAttachments: [PHOTO] } })
  expect(toGoodsItemInfo(openGoodsEntry(draft, { goodsName: '砂' }))).toMatchObject({
    goodsName: '砂',
    pricingUnit: '10',
    pricingTotalQuantity: 0,
    goodsAttachments: [PHOTO],
  })
})

// The id decides, not the name: 砂 with the id 8 keeps the 3500 although the name has changed,
// while the id 9 clears it.
test.each([
  ['9', ''],
  ['8', '3500'],
])(
  'goods with the id %s that are chosen after those with the id 8 begin with the loss price "%s"',
  (id, price) => {
    const steel = { goodsName: '螺纹钢', goodsNameId: '8' }
    const draft = draftWith({
      goodsItemInfo: steel,
      settlementInfo: { lossDeductible: { goodsLostValue: '3500' } },
    })
    expect(openGoodsEntry(draft, { goodsName: '砂', goodsNameId: id }).lossPrice).toBe(price)
  },
)

test('the goods of a carrier order stay, and start with what is left of it', () => {
  const goodsItemInfo = { goodsName: '煤', remainQuantity: 12.5 }
  const entry = openGoodsEntry(draftWith({ isFromCarrierOrder: true, goodsItemInfo }), { goodsName: '砂' })
  expect([entry.goods.goodsName, entry.quantity]).toEqual(['煤', '12.5'])
})

const INVOICED: FormPatch = { settlementInfo: { invoiceType: 20 } }

// An empty weight passes when publishMainBodyType is '20', but a typed 0 is still refused. The
// loss price is asked for with an invoice, though not when tmplType is '20'.
test.each<[FormPatch, Partial<GoodsEntry>, string | undefined]>([
  [{}, { quantity: '' }, '请输入总数量'],
  [{}, { quantity: '0' }, '总数量必须大于0'],
  [{}, { weight: '' }, '请输入总重量'],
  [{ publishMainBodyType: '20' }, { weight: '' }, undefined],
  [{ publishMainBodyType: '20' }, { weight: '0' }, '总重量必须大于0'],
  [{}, { volume: '0.0' }, '总体积必须大于0'],
  [{ tmplType: '20', goodsItemInfo: { packType: '' } }, {}, '请选择包装方式'],
  [INVOICED, {}, '请输入货损单价'],
  [INVOICED, { lossPrice: '12.345' }, '请输入小数点前7位数字、后2位数字'],
  [{ ...INVOICED, tmplType: '20' }, {}, undefined],
])('on a form with %j, goods with %j are told %j', (patch, typed, complaint) => {
  // The goods are merged separately, since the patch's goodsItemInfo would otherwise replace COAL
  // whole and a case that empties packType would lose its figures too.
  const draft = draftWith({ ...patch, goodsItemInfo: { ...COAL, ...patch.goodsItemInfo } })
  const rows = goodsRows(draft, key => computeVisibleFieldKeys(draft, []).includes(key), '车')
  // Typed fields go over the opened entry, so whatever a case doesn't type comes from the form.
  expect(checkGoods({ ...openGoodsEntry(draft), ...typed }, rows)).toBe(complaint)
})
