/*
 * Lays changes over a sample form, builds the payload from it and compares just the parts that a
 * change should affect. The table goes through what drivers are sent. The test after it turns the
 * same form towards carriers, where what is left out counts as much as what is sent.
 */
import { expect, test } from 'vitest'
import type { FormPatch } from '../form/new-form'
import { buildPublishSubmitParams } from './payload'
import { sampleForm } from './sample-form'

/**
 * The sender stands in where the form names no handler: the row with an empty `handlerId` expects
 * '9' and this name. `companyType` comes back as `entpType`, for drivers alone.
 */
const SENDING = {
  pageOperateType: '20',
  sender: { userBaseId: '9', userName: '陈立', companyType: '10' },
} as const
const build = (...changes: FormPatch[]) => buildPublishSubmitParams(sampleForm(...changes), SENDING)

// prettier-ignore
test.each<[FormPatch, object]>([
  [{}, { sourceEntryType: 30, releaseType: 1, entpType: '10', handlerId: '5', settlementInfo: { taxRate: '9', unitPrice: 100 } }],
  [{ tagList: ['1'], receiptAddressLabel: '总部' }, { tagList: ['1'], receiptAddressLabel: '总部' }],
  [{ orderSn: 'A1' }, { sourceEntryType: 70 }],
  [
    { settlementInfo: { entrustType: 20, entrustUnitPrice: 0.5, entrustAmount: 3 }, goodsItemInfo: { pricingTotalQuantity: 60 } },
    { settlementInfo: { entrustAmount: 30 } },
  ],
  [{ goodsParentId: '3', isFromCarrierOrder: true }, { releaseType: 3 }],
  [{ handlerId: '', handlerName: '' }, { handlerId: '9', handlerName: '陈立' }],
  [{ customerId: '4', customerName: '华东建材' }, { customerId: '4', settlementInfo: { customerId: '4', customerName: '华东建材' } }],
  [{ settlementInfo: { enquiryRange: '20', plfDriverReceiveFlag: 10 } }, { settlementInfo: { plfDriverReceiveFlag: '20' } }],
  [{ settlementInfo: { enquiryType: '10', unitPrice: '' } }, { settlementInfo: { unitPrice: null } }],
  [{ settlementInfo: { invoiceType: 10 } }, { settlementInfo: { networkMainBodyId: '', networkMainBodyName: '', taxRate: '' } }],
  [
    { settlementInfo: { invoiceType: 10, advancePayment: '300', receiptPaymentSwitch: '1', goodsFixDetCommand: { fixDetType: 1 } } },
    { settlementInfo: { advancePayment: '', receiptPaymentSwitch: '0', goodsFixDetCommand: { fixDetType: 0 } } },
  ],
  [{ settlementInfo: { invoiceType: 10, receiptDeductFlag: 1, receiptDeductAmount: '50' } }, { settlementInfo: { receiptDeductFlag: 0, receiptDeductAmount: '' } }],
  [{ shippingInfo: { lineId: '8', sendAddrId: '1', receiveAddrId: '2' } }, { shippingInfo: { lineId: '8' } }],
  [{ shippingInfo: { lineId: '8', sendAddrId: '1', loadStartTime: '08:00' } }, { shippingInfo: { lineId: '', loadStartTime: '' } }],
  [{ tmplType: '', shippingInfo: { loadStartTime: '08:00' } }, { shippingInfo: { loadStartTime: '08:00' } }],
  [{ shippingInfo: { resvPublishTime: '270305 143000' } }, { shippingInfo: { resvPublishTime: '2027-03-05 14:30:00' } }],
])('for drivers, %j is sent as %j', (change, sent) => {
  // Keys that a row doesn't name are not compared. In the row with 0.5 a unit and a quantity of
  // 60, the old amount of 3 has to give way to 30.
  expect(build(change)).toMatchObject(sent)
})

test('carriers get their deadline and what is asked of them, and nothing that is for drivers', () => {
  const carrier = { companyId: '2', companyName: '顺达', socialCreditCode: '91X', registeredCapital: 500 }
  // The order number and the reserved time are set on purpose: for drivers they would give
  // `sourceEntryType` 70 and a formatted time, here they must change nothing.
  const payload = build({
    publishMainBodyType: '20',
    orderSn: 'A1',
    shippingInfo: { resvPublishTime: '270305 120000' },
    assignCarrierList: [carrier],
    carrierRequirement: { transportTimeReq: '3', performanceBond: '' },
    settlementInfo: { quoteEtime: '270305 143000', entrustAmount: 12 },
  })
  // The amount of 12 is sent again as `entrustUnitPrice`, and the tax rate turns from text into
  // the number 9.
  expect(payload).toMatchObject({
    sourceEntryType: 40,
    settlementInfo: { quoteEtime: '2027-03-05 14:30:00', entrustUnitPrice: 12, taxRate: 9 },
    shippingInfo: { resvPublishTime: '' },
    assignSupplierList: [{ companyId: '2', companyCode: '91X', carrierRegCapital: 500 }],
  })
  // Compared as a whole, so the blank bond may not turn up as 0.
  expect(payload).toHaveProperty('transportRequire', { demandTransportDays: 3, needTrackService: 20 })
  const unsent = ['rptnoPhone', 'entpType', 'continueSign', 'shippingInfo.loadStime']
  // A dotted name is read as a path into the payload. This last one is dropped for drivers too.
  for (const path of [...unsent, 'settlementInfo.networkMainBodySubjPlfFlagCode'])
    expect(payload).not.toHaveProperty(path)
})
