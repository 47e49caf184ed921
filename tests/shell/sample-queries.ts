import { ORDERS, SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'

/**
 * The query that a page needs to show something, from the sandbox's seed. One line a page, in the order of the
 * alphabet. `{outside}` stands for the address of the outside world.
 */
// prettier-ignore
export const SAMPLE_QUERIES: Record<string, Record<string, string | number>> = {
  'pages/share-redirect/index': { code: '73104826' },
  'pages/web-view/index': { url: '{outside}/h5/campaign/app/index.html#/pages/message/list/index', title: '消息' },
  'subs/common/ai-web-view/index': { url: '{outside}/h5/campaign/app/index.html#/pages/customer-service/center/index', title: '小衡' },
  'subs/common/preview-address/index': { data: '{"latitude":31.5231,"longitude":120.3601,"shortName":"南方不锈钢市场","regionText":"江苏省无锡市新吴区"}' },
  'subs/common/preview-route/index': { data: '{"load":{"latitude":31.5231,"longitude":120.3601,"shortName":"南方不锈钢市场"},"unload":{"latitude":31.362,"longitude":121.58,"shortName":"外高桥港区"}}' },
  'subs/common/web-view/index': { url: '{outside}/h5/campaign/app/index.html#/pages/benefit-center/benefit-tab/index', title: '权益中心' },
  'subs/home/history-detail/index': { goodsId: '8500012', type: 'shipment' },
  'subs/home/b2b-quote-detail/index': { goodsId: SOURCES.secondRound, quoteRounds: 2 },
  'subs/home/cancel-appoint-dirver/index': { goodsId: SOURCES.designated },
  'subs/home/carrier-order-detail/index': { goodsId: SOURCES.takenDispatching, orderType: 'carrier' },
  'subs/home/confirm-quotation/index': { goodsId: SOURCES.twoQuotes },
  'subs/home/download/index': { params: '{outside}/h5/samples/online-payment.pdf' },
  'subs/home/modify-goods/index': { goodsId: '8500013' },
  'subs/home/tms-find-car-board/index': { orderParentId: ORDERS.takenDispatching },
  'subs/home/web-view/index': { url: '{outside}/h5/agreements/shipper-privacy.html', name: '隐私政策' },
  'subs/online-waybill/appeal-result/index': { waybillId: WAYBILLS.networkRisky },
  'subs/online-waybill/exception-handle/index': { waybillId: WAYBILLS.networkRisky },
  'subs/online-waybill/exception-prompt/index': { waybillList: `${WAYBILLS.networkRisky},${WAYBILLS.networkSigned}` },
  'subs/online-waybill/warning-detail/index': { waybillId: WAYBILLS.networkRisky },
  'subs/receive/batch-confirm/index': { waybillId: WAYBILLS.inPartsUnloaded },
  'subs/receive/full-confirm/index': { waybillId: WAYBILLS.withReceiptUnloaded },
  'subs/receive/search-form-config/index': { formKey: 'receive-list-split-all' },
  'subs/online-waybill/web-view/index': { url: '{outside}/h5/agreements/deposit.html' },
  'subs/receive/receive-detail/index': { waybillId: WAYBILLS.networkPaid, pageSource: 'full_load' },
  'subs/receive/modify-waybill/index': { waybillId: WAYBILLS.networkUnloaded },
  'subs/receive/receipt-confirm/index': { waybillId: WAYBILLS.withReceiptSigned },
  'subs/receive/waybill-appeal/index': { waybillId: WAYBILLS.networkRisky },
  'subs/receive/waybill-appeal-record/index': { waybillId: WAYBILLS.networkRisky },
  'subs/settings/change-login-password/index': { accountType: 20 },
  'subs/settings/web-view/index': { url: '{outside}/h5/sso/forgot-password' },
  'subs/settings/web-view/privacy-web-view': { fileUrl: '{outside}/h5/agreements/shipper-privacy.html', name: '隐私政策' },
  'subs/home/goods-info/index': { goods: '{"goodsNameId":"7640001","goodsName":"散装水泥","goodsType":"1101","packType":"1"}' },
  'subs/home/upload-address/index': { type: 'load' },
  'subs/shipment/goods-info/index': { goods: '{"goodsNameId":"7640001","goodsName":"散装水泥","goodsType":"1101","packType":"1"}' },
  'subs/user/delegation-form/index': { type: 'update' },
  'subs/user/road-form/index': { type: 'update' },
  'subs/user/enterprise-info-form/index': { type: 'update' },
  'subs/user/map-select/index': { location: '121.22,31.63' },
  'subs/user/address-book/line-fence/index': { lineId: '7400160' },
  'subs/user/address-book/line-preview/index': { lineId: '7400160' },
  'subs/user/web-view/index': { url: '{outside}/h5/agreements/deposit.html', type: 'back' },
  'subs/waybill/waybill-detail/index': { waybillId: 'YD8510014' },
  'subs/waybill/clct-invoice-contract/index': { waybillId: WAYBILLS.tmsCreated },
  'subs/waybill/driver-home/index': { driverId: '7650003' },
  'subs/waybill/drivers-blacklist/index': { driverId: '7650003' },
  'subs/waybill/edit-destination/index': { waybillId: WAYBILLS.matchLoaded },
  'subs/waybill/modify-alias/index': { query: JSON.stringify({ waybillId: WAYBILLS.matchLoaded }) },
  'subs/waybill/phone-auth/index': { bizId: WAYBILLS.matchLoaded, bizType: 'M100', telB: '13912730418' },
  'subs/waybill/waybill-evaluate/index': { waybillId: WAYBILLS.matchSigned, waybillStatus: 500 },
  'subs/waybill/waybill-loading-and-unloading-editor/index': { trackNode: `{"waybillId":"${WAYBILLS.matchLoaded}","status":"410","weight":32000,"invoiceType":10}` },
  'subs/waybill/waybill-loss-ton-editor/index': { waybillId: WAYBILLS.networkUnloaded, latestTrackingStatus: 420 },
  'subs/waybill/waybill-tracking-node-editor/index': { waybillId: WAYBILLS.networkUnloaded, waybillStatus: 410, invoiceType: 20 },
  'subs/waybill/web-view/index': { url: '{outside}/h5/agreements/deposit.html' },
}

/** Pages that only send the user on, and where to. */
export const LEADS_TO: Record<string, string> = {
  'pages/post-view/index': 'pages/home/index',
  'subs/home/contract/index': 'subs/home/web-view/index',
}
