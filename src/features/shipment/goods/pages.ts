// The road from a form to its goods: their name, their figures, their vehicles.
export const GOODS_NAMES_PAGE = '/subs/home/goods-list/index'
export const VEHICLE_PAGE = '/subs/shipment/select-vehicle-model/index'

/** The `from` that makes the list of names lead on to the goods of the draft. */
export const FROM_PUBLISH_FORM = 'shipment-publish-v2'
/** The `pageFrom` that makes the vehicle page propose vehicles for the goods' temperature. */
export const AFTER_GOODS = 'publishV2GoodsInfo'
