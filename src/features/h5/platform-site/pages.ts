/** The settlement platform's pages by their codes: title and path. */
const PAGES: Record<string, [title: string, path: string]> = {
  10: ['我的运单', '/minePages/mine/myWaybill/myWaybill'],
  20: ['网货钱包', '/mineOtherPages/walletPages/mineWallet'],
  30: ['运单结算', '/pages/settlement/settlement'],
  60: ['运单付款', '/minePages/mine/carrierWaybill/carrierWaybillList'],
  70: ['司机对账', '/minePages/mine/driverCheckPages/index'],
  71: ['货源码管理', '/goodsCodePages/goodsSourceCode/goodsSourceCode'],
  72: ['编辑货源码', '/goodsCodePages/eidtSourceCode/eidtSourceCode'],
  73: ['冻结明细', '/mineOtherPages/walletPages/prepayFreezeRecords/prepayFreezeRecords'],
  74: ['充值账号', '/mineOtherPages/walletPages/rechargeAccount/rechargeAccount'],
  80: ['运单付款', '/minePages/mine/payRecord/index'],
  90: ['申请开票', '/minePages/mine/invoiceApplication/index'],
  110: ['运单贷', '/mineOtherPages/walletPages/waybillLoan/waybillLoan'],
}
/**
 * Title first and path second, as in the table: `switchPlatform` takes the one and the address
 * builder the other by its place.
 */
const HOME = ['结算平台', '/pages/index/index'] as const

/**
 * Object keys are texts, so 30 and '30' find the same entry. A code that isn't listed, such as 40,
 * gives HOME.
 */
export const platformPage = (code: number | string = '') => PAGES[code] ?? HOME
