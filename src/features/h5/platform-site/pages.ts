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

/** The function that a user needs for a page; the others are open to everybody. */
export const PLATFORM_SWITCH_FUNC_IDS = {
  10: '1606892266175229',
  20: '382608411495353',
  30: '1606892266175131',
  60: '1606892266175193',
  70: '1606892266175130',
  72: '1620869195200',
  73: '166053711428626',
  80: '1606892266175133',
  90: '1606892266175134',
} as const
