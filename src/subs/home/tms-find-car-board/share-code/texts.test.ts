/*
 * Checks the poster's wording for addresses, prices and the fields a company has chosen, always
 * through shareCodeTexts as a whole.
 */
import { expect, test } from 'vitest'
import { shareCodeTexts, type ShareCodeSource } from './texts'

const textsOf = (detail: ShareCodeSource['detail'], style: ShareCodeSource['style'] = {}) =>
  shareCodeTexts({ detail, style, names: { pack: '袋装', priceUnit: '元/吨' } })

const lineAddress = {
  sendAddrProvinceName: '北京市',
  sendAddrCityName: '北京市',
  sendAddrAreaName: '朝阳区',
  sendAddrDetail: '广渠路8号',
  sendAddrShortName: '东库',
}

// The city repeats the province here, as in a municipality. The full line drops the repetition and
// the region line keeps it.
test.each([
  [undefined, ['北京市朝阳区广渠路8号', '北京市北京市朝阳区']],
  ['20', ['北京市北京市朝阳区', '北京市朝阳区广渠路8号']],
  ['30', ['东库  北京市北京市朝阳区', '北京市朝阳区广渠路8号']],
])('an address in the style %s', (configStyle, lines) => {
  expect(textsOf({ lineAddress }, { configStyle }).from).toEqual(lines)
})

// A price of 0 must be printed as "0" and not as a dash. In the last row the alias and the
// customer stay out, since no style asks for them.
test.each([
  [{ enquiryType: 20, invoiceType: 10, exctaxUnitPrice: 90 }, [{ price: ' **** ' }]],
  [{ enquiryType: 20, invoiceType: 20, exctaxUnitPrice: 0 }, [{ price: '0', after: ' 元/吨' }]],
  [{ enquiryType: 10, invoiceType: 20, exctaxUnitPrice: 90 }, ['议价']],
  [{ alias: '夜班', customerName: '宝钢' }, []],
])('without a style, drivers read of %j only %j', (goodsSource, facts) => {
  expect(textsOf({ goodsSource }).facts).toMatchObject(facts)
})

test('the fields that the company shows, where they have a value', () => {
  // The list has a space before packType, which must not matter. 1500 metres round to 2KM, 2.7
  // stops are cut to 2, and lineMileage and alias are chosen but have no value, so they leave no
  // fact.
  const texts = textsOf(
    { goodsInfo: { goodsName: '水泥', cgoCnt: 2 }, lineAddress: { transportMileage: 1500, locCnt: 2.7 } },
    { showFieldNameList: 'goodsName, packType,transportMileage,lineMileage,alias', companyName: '舟衡' },
  )
  expect(texts).toMatchObject({ company: '', mileage: '预估里程：2KM', stops: 2, to: ['-', '-'] })
  expect(texts.facts).toEqual(['水泥/袋装', '等'])
})
