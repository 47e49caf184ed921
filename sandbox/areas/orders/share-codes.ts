import type { printUserGoodsQrCode, queryUserQRCodeConfig } from '../../../src/api/goods/goods-code'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { allSourcesOf, trade } from '../../trade/book'
import { parentOrderIdOf } from '../../trade/deals/orders'
import { withBusinessNo } from '../goods/sharing'

const SERVICE = '/gateway/pvx-user/mt-goods-code'
const OF_GOODS = 40
const OF_SUB_ORDER = 50

const STYLE = {
  qrType: '20',
  configStyle: '30',
  showFieldNameList: 'publishCompanyName,transportMileage,goodsName,packType,lineMileage,alias',
  displayUnitPriceConditions: [10, 20],
}

/** The codes by which drivers take sub-orders. All companies have the same style of their posters. */
const shareCodes = area()

shareCodes.on<typeof queryUserQRCodeConfig>(`${SERVICE}/query-QR-code-config`, ({ user, body }) =>
  ok(user.company?.companyId === body.companyId ? [{ ...STYLE, companyName: user.company.companyName }] : []),
)

/** Like that of a goods source, the number is the kind of QR code and then the id. */
shareCodes.on<typeof printUserGoodsQrCode>(`${SERVICE}/print-QR-code`, 'board.shareCode', call => {
  const { bizOrderNo, bizIdentifyCode, sharingCodeType, qrType } = call.body
  const subOrders = allSourcesOf(call.of(trade), call.user).filter(parentOrderIdOf)
  const source = withBusinessNo(subOrders, bizOrderNo)
  const [type, subject] = source.isUnlisted ? [OF_SUB_ORDER, bizOrderNo] : [OF_GOODS, source.id]
  return sharingCodeType === type && bizIdentifyCode === subject
    ? ok([qrType + source.id])
    : fail('分享码与子单不符')
})

export default shareCodes
