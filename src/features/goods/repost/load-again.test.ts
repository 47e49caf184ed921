/*
 * Checks what survives when an old goods source is loaded back into a form, either as a repost or
 * as a resubmission. Each case goes through `load`, which lays its fields over SOURCE, makes the
 * result the answer of queryGoodsInfo and calls loadGoodsRepeatDetail. The mocks fix the fee, the
 * permitted days and the lookups, so that the outcome turns on the fields, the mode and, for
 * deadlines, the present time.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { queryGoodsInfo, type RepostedGoods } from '@/api/goods/goods-repost'
import { loadGoodsRepeatDetail } from './load-again'

vi.mock('@/api/goods/goods-repost')
// With 3 units at 0.1 the entrust fee must be exactly 0.3, which plain floating-point
// multiplication would miss.
vi.mock('@/features/payments/entrust-fee', () => ({
  fetchEntrustFeeConfig: async () => ({ unitPrice: 0.1 }),
}))
vi.mock('@/features/account/organisations/permitted', () => ({ getOrgDisplayName: async () => '' }))
// The rest of the module stays real; only the limit is fixed at 30 days, which the case with 31
// days oversteps.
vi.mock('@/features/shipment/validity/valid-limit', async original => ({
  ...(await original()),
  fetchGoodsValidLimitDays: async () => 30,
}))
// No goods name is found, so a repost has to drop both the stored name and the volume. The
// rounding method comes back as it went in.
vi.mock('./still-valid', async original => ({
  ...(await original()),
  findAvailableGoodsName: async () => null,
  onlinePaymentCode: async () => '10',
  resolveRepostZeroRounding: async (method: string) => method,
}))

/**
 * The loading time is long past: a repost empties it, a resubmission keeps it.
 */
const SOURCE = {
  tmplType: '50',
  publishMainBodyType: 10,
  goodsName: '煤',
  orgId: '9',
  handlerId: '7',
  pricingTotalQuantity: 3,
  goodsTotalVolume: 8,
  exctaxUnitPrice: 60,
  loadStime: '2020-01-01 08:00:00',
}

/**
 * The assigned list mixes a company and a driver, so the cases can tell which of the two a form
 * takes over.
 */
function load(source: RepostedGoods['goodsSource'], mode: 'repost' | 'submit', otherTemplate?: '30') {
  const model: RepostedGoods = {
    goodsSource: { ...SOURCE, ...source },
    goodsSourceExt: {
      traceGoodsId: 'old',
      alias: '周一',
      fixDetType: 1,
      fixDetAmt: 5,
      batchPaymentSwitch: 1,
    },
    goodsAssignSupplierList: [
      { companyName: '顺达', companyCode: '91', carrierRegCapital: 500 },
      { driverId: '8', driverName: '王建国', vehiclePlateNo: '苏A11111' },
    ],
  }
  vi.mocked(queryGoodsInfo).mockResolvedValue({ succeed: true, code: '', message: '', model })
  return loadGoodsRepeatDetail('1', mode, otherTemplate)
}

// The volume of 8 is missing from the form but still handed over in repostGoodsDetails, and the
// alias likewise in repostBasicFieldValues. Template '50' turns into '20'.
test('a repost is a new shipment with the old terms, without what the company no longer has', async () => {
  const { form, repostBasicFieldValues, repostGoodsDetails } = await load({}, 'repost')
  expect(repostGoodsDetails?.goodsTotalVolume).toBe(8)
  expect(form.shippingInfo).not.toHaveProperty('saveSendAddressStatus')
  expect(form).toMatchObject({
    tmplType: '20',
    alias: '',
    orgId: '',
    handlerId: '',
    assignSupplierList: [],
    shippingInfo: { loadStime: '' },
    goodsItemInfo: { goodsName: '', goodsTotalVolume: undefined },
    settlementInfo: {
      unitPrice: '60',
      entrustAmount: 0.3,
      batchPaymentSwitch: '1',
      goodsFixDetCommand: { fixDetType: 1 },
    },
  })
  expect([form.goodsId, form.traceGoodsId === 'old', repostBasicFieldValues?.alias]).toEqual([
    undefined,
    false,
    '周一',
  ])
})

test.each(['repost', 'submit'] as const)(
  'a %s keeps the deadline for quotes until it is over',
  async mode => {
    const keeps = async (hours: number) => {
      const quoteEtime = dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss')
      const { form } = await load({ publishMainBodyType: 20, quoteEtime }, mode)
      return Boolean(form.settlementInfo.quoteEtime)
    }
    // One after the other, since both loads set the same mocked answer.
    expect([await keeps(1), await keeps(-1)]).toEqual([true, false])
  },
)

// The stored deduction has type 1, so the 0 shows that it was dropped for template '30'.
test('another template takes no deduction along', async () => {
  const { form } = await load({}, 'repost', '30')
  expect([form.tmplType, form.settlementInfo.goodsFixDetCommand.fixDetType]).toEqual(['30', 0])
})

// A validity of 31 days is emptied and explained in the notice, not cut to 30. Of the assigned
// list only the driver remains, as these goods are for drivers.
test('a resubmission is the goods source itself, but not valid for longer than allowed', async () => {
  const goodsValidEtime = dayjs().add(31, 'day').format('YYYY-MM-DD')
  const { form, notice } = await load({ invoiceType: 20, enquiryRange: 20, goodsValidEtime }, 'submit')
  expect(form).toMatchObject({
    goodsId: '1',
    traceGoodsId: 'old',
    alias: '周一',
    handlerId: '7',
    assignSupplierList: [{ driverId: '8', driverName: '王建国', vehiclePlateNo: '苏A11111' }],
    shippingInfo: { loadStime: SOURCE.loadStime, goodsValidEtime: '' },
  })
  expect(notice).toContain('货源最长可选有效期为')
})

test('goods for carriers keep their carriers, and are entrusted no more', async () => {
  const day = dayjs().add(1, 'day')
  // The deadline loses its seconds on the way into the form: 10:30:45 becomes 103000.
  const quoteEtime = day.format('YYYY-MM-DD 10:30:45')
  const { form } = await load({ publishMainBodyType: 20, quoteEtime }, 'repost')
  expect(form).toMatchObject({
    assignCarrierList: [{ socialCreditCode: '91', registeredCapital: 500 }],
    settlementInfo: { enquiryRange: '20', quoteEtime: day.format('YYMMDD 103000') },
  })
  // An entrusted source falls back to entrust type 10 and loses its carriers, and the notice
  // points the user to the desktop version.
  const entrusted = await load({ publishMainBodyType: 20, entrustType: 20 }, 'repost')
  expect(entrusted).toMatchObject({
    form: { assignCarrierList: [], settlementInfo: { entrustType: 10 } },
    notice: expect.stringContaining('PC端'),
  })
})
