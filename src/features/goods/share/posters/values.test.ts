/*
 * Follows a goods detail and a company's style through readPosterValues and codeTexts to the words
 * on the poster. The tables cover the price a driver sees and the three address styles; the last
 * test covers the lines a company can hide.
 */
import { expect, test } from 'vitest'
import type { GoodsCodeStyle } from '@/api/goods/goods-code'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { codeTexts } from './code-texts'
import { readPosterValues } from './values'

/**
 * Nothing remains of 30, so "0（吨）" below proves that the remainder is printed, even at zero. There
 * is no receiving address.
 */
const GOODS: GoodsSourceDetail = {
  goodsInfo: { goodsName: '散装水泥', goodsShortName: '水泥', pricingTotalQuantity: 30, remainQuantity: 0 },
  transportInfo: { vehicleTypeLength: '13米' },
  lineAddress: {
    sendAddrProvinceName: '上海市',
    sendAddrCityName: '上海市',
    sendAddrAreaName: '宝山区',
    sendAddrDetail: '上海市宝山区 富锦路8号',
    sendAddrShortName: '宝山库',
    transportMileage: 1234,
  },
}

/**
 * Adds the unit and the link by hand, which readPosterValues leaves to its caller.
 */
const textsOf = (style: GoodsCodeStyle, detail = GOODS) =>
  codeTexts({ ...readPosterValues(detail, style), unit: '吨', link: '' }, style, '620817')

// An enquiry type of 10 outranks the price, and a price of 0 reads "-". For invoice type 10 the
// price needs a style with both an id and '10' in its list. Type 20 shows it without a style, but
// an empty list in a style with an id hides it.
test.each<[GoodsSourceDetail['goodsSource'], GoodsCodeStyle, string]>([
  [{ enquiryType: 10, invoiceType: 20, exctaxUnitPrice: 58 }, {}, '议价'],
  [{ invoiceType: 20, exctaxUnitPrice: 58 }, {}, '58'],
  [{ invoiceType: 20, exctaxUnitPrice: 0 }, {}, '-'],
  [{ invoiceType: 10, exctaxUnitPrice: 58 }, {}, '****'],
  [{ invoiceType: 10, exctaxUnitPrice: 58 }, { frtfeePricDriverVisType: ['10'] }, '****'],
  [{ invoiceType: 10, exctaxUnitPrice: 58 }, { id: '1', frtfeePricDriverVisType: ['10'] }, '58'],
  [{ invoiceType: 20, exctaxUnitPrice: 58 }, { id: '1', frtfeePricDriverVisType: [] }, '****'],
])('drivers see the price of %j under %j as %s', (goodsSource, style, price) => {
  expect(readPosterValues({ goodsSource }, style).price).toBe(price)
})

// Province and city are both 上海市 and appear once. Style 10 also cuts the region from the front of
// the detail.
test.each([
  ['10', '富锦路8号', '上海市宝山区'],
  ['20', '上海市宝山区', '上海市宝山区 富锦路8号'],
  ['30', '宝山库', '上海市宝山区富锦路8号'],
])('addresses in style %s', (configStyle, first, second) => {
  expect(textsOf({ configStyle })).toMatchObject({
    from: { first, second },
    to: { first: '--', second: '--' },
  })
})

test('a company chooses what its code tells', () => {
  const companyName = '远航建材'
  expect(textsOf({ companyName })).toMatchObject({
    code: '620817',
    company: companyName,
    mileage: '预估运输里程：1.24公里',
    goods: '散装水泥 | 0（吨） | 13米',
  })
  // Flags count as numbers or as strings, and six digits become six stars.
  expect(
    textsOf({
      companyName,
      hideCodeFlag: 1,
      isShowCompanyName: '0',
      isShowDistance: '0',
      appGoodsListTitle: '20',
    }),
  ).toMatchObject({ code: '******', company: '', mileage: '', goods: '水泥 | 0（吨） | 13米' })
  // With no detail at all, only the goods line has a placeholder.
  expect(textsOf({}, {})).toMatchObject({ goods: '--', mileage: '', validity: '' })
})
