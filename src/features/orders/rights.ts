import { right } from '@/store/rights'

export const OrderRights = {
  /** Each of these two lets a user see a list, and says of which organisations. */
  shipmentOrders: right('854413023543318', 'either'),
  carrierOrders: right('854412821948781', 'either'),
  shipmentDetail: right('880092717132737'),
  carrierDetail: right('880114806389960'),
  complete: right('164123154004594', 'either'),
  cancelShipmentOrder: right('164097445184038', 'either'),
  cancelCarrierOrder: right('164509977556639', 'either'),
  dispatch: right('164514614754547', 'either'),
  findCarBoard: right('608830794042768', 'either'),
}
