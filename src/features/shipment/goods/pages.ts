/** The `from` that makes the list of names lead on to the goods of the draft. */
export const FROM_PUBLISH_FORM = 'shipment-publish-v2'
/** The `pageFrom` that makes the vehicle page propose vehicles for the goods' temperature. */
export const AFTER_GOODS = 'publishV2GoodsInfo'
