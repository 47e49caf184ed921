/** The settlement platform's pages by their codes. */
const PAGES: Record<string, string> = {
  10: '/minePages/mine/myWaybill/myWaybill',
  20: '/mineOtherPages/walletPages/mineWallet',
  30: '/pages/settlement/settlement',
  60: '/minePages/mine/carrierWaybill/carrierWaybillList',
  70: '/minePages/mine/driverCheckPages/index',
  71: '/goodsCodePages/goodsSourceCode/goodsSourceCode',
  72: '/goodsCodePages/eidtSourceCode/eidtSourceCode',
  73: '/mineOtherPages/walletPages/prepayFreezeRecords/prepayFreezeRecords',
  74: '/mineOtherPages/walletPages/rechargeAccount/rechargeAccount',
  80: '/minePages/mine/payRecord/index',
  90: '/minePages/mine/invoiceApplication/index',
  110: '/mineOtherPages/walletPages/waybillLoan/waybillLoan',
}

export const platformPagePath = (code: number | string) => PAGES[code] ?? '/pages/index/index'
